// The uses that the player has left of his punches and head gears. One that runs out is broken: it
// waits for its repair time, or for a refill that he pays for. Screens and the game ask MissionManager,
// which sees the repairs.
#pragma once

#include <string>

#include "App/GameTypes.h"
#include "App/PowerUps.h"

constexpr int fullStock = 2;

// A refill fills the stock, whatever the change.
void changePowerupCount(PowerUpType type, int change, bool refill);

bool ifPowerupRepaired(PowerUpType type);
bool ifAllPowerupsRepaired();

// The stock, or the time until the repair is done, such as "1h 20m" or "4m 30s"; empty for what the
// player does not own. Asking is also what makes a due repair.
std::string getTimerString(const PowerUp& powerUp);
std::string getTimerString(PowerUpType type);

// Of such a text: the whole minutes left, and the Zonts that an instant repair costs.
int getRechargeMinutes(const std::string& timerText);
int getCostOfRechargeAtTime(const std::string& timerText);
