#include "Missions/MissionManager.h"

#include <algorithm>
#include <utility>

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/PowerUps.h"
#include "App/StatisticsManager.h"
#include "JavaBridge.h"
#include "Missions/Achievements.h"
#include "Missions/PowerUpProgress.h"
#include "Missions/Ranks.h"
#include "text/TextFormat.h"

namespace {

using namespace missionNumbers;

std::string stateKey(int slot) { return fillText("Completed_Mission%d", {slot}); }

bool isInState(std::string_view key, MissionState state) {
    return missionStateFor(store().getInt(key)) == state;
}

int currentSet() { return missionSetFor(getPlayerLevel(), store().getInt("Current_Mission_Set")); }

// The slot follows from the number: a mission to come reads the state at its place in the current set, and
// most of the past a key that is never written.
std::string stateKeyOfMission(int mission) {
    const int set = currentSet();
    const int count = missionsInSet(set);
    const int slot = (mission - missionInSlot(set, 1) + 1) % count;
    return stateKey(slot == 0 ? count : slot);
}

// A third one is judged by the map.
constexpr int rankAchievements[] = {23, 24};

constexpr int newAchievements = 41;

constexpr struct {
    int mission;
    std::string_view from, to;
} snapshots[] = {
    {54, "Costume_Cloth", "Old_Costume"},         {84, "Coin_Count", "Mission_Coin_Count"},
    {87, "Costume_Punch", "costumeWhileMission"}, {91, "Costume_Cloth", "previousCotumeCloth"},
    {91, "Costume_Punch", "previousCotumeGlove"},
};

// Some missions look back at how things stood when they came.
void rememberFor(int mission) {
    for (const auto& snapshot : snapshots) {
        if (snapshot.mission == mission) store().setValue(snapshot.to, store().getInt(snapshot.from));
    }
    if (mission == newAchievements) {
        store().setValue("Achievement_completed_Count", achievements::countDone());
    }
}

bool ownsMoreThanTheFirst(std::span<const Costume> designs) {
    const auto isOwnedDesign = [](const Costume& design) {
        return isOwned(ItemState{stored(design.stateKey)});
    };
    return std::ranges::count_if(designs, isOwnedDesign) > 1;
}

// Others may have been fulfilled long before.
bool isFulfilledAlready(int mission) {
    switch (mission) {
        case arcadeParts:
            return heldParts(*findPowerUp(PowerUpType::ArcadeGear)) >= findMission(mission).target;
        case beeParts:
            return heldParts(*findPowerUp(PowerUpType::BeePunch)) >= findMission(mission).target;
        case arcadeUpgrades:
            return isFullyUpgraded(*findPowerUp(PowerUpType::ArcadeGear));
        case newGlove:
            return ownsMoreThanTheFirst(gloves());
        case newClothes:
            return ownsMoreThanTheFirst(clothes());
        case friendsToInvite:
        case fullUpgrades:
            return MissionView{findMission(mission), false, nullptr}.reached();
    }
    return false;
}

}  // namespace

MissionManager::MissionManager() { store().setValue("Player_XP", getPlayerXp()); }

int MissionManager::getCurrentMissionSet() const { return currentSet(); }

bool MissionManager::isMissionSetCompleted() const {
    for (int slot = 1; slot <= missionsInSet(getCurrentMissionSet()); ++slot) {
        if (!isInState(stateKey(slot), MissionState::Claimed)) return false;
    }
    return true;
}

void MissionManager::changeMissionSet() {
    if (isMissionSetCompleted()) {
        const int next = missionSetFor(getPlayerLevel(), getCurrentMissionSet() + 1);
        store().setValue("Current_Mission_Set", next);
        for (int slot = 1; slot <= missionSlots; ++slot) {
            // Only saved games read them: which mission is where follows from the set.
            store().setValue(fillText("MissionSlot_%d", {slot}), missionInSlot(next, slot));
            store().setValue(stateKey(slot), codeOf(MissionState::Active));
        }
    }
    checkNextLevelMissions();
}

void MissionManager::checkNextLevelMissions() {
    const int set = getCurrentMissionSet();
    for (int slot = 1; slot <= missionsInSet(set); ++slot) {
        const int mission = missionInSlot(set, slot);
        rememberFor(mission);
        if (isMissionActive(mission) && isFulfilledAlready(mission)) updateCompletedMission(mission, false);
    }
}

bool MissionManager::isMissionActive(int mission) const {
    const int set = getCurrentMissionSet();
    const int slot = mission - missionInSlot(set, 1) + 1;
    return slot >= 1 && slot <= missionsInSet(set) && isInState(stateKey(slot), MissionState::Active);
}

bool MissionManager::isMissionComplete(int mission) const {
    return isInState(stateKeyOfMission(mission), MissionState::Completed);
}

bool MissionManager::isMiissionClaimed(int mission) const {
    return isInState(stateKeyOfMission(mission), MissionState::Claimed);
}

void MissionManager::updateCompletedMission(int mission, bool skipped) {
    store().setValue(stateKeyOfMission(mission), codeOf(MissionState::Completed));
    store().addToValue("CompletedMissionCount", 1);
    if (skipped) store().addToValue("MissionSkippedInRank", 1);
    analytics().logEvent(
        "MissionCompleteEvent",
        {{"MissionCount", fillText("MissionCount_%d", {store().getInt("CompletedMissionCount")})},
         {"MissionConstant", fillText("MissionConstant_%d", {mission})},
         {"IfMissionSkipped", int{skipped}},
         {"RankNum", getPlayerLevel()}});
}

void MissionManager::updateClaimedMission(int mission) {
    store().setValue(stateKeyOfMission(mission), codeOf(MissionState::Claimed));
}

bool MissionManager::countInvitedFriends(int friends) {
    store().addToValue("InvitedFriendsCount", friends);
    return isFulfilledAlready(friendsToInvite) && completeIfActive(friendsToInvite);
}

bool MissionManager::completeIfActive(int mission) {
    if (!isMissionActive(mission)) return false;
    updateCompletedMission(mission, false);
    return true;
}

MissionView MissionManager::viewOf(int mission, ScreenId screen) const {
    const bool done = isMissionComplete(mission) || isMiissionClaimed(mission);
    return {findMission(mission), done, screen == ScreenId::PauseAndMissions ? game_.lock() : nullptr};
}

std::string MissionManager::getMissionInfo(int mission, ScreenId screen) const {
    return viewOf(mission, screen).text();
}

float MissionManager::getMisssionCompletionPerc(int mission, ScreenId screen) const {
    return viewOf(mission, screen).filled();
}

std::string MissionManager::getMissionIconName(int mission) const {
    return "Mission_Icons/" + std::string(findMission(mission).icon);
}

XpAward MissionManager::updateXp(int xp) {
    const XpAward award = awardXp(xp, isMissionSetCompleted());
    if (award.isRankUp()) {
        untoldRank_ = award.newRank;
        startRank(award);
    }
    store().SaveData();
    return award;
}

void MissionManager::rankIsTold(int rank) {
    if (rank >= untoldRank_) untoldRank_ = 0;
}

void MissionManager::startRank(const XpAward& award) {
    const bool byMissions = std::exchange(isRankUpByMissionSetComplete_, false);
    analytics().logEvent("RankUpSummary",
                         {{"RankUpBy", byMissions ? "RankUpByMissionComplete" : "RankUpByXPReached"},
                          {"RankNum", award.newRank},
                          {"RoundsTillRankUp", store().getInt("RoundsTillRankUp")}});
    startTutorials(award.tutorials);
    for (const int achievement : rankAchievements) achievements::judge(achievement);
    changeMissionSet();
}

void MissionManager::startTutorials(DueTutorials tutorials) {
    nextGame_.showsAuraTutorial |= tutorials.aura;
    nextGame_.showsBlastTutorial |= tutorials.blast;
}

bool MissionManager::changePowerupCount(PowerUpType type, int change, bool refill) {
    const bool wasBroken = !ifPowerupRepaired(type);
    ::changePowerupCount(type, change, refill);
    return wasBroken && noticeRepair(type);
}

RepairStatus MissionManager::getRepairStatus(PowerUpType type) {
    const bool wasBroken = !ifPowerupRepaired(type);
    const RepairStatus status = ::getRepairStatus(type);
    hasRepairNews_ |= wasBroken && noticeRepair(type);
    return status;
}

bool MissionManager::noticeRepair(PowerUpType broken) {
    return broken == PowerUpType::FreezePunch && ifPowerupRepaired(broken) && completeIfActive(freezeRepair);
}

int MissionManager::updateCoinsInStore(int change) {
    store().addToValue("Coin_Count", change);
    return store().getInt("Coin_Count");
}

int MissionManager::updateKeysInStore(int change) {
    store().addToValue("Zont_Count", change);
    return store().getInt("Zont_Count");
}

void MissionManager::updateStatsOnGameOver(int frontPuppets, int sidePuppets) {
    store().addToValue("Front_Pup_Count", frontPuppets);
    store().addToValue("Side_Pup_Count", sidePuppets);
}

bool MissionManager::hasInternetConnectivity() const { return isOnline(); }
