#include "Missions/GameOverMissions.h"

#include <algorithm>
#include <cstdlib>

#include "App/StatisticsManager.h"
#include "Missions/MissionManager.h"

namespace {

struct Ending {
    const LastGame& game;
    bool isBestScore;
};

bool hasBrokenPowerUps() {
    constexpr int broken = 3;
    return std::ranges::count_if(buildablePowerUps(),
                                 [](const PowerUp& row) { return stored(row.stockKey) <= 0; }) >= broken;
}

// 105 coins are asked for, but they come in bags of ten: the totals on both sides will do.
bool isNearestTo105(int coins) { return std::abs(coins - 105) <= 5; }

// In the order in which their banners come.
constexpr struct {
    int mission;
    bool (*isFulfilled)(const Ending&);
} rules[] = {
    {53, [](const Ending& e) { return e.isBestScore; }},
    {99, [](const Ending& e) { return e.isBestScore; }},
    {76, [](const Ending&) { return hasBrokenPowerUps(); }},
    {55, [](const Ending& e) { return e.game.coins == 190 && e.game.score == 4500; }},
    {65, [](const Ending& e) { return e.game.score > 0 && e.game.score % 2860 == 0; }},
    {84, [](const Ending&) { return stored("Coin_Count") >= stored("Mission_Coin_Count") + 10'000; }},
    {41,
     [](const Ending&) { return achievements::countDone() >= stored("Achievement_completed_Count") + 2; }},
    {26, [](const Ending& e) { return isNearestTo105(e.game.coins); }},
    {29, [](const Ending& e) { return e.game.score > 0 && e.game.score % 7 == 0; }},
};

}  // namespace

std::vector<int> judgeGameOverMissions(const LastGame& game, bool isBestScore) {
    std::vector<int> completed;
    for (const auto& rule : rules) {
        if (rule.isFulfilled({game, isBestScore}) && missions().completeIfActive(rule.mission))
            completed.push_back(rule.mission);
    }
    return completed;
}

// The place of the first look is where the climb starts.
std::vector<int> judgeFriendsMission(int place) {
    constexpr int mission = 78;
    constexpr int friendsToPass = 3;
    constexpr const char* startKey = "previous_fb_level";
    if (place < 1 || !missions().isMissionActive(mission)) return {};

    const int start = stored(startKey);
    if (start < friendsToPass) {
        store().setValue(startKey, place);
        return {};
    }
    if (start - place < friendsToPass || !missions().completeIfActive(mission)) return {};
    return {mission};
}
