// Ways that lead on from several screens.
#pragma once

#include "App/GameTypes.h"

// Into the next game: by the loadout, where broken power-ups are repaired, if there are any; beginners are
// spared that.
void enterNextGame();

// The missions, because the player wants to see them. The place is where he tapped, for the statistics.
void openMissionsFrom(const char* place, ScreenId opener);
