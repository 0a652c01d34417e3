// The six weapons that the hero can wear on his head.
#pragma once

#include "Fight/HeadGear.h"

class Fight;

// Starts to build up on his head. The gear's sheet, the common ones and their animations are loaded; none
// comes of a type that is no head gear.
Ref<HeadGear> makeHeadGear(Fight& fight, PowerUpType type);
