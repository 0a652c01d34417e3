// Coins for visiting the game's pages in social networks, each page once.
#pragma once

#include <vector>

#include "App/ProgressKeys.h"

struct FreeReward {
    const char* title;
    const char* picture;
    int coins;
    Key givenKey;       // marked when the coins are collected
    const char* page;   // the setting (environment variable) that holds its address
    const char* event;  // for the statistics
    const char* coinsParameter;
    const char* rankParameter;
};

// Those that the player may still have.
std::vector<const FreeReward*> openFreeRewards();
