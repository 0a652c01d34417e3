// What the player gets to know of a new rank: the one item that it opens, out of all the catalogue.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "App/GameTypes.h"

struct RankUnlock {
    ItemCategory category;
    int item;
    std::string_view name;
    std::string sticker;  // its frame
};

// None for the last ranks, whose players have everything.
std::optional<RankUnlock> unlockOfRank(int rank);
