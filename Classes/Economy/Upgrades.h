// What makes an owned power-up better, for coins: it runs longer, and punches and head gears can draw coins
// towards the hero. Each step earns a star.
#pragma once

#include "Economy/Deal.h"
#include "Missions/PowerUpProgress.h"

int starLevel(const PowerUp& powerUp);  // 1 to 7, of which the first is no star yet

// Two seconds more, up to twenty.
Deal quoteTimeUpgrade(const PowerUp& powerUp);
Deal buyTimeUpgrade(const PowerUp& powerUp);

Deal quoteMagnet(const PowerUp& powerUp);
Deal buyMagnet(const PowerUp& powerUp);
// Costs nothing. Answers how a bought magnet stands then.
MagnetState switchMagnet(const PowerUp& powerUp);
