// What a new player starts with: balances, owned and worn items, settings, missions.
#pragma once

class StatisticsManager;

// Run at every start. It fills in what the store lacks and leaves the player's progress alone; until
// the first game is played, settings and power-up stocks go back to their first values each time.
void writeFirstRunDefaults(StatisticsManager& store);
