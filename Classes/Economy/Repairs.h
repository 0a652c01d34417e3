// Instant repairs of broken power-ups, for Zonts. What is whole costs nothing and is left alone.
#pragma once

#include "App/PowerUps.h"
#include "Economy/Deal.h"

Deal quoteRepair(const PowerUp& powerUp);
Deal repairPowerUp(const PowerUp& powerUp, ScreenId screen);
// For a watched video, it is free. The player may be anywhere: the news of a mission waits for him.
void repairForVideo(const PowerUp& powerUp);

// All that the player owns, at a fifth less than one by one.
Deal quoteRepairOfAll();
Deal repairAllPowerUps();
