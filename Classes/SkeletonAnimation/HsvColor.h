// A colour told by its place on the colour wheel. Puppets of one look come in several hues.
#pragma once

#include <algorithm>
#include <cmath>

#include "base/Geometry.h"

// Saturation and value are 0..1; without saturation it is a grey.
inline Color hsvColor(float hueDegrees, float saturation, float value) {
    auto channel = [&](float offset) {
        float sextant = std::fmod(offset + hueDegrees / 60, 6.0f);
        float strength = std::clamp(std::min(sextant, 4 - sextant), 0.0f, 1.0f);
        return static_cast<uint8_t>(255 * value * (1 - saturation * strength));
    };
    return {channel(5), channel(3), channel(1)};
}
