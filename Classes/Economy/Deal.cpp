/*
 * Compares a price with the player's balance, takes the price from it, and notes missions that a
 * purchase completes. A rule calls offerFor first and pays only if the deal is possible.
 */
#include "Economy/Deal.h"

#include "App/Progress.h"
#include "Missions/MissionManager.h"

Deal offerFor(CurrencyKind currency, int price) {
    if (price < 0) return {};
    const bool isShort = balance(currency) < price;
    return {isShort ? Obstacle::Currency : Obstacle::None, currency, price};
}

// Doesn't look at the balance or the obstacle; the caller must have checked isPossible.
void pay(const Deal& deal) { store().addToValue(balanceKey(deal.currency), -deal.price); }

void completeMission(int mission, Deal& deal) {
    if (missions().completeIfActive(mission)) deal.missions.push_back(mission);
}
