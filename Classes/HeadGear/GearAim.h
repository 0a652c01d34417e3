// How the head gears aim. Directions are degrees, counterclockwise from the right: 90 is up, 180 the left.
// They run from -90 to 270, so that whatever lies between two of them is one range.
#pragma once

#include <cmath>

#include "base/Geometry.h"

inline float directionTo(Point from, Point to) {
    const float direction = degrees(std::atan2(to.y - from.y, to.x - from.x));
    return direction < -90 ? direction + 360 : direction;
}

inline Point toward(float direction) { return {std::cos(radians(direction)), std::sin(radians(direction))}; }

// A finger near the edges aims at the last place that guns and beams reach.
Point withinReach(Point finger);
