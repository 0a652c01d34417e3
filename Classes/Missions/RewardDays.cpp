/*
 * Counts calendar days from a stored first moment and compares them with the last reward given to
 * find the day that is due. Asking writes nothing, so keys::lastRewardDay has to be kept up to
 * date by whoever gives the reward.
 */
#include "Missions/RewardDays.h"

#include <chrono>
#include <optional>

#include "App/Progress.h"
#include "Missions/CalendarTime.h"

using namespace std::chrono;

namespace {

// When the first reward's day began.
constexpr Key yearKey("YearD1");
constexpr Key monthKey("MonthD1");
constexpr Key dayKey("DayD1");
constexpr Key hourKey("HourD1");
constexpr Key minuteKey("MinD1");

CalendarTime readDay1() {
    return {stored(yearKey), stored(monthKey), stored(dayKey), stored(hourKey), stored(minuteKey)};
}

std::optional<int> daysBetween(const CalendarTime& from, const CalendarTime& to) {
    const auto dateOf = [](const CalendarTime& time) {
        return year_month_day(year(time.year), month(time.month), day(time.day));
    };
    // Year 0 would pass ok(), so it needs its own test; ok() stops dates such as 31 February.
    if (from.year == 0 || !dateOf(from).ok()) return {};
    return int((sys_days(dateOf(to)) - sys_days(dateOf(from))).count());
}

}  // namespace

void setDay1Time(bool today) {
    const CalendarTime day1 = CalendarTime::now(today ? 0 : 1);
    store().setValue(yearKey, day1.year);
    store().setValue(monthKey, day1.month);
    store().setValue(dayKey, day1.day);
    store().setValue(hourKey, day1.hour);
    store().setValue(minuteKey, day1.minute);
}

int calculateTheRewardDay() {
    const int lastGiven = stored(keys::lastRewardDay);
    if (lastGiven == -1) return 0;
    const CalendarTime day1 = readDay1();
    const CalendarTime now = CalendarTime::now();
    const auto day = daysBetween(day1, now);
    if (!day || *day < -1) return noRewardDay;

    // A day's reward comes up at the hour of the first.
    if (*day == lastGiven) return now.minuteOfDay() < day1.minuteOfDay() ? lastGiven : lastGiven + 1;
    // With the first at 18:00 and day 2 given last, day 3 is due from 18:00 on day 2 until 18:00
    // on day 3, that minute included.
    if (*day == lastGiven + 1 && now.minuteOfDay() <= day1.minuteOfDay()) return *day;
    return *day == lastGiven - 1 ? lastGiven : noRewardDay;
}
