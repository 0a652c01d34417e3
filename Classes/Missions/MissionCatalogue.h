// The missions, one row each: what a mission asks for, what it pays, when it is fulfilled, and which counter
// its text and its bar follow.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "App/ProgressKeys.h"
#include "Missions/RunningGame.h"

class MissionInGame;
struct Ending;
struct MissionCount;
struct MissionView;

// Fulfilled in a fight: the rule makes the mission listen to what happens (MissionRules.h).
using FightRule = void (*)(MissionInGame&);
// Judged when a game is over.
using EndRule = bool (*)(const Ending&);

struct Mission {
    // A number in the progress store, one of the running game, or one that is worked out.
    using Counter = std::variant<std::monostate, Key, GameCounter, int (*)(const MissionView&)>;

    int number;
    std::string_view text;
    int coins;      // the reward
    int skipZonts;  // the price of having it completed at once
    std::string_view icon;

    std::variant<std::monostate, FightRule, EndRule> when;
    Counter counter = {};
    int target = 0;
    // Tells when the ending follows the text, and with which numbers. None: the text stands alone.
    MissionCount (*tells)(const MissionView&) = nullptr;
    std::string_view ending = ". %d LEFT";
    // None: the bar shows the counter's share of the target.
    float (*bar)(const MissionView&) = nullptr;

    // Notes how things stand when the mission comes, for one that looks back at it.
    void (*note)() = nullptr;
    // Else the player reads of its end on the missions' screen only.
    bool hasBanner = true;
};

// Those that are fulfilled outside a game.
namespace missionNumbers {
constexpr int arcadeParts = 8;
constexpr int auraPacks = 14;
constexpr int beeParts = 15;
constexpr int timeUpgrade = 17;
constexpr int magnet = 20;
constexpr int newGlove = 28;
constexpr int freezeRepair = 31;
constexpr int newClothes = 35;
constexpr int arcadeUpgrades = 44;
constexpr int friendsToInvite = 59;
constexpr int friendsToBeat = 78;
constexpr int spinBoxCoins = 85;
constexpr int fullUpgrades = 88;
}  // namespace missionNumbers

// Every number without a mission has the row that says so.
const Mission& findMission(int number);
// In the order of their numbers, those too that no set serves.
std::span<const Mission> allMissions();

// A mission at the moment of asking.
struct MissionView {
    const Mission& mission;
    bool done;                                // completed or claimed
    std::shared_ptr<const RunningGame> game;  // none outside a game

    // In the player's language, with what is left to do.
    std::string text() const;
    // How full the mission's bar is, 0 to 1.
    float filled() const;

    int count() const;
    int count(GameCounter counter) const;
    bool reached() const { return count() >= mission.target; }
};
