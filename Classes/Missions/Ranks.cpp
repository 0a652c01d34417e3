/*
 * Turns experience into ranks, and ranks into coins, tutorials and unlocked items, all kept in the
 * store. awardXp decides whether the hero goes up; enterRank then stores the rank and has
 * unlockStuff look for the table rows that name exactly this rank. Ranks have to be entered one by
 * one, because the power-up and design rows of a skipped rank would not be touched.
 */
#include "Missions/Ranks.h"

#include <algorithm>
#include <array>

#include "App/Designs.h"
#include "App/PowerUps.h"
#include "App/Progress.h"
#include "App/Theaters.h"

namespace {

// The first number belongs to rank 1. Each is the length of that rank's own bar and not a running
// total, as awardXp begins the next bar with the surplus alone.
constexpr auto requirements = std::to_array({
    1'000,     3'000,     5'000,     8'000,     12'000,    20'000,    35'500,    54'500,    77'500,
    104'500,   135'500,   172'500,   216'000,   266'500,   324'000,   388'500,   460'000,   541'000,
    632'000,   733'500,   846'000,   969'500,   1'104'500, 1'251'000, 1'409'000, 1'582'000, 1'770'000,
    1'973'000, 2'191'500, 2'425'500, 2'678'500, 2'950'500, 3'241'500, 3'555'500, 3'892'500, 10'000'000,
});
static_assert(requirements.size() == lastRank);

constexpr int auraRank = 2;
constexpr int blastRank = 3;
constexpr int blastRankCoins = 500;
constexpr int lastRewardedRank = 33;
constexpr int coinsPerRank = 200;

// Tests and sets the flag in one go, so a caller who drops a true answer loses the tutorial.
bool startOnce(Key tutorialKey) {
    if (stored(tutorialKey) != 0) return false;
    store().setValue(tutorialKey, 1);
    return true;
}

DueTutorials enterRank(int rank) {
    store().setValue(keys::rank, rank);
    // The rank is tested first, since startOnce would use up the flag at any rank.
    const DueTutorials tutorials = {.aura = rank == auraRank && startOnce(keys::auraLesson),
                                    .blast = rank == blastRank && startOnce(keys::blastLesson)};
    // Paid together with the lesson; XpAward::coins does not contain them.
    if (tutorials.blast) store().addToValue(keys::coins, blastRankCoins);
    unlockStuff(rank);
    return tutorials;
}

void unlockPowerUps(int rank) {
    for (const PowerUp& powerUp : buildablePowerUps()) {
        if (powerUp.rank != rank) continue;
        const ItemState state = stateOf(powerUp.stateKey);
        if (state == ItemState::BuyableForZonts) setState(powerUp.stateKey, ItemState::BuyableForCoins);
        if (state == ItemState::Locked || state == ItemState::PartCollected)
            setState(powerUp.stateKey, ItemState::PartsMissing);
    }
}

template <class Id>
void unlockDesigns(std::span<const Design<Id>> designs, int rank) {
    for (const auto& design : designs) {
        if (isOwned(stateOf(design.stateKey))) continue;
        if (design.zontRank == rank) setState(design.stateKey, ItemState::BuyableForZonts);
        // Written last, so coins win where both ranks are the same.
        if (design.coinRank == rank) setState(design.stateKey, ItemState::BuyableForCoins);
    }
}

// A new theme is put up at once, in place of the earlier ones.
void unlockThemes(int rank) {
    const auto themes = mapThemes();
    const auto reached = std::ranges::find(themes, rank, &MapTheme::rank);
    // A theme that is no longer locked is left alone, so repeating a rank does not undo the
    // player's later choice.
    if (reached == themes.end() || stateOf(reached->stateKey) != ItemState::Locked) return;
    for (auto theme = themes.begin(); theme != reached; ++theme) setState(theme->stateKey, ItemState::Owned);
    setState(reached->stateKey, ItemState::Equipped);
}

}  // namespace

int getProjectedXpOfLevel(int rank) { return rank >= 1 && rank <= lastRank ? requirements[rank - 1] : 0; }

int coinsOfRank(int rank) { return rank <= lastRewardedRank ? rank * coinsPerRank : 0; }

int getPlayerXp() { return std::clamp(stored(keys::xp), 0, getProjectedXpOfLevel(getPlayerLevel())); }

// Equality is enough, because getPlayerXp is held to the length of the bar.
bool isMinimumXpReached() { return getPlayerXp() == getProjectedXpOfLevel(getPlayerLevel()); }

XpAward awardXp(int xp, bool isMissionSetClaimed) {
    const int rank = getPlayerLevel();
    const int previous = getPlayerXp();
    const int missing = getProjectedXpOfLevel(rank) - previous;
    XpAward award = {.previousXp = previous, .oldRank = rank, .newRank = rank};

    // Without the claimed set, or at the last rank, the bar only fills up and the surplus is lost.
    const bool isRankUp = isMissionSetClaimed && xp >= missing && rank < lastRank;
    if (isRankUp) {
        award.newRank = rank + 1;
        // With 900 of 1,000 at rank 1, an award of 300 fills the missing 100 and leaves 200 for
        // rank 2. A surplus longer than the new bar is cut, so one call climbs one rank at most.
        award.xp = std::min(xp - missing, getProjectedXpOfLevel(award.newRank));
        award.gained = missing + award.xp;
        award.coins = coinsOfRank(award.newRank);
        award.tutorials = enterRank(award.newRank);
        store().addToValue(keys::coins, award.coins);
    } else {
        award.gained = std::min(xp, missing);
        award.xp = previous + award.gained;
    }
    store().setValue(keys::xp, award.xp);
    return award;
}

void unlockStuff(int rank) {
    if (rank < 1) return;  // the tables' word for never
    unlockPowerUps(rank);
    unlockDesigns(costumes(), rank);
    unlockDesigns(boosters(), rank);
    unlockThemes(rank);
}

DueTutorials startDueTutorials() {
    const int rank = getPlayerLevel();
    return {.aura = rank >= auraRank && startOnce(keys::auraLesson),
            .blast = rank >= blastRank && startOnce(keys::blastLesson)};
}

void updateMultiplier(int stars) {
    // A step costs as many stars as the multiplier it leads to. At 4, with 3 stars kept and 4 new
    // ones, 5 are paid, the multiplier becomes 5 and 2 stars remain.
    const int next = stored(keys::baseMultiplier) + 1;
    store().addToValue(keys::stars, stars);
    if (stored(keys::stars) < next) return;
    store().addToValue(keys::stars, -next);
    store().setValue(keys::baseMultiplier, next);
}
