// Opens the books for a new game: counts it in the player's progress and reads what he brings along.
#pragma once

struct FightState;

void openGame(FightState& state);
