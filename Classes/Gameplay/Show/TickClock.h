// A round clock that fills up while time runs out. Its time is counted in ticks, which upgrades add to.
#pragma once

#include <functional>

#include "graphics/ProgressTimer.h"
#include "text/BitmapLabel.h"

class TickClock : public Node {
public:
    struct Time {
        int ticks = 0;
        float secondsPerTick;
        std::function<void(int left)> passed;    // after each tick, also the last one
        std::function<bool()> isHeld = nullptr;  // meanwhile no time is lost
    };
    static Ref<TickClock> create(Time time);
    explicit TickClock(Time time) : time_(std::move(time)) {}

    // On its face, one for ten ticks.
    void showSeconds();
    void shake();

private:
    void build();
    void tick();

    Time time_;
    int left_ = 0;
    Ref<ProgressTimer> fill_;
    Ref<BitmapLabel> seconds_;
};
