// What a stop of the spin box's wheel costs and what it brings. A token pays it; without any, the first is
// free and others cost Zonts.
#pragma once

#include <optional>
#include <vector>

#include "Shops/SpinPrizes.h"

enum class StopPayment { Token, FreeOnce, Zonts };

constexpr int stopPriceInZonts = 5;
int spinTokens();
StopPayment nextStopPayment();

// Pays for a stop and decides on which division, which is the answer; none when the player is short of Zonts.
// The prize is his from now on: it is saved with the price.
std::optional<int> buyStop(const PrizeSet& prizes, ScreenId opener);

constexpr int coinPrize = 500;
constexpr int zontPrize = 5;
// Gives the prize to the player and saves it. Answers the missions completed by it, for their banners.
std::vector<int> collectPrize(const Prize& prize);
// The prize of a stop after which the app ended before the player could collect it.
void collectOwedPrize();
