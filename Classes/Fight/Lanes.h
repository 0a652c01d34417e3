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
    // Bags hang in the first four, from left to right: by the edge, under the front puppets, by the other
    // edge. Coin bags also fly in, from the left edge (the next three places) and from the right one.
    static constexpr int hanging = 4;
    Places coins;
    Places bags;  // of a power-up or a key: these only hang
};
