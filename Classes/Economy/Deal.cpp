#include "Economy/Deal.h"

#include "App/StatisticsManager.h"
#include "Missions/MissionManager.h"

const char* balanceKey(CurrencyKind kind) {
    return kind == CurrencyKind::Coins ? "Coin_Count" : "Zont_Count";
}

Deal offerFor(CurrencyKind currency, int price) {
    if (price < 0) return {};
    const bool isShort = store().getInt(balanceKey(currency)) < price;
    return {isShort ? Obstacle::Currency : Obstacle::None, currency, price};
}

void pay(const Deal& deal) { store().addToValue(balanceKey(deal.currency), -deal.price); }

void completeMission(int mission, Deal& deal) {
    if (missions().completeIfActive(mission)) deal.missions.push_back(mission);
}
