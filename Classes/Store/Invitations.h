// Inviting friends of the social network into the game.
#pragma once

#include "App/GameTypes.h"

// For a player who is logged in. A mission counts each dialog as one friend: nobody tells of those who came.
void inviteFriends(ScreenId screen);
