#include "Shops/SpinStops.h"

#include "App/Analytics.h"
#include "App/StatisticsManager.h"
#include "Economy/Deal.h"
#include "Economy/Parts.h"
#include "Missions/MissionManager.h"

namespace {

constexpr const char* tokenKey = "Total_Keys";
constexpr const char* freeStopKey = "FreeSpinToken_Sessions";
constexpr const char* firstStopKey = "FirstRotationPowerUp";

// By PrizeKind.
constexpr const char* statisticKeys[] = {"PowerupPartCount", "CoinRewardCount", "ZontRewardCount",
                                         "BlastRewardCount", "AuraRewardCount", "ReviveRewardCount"};

// The prize that was won and not collected yet. Kinds count from 1 here, so that 0 is none.
constexpr const char* owedKindKey = "Owed_Prize";
constexpr const char* owedPowerUpKey = "Owed_Prize_PowerUp";
constexpr const char* owedPartKey = "Owed_Prize_Part";

std::vector<int> countCoinPrize() {
    using missionNumbers::spinBoxCoins;
    constexpr const char* countKey = "CoinReward_Num";
    if (!missions().isMissionActive(spinBoxCoins)) return {};
    store().addToValue(countKey, 1);
    if (store().getInt(countKey) < findMission(spinBoxCoins).target) return {};
    missions().completeIfActive(spinBoxCoins);
    return {spinBoxCoins};
}

// False when the player is short of Zonts.
bool payForStop() {
    switch (nextStopPayment()) {
        case StopPayment::Token:
            store().addToValue(tokenKey, -1);
            return true;
        case StopPayment::FreeOnce:
            store().addToValue(freeStopKey, 1);
            return true;
        case StopPayment::Zonts:
            break;
    }
    const Deal deal = offerFor(CurrencyKind::Zonts, stopPriceInZonts);
    if (!deal.isPossible()) return false;
    pay(deal);
    store().addToValue("PaidStopSpin", 1);
    return true;
}

// Decides where the wheel stops, and counts it for the statistics.
int takeStop(const PrizeSet& prizes, ScreenId opener) {
    const bool isFirst = store().getInt(firstStopKey) <= 0;
    if (isFirst) store().addToValue(firstStopKey, 1);
    const int division = drawDivision(getPlayerLevel(), isFirst, randomSource());

    store().addToValue(statisticKeys[codeOf(prizes[division].kind)], 1);
    Analytics::Parameters statistics{{"FromLayer", codeOf(opener)},
                                     {"PaidStopSpin", store().getInt("PaidStopSpin")}};
    for (const char* key : statisticKeys) statistics[key] = store().getInt(key);
    analytics().logEvent("SpinWheelStats", statistics);
    return division;
}

}  // namespace

int spinTokens() { return store().getInt(tokenKey); }

StopPayment nextStopPayment() {
    if (spinTokens() > 0) return StopPayment::Token;
    return store().getInt(freeStopKey) < 1 ? StopPayment::FreeOnce : StopPayment::Zonts;
}

std::optional<int> buyStop(const PrizeSet& prizes, ScreenId opener) {
    if (!payForStop()) return std::nullopt;
    const int division = takeStop(prizes, opener);
    const Prize& won = prizes[division];
    store().setValue(owedKindKey, codeOf(won.kind) + 1);
    store().setValue(owedPowerUpKey, codeOf(won.powerUp));
    store().setValue(owedPartKey, won.part);
    store().SaveData();
    return division;
}

std::vector<int> collectPrize(const Prize& prize) {
    std::vector<int> missions;
    store().setValue(owedKindKey, 0);
    switch (prize.kind) {
        case PrizeKind::Part:
            return awardPart(*findPowerUp(prize.powerUp), prize.part).missions;
        case PrizeKind::Coins:
            store().addToValue("Coin_Count", coinPrize);
            missions = countCoinPrize();
            break;
        case PrizeKind::Zonts:
            store().addToValue("Zont_Count", zontPrize);
            break;
        case PrizeKind::Blast:
            store().addToValue("Blast_Count", 1);
            break;
        case PrizeKind::Aura:
            store().addToValue("Aura_Count", 1);
            break;
        case PrizeKind::Revive:
            store().addToValue("Revive_Count", 1);
            break;
    }
    store().SaveData();
    return missions;
}

void collectOwedPrize() {
    const int kind = store().getInt(owedKindKey) - 1;
    if (kind < 0 || kind > codeOf(PrizeKind::Revive)) return;
    const Prize prize{PrizeKind{kind}, PowerUpType{store().getInt(owedPowerUpKey)},
                      store().getInt(owedPartKey)};
    if (prize.kind != PrizeKind::Part || findPowerUp(prize.powerUp)) collectPrize(prize);
}
