/*
 * Works out a power-up's progress from its stored numbers and brings odd values into range instead
 * of passing them on.
 */
#include "Missions/PowerUpProgress.h"

#include <algorithm>

#include "App/Progress.h"

int heldParts(const PowerUp& powerUp) {
    int held = 0;
    for (int part = 1; part <= PowerUp::partCount; ++part) held += stored(powerUp.partKey(part)) > 0;
    return held;
}

int runningTime(const PowerUp& powerUp) {
    return std::clamp(stored(powerUp.durationKey), shortestTime, longestTime);
}

MagnetState magnetState(const PowerUp& powerUp) {
    // The cast takes whatever number is stored, so a value outside the enum, such as 0, becomes
    // NotBought below.
    const MagnetState state{stored(powerUp.magnetKey)};
    const bool isBought = state == MagnetState::On || state == MagnetState::Off;
    return isBought ? state : MagnetState::NotBought;
}

bool isFullyUpgraded(const PowerUp& powerUp) {
    const bool lacksMagnet = !powerUp.magnetKey.empty() && magnetState(powerUp) == MagnetState::NotBought;
    return !lacksMagnet && runningTime(powerUp) == longestTime;
}
