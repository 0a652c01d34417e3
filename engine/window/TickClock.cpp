#include "window/TickClock.h"

#include <algorithm>
#include <utility>

// A tick may come half an interval early: on a screen that refreshes at the game's own pace each refresh
// then gets exactly one, however much the two clocks jitter.
static constexpr double dueAt = 0.5;

int TickClock::ticksAt(double now, double interval) {
    owed_ += now - std::exchange(last_, now);
    int ticks = 0;
    for (; owed_ >= dueAt * interval && ticks < mostTicksAtOnce; ++ticks) owed_ -= interval;
    if (owed_ >= dueAt * interval) owed_ = 0;
    return ticks;
}

double TickClock::secondsToNext(double now, double interval) const {
    return std::max(dueAt * interval - owed_ - (now - last_), 0.0);
}
