/*
 * Takes payment for a stop of the wheel, fixes its prize and later hands it over. buyStop() pays,
 * has takeStop() choose and count the division, and notes the prize as owed before one save covers
 * it all. collectPrize() clears that note and credits the prize; collectOwedPrize() rebuilds the
 * prize from the note and goes the same way. All state lives in the store, so nothing is kept here
 * between calls.
 */
#include "Shops/SpinStops.h"

#include "App/Analytics.h"
#include "App/Progress.h"
#include "Economy/Deal.h"
#include "Economy/Parts.h"
#include "Missions/MissionManager.h"

namespace {

constexpr Key freeStopKey("FreeSpinToken_Sessions");
constexpr Key firstStopKey("FirstRotationPowerUp");
constexpr Key paidStopsKey("PaidStopSpin");

// By PrizeKind.
constexpr Key statisticKeys[] = {Key("PowerupPartCount"), Key("CoinRewardCount"), Key("ZontRewardCount"),
                                 Key("BlastRewardCount"), Key("AuraRewardCount"), Key("ReviveRewardCount")};

// The prize that was won and not collected yet. Kinds count from 1 here, so that 0 is none.
constexpr Key owedKindKey("Owed_Prize");
// This and the part are written for prizes of every kind, but mean something only while the owed
// kind is above 0 and stands for a part.
constexpr Key owedPowerUpKey("Owed_Prize_PowerUp");
constexpr Key owedPartKey("Owed_Prize_Part");

// Coins won count only while the mission is active. The answer is empty until the count reaches
// the mission's target.
std::vector<int> countCoinPrize() {
    using missionNumbers::spinBoxCoins;
    if (!missions().isMissionActive(spinBoxCoins)) return {};
    store().addToValue(keys::coinPrizesWon, 1);
    if (stored(keys::coinPrizesWon) < findMission(spinBoxCoins).target) return {};
    missions().completeIfActive(spinBoxCoins);
    return {spinBoxCoins};
}

// False when the player is short of Zonts.
bool payForStop() {
    // Follows the same order as nextStopPayment(), so what a screen announces is what gets taken.
    // Only the way through Zonts can fail, and it does so before anything is changed.
    switch (nextStopPayment()) {
        case StopPayment::Token:
            store().addToValue(keys::spinTokens, -1);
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
    store().addToValue(paidStopsKey, 1);
    return true;
}

// Decides where the wheel stops, and counts it for the statistics.
int takeStop(const PrizeSet& prizes, ScreenId opener) {
    // Not the same as the free stop: a first stop paid with a token counts here too, and leaves
    // the free one for later.
    const bool isFirst = stored(firstStopKey) <= 0;
    if (isFirst) store().addToValue(firstStopKey, 1);
    const int division = drawDivision(getPlayerLevel(), isFirst, randomSource());

    // Counted when the wheel is stopped, not when the prize is collected, and before the event is
    // logged, so that its numbers include this stop.
    store().addToValue(statisticKeys[codeOf(prizes[division].kind)], 1);
    Analytics::Parameters statistics{{"FromLayer", codeOf(opener)}, {"PaidStopSpin", stored(paidStopsKey)}};
    for (const Key key : statisticKeys) statistics[std::string(key)] = stored(key);
    analytics().logEvent("SpinWheelStats", statistics);
    return division;
}

}  // namespace

int spinTokens() { return stored(keys::spinTokens); }

StopPayment nextStopPayment() {
    if (spinTokens() > 0) return StopPayment::Token;
    return stored(freeStopKey) < 1 ? StopPayment::FreeOnce : StopPayment::Zonts;
}

std::optional<int> buyStop(const PrizeSet& prizes, ScreenId opener) {
    if (!payForStop()) return std::nullopt;
    const int division = takeStop(prizes, opener);
    const Prize& won = prizes[division];
    // One is added because 0 means that nothing is owed: coins, with code 1, are stored as 2.
    store().setValue(owedKindKey, codeOf(won.kind) + 1);
    store().setValue(owedPowerUpKey, codeOf(won.powerUp));
    store().setValue(owedPartKey, won.part);
    store().SaveData();
    return division;
}

std::vector<int> collectPrize(const Prize& prize) {
    std::vector<int> missions;
    // Comes before the switch because a part returns from inside it and would skip anything done
    // afterwards.
    store().setValue(owedKindKey, 0);
    switch (prize.kind) {
        case PrizeKind::Part:
            return awardPart(*findPowerUp(prize.powerUp), prize.part).missions;
        case PrizeKind::Coins:
            store().addToValue(keys::coins, coinPrize);
            missions = countCoinPrize();
            break;
        case PrizeKind::Zonts:
            store().addToValue(keys::zonts, zontPrize);
            break;
        case PrizeKind::Blast:
            store().addToValue(keys::blasts, 1);
            break;
        case PrizeKind::Aura:
            store().addToValue(keys::auras, 1);
            break;
        case PrizeKind::Revive:
            store().addToValue(keys::revives, 1);
            break;
    }
    store().SaveData();
    return missions;
}

void collectOwedPrize() {
    const int kind = stored(owedKindKey) - 1;
    // Nothing owed reads as -1 and ends here, as does a number beyond the last kind.
    if (kind < 0 || kind > codeOf(PrizeKind::Revive)) return;
    const Prize prize{PrizeKind{kind}, PowerUpType{stored(owedPowerUpKey)}, stored(owedPartKey)};
    // A part whose power-up is not found is passed over, since collectPrize() dereferences the
    // lookup.
    if (prize.kind != PrizeKind::Part || findPowerUp(prize.powerUp)) collectPrize(prize);
}
