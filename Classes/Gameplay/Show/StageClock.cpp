/*
 * Keeps at most one clock above the stage, with its time taken from the player's store.
 */
#include "Gameplay/Show/StageClock.h"

#include <algorithm>

#include "App/Progress.h"
#include "Gameplay/Game.h"
#include "Missions/PowerUpProgress.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"

void StageClock::start(Key timeKey, TickClock::Time time) {
    // A clock that still lingers from the last time goes first.
    remove();
    // A damaged store may hold any time.
    ticks_ = time.ticks = std::clamp(stored(timeKey), shortestTime, longestTime);
    clock_ = put(game_.scene(), TickClock::create(std::move(time)), {512, 712}, 0.62f, 16);
    clock_->showSeconds();
}

// Needs a started clock, as shake() does. The delay runs on the clock itself.
void StageClock::removeSoon() {
    clock_->runAction(act::sequence(act::delay(1.2f), act::call([this] { remove(); })));
}

void StageClock::remove() {
    if (clock_) clock_->removeFromParent();
    clock_ = nullptr;
}
