// All that the map's ladder shows of the player's progress. When it has changed, the ladder is made anew.
#pragma once

#include <optional>
#include <vector>

#include "App/RankUnlocks.h"
#include "Screens/Map/LadderPlaces.h"

// What a rank unlocks, hanging beside it.
struct StickerLook {
    enum class Mark { None, Alert, Lock, Zont, Coin, Tick, Stars };

    int rank;
    ItemCategory category;
    int item;
    bool isFarAway = false;  // grey, and not to be tapped
    bool isDue = false;      // the present rank's, and not bought yet
    Mark mark = Mark::None;
    int halfStars = 0;

    bool operator==(const StickerLook&) const = default;
};

struct LadderState {
    static LadderState now();

    int rank;
    int xp;
    std::vector<StickerLook> stickers;

    bool operator==(const LadderState&) const = default;
};

// What a tap on a rank's node opens.
enum class NodeTap { Missions, Item, ComingSoon };
NodeTap tapOnNode(int rank, int playerRank);
// Nodes that the player can't reach yet are not to be tapped.
constexpr bool isNodeOpen(int rank, int playerRank) {
    return rank <= playerRank + 1 || rank == ladder::topNode;
}
