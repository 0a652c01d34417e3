// Decides where the next coin, power-up or key bag comes: never on top of an enemy, another bag or a
// barrage's weapon, and a little at random.
#pragma once

#include <optional>

#include "Fight/FightState.h"
#include "Fight/Lanes.h"
#include "base/Random.h"

class ThrownWeapons;

struct PickUpPlaces {
    const FightState& state;
    const Lanes& lanes;
    const ThrownWeapons& weapons;
    // Places that a coin bag has just left.
    const Places& resting;
    RandomSource& random;

    // Of Lanes::coins, to hang in or to be thrown from; none for now.
    std::optional<int> forCoins() const;
    // Of Lanes::bags.
    std::optional<int> forBag() const;
};
