/*
 * Runs a round's plan as a small state machine, ticked by step(). While Playing, one stepper per
 * kind of enemy asks the company for newcomers and counts them in spawned_. When that count
 * reaches endMark_ and the stage is empty, endSession() moves to the next entry of the plan,
 * passing through Changing if the enemies are of another kind. A boss session has no such end: it
 * lasts until stop() is called.
 */
#include "Gameplay/SessionMachine.h"

void SessionMachine::start(const RoundPlan& plan) {
    plan_ = plan;
    phase_ = Phase::Playing;
    state_.session = 0;
    spawned_ = 0;
    firstPuppets_ = true;
    bossAdded_ = false;
    gearSpawns_ = 0;
    difficulty_.shieldRaised();  // the first one of a round takes its time
    endMark_ = isBarrage(session()) ? weaponQuota(state_.round) : enemyQuota(state_.round) / 2;
    setSessionPlay();
    // Has to follow setSessionPlay(), which sets the delay itself.
    if (state_.round == 1) spawnDelay_ = 1.5f;
}

// Sets the pace of a kind's first enemy; sessions of one kind just go on.
void SessionMachine::setSessionPlay() {
    state_.play = playOf(session());
    state_.barrage = isBarrage(session());
    spawnTimer_ = 0;
    aliveBefore_ = 0;
    const bool isPuppets = state_.play == GamePlayState::Puppets;
    spawnDelay_ = isPuppets && state_.round > 1 ? 0.3f : 0.5f;
    company_.sessionStarted();
}

void SessionMachine::step(float dt) {
    state_.interim = phase_ == Phase::Changing || waitsForPowerUp_ ||
                     (phase_ == Phase::Playing && state_.play != GamePlayState::Boss && spawned_ == 0);
    difficulty_.setDifficultyLevel(
        dt, state_, {.spawned = spawned_, .gearSpawns = gearSpawns_, .powerUpBagOut = powerUpBagOut_});
    if (phase_ == Phase::Changing) changeEnemies(dt);
    if (phase_ != Phase::Playing) return;

    // While a power-up lasts the session does.
    const bool hasPowerUp = state_.inPowerUpScene || state_.worn.hasPunch() || state_.worn.hasGear() ||
                            state_.worn.special != PowerUpType::NoSpecial;
    // Keeps the mark ahead of the count: 10 of 10 spawned becomes 10 of 13, or of 15 in a barrage.
    // The mark stays raised when the power-up is over.
    if (hasPowerUp && spawned_ >= endMark_) endMark_ += state_.barrage ? 5 : 3;

    if (state_.barrage)
        stepBarrage(dt);
    else if (state_.play == GamePlayState::Puppets)
        stepPuppets(dt);
    else if (state_.play == GamePlayState::Masks)
        stepMasks(dt);
    else
        stepBoss(dt);
}

bool SessionMachine::isDue(float dt) {
    // A place that just came free is taken sooner or later, by how many are left.
    const int alive = company_.alive();
    // Skipped while waiting for a power-up, as it would overwrite the delay that waitForPowerUp()
    // set.
    if (alive < aliveBefore_ && !waitsForPowerUp_) setSpawnDelay(alive);
    aliveBefore_ = alive;
    // Returning before the timer is advanced means a full stage does not save up time for the next
    // enemy.
    if (alive >= difficulty_.maxAlive() || spawned_ >= endMark_) return false;
    if (!company_.isHeld()) spawnTimer_ += dt;
    return spawnTimer_ >= spawnDelay_;
}

void SessionMachine::setSpawnDelay(int alive) {
    // Covers rounds 1 to 3 only. From round 4 on the old delay stays, unless two are left.
    constexpr float byRound[] = {0.1f, 0.05f, 0.01f};
    if (alive == 2)
        spawnDelay_ = difficulty_.twoLeftSpawnDelay();
    else if (state_.round <= 3)
        spawnDelay_ = byRound[state_.round - 1];
    // Gear or punch shortens round 2's 0.05 to 0.01, while round 3's 0.01 stays as it is.
    if ((state_.worn.hasGear() || state_.worn.hasPunch()) && spawnDelay_ >= 0.05f) spawnDelay_ = 0.01f;
}

void SessionMachine::cameOnStage() {
    ++spawned_;
    aliveBefore_ = company_.alive();
    // waitForPowerUp() sets the count back to 0, so each new gear announces its first target once.
    if (state_.worn.hasGear() && ++gearSpawns_ == 1) company_.gearTargetCame();
}

void SessionMachine::stepPuppets(float dt) {
    if (state_.inLesson()) {
        lesson_.step(dt, state_.lesson, company_);
        return;
    }
    if (isDue(dt)) {
        waitsForPowerUp_ = false;
        holdsCoins_ = firstPuppets_;
        // The first enemy after a gear was put on comes from the front; otherwise it is an even
        // draw.
        const bool fromFront =
            firstPuppets_ || (state_.worn.hasGear() && gearSpawns_ == 0) || random_.below(2) == 0;
        if (state_.worn.special != PowerUpType::CoinShower &&
            (fromFront ? company_.addFrontPuppets() : company_.addSidePuppets())) {
            cameOnStage();
            // Cleared by the second arrival, so the first two of a round come from the front and
            // hold coins.
            if (spawned_ > 1) firstPuppets_ = false;
        }
        setSpawnDelay(company_.alive());
        // Reset even if nobody came, so a failed try waits out a whole delay. stepMasks() resets
        // only on success and tries again next tick.
        spawnTimer_ = 0;
    }
    if (spawned_ >= endMark_ && company_.alive() == 0) endSession();
}

void SessionMachine::stepMasks(float dt) {
    if (spawned_ > 1) holdsCoins_ = false;
    if (isDue(dt) && state_.worn.special != PowerUpType::CoinShower) {
        waitsForPowerUp_ = false;
        if (spawned_ == 0) holdsCoins_ = true;
        if (company_.addMaskPuppets()) {
            cameOnStage();
            spawnTimer_ = 0;
        }
        setSpawnDelay(company_.alive());
    }
    if (spawned_ >= endMark_ && company_.alive() == 0) endSession();
}

void SessionMachine::stepBarrage(float dt) {
    const BarragePace pace = barragePace(state_.round, state_.session);
    const int inTheAir = company_.alive();
    if (spawned_ < endMark_ && inTheAir < pace.atOnce) {
        spawnTimer_ += dt;
        if (spawnTimer_ < pace.interval || state_.worn.special == PowerUpType::CoinShower) return;
        waitsForPowerUp_ = false;
        // The first weapon holds coins and the second does not. Later ones leave the flag alone,
        // so that a holdCoins() call lasts.
        if (spawned_ < 2) holdsCoins_ = spawned_ == 0;
        if (!company_.addSideWeapons()) return;
        ++spawned_;
        spawnTimer_ = 0;
    } else if (spawned_ >= endMark_ && inTheAir == 0) {
        endSession();
    }
}

void SessionMachine::stepBoss(float dt) {
    spawnTimer_ += dt;
    if (bossAdded_ || spawnTimer_ <= 0.5f) return;
    holdsCoins_ = false;
    // Stays false if nobody came, which repeats the try on the next tick.
    bossAdded_ = company_.addMonster();
}

void SessionMachine::endSession() {
    const SessionType before = session();
    ++state_.session;
    if (session() == before) {
        // spawned_ is not reset here: with a quota of 12 the first session ends at 6 and its twin
        // at 12, making 12 in all.
        endMark_ = enemyQuota(state_.round);
        company_.sessionStarted();
        return;
    }
    spawned_ = 0;
    endMark_ = isBarrage(session()) ? weaponQuota(state_.round) : enemyQuota(state_.round) / 2;
    // Same kind, other type: the sheets on hand still serve, so there is no change phase.
    if (playOf(session()) == playOf(before)) {
        state_.barrage = isBarrage(session());
        company_.sessionStarted();
        return;
    }
    phase_ = Phase::Changing;
    changeTime_ = 0;
    isUnloaded_ = false;
    holdsCoins_ = session() == SessionType::Boss;
    company_.clearStage(session());
}

// In three ticks at least, so that no single one takes long.
void SessionMachine::changeEnemies(float dt) {
    changeTime_ += dt;
    // changeTime_ is not reset after unloading, so the load follows on the very next tick.
    if (changeTime_ < 0.8f) return;
    if (!isUnloaded_) {
        company_.unload();
        isUnloaded_ = true;
        return;
    }
    company_.load(session());
    phase_ = Phase::Playing;
    setSessionPlay();
    if (state_.play == GamePlayState::Masks && (state_.worn.hasGear() || state_.worn.hasPunch()))
        spawnDelay_ = 0.1f;
}

void SessionMachine::waitForPowerUp(float seconds) {
    waitsForPowerUp_ = true;
    spawnDelay_ = seconds;
    spawnTimer_ = 0;
    gearSpawns_ = 0;
}
