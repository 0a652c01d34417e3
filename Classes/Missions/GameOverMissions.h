// Missions that can only be judged when a game is over: by its score and coins, and by what the player has
// then. Each function completes those that are active and answers them, for their banners.
#pragma once

#include <vector>

#include "Missions/GameHandOver.h"

// What the catalogue's rules are asked about.
struct Ending {
    const LastGame& game;
    bool isBestScore;
};

std::vector<int> judgeGameOverMissions(const LastGame& game, bool isBestScore);

// Once the scores of the player and his friends are known; place 1 is the top.
std::vector<int> judgeFriendsMission(int place, int players);
