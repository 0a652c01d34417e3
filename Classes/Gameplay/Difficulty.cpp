#include "Gameplay/Difficulty.h"

#include <algorithm>

namespace {

struct Level {
    int maxAlive;
    float twoLeftSpawnDelay;
    float shieldsAfter;  // seconds since the last one went up
};

// In each place: bare-handed, and with a head gear.
constexpr float firstRoundShields[2][2][2] = {
    {{2.5f, 1.5f}, {2.0f, 1.5f}},  // puppets, in the first two sessions and later
    {{2.5f, 2.0f}, {2.2f, 2.1f}},  // masks
};
constexpr float fasterEachRound = 0;
constexpr Level laterRounds[2][2][2] = {
    // Puppets, in the second round and later.
    {{{3, 0.7f, 1.5f}, {3, 0.5f, 1.4f}}, {{3, 0.5f, fasterEachRound}, {3, 0.4f, fasterEachRound}}},
    // Masks.
    {{{3, 0.7f, 1.5f}, {3, 0.7f, 1.4f}}, {{3, 0.5f, fasterEachRound}, {3, 0.5f, 0.7f}}},
};

Level levelOf(const FightState& state) {
    const bool masks = state.play == GamePlayState::Masks;
    const bool gear = state.worn.hasGear();
    if (state.round == 1) return {2, 0, firstRoundShields[masks][state.session > 1][gear]};
    Level level = laterRounds[masks][state.round > 2][gear];
    if (masks && state.round == 2 && !gear && state.session < 3) level.maxAlive = 2;
    if (level.shieldsAfter == fasterEachRound)
        level.shieldsAfter = std::max(1.2f - 0.2f * static_cast<float>(state.round - 3), 0.7f);
    return level;
}

}  // namespace

void Difficulty::setDifficultyLevel(float dt, FightState& state, const SessionProgress& progress) {
    if (state.play != GamePlayState::Puppets && state.play != GamePlayState::Masks) return;
    shieldTimer_ += dt;
    // The first enemy stays alone: the player learns to hold a beam on it.
    if (isBeamGear(state.worn.headGear) && progress.gearSpawns <= 1) {
        maxAlive_ = 1;
        state.pace = {.shieldsAllowed = false, .maxShields = 0, .maxBitingMasks = 1};
        return;
    }
    const Level level = levelOf(state);
    maxAlive_ = level.maxAlive;
    twoLeftSpawnDelay_ = level.twoLeftSpawnDelay;

    // A game's first enemies show none, unless there is a gear to break them.
    const bool isWarmingUp =
        state.round == 1 && state.session < 2 && !state.worn.hasGear() && progress.spawned < 3;
    state.pace.shieldsAllowed = !isWarmingUp && !state.inLesson() && !state.heroDying &&
                                !progress.powerUpBagOut && shieldTimer_ > level.shieldsAfter;
    state.pace.maxShields = 1;
    state.pace.maxBitingMasks = state.round > 2 ? 2 : 1;
}

float coinInterval(const FightState& state) {
    if (state.interim) return 3;
    if (state.worn.hasGear() || state.worn.hasPunch()) return 62.5f;
    if (state.worn.special == PowerUpType::CoinShower) return 1.5f;
    if (state.worn.special == PowerUpType::CoinMagnet) return 25;
    return state.barrage ? 50 : 37.5f;
}

BarragePace barragePace(int round, int session) {
    const int step = std::min(round, 3) - 1;
    BarragePace pace{
        .interval = 0.4f - 0.05f * static_cast<float>(step), .atOnce = 2 + step, .speed = 0, .gravity = 0};
    if (round > 2) {
        pace.speed = 10 * static_cast<float>(round - 1) + 30;
        pace.gravity = 30 * static_cast<float>(round - 1) + 100;
    } else if (round == 2) {
        pace.speed = 20;
        pace.gravity = 65;
    } else if (session > 1) {
        pace.speed = 15;
        pace.gravity = 50;
    }
    return pace;
}
