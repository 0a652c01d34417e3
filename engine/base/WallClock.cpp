/*
 * Answers local time from the machine until setManual is called; from then on the stored time is
 * returned, and advance, which does nothing before that, moves it on.
 */
#include "base/WallClock.h"

#include <ctime>

using namespace std::chrono;

LocalTime WallClock::now() const {
    if (manual_) return time_;
    auto instant = system_clock::now();
    std::time_t seconds = system_clock::to_time_t(instant);
    std::tm local{};
    localtime_r(&seconds, &local);
    // tm_gmtoff counts seconds east of UTC: 3600 turns 12:00 UTC into 13:00 local.
    return LocalTime(instant.time_since_epoch() + std::chrono::seconds(local.tm_gmtoff));
}

void WallClock::setManual(LocalTime time) {
    manual_ = true;
    time_ = time;
}

void WallClock::advance(duration<double> time) {
    if (manual_) time_ += round<nanoseconds>(time);
}

WallClock& wallClock() {
    static WallClock clock;
    return clock;
}
