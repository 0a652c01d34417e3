/*
 * Counts ticks and decides on each one whether a bag goes out: first a power-up, then a key, then
 * coins. startRound sets the counts for coins and keys, startSession allows the next power-up, and
 * step does the rest. A key or power-up that finds no place is tried again on a later tick, as its
 * marks change only after success.
 */
#include "Gameplay/BagPacing.h"

#include "App/Progress.h"

// A player who has some already gets fewer.
static int mostKeys(int round, bool hasMany) {
    struct Row {
        int lastRound, keys, keysIfMany;
    };
    constexpr Row rows[] = {{1, 1, 0}, {2, 1, 1}, {3, 2, 0}, {5, 2, 2}, {10, 3, 2}};
    // The first row that reaches the round counts: round 4 falls into the row of 5 and gives 2
    // keys.
    for (const Row& row : rows) {
        if (round <= row.lastRound) return hasMany ? row.keysIfMany : row.keys;
    }
    return hasMany ? 3 : 4;
}

void BagPacing::startRound() {
    coinTicks_ = 3;
    keyTicks_ = 0;
    keysLeft_ = 0;
    // Leaves keysLeft_ at 0, so beginners get no keys.
    if (getPlayerLevel() <= 2) return;
    // The first twelve games and the rounds after the fourth are sure to have keys; otherwise it
    // is an even chance.
    if (stored(keys::gamesPlayed) <= 12 || state_.round > 4 || random_.below(2) == 0)
        keysLeft_ = mostKeys(state_.round, stored(keys::spinTokens) > 5);
    // In round 3 this gives 600 to 1099 ticks.
    keyInterval_ = 200 * state_.round + random_.below(500);
}

void BagPacing::step() {
    if (!state_.playing() || state_.play == GamePlayState::Boss) return;
    ++coinTicks_;
    ++keyTicks_;
    // These ticks stand still while a punch, gear or special is worn.
    if (!state_.worn.hasPunch() && !state_.worn.hasGear() && state_.worn.special == PowerUpType::NoSpecial)
        ++powerUpTicks_;

    if (ifPowerupSpawn() && bags_.addPowerUp(offers_.next())) {
        offers_.launched();
        hasOffered_ = true;
        sessions_.setPowerUpBagOut(true);
    }
    offerKey();
    offerCoins();
}

bool BagPacing::ifPowerupSpawn() {
    if (state_.worn.aura) {
        powerUpGone(true);
        return false;
    }
    constexpr int ticksAfterMiss = 350;
    return !state_.interim && !hasOffered_ && offers_.next() != PowerUpType::NoPunch &&
           !state_.worn.hasGear() && !state_.worn.hasPunch() &&
           powerUpTicks_ > (wasMissed_ ? ticksAfterMiss : 0) && offers_.isPlannedIn(state_.session) &&
           isRightMoment();
}

// Neither with the first enemies nor with the last.
bool BagPacing::isRightMoment() const {
    if (state_.barrage) return true;
    const int quota = enemyQuota(state_.round);
    const bool isPuppets = state_.play == GamePlayState::Puppets;
    const int spawned = sessions_.spawned();
    // With a quota of 20 among puppets, 2 to 8 must have come in the first half.
    if (sessions_.endMark() < quota) return spawned >= 2 && spawned < quota / 2 - (isPuppets ? 1 : 0);
    // In the second half of the same session it is 8 to 18.
    return sessions_.endMark() == quota && spawned >= 8 && spawned < quota - (isPuppets ? 1 : 0);
}

void BagPacing::offerKey() {
    // addKey launches the bag, so it is asked last, when all else allows it.
    if (keysLeft_ == 0 || keyTicks_ <= keyInterval_ || sessions_.isChanging() || !bags_.addKey()) return;
    --keysLeft_;
    keyTicks_ = 0;
}

void BagPacing::offerCoins() {
    if (sessions_.holdsCoins() || static_cast<float>(coinTicks_) <= coinInterval(state_)) return;
    if (state_.inLesson() && (state_.lesson != LessonStage::CoinBag || lessonBagOut_)) return;
    // A gear's first target has the stage for itself.
    if (state_.worn.hasGear() && sessions_.gearSpawns() == 1) return;
    const bool amongPuppets = state_.play == GamePlayState::Puppets && !state_.barrage && !state_.interim;
    // Two chances in four among puppets, else three. A lost draw leaves the ticks as they are, so
    // the next tick draws again.
    if (random_.below(4) >= (amongPuppets ? 2 : 3)) return;
    lessonBagOut_ = bags_.addCoins();
    coinTicks_ = 0;
}

void BagPacing::powerUpGone(bool missed) {
    wasMissed_ = missed;
    sessions_.setPowerUpBagOut(false);
}
