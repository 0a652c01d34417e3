// What the spin box's wheel holds and where it comes to rest, by the player's progress and chance. The wheel
// and its screen only show what is decided here.
#pragma once

#include <array>

#include "App/PowerUps.h"
#include "base/Random.h"

// Saved as numbers while the prize is owed.
enum class PrizeKind { Part, Coins, Zonts, Blast, Aura, Revive };

struct Prize {
    PrizeKind kind;
    PowerUpType powerUp = PowerUpType::NoPunch;  // and its part, 1 to 5
    int part = 0;
    bool operator==(const Prize&) const = default;

    bool isNewPart() const;
};

// Four parts, coins, Zonts and two different specials, always in the same divisions. Parts are drawn from
// what the player lacks, and from the next power-up on his way.
using PrizeSet = std::array<Prize, 8>;
PrizeSet drawPrizes(RandomSource& random);

// The very first stop wins a part. Specials are rarer for the lower ranks.
int drawDivision(int rank, bool isFirstStop, RandomSource& random);

// The wheel's rotation with this division under the pointer, which is at the top.
constexpr float restAngle(int division) { return 45 * static_cast<float>(division) - 90; }
