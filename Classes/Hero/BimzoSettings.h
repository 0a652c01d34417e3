// The hero's hearts, and what hits cost him.
#pragma once

namespace BimzoSettings {

inline constexpr int defaultBimzoHealth = 5;
inline constexpr int maxBimzoHealth = 5;
inline constexpr int bimzoHurtByFrontPuppet = 1;  // and by whatever else strikes him
inline constexpr int bimzoHurtByShield = 2;

}  // namespace BimzoSettings
