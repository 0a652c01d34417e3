// What every part of the game asks about the player's progress, in one place. Missions come in sets of
// three, one set a rank: whoever sees a mission's goal met reports it here, and the player claims the
// reward. Beside that, the manager keeps what one screen hands to the next.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "App/GameTypes.h"
#include "App/MissionSets.h"
#include "Missions/Achievements.h"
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
    bool isMinimumXpReached() const { return ::isMinimumXpReached(); }
    int getProjectedXpOfLevel(int rank) const { return ::getProjectedXpOfLevel(rank); }
    void unlockStuff(int rank) { ::unlockStuff(rank); }
    void updateMultiplier(int stars) { ::updateMultiplier(stars); }
    // Starts the tutorials that the player's rank calls for and no rank-up has started.
    void auraBlastTutOn() { startTutorials(startDueTutorials()); }

    // Power-up stock and repairs.
    void changePowerupCount(PowerUpType type, int change, bool refill) {
        stock_.changePowerupCount(type, change, refill);
    }
    std::string getTimerString(PowerUpType type) { return ::getTimerString(type); }
    int getCostOfRechargeAtTime(const std::string& timer) const { return ::getCostOfRechargeAtTime(timer); }
    bool ifPowerupRepaired(PowerUpType type) const { return stock_.ifPowerupRepaired(type); }
    bool ifAllPowerupsRepaired() const { return stock_.ifAllPowerupsRepaired(); }
    void resetRechargeArray() { stock_.resetRechargeArray(); }

    // Achievements are reported to Achievements.h itself.
    int getCompletedAchievementCount() const { return achievements::countDone(); }

    // The purse: each adds to a balance, which may go below 0, and answers with the new one.
    int updateCoinsInStore(int change);
    int updateKeysInStore(int change);  // Zonts

    // The last game, which the gameplay scene leaves for the screens after it.
    int gettotalScoreInLastGame_() const { return totalScoreInLastGame_; }
    void settotalScoreInLastGame_(int score) { totalScoreInLastGame_ = score; }
    int gettotalCoinsCollectedInLastGame_() const { return totalCoinsCollectedInLastGame_; }
    void settotalCoinsCollectedInLastGame_(int coins) { totalCoinsCollectedInLastGame_ = coins; }
    void settotalFrontPuppetsDestroyedInLastGame_(int count) { frontPuppetsInLastGame_ = count; }
    void settotalSidePuppetDestroyedInLastGame_(int count) { sidePuppetsInLastGame_ = count; }
    // Adds the game's puppets to those of the player's life.
    void updateStatsOnGameOver();

    // The next game, which the loadout screen and a rank-up prepare.
    PowerUpType getSelectedPunch() const { return selectedPunch_; }
    void setSelectedPunch(PowerUpType punch) { selectedPunch_ = punch; }
    PowerUpType getSelectedHG() const { return selectedHG_; }
    void setSelectedHG(PowerUpType headGear) { selectedHG_ = headGear; }
    bool getIfEnableTut() const { return enableTut_; }
    void setIfEnableTut(bool on) { enableTut_ = on; }
    bool getEnableAuraTut() const { return enableAuraTut_; }
    void setEnableAuraTut(bool on) { enableAuraTut_ = on; }
    bool getEnableBlastTut() const { return enableBlastTut_; }
    void setEnableBlastTut(bool on) { enableBlastTut_ = on; }
    bool getCoinBurstWhenDie() const { return coinBurstWhenDie_; }
    void setCoinBurstWhenDie(bool on) { coinBurstWhenDie_ = on; }

    // Which screens are there to receive a friend's picture, and which one started a login.
    bool getmapAvailable_() const { return mapAvailable_; }
    void setmapAvailable_(bool available) { mapAvailable_ = available; }
    bool getleaderBoardLayerAvailable_() const { return leaderBoardLayerAvailable_; }
    void setleaderBoardLayerAvailable_(bool available) { leaderBoardLayerAvailable_ = available; }
    bool getgameOverLayerAvailable_() const { return gameOverLayerAvailable_; }
    void setgameOverLayerAvailable_(bool available) { gameOverLayerAvailable_ = available; }
    std::optional<ScreenId> getfacebookLoginCalledFrom_() const { return facebookLoginCalledFrom_; }
    void setfacebookLoginCalledFrom_(std::optional<ScreenId> screen) { facebookLoginCalledFrom_ = screen; }

    // The outside world.
    bool hasInternetConnectivity() const;
    // One entry of a cloud save. It joins the store; nothing is written to disk yet.
    void RebuildStatisticDictionary(const std::string& key, const std::string& value);
    // Whether the two cross-promotion pictures were fetched.
    void setBeeIconBool(bool fetched) { beeIconFetched_ = fetched; }
    void setBeeVCBool(bool fetched) { beeVCFetched_ = fetched; }
    bool getBeeBool() const { return beeIconFetched_ && beeVCFetched_; }

private:
    friend SharedMaker;
    MissionManager();

    void startTutorials(DueTutorials tutorials);
    void checkNextLevelMissions();
    MissionView viewOf(int mission, ScreenId screen) const;

    std::weak_ptr<const RunningGame> game_;
    PowerUpStock stock_;
    bool isRankUpByMissionSetComplete_ = false;

    int totalScoreInLastGame_ = 0;
    int totalCoinsCollectedInLastGame_ = 0;
    int frontPuppetsInLastGame_ = 0;
    int sidePuppetsInLastGame_ = 0;

    PowerUpType selectedPunch_ = PowerUpType::NoPunch;
    PowerUpType selectedHG_ = PowerUpType::NoHeadGear;
    bool enableTut_ = false;
    bool enableAuraTut_ = false;
    bool enableBlastTut_ = false;
    bool coinBurstWhenDie_ = false;

    bool mapAvailable_ = false;
    bool leaderBoardLayerAvailable_ = false;
    bool gameOverLayerAvailable_ = false;
    std::optional<ScreenId> facebookLoginCalledFrom_;

    bool beeIconFetched_ = false;
    bool beeVCFetched_ = false;
};
