// The units of the puppets' physics.
#pragma once

#include <box2d/b2_math.h>

#include "base/Geometry.h"

constexpr float pixelsPerMetre = 32;
inline b2Vec2 metres(Point pixels) { return {pixels.x / pixelsPerMetre, pixels.y / pixelsPerMetre}; }
inline Point pixels(b2Vec2 metres) { return {metres.x * pixelsPerMetre, metres.y * pixelsPerMetre}; }

// Parts of puppets pass through each other and meet only the floor.
constexpr int16_t partGroup = -1;
