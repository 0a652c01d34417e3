// Where things stand on the map's ladder. One of its units is a 1024th of the window's width; x counts from
// the window's left edge, y from the ladder's foot. Ranks stand in rows of four; odd ones carry their items
// on the right and their cogs on the left, even ones the other way round.
#pragma once

#include <algorithm>

#include "App/MissionSets.h"
#include "base/Geometry.h"

namespace ladder {

constexpr int topNode = lastRank - 1;
// Where a player of that rank stands: the last one has no node of its own.
constexpr int nodeOf(int rank) { return std::min(rank, topNode); }
constexpr float rowHeight = 730;

constexpr int row(int rank) { return (rank - 1) / 4; }
constexpr int column(int rank) { return (rank - 1) % 4; }
constexpr bool isOdd(int rank) { return rank % 2 == 1; }

constexpr float nodeHeight(int rank) {
    return rowHeight * static_cast<float>(row(rank)) + 190.0f * static_cast<float>(column(rank)) + 150;
}
constexpr float height = nodeHeight(topNode) + 475;
inline Point node(int rank) { return {514, nodeHeight(rank)}; }
// Where portraits hang.
inline Point portrait(int rank) { return {isOdd(rank) ? 410 : 615, nodeHeight(rank) + 38}; }

}  // namespace ladder
