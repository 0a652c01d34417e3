// The punches, head gears and specials as shops, missions and saved games know them: texts, prices, the store
// keys that hold the player's progress with them, and the files that they need. PowerUpTable.inc has a row
// for each. Prices and ranks of -1 mean never.
#pragma once

#include <algorithm>
#include <array>
#include <span>
#include <string>
#include <string_view>

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"

// How often one can be used before it breaks.
constexpr int fullStock = 2;

inline constexpr int lastPowerUpCode = std::max({
#define POWER_UP(code, ...) code,
#include "App/PowerUpTable.inc"
#undef POWER_UP
});

// From the first number to the last; numbers between them that no sound has are left out.
struct SoundRange {
    int first = 0;
    int last = -1;
};

struct PowerUp {
    static constexpr int partCount = 5;

    PowerUpType type;
    std::string_view name;
    std::string_view poster;
    std::string_view description;
    int multiplier;  // added to the score multiplier while it runs
    int rank = -1;   // from which coins can buy it
    int coinPrice = -1;
    int zontPrice = -1;
    int firstUpgradeCost;

    Key stateKey;     // ItemState
    Key starKey;      // upgrade level
    Key durationKey;  // clock ticks; 100 at first

    // The specials (double score and the like) have none of the following.
    Key magnetKey = {};  // 1 not bought, 2 on, 3 off
    Key stockKey = {};
    std::string_view partPrefix = "";
    std::string_view repairPrefix = "";
    bool neverBreaks = false;  // it is whole again at once
    int repairMinutes = 0;     // 0: the first look after it broke finds it repaired
    std::array<std::string_view, partCount> partNames = {};
    std::string_view sheet = "";  // of the texture and of the frame list, without ".png" or ".plist"
    SoundRange sounds[2] = {};
    // On its popup: where it is for sale, and once it is bought.
    const char* saleTip = nullptr;
    const char* ownerTip = nullptr;

    // Parts count from 1. The key holds how many copies the player has.
    std::string partKey(int part) const;
    std::string partIcon(int part) const;
    // When the last repair began: year, month, day, hour, minute, second.
    std::array<std::string, 6> repairKeys() const;

    // Each step (1 to 5) costs twice the one before.
    constexpr int timeUpgradeCost(int step) const { return firstUpgradeCost << (step - 1); }
    constexpr int magnetCost() const { return magnetKey.empty() ? -1 : firstUpgradeCost; }
};

std::span<const PowerUp> powerUps();
// Punches and head gears: found in parts, kept in stock, repaired.
std::span<const PowerUp> buildablePowerUps();
// None for the three "nothing worn" types.
const PowerUp* findPowerUp(PowerUpType type);
