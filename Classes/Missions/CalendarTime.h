// The wall clock as the progress store keeps it: a date and a time of day in single numbers.
#pragma once

struct CalendarTime {
    int year = 0;  // 0: never written
    int month = 0;
    int day = 0;
    int hour = 0;
    int minute = 0;
    int second = 0;

    static CalendarTime now(int daysAhead = 0);

    // A damaged store may hold any hour.
    int minuteOfDay() const;
};
