// Where every PLAY button leads.
#pragma once

// Straight into a game; but a player who has power-ups to repair may first choose and mend in the loadout.
void enterGame();
