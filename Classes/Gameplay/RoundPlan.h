// What a round holds: five sessions, the last of them its boss. Two barrages never follow each other, and
// beginners always meet puppets first, then masks.
#pragma once

#include <array>

#include "App/GameTypes.h"
#include "base/Random.h"

using RoundPlan = std::array<SessionType, 5>;

constexpr bool isBarrage(SessionType session) {
    return session == SessionType::PuppetBarrage || session == SessionType::MaskBarrage;
}
constexpr GamePlayState playOf(SessionType session) {
    if (session == SessionType::Boss) return GamePlayState::Boss;
    return session <= SessionType::PuppetBarrage ? GamePlayState::Puppets : GamePlayState::Masks;
}

RoundPlan decideSessionPlay(int round, bool beginner, RandomSource& random);

// How many enemies the sessions of one kind bring together; the first one brings half of them.
constexpr int enemyQuota(int round) { return round < 4 ? 4 * (round + 2) : 22; }
constexpr int weaponQuota(int round) { return round + 10; }
