// The colours that blows leave on puppets and masks, by the punch or gear that struck.
#pragma once

#include <optional>
#include <span>

#include "App/GameTypes.h"
#include "base/Geometry.h"

inline constexpr Color soot{16, 16, 16};

// On one who survives, until he has recovered.
std::optional<Color> hurtTint(PowerUpType cause);
// On what is left of him: most turns to soot, a DNA beam takes it through many colours.
std::span<const Color> deathTints(PowerUpType cause);
