// What the player does with the missions of his set: he claims the coins of a completed one, or buys his way
// past an active one. Each is paid once and saved at once. Slots count from 1 to 3.
#pragma once

#include "App/GameTypes.h"

int currentMission(int slot);

// False when nothing is there to be claimed.
bool claimMission(int slot);
bool hasClaimableMission();

enum class Skip { Done, TooExpensive, NotPossible };
// The screen is for the analytics.
Skip skipMission(int slot, ScreenId screen);

// The last claim was all that a rank-up still waited for: the next award of experience, even of 0, brings it.
bool isRankUpDue();
// The experience is there and the missions are missing.
bool isWaitingForMissions();
// The missions are done and the experience is missing, or there is no rank left.
bool isWaitingForXp();
