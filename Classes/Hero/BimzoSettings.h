// The hero's measures: his hearts, what hits cost him, and how his arms are built. Lengths and places are
// the reference frame's.
#pragma once

#include "base/Geometry.h"

namespace BimzoSettings {

inline constexpr int defaultBimzoHealth = 5;
inline constexpr int maxBimzoHealth = 5;
inline constexpr int bimzoHurtByFrontPuppet = 1;  // and by whatever else strikes him
inline constexpr int bimzoHurtByShield = 2;

}  // namespace BimzoSettings
