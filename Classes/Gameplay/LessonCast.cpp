#include "Gameplay/LessonCast.h"

void LessonCast::step(float dt, Lesson& lesson, LessonCompany& company) {
    if (lesson.coinDone) sinceCoin_ += dt;
    if (sinceCoin_ < 2) return;
    if (!addedFront_) {
        addedFront_ = company.addFrontPuppets();
    } else if (lesson.frontDone && !addedSide_) {
        addedSide_ = company.addSidePuppets();
    } else if (lesson.side1Done && !lesson.side2Added) {
        sinceSidePuppet_ += dt;
        if (lesson.sidePuppetsAdded == 1 && sinceSidePuppet_ <= 1) return;
        if (!company.addSidePuppets()) return;
        sinceSidePuppet_ = 0;
        if (++lesson.sidePuppetsAdded < 2) return;
        // They stay where they are until one of them is beaten.
        lesson.side2Added = true;
        lesson.side1Done = lesson.side2Done = false;
    } else if (lesson.side2Done && !lesson.front2Added) {
        lesson.front2Added = company.addFrontPuppets();
    }
}
