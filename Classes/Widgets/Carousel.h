// How a row of boards hangs around the one in focus: the further from the window's middle, the smaller, the
// higher and the closer to its neighbours.
#pragma once

#include <cmath>

#include "base/Geometry.h"

struct Hanging {
    Point place;  // from the middle of the window's floor
    float scale;  // 0 and less for boards that are too far to be seen
};

enum class Perspective { Shrinks, KeepsSize };

// The distance is the board's own in its list, where all have the same room.
inline Hanging hangBoard(float distance, Perspective perspective = Perspective::Shrinks) {
    constexpr float height = 575;
    constexpr float rise = 25.0f / 512;
    constexpr float shrinking = 0.385f / 376;
    constexpr float pull = 78.9476f;
    constexpr float pullExponent = -1.01511f;
    constexpr float pulledWithin = 742;

    const float way = std::abs(distance);
    const float scale = perspective == Perspective::Shrinks ? 1 - std::trunc(way) * shrinking : 1;
    const float nearer = way < pulledWithin ? pull * (std::pow(scale, pullExponent) - 1) : 0;
    return {{distance - std::copysign(nearer, distance), height + rise * way}, scale};
}
