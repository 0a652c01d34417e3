/*
 * Sorts the player's mission set into one of three views, logs that view with the tapped place,
 * and opens the missions popup for the opener.
 */
#include "Screens/Missions/MissionsDoor.h"

#include "App/Analytics.h"
#include "Missions/MissionManager.h"
#include "Widgets/Popups.h"

void openMissionsFrom(const char* place, ScreenId opener) {
    // Minimum XP is tested first, so a set that is completed as well is logged as MinXPReached.
    const char* view = missions().isMinimumXpReached()      ? "MinXPReached"
                       : missions().isMissionSetCompleted() ? "MissionSetComplete"
                                                            : "MissionSetShown";
    analytics().logEvent("UserInitiatedMissionPopUp", {{"fromlayer", place}, {"MissionView", view}});
    popups().openMissions(opener);
}
