// Which day of the daily rewards it is, counted from the day that was stored as the first. It waits,
// as the daily rewards' board does, for a screen that asks.
#pragma once

// Today at this time, or tomorrow at this time.
void setDay1Time(bool today);

constexpr int noRewardDay = -100;
// The day whose reward is due, or `noRewardDay`.
int calculateTheRewardDay();
