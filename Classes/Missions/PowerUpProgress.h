// How far the player has come with a power-up: the parts that he has found, and the upgrades that he has
// bought. The missions look at it as well as the shops, which sell the upgrades (Economy/Upgrades.h).
#pragma once

#include "App/PowerUps.h"

// Of the five, however many copies of each.
int heldParts(const PowerUp& powerUp);

// Tenths of a second that it runs.
constexpr int shortestTime = 100;
constexpr int longestTime = 200;
int runningTime(const PowerUp& powerUp);

enum class MagnetState { NotBought = 1, On = 2, Off = 3 };  // as stored
MagnetState magnetState(const PowerUp& powerUp);

// The longest time, and the magnet where there is one.
bool isFullyUpgraded(const PowerUp& powerUp);
