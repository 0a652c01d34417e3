/*
 * Cues of what the player did move the stage on, and each tick brings in whoever the stage still
 * lacks. The stage itself belongs to the caller; the count and the clock kept here restart
 * whenever `enter` changes it.
 */
#include "Gameplay/LessonCast.h"

using enum LessonStage;

void LessonCast::enter(LessonStage next, LessonStage& stage) {
    stage = next;
    came_ = 0;
    sinceLast_ = 0;
}

void LessonCast::hear(LessonCue cue, LessonStage& stage) {
    switch (cue) {
        case LessonCue::CoinBagTaken:
            return enter(FrontPuppet, stage);
        case LessonCue::FrontPuppetDead:
            return enter(SidePuppet, stage);
        case LessonCue::SidePuppetDead:
            return enter(PairComes, stage);
        case LessonCue::ShieldedPuppetDead:
            // The first death in Pair leads to OneOfPair, the second from there to LastPuppet.
            return enter(stage == Pair ? OneOfPair : LastPuppet, stage);
        case LessonCue::LastPuppetDead:
            return enter(Over, stage);
        default:
            return;
    }
}

void LessonCast::step(float dt, LessonStage& stage, LessonCompany& company) {
    constexpr float pauseAfterCoin = 2;
    constexpr float pauseInPair = 1;
    sinceLast_ += dt;
    switch (stage) {
        case FrontPuppet:
            // A refused entry adds 0, so the next tick tries again.
            if (came_ == 0 && sinceLast_ >= pauseAfterCoin) came_ += company.addFrontPuppets();
            return;
        case SidePuppet:
            if (came_ == 0) came_ += company.addSidePuppets();
            return;
        case PairComes:
            // The first of the pair comes at once, the second over a second later; then the stage
            // becomes Pair.
            if ((came_ == 1 && sinceLast_ <= pauseInPair) || !company.addSidePuppets()) return;
            sinceLast_ = 0;
            if (++came_ == 2) enter(Pair, stage);
            return;
        case LastPuppet:
            if (came_ == 0) came_ += company.addFrontPuppets();
            return;
        default:
            return;
    }
}
