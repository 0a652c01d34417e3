// What a new player starts with: balances, owned and worn items, settings, missions.
#pragma once

#include "App/Progress.h"

// Run at every start. Each item and entry that the store lacks gets its first state, for itself alone, and
// the player's progress stays; until the first game is played, settings and power-up stocks go back to their
// first values each time.
void writeFirstRunDefaults(Progress store);
