// How a thrown weapon bursts: in the air, or on the hero's head and the gear that he wears there.
#pragma once

#include <string_view>

#include "Effects/VisualEffects.h"
#include "Fight/FightState.h"
#include "Fight/WeaponTable.h"

// Where it hit, as the player sees it.
enum class HeadZone { Left, Middle, Right, Beside };

HeadZone headZoneAt(float x);

// Shows its burst, turned to where it came from, and sounds it. A picture that is no weapon's does nothing.
void burstOnHead(VisualEffects& effects, const FightState& state, std::string_view weapon, Point place,
                 Radians heading, bool flip);

// Punched, shot or crossed by a beam. Answers false for the hydra's fire, which just goes out.
bool burstInAir(VisualEffects& effects, const WeaponRow& weapon, Point place, Radians heading, bool flip);
