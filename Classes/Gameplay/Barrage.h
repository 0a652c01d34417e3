// Sessions without enemies: their weapons fly in by themselves, from five places around the stage.
#pragma once

#include <functional>
#include <optional>

class Fight;
class RandomSource;

// Left low and high (0, 1), top (2), right high and low (3, 4).
namespace barrage {

struct Places {
    std::function<bool(int)> isTaken;       // by a weapon that still flies
    std::function<bool(int)> hasCoinsNear;  // by the number of a coin bag's lane
};
// Never two neighbours at once. None when it is better to wait.
std::optional<int> choosePlace(int round, const Places& places, RandomSource& random);

// One weapon of the theatre's puppets or masks. False when none could be thrown.
bool addSideWeapons(Fight& fight, RandomSource& random);

}  // namespace barrage
