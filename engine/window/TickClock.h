// Tells how many ticks a game that runs in real time owes. After a long halt it drops time instead of
// racing to catch up.
#pragma once

class TickClock {
public:
    static constexpr int mostTicksAtOnce = 5;

    // Ticks to run now that `seconds` more have passed.
    int ticksAfter(double seconds, double interval);
    // Until the next tick is due; 0 when it is.
    double secondsToNext(double interval) const;

private:
    double owed_ = 0;  // seconds; below 0 when the last tick came early
};
