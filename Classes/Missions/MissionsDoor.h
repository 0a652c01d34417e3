// The ways by which the player opens the missions himself.
#pragma once

#include "App/GameTypes.h"

// What he finds there, for the statistics.
const char* missionsView();

// The place is where he tapped.
void openMissionsFrom(const char* place, ScreenId opener);
