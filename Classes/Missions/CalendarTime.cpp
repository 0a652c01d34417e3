/*
 * Splits the local time into single numbers and turns a time of day into minutes since midnight.
 */
#include "Missions/CalendarTime.h"

#include <algorithm>

#include "base/WallClock.h"

using namespace std::chrono;

CalendarTime CalendarTime::now(int daysAhead) {
    // The days are added before the split, so month and year follow: a day after 31 December is 1
    // January.
    const LocalTime now = wallClock().now() + days(daysAhead);
    const auto midnight = floor<days>(now);
    const year_month_day date(midnight);
    const hh_mm_ss time(floor<seconds>(now - midnight));
    return {int(date.year()),          int(unsigned(date.month())), int(unsigned(date.day())),
            int(time.hours().count()), int(time.minutes().count()), int(time.seconds().count())};
}

// Each part is limited by itself: 25:70 counts as 23:59, which is 1439.
int CalendarTime::minuteOfDay() const { return std::clamp(hour, 0, 23) * 60 + std::clamp(minute, 0, 59); }
