// Where the joints of an arm have to be for its glove to get to a point. All in the arm's own frame: from
// the shoulder, x outward, y up, angles in radians from the x axis upward. The hero's right arm is the same
// arm in a mirror.
#pragma once

#include <cmath>

#include "base/Geometry.h"

struct ArmAngles {
    float shoulder = 0;
    float elbow = 0;  // against the upper arm
};

struct ArmBones {
    float upper;
    float lower;
};

// The elbow hangs down and bends upward. What is out of reach is pointed at.
ArmAngles anglesFor(Point target, ArmBones bones);

// With the upper arm turned up no further than the limit; the forearm points from there to the target.
ArmAngles withShoulderLimit(ArmAngles angles, Point target, float upperLength, float limit);

inline Point direction(float angle) { return {std::cos(angle), std::sin(angle)}; }
inline float angleOf(Point way) { return std::atan2(way.y, way.x); }
