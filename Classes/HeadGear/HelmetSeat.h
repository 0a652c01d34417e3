// How a helmet sits on the hero's head in each picture of his face.
#pragma once

#include <optional>

#include "Fight/HeroFigure.h"

struct HelmetSeat {
    Degrees tilt;
    Point offset;  // from where it rests
};

// None where it stays as it was.
std::optional<HelmetSeat> helmetSeat(BimzoAnimationType pose, int frame);
