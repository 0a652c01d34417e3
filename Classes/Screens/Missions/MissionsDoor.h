// Opens the missions because the player wants to see them. The place is where he tapped, for the statistics.
#pragma once

#include "App/GameTypes.h"

void openMissionsFrom(const char* place, ScreenId opener);
