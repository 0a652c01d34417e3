// Who hangs where, so that nobody comes down on somebody else. Each takes his place when he comes and keeps
// what `take` gave him until he has left.
//     if (fight.lanes.enemies.areFree(0, 1)) place_ = fight.lanes.enemies.take(0);
#pragma once

#include <array>

#include "Fight/Holds.h"

class Places {
public:
    [[nodiscard]] Hold take(int place) { return holds_[place].take(); }
    bool isFree(int place) const { return !holds_[place].any(); }
    template <class... Place>
    bool areFree(Place... places) const {
        return (isFree(places) && ...);
    }

private:
    std::array<Holds, 10> holds_;
};

struct Lanes {
    Places enemies;  // puppets: left edge, front left, centre, right, right edge; masks: left, middle, right
    // 0 to 3 hang from left to right: by the edge, under the front puppets, by the other edge. Coin bags fly
    // in from the left edge (4 to 6) and from the right one (7 to 9).
    Places coins;
    Places bags;  // of a power-up or a key: 0 to 3
};
