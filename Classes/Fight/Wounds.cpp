/*
 * Weighs blows and beams against one enemy and gives the outcome. Fists and shots raise hits_
 * until the number for their cause is reached. A beam leaves hits_ alone and runs two timers on
 * the enemy, one until it has burned through and one between lost hearts. Lost hearts never decide
 * a death.
 */
#include "Fight/Wounds.h"

#include <algorithm>

#include "Fight/Hearts.h"
#include "PowerUps/PowerUpPlan.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"

std::optional<Outcome> Wounds::take(const Blow& blow) {
    if (isBeam(blow.part)) return takeBeam(blow.part);
    const int blows = blowsToKill(blow.hurtBy);
    if (blows == 0) return {};
    if (isFist(blow.part)) lastFist_ = blow.side;
    // A gear that kills with its second shot takes all hearts but one with the first.
    if (++hits_ >= blows) return Outcome::Dead;
    // Shots that kill sooner take more hearts; elements leave them to hold him.
    loseHearts(isHeadGear(blow.hurtBy) ? Hearts::count + 1 - blows : 1);
    return Outcome::Hurt;
}

std::optional<Outcome> Wounds::takeBeam(BodyPart beam) {
    if (isBurnedThrough_) {
        resetLaserBurnTimer();
        return Outcome::Dead;
    }
    if (!isBurning()) {
        const float seconds = beam == BodyPart::AlienBeam ? 0.2f : beam_.burnSeconds;
        enemy_.scheduleOnce("burning", seconds, [this] { isBurnedThrough_ = true; });
    }
    // The empty timer is only a mark: while it runs, touches cost no heart.
    if (enemy_.isScheduled("beam rests")) return {};
    enemy_.scheduleOnce("beam rests", beam_.restSeconds, [] {});
    loseHearts(1);
    return Outcome::Hurt;
}

void Wounds::loseHearts(int count) { heartsLost_ = std::min(heartsLost_ + count, Hearts::count - 1); }

bool Wounds::isBurning() const { return isBurnedThrough_ || enemy_.isScheduled("burning"); }

void Wounds::resetHitCount() { hits_ = heartsLost_ = 0; }

// The rest between hearts runs on, so a beam that returns at once takes none early.
void Wounds::resetLaserBurnTimer() {
    enemy_.unschedule("burning");
    isBurnedThrough_ = false;
}
