/*
 * Offers two ways on, into the next game and to the missions. Both first ask the mission manager
 * how things stand: one picks the next screen by the answer, the other the view name that it logs
 * before it opens the popup.
 */
#include "Screens/Ways.h"

#include "App/Analytics.h"
#include "App/SceneManager.h"
#include "Missions/MissionManager.h"
#include "Widgets/Popups.h"

static MissionManager& missions() { return MissionManager::sharedMissionManager(); }

void enterNextGame() {
    constexpr int lastBeginnersRank = 3;
    // The results are dropped; the calls come first so that the test below sees repairs that are
    // up to date.
    for (const PowerUp& powerUp : buildablePowerUps()) missions().getRepairStatus(powerUp.type);
    // Rank 4 is thus the first that can be sent to the loadout.
    if (getPlayerLevel() > lastBeginnersRank && !missions().ifAllPowerupsRepaired())
        SceneManager::showSelection();
    else
        SceneManager::showLoading();
}

void openMissionsFrom(const char* place, ScreenId opener) {
    const char* view = missions().isMinimumXpReached()      ? "MinXPReached"
                       : missions().isMissionSetCompleted() ? "MissionSetComplete"
                                                            : "MissionSetShown";
    analytics().logEvent("UserInitiatedMissionPopUp", {{"fromlayer", place}, {"MissionView", view}});
    popups().openMissions(opener);
}
