// What the reward popup hands out, credited by one rule.
#pragma once

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"

// Adds it to the player's progress and saves that, so that a reward that can be had once is marked as given
// together with what it gave: under the key, if it has one.
void payReward(RewardKind kind, int amount, Key onceKey = {});

// The very first login earns this many coins, some auras and blasts.
constexpr int firstLoginCoins = 500;
bool isFirstLoginRewardDue();
