// What the missions' texts tell beside their words, and how full their bars are, for the rows of the
// catalogue.
#pragma once

#include <array>
#include <string>

#include "App/ProgressKeys.h"
#include "Missions/MissionCatalogue.h"

// What follows a mission's text, and the numbers to fill in.
struct MissionCount {
    std::string ending;
    std::array<int, 3> numbers{};
};

// A stored counter, whatever a damaged save holds.
int counted(Key key);

// Most missions follow one of these: what is left, until it is reached or the mission is done, ...
MissionCount countDown(const MissionView& view);
MissionCount countToTheEnd(const MissionView& view);  // ... until both, ...
MissionCount countInGame(const MissionView& view);    // ... or only while a game runs.

// Each of the others is named after what its mission is about.
MissionCount aurasInGame(const MissionView& view);
MissionCount blastsInGame(const MissionView& view);
MissionCount arcadeParts(const MissionView& view);
MissionCount laserCoins(const MissionView& view);
MissionCount exactCoins(const MissionView& view);
MissionCount coinBagsInARow(const MissionView& view);
MissionCount firePunchCoins(const MissionView& view);
MissionCount laserShields(const MissionView& view);
MissionCount highScore(const MissionView& view);
MissionCount electricShields(const MissionView& view);
MissionCount richMan(const MissionView& view);
MissionCount aurasAndBlastsLeft(const MissionView& view);
MissionCount maskWeapons(const MissionView& view);
MissionCount twoHeadGears(const MissionView& view);

// Counts that are worked out.
constexpr int aurasAsked = 8;
constexpr int blastsAsked = 10;
int aurasAndBlasts(const MissionView& view);
constexpr int pairsOfCostumes = 5;
int costumePairs(const MissionView& view);

// Bars. Most show the counter's share of the target.
float share(const MissionView& view);
float emptyOrFull(const MissionView& view);
float emptyOrReached(const MissionView& view);
float alwaysEmpty(const MissionView& view);
