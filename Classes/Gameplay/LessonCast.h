// Leads the first game's lesson from stage to stage: who comes on in each, once the one before is over.
// A new game begins the lesson and the praise at its end closes it; in between nobody else moves it on. The
// fighters tell what the player has done, and get their roles as they come.
#pragma once

#include "Fight/FightEvents.h"
#include "Fight/FightState.h"

class LessonCompany {
public:
    virtual ~LessonCompany() = default;
    virtual bool addFrontPuppets() = 0;
    virtual bool addSidePuppets() = 0;
};

class LessonCast {
public:
    void hear(LessonCue cue, LessonStage& stage);
    void step(float dt, LessonStage& stage, LessonCompany& company);

private:
    void enter(LessonStage next, LessonStage& stage);

    int came_ = 0;  // in this stage
    float sinceLast_ = 0;
};
