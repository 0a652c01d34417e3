#include "Missions/GameOverMissions.h"

#include "App/Progress.h"
#include "Missions/MissionManager.h"

std::vector<int> judgeGameOverMissions(const LastGame& game, bool isBestScore) {
    std::vector<int> completed;
    for (const Mission& mission : allMissions()) {
        const auto* rule = std::get_if<EndRule>(&mission.when);
        if (rule && (*rule)({game, isBestScore}) && missions().completeIfActive(mission.number))
            completed.push_back(mission.number);
    }
    return completed;
}

// The place of the first look is where the climb starts. Near the top there is nobody to climb past: there it
// counts who is below.
std::vector<int> judgeFriendsMission(int place, int players) {
    using missionNumbers::friendsToBeat;
    constexpr int friendsToPass = 3;
    constexpr Key startKey("previous_fb_level");
    if (place < 1 || !missions().isMissionActive(friendsToBeat)) return {};

    const int start = stored(startKey);
    const bool hasPassedThem = start - place >= friendsToPass;
    const bool isAboveThem = place <= friendsToPass && players - place >= friendsToPass;
    if (start < friendsToPass) store().setValue(startKey, place);
    if (!hasPassedThem && !isAboveThem) return {};
    missions().updateCompletedMission(friendsToBeat, false);
    return {friendsToBeat};
}
