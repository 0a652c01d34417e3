// What the player gets for coming back: a reward for each of five days, the last of which stays.
// Its board opens by `Popups::openDailyRewards`, which no screen calls yet.
#pragma once

// Of the fourth day.
enum class RarePrize { Clothes = 1, Glove = 2, SpinTokens = 3 };

struct DailyReward {
    const char* picture;  // a file of its own
    const char* text;
    void (*pay)();
};

constexpr int dailyRewardCount = 5;
// Days count from 1.
const DailyReward& dailyReward(int day, RarePrize prize);
// Nothing for a day outside the five.
void payDailyReward(int day, RarePrize prize);
