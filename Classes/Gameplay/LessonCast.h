// Who comes in the first game's lesson, after its coin bag: a front puppet, a side puppet, two with shields,
// and a last one from the front. Each waits for the lesson to come to it.
#pragma once

#include "Fight/FightState.h"

class LessonCompany {
public:
    virtual ~LessonCompany() = default;
    virtual bool addFrontPuppets() = 0;
    virtual bool addSidePuppets() = 0;
};

class LessonCast {
public:
    void step(float dt, Lesson& lesson, LessonCompany& company);

private:
    float sinceCoin_ = 0;
    bool addedFront_ = false;
    bool addedSide_ = false;
    float sinceSidePuppet_ = 0;
};
