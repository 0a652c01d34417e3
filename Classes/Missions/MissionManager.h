// What every part of the game asks about the player's progress, in one place. Missions come in sets of
// three, one set a rank: whoever sees a mission's goal met reports it here, and the player claims the
// reward. Beside that, the manager keeps what one screen hands to another around a game.
#pragma once

#include <memory>
#include <string>
#include <utility>

#include "App/GameTypes.h"
#include "App/MissionSets.h"
#include "Missions/Achievements.h"
#include "Missions/GameHandOver.h"
#include "Missions/MissionCatalogue.h"
#include "Missions/PowerUpStock.h"
#include "Missions/Ranks.h"
#include "base/Shared.h"

// Made after the store is loaded: it reads the store at once.
class MissionManager {
public:
    static MissionManager& sharedMissionManager() { return shared<MissionManager>(); }

    // Mission sets.
    int getCurrentMissionSet() const;
    int getNumberOfMissionInSet(int set) const { return missionsInSet(set); }
    bool isMissionSetCompleted() const;  // all claimed
    // On to the next set, when all missions of this one are claimed.
    void changeMissionSet();

    // A mission's state, by its number. Only an active one is to be reported: each report counts.
    bool isMissionActive(int mission) const;
    bool isMissionComplete(int mission) const;  // and not claimed yet
    bool isMiissionClaimed(int mission) const;
    void updateCompletedMission(int mission, bool skipped);
    bool completeIfActive(int mission);
    // The caller pays the reward.
    void updateClaimedMission(int mission);
    // True when they were the last that a mission asked for.
    bool countInvitedFriends(int friends);

    // What a mission shows. Over a running game (PauseAndMissions) it also tells of that game.
    std::string getMissionInfo(int mission, ScreenId screen) const;
    float getMisssionCompletionPerc(int mission, ScreenId screen) const;  // 0 to 1
    int getMissionCoins(int mission) const { return findMission(mission).coins; }
    int getMissionSkipCost(int mission) const { return findMission(mission).skipZonts; }
    std::string getMissionIconName(int mission) const;
    void setRunningGame(std::weak_ptr<const RunningGame> game) { game_ = std::move(game); }

    // Experience and ranks. With the set claimed and the bar full, the award raises the rank and brings
    // the next missions, all in the one call; the answer is for screens to animate.
    XpAward updateXp(int xp);
    // Told by the screen where the last claim, not the experience, is what raises the rank.
    void setisRankUpByMissionSetComplete_(bool byMissions) { isRankUpByMissionSetComplete_ = byMissions; }
    // A new rank that the player hasn't been told of yet, or 0. Whoever tells him says so.
    int untoldRank() const { return untoldRank_; }
    void rankIsTold(int rank);
    bool isMinimumXpReached() const { return ::isMinimumXpReached(); }
    int getProjectedXpOfLevel(int rank) const { return ::getProjectedXpOfLevel(rank); }
    void unlockStuff(int rank) { ::unlockStuff(rank); }
    void updateMultiplier(int stars) { ::updateMultiplier(stars); }
    // Starts the tutorials that the player's rank calls for and no rank-up has started.
    void auraBlastTutOn() { startTutorials(startDueTutorials()); }

    // Power-up stock and repairs. A repaired freeze punch may complete a mission, however it was repaired:
    // the change answers true when it did, for a screen to show the mission's banner. Where no screen could,
    // as after a repair by time, the news waits for the map to ask and show it.
    bool changePowerupCount(PowerUpType type, int change, bool refill);
    RepairStatus getRepairStatus(PowerUpType type);  // which also makes a due repair
    void keepRepairNews() { hasRepairNews_ = true; }
    bool takeRepairNews() { return std::exchange(hasRepairNews_, false); }
    bool ifPowerupRepaired(PowerUpType type) const { return ::ifPowerupRepaired(type); }
    bool ifAllPowerupsRepaired() const { return ::ifAllPowerupsRepaired(); }

    // Achievements are reported to Achievements.h itself.
    int getCompletedAchievementCount() const { return achievements::countDone(); }

    // The purse: each adds to a balance, which may go below 0, and answers with the new one.
    int updateCoinsInStore(int change);
    int updateKeysInStore(int change);  // of Zonts; the wheel's keys are not meant

    // What the game after the present screen is about.
    NextGame& nextGame() { return nextGame_; }
    // Adds a game's puppets to those of the player's life.
    void updateStatsOnGameOver(int frontPuppets, int sidePuppets);

    // The outside world.
    bool hasInternetConnectivity() const;
    // Whether the two cross-promotion pictures were fetched.
    void setBeeIconBool(bool fetched) { beeIconFetched_ = fetched; }
    void setBeeVCBool(bool fetched) { beeVCFetched_ = fetched; }
    bool getBeeBool() const { return beeIconFetched_ && beeVCFetched_; }

private:
    friend SharedMaker;
    MissionManager();

    void startRank(const XpAward& award);
    void startTutorials(DueTutorials tutorials);
    void checkNextLevelMissions();
    bool noticeRepair(PowerUpType broken);
    MissionView viewOf(int mission, ScreenId screen) const;

    std::weak_ptr<const RunningGame> game_;
    NextGame nextGame_;
    bool isRankUpByMissionSetComplete_ = false;
    bool hasRepairNews_ = false;
    int untoldRank_ = 0;
    bool beeIconFetched_ = false;
    bool beeVCFetched_ = false;
};

inline MissionManager& missions() { return MissionManager::sharedMissionManager(); }
