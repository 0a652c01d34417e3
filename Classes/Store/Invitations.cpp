/*
 * Opens the invitation dialog and counts it towards a mission, whose banner may follow at once.
 */
#include "Store/Invitations.h"

#include "JavaBridge.h"
#include "Missions/MissionManager.h"
#include "Widgets/Popups.h"

void inviteFriends(ScreenId screen) {
    InviteFriendsFbJNI();
    if (missions().countInvitedFriends(1))
        popups().showMissionBanner(missionNumbers::friendsToInvite, screen);
}
