/*
 * Pulls a place in from the left, right and top edges; a low one stays low.
 */
#include "HeadGear/GearAim.h"

#include <algorithm>

Point withinReach(Point finger) { return {std::clamp(finger.x, 70.0f, 954.0f), std::min(finger.y, 650.0f)}; }
