// The local wall clock, for what outlives a game: daily rewards and repairs. A test or a replay
// sets its own time, which then goes on with the game's ticks instead of the machine's clock.
#pragma once

#include <chrono>

using LocalTime = std::chrono::local_time<std::chrono::nanoseconds>;

class WallClock {
public:
    LocalTime now() const;

    // From here on the clock moves only by `advance`.
    void setManual(LocalTime time);
    void advance(std::chrono::duration<double> time);

private:
    bool manual_ = false;
    LocalTime time_{};
};

WallClock& wallClock();
