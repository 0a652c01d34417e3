/*
 * Opens the missions popup at the player's tap and first logs where he tapped and what he will
 * find; a full experience bar outranks a completed set.
 */
#include "Missions/MissionsDoor.h"

#include "App/Analytics.h"
#include "Missions/MissionManager.h"
#include "Widgets/Popups.h"

const char* missionsView() {
    if (missions().isMinimumXpReached()) return "MinXPReached";
    return missions().isMissionSetCompleted() ? "MissionSetComplete" : "MissionSetShown";
}

void openMissionsFrom(const char* place, ScreenId opener) {
    analytics().logEvent("UserInitiatedMissionPopUp",
                         {{"fromlayer", place}, {"MissionView", missionsView()}});
    popups().openMissions(opener);
}
