/*
 * Brings the repair state of the buildable power-ups up to date, and only then asks whether all
 * are repaired, to choose between the loadout and the loading screen.
 */
#include "Screens/Missions/WayIntoGame.h"

#include "App/PowerUps.h"
#include "App/SceneManager.h"
#include "Missions/MissionManager.h"

// Ranks below this go straight to loading, even with repairs open.
static constexpr int firstRankWithRepairs = 4;

void enterGame() {
    for (const PowerUp& powerUp : buildablePowerUps())
        missions().getRepairStatus(powerUp.type);  // mends what is due
    if (getPlayerLevel() >= firstRankWithRepairs && !missions().ifAllPowerupsRepaired())
        SceneManager::showSelection();
    else
        SceneManager::showLoading();
}
