// A thrown weapon bursts on the hero's head or on the gear that he wears there.
#pragma once

#include <string_view>

#include "Effects/VisualEffects.h"
#include "Fight/FightState.h"

// Where it hit, as the player sees it.
enum class HeadZone { Left, Middle, Right, Beside };

HeadZone headZoneAt(float x);

// Shows its burst, turned to where it came from, and sounds it. A picture that is no weapon's does nothing.
void burstOnHead(VisualEffects& effects, const FightState& state, std::string_view weapon, Point place,
                 Radians heading, bool flip);
