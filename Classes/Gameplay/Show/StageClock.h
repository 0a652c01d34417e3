// The clock above the stage, for the power-up or the aura that runs.
#pragma once

#include <string_view>

#include "App/ProgressKeys.h"
#include "Gameplay/Show/TickClock.h"

class Game;

class StageClock {
public:
    explicit StageClock(Game& game) : game_(game) {}

    // The key holds the ticks that the player has for it.
    void start(Key timeKey, TickClock::Time time);
    int ticks() const { return ticks_; }
    void shake() { clock_->shake(); }
    // It is seen a little longer than its time lasts.
    void removeSoon();
    void remove();

private:
    Game& game_;
    int ticks_ = 0;
    Ref<TickClock> clock_;
};
