// The answer of every rule that takes currency: what it costs and, if it can't be had, what is missing.
// A quote answers the same as the purchase, without making it.
#pragma once

#include <vector>

#include "App/GameTypes.h"

enum class Obstacle {
    None,
    NotForSale,
    NothingLeft,  // it is owned, repaired or at its maximum already
    Rank,
    Parts,
    PartsOrRank,
    Currency,
};

struct Deal {
    Obstacle obstacle = Obstacle::NotForSale;
    CurrencyKind currency = CurrencyKind::Coins;
    int price = 0;
    int rank = 0;                    // that is missing
    std::vector<int> missions = {};  // completed by the purchase, for their banners

    bool isPossible() const { return obstacle == Obstacle::None; }
};

// For the rules themselves. A price below 0 is none; the player may be short of any other.
Deal offerFor(CurrencyKind currency, int price);
void pay(const Deal& deal);
void completeMission(int mission, Deal& deal);
