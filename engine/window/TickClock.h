// Tells how many ticks a game that runs in real time owes, and how long it may sleep until the next: only
// for what drawing and the screen have left of the interval. After a long halt it drops time instead of
// racing to catch up. Times are seconds on any clock that never jumps.
#pragma once

class TickClock {
public:
    static constexpr int mostTicksAtOnce = 5;

    explicit TickClock(double now) : last_(now) {}

    // Ticks to run now.
    int ticksAt(double now, double interval);
    // Until the next tick is due; 0 when it is.
    double secondsToNext(double now, double interval) const;
    // Nothing is owed for the time up to now.
    void skipTo(double now) { last_ = now; }

private:
    double last_;      // when ticks were last asked for
    double owed_ = 0;  // seconds at that time; below 0 when the last tick came early
};
