// What a stop of the spin box's wheel costs and what it brings. A token pays it; without any, the first is
// free and others cost Zonts.
#pragma once

#include <vector>

#include "Shops/SpinPrizes.h"

enum class StopPayment { Token, FreeOnce, Zonts };

constexpr int stopPriceInZonts = 5;
int spinTokens();
StopPayment nextStopPayment();
// False when the player is short of Zonts.
bool payForStop();

// Decides where the wheel stops, and counts it for the statistics.
int takeStop(const PrizeSet& prizes, ScreenId opener);

constexpr int coinPrize = 500;
constexpr int zontPrize = 5;
// Gives the prize to the player and saves it. Answers the missions completed by it, for their banners.
std::vector<int> collectPrize(const Prize& prize);
