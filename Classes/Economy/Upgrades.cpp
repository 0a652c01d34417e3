/*
 * Sells longer running time and magnets for owned power-ups, and keeps their stars. Both purchases
 * follow one path: quote, pay, store the improvement, add the star, look whether the power-up is
 * now complete, then missions, statistics and saving. The quotes refuse what is not owned or
 * already at its best, so the purchases rely on them for these checks.
 */
#include "Economy/Upgrades.h"

#include <algorithm>

#include "App/Analytics.h"
#include "App/Progress.h"
#include "Missions/MissionCatalogue.h"
#include "Missions/Ranks.h"

namespace {

// Times are held in tenths of a second, so a step of 20 is two seconds; the statistics divide by
// 10 to report seconds.
constexpr int timeStep = 20;
constexpr int mostStars = 7;

bool isOwned(const PowerUp& powerUp) { return isOwned(stateOf(powerUp.stateKey)); }

void addStar(const PowerUp& powerUp) { store().addToValue(powerUp.starKey, 1); }

// Has to be called after the new time or magnet is stored, so that the test for completeness takes
// it in. The running total grows with each completed power-up, and the mission is tried once the
// total reaches its target.
void noticeFullUpgrade(const PowerUp& powerUp, Deal& deal) {
    if (!isFullyUpgraded(powerUp)) return;
    store().addToValue(keys::fullUpgrades, 1);
    if (stored(keys::fullUpgrades) >= findMission(missionNumbers::fullUpgrades).target)
        completeMission(missionNumbers::fullUpgrades, deal);
    if (powerUp.type == PowerUpType::ArcadeGear) completeMission(missionNumbers::arcadeUpgrades, deal);
}

}  // namespace

// The limits apply on reading only; addStar itself adds without a bound.
int starLevel(const PowerUp& powerUp) { return std::clamp(stored(powerUp.starKey), 1, mostStars); }

Deal quoteTimeUpgrade(const PowerUp& powerUp) {
    if (!isOwned(powerUp)) return {};
    const int time = runningTime(powerUp);
    if (time == longestTime) return {Obstacle::NothingLeft};
    // The cost goes by the number of the step, counted from 1: at the shortest time it is step 1,
    // and at 40 above it 40 / 20 + 1 = step 3.
    return offerFor(CurrencyKind::Coins, powerUp.timeUpgradeCost((time - shortestTime) / timeStep + 1));
}

Deal buyTimeUpgrade(const PowerUp& powerUp) {
    Deal deal = quoteTimeUpgrade(powerUp);
    if (!deal.isPossible()) return deal;
    pay(deal);
    // The cap matters if the stored time is not a whole number of steps below the longest: the
    // last step is then shorter, and the time still meets the quote's test for equality.
    const int time = std::min(runningTime(powerUp) + timeStep, longestTime);
    store().setValue(powerUp.durationKey, time);
    // Comes before the special case below, which overwrites the count; the other way round, this
    // would add one star beyond the most.
    addStar(powerUp);
    // The specials have no magnet to earn the last star with.
    if (isSpecial(powerUp.type) && time == longestTime) store().setValue(powerUp.starKey, mostStars);
    noticeFullUpgrade(powerUp, deal);
    completeMission(missionNumbers::timeUpgrade, deal);
    analytics().logEvent(
        "TimeUpgradePowerup",
        {{"Rank", getPlayerLevel()}, {"itemType", codeOf(powerUp.type)}, {"TimeAfterUpgrade", time / 10}});
    store().SaveData();
    return deal;
}

Deal quoteMagnet(const PowerUp& powerUp) {
    if (!isOwned(powerUp)) return {};
    if (magnetState(powerUp) != MagnetState::NotBought) return {Obstacle::NothingLeft};
    return offerFor(CurrencyKind::Coins, powerUp.magnetCost());
}

Deal buyMagnet(const PowerUp& powerUp) {
    Deal deal = quoteMagnet(powerUp);
    if (!deal.isPossible()) return deal;
    pay(deal);
    // A new magnet is switched on at once. From then on its state is no longer NotBought, so a
    // second purchase is refused.
    store().setValue(powerUp.magnetKey, codeOf(MagnetState::On));
    addStar(powerUp);
    noticeFullUpgrade(powerUp, deal);
    completeMission(missionNumbers::magnet, deal);
    analytics().logEvent("MagnetUpgradePowerup",
                         {{"Rank", getPlayerLevel()}, {"itemType", codeOf(powerUp.type)}});
    store().SaveData();
    return deal;
}

MagnetState switchMagnet(const PowerUp& powerUp) {
    const MagnetState before = magnetState(powerUp);
    // Keeps a magnet that was never paid for from being switched on.
    if (before == MagnetState::NotBought) return before;
    const MagnetState after = before == MagnetState::On ? MagnetState::Off : MagnetState::On;
    store().setValue(powerUp.magnetKey, codeOf(after));
    return after;
}
