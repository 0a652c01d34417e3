// Missions that can only be judged when a game is over: by its score and coins, and by what the player has
// then. Each function completes those that are active and answers them, for their banners.
#pragma once

#include <vector>

#include "Missions/GameHandOver.h"

std::vector<int> judgeGameOverMissions(const LastGame& game, bool isBestScore);

// Once the friends' scores are known; place 1 is the top.
std::vector<int> judgeFriendsMission(int place);
