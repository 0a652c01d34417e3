// The uses that the player has left of his punches and head gears. One that runs out is broken: it
// waits for its repair time, or for a refill that he pays for. Screens and the game ask MissionManager,
// which sees the repairs.
#pragma once

#include <string>

#include "App/GameTypes.h"
#include "App/PowerUps.h"

// A refill fills the stock, whatever the change.
void changePowerupCount(PowerUpType type, int change, bool refill);

bool ifPowerupRepaired(PowerUpType type);
bool ifAllPowerupsRepaired();

// How one of the player's power-ups stands.
struct RepairStatus {
    int stock = 0;
    int secondsLeft = 0;  // 0: it can be used
    bool isOwned = false;

    bool isRepairing() const { return secondsLeft > 0; }
    int price() const;         // of an instant repair, in Zonts; 0 where nothing is to be repaired
    std::string text() const;  // the stock, or a time such as "1h 20m"; empty for what he does not own
};

// Asking is also what makes a due repair; the answer to that one still tells of the empty stock.
RepairStatus getRepairStatus(const PowerUp& powerUp);
RepairStatus getRepairStatus(PowerUpType type);
