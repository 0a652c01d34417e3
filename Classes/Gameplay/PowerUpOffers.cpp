/*
 * Builds the player's own power-ups into one cycle before the first round, then draws two offers
 * and their sessions for each round. The cycles keep their place between rounds, so the next round
 * goes on where the last one stopped.
 */
#include "Gameplay/PowerUpOffers.h"

#include <algorithm>

#include "App/PowerUps.h"
#include "App/Progress.h"
#include "Missions/PowerUpStock.h"

template <class T>
static void shuffle(std::vector<T>& items, RandomSource& random) {
    const int count = static_cast<int>(items.size());
    // Each place swaps with itself or a later one, so what is already placed stays.
    for (int i = 0; i < count; ++i) std::swap(items[i], items[i + random.below(count - i)]);
}

void PowerUpOffers::loadPowerUpPurchased(RandomSource& random) {
    Cycle punches, gears;
    for (const PowerUp& powerUp : buildablePowerUps()) {
        const bool isOwned = stateOf(powerUp.stateKey) == ItemState::Owned;
        if (isOwned && ifPowerupRepaired(powerUp.type))
            (isPunch(powerUp.type) ? punches : gears).types.push_back(powerUp.type);
    }
    shuffle(punches.types, random);
    shuffle(gears.types, random);
    shuffle(punchSpecials_.types, random);
    shuffle(coinSpecials_.types, random);

    // The last one bought decides which kind comes first.
    const PowerUpType lastBought{stored(keys::newestPowerUp)};
    // Cleared once read, so that a purchase leads the order for this load only.
    store().setValue(keys::newestPowerUp, 0);
    bool isPunchNext = lastBought == PowerUpType::NoPunch ? random.below(2) == 0 : isPunch(lastBought);
    owned_ = {};
    for (size_t i = punches.types.size() + gears.types.size(); i > 0; --i) {
        // Kinds alternate, and if one is empty the other takes its turns. Punches A and B with
        // gear X, punch first, give A, X, B.
        const bool takesPunch = gears.types.empty() || (isPunchNext && !punches.types.empty());
        owned_.types.push_back((takesPunch ? punches : gears).take());
        isPunchNext = !isPunchNext;
    }
}

void PowerUpOffers::decidePowerupSequence(const RoundPlan& plan, int round, int gamesPlayed,
                                          RandomSource& random) {
    auto special = [&](int session) {
        return (isBarrage(plan[session]) ? coinSpecials_ : punchSpecials_).take();
    };
    int& first = sessions_[0];
    int& second = sessions_[1];

    if (!owned_.types.empty() && gamesPlayed > 1) {
        const bool wantsPunching = round > 1 && random.below(3) == 0;
        // Round 1 draws the same pair each time, so the loop ends only because sessions 1 and 2
        // are neighbours and cannot both be barrages. Later rounds find a session without barrage
        // in either half for the same reason.
        do {
            first = round == 1 ? 1 : random.below(2);
            second = round == 1 ? 2 : 2 + random.below(2);
        } while (wantsPunching ? isBarrage(plan[first]) || isBarrage(plan[second])
                               : isBarrage(plan[first]) && isBarrage(plan[second]));
        // The own power-up goes to a session with somebody to punch, and the order of waiting_
        // follows that of the sessions.
        if (isBarrage(plan[first]))
            waiting_ = {special(first), owned_.take()};
        else
            waiting_ = {owned_.take(), special(second)};
    } else if (round == 1 && gamesPlayed < 2) {
        // Both showers fall into one session, the second or the third.
        first = second = 1 + random.below(2);
        waiting_ = {PowerUpType::CoinShower, PowerUpType::CoinShower};
    } else {
        first = random.below(2);
        second = 2 + random.below(2);
        waiting_ = {special(first), special(second)};
    }
}
