// The 105 missions, one row each: what a mission asks for, what it pays, and which counter its text and
// its bar follow. When a mission is completed is decided where it happens, in the fight and the shops.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "Missions/RunningGame.h"

struct MissionView;
struct MissionCount;

struct Mission {
    // A number in the progress store, one of the running game, or one that is worked out.
    using Counter = std::variant<std::monostate, std::string_view, GameCounter, int (*)(const MissionView&)>;

    int number;
    std::string_view text;
    int coins;      // the reward
    int skipZonts;  // the price of having it completed at once
    std::string_view icon;

    Counter counter = {};
    int target = 0;
    // Tells when the ending follows the text, and with which numbers. None: the text stands alone.
    MissionCount (*rule)(const MissionView&) = nullptr;
    std::string_view ending = ". %d LEFT";
    // None: the bar shows the counter's share of the target.
    float (*bar)(const MissionView&) = nullptr;
};

// Those that may be fulfilled before they come, or in several places.
namespace missionNumbers {
constexpr int arcadeParts = 8;
constexpr int beeParts = 15;
constexpr int freezeRepair = 31;
constexpr int arcadeUpgrades = 44;
constexpr int friendsToInvite = 59;
constexpr int fullUpgrades = 88;
}  // namespace missionNumbers

// Every number without a mission has the row that says so.
const Mission& findMission(int number);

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
