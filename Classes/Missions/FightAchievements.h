// Counts what a fight does for the player's achievements.
#pragma once

#include "Fight/FightEvents.h"
#include "Fight/FightState.h"

void countAchievements(FightEvents& events, const FightState& state);
