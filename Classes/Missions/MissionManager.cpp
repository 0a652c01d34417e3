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

std::string slotKey(int slot) { return fillText("MissionSlot_%d", {slot}); }
std::string stateKey(int slot) { return fillText("Completed_Mission%d", {slot}); }

bool isInState(std::string_view key, MissionState state) { return store().getInt(key) == codeOf(state); }

// The slot follows from the number, not from what the slots hold: a mission to come reads the state at its
// place in the current set, and most of the past a key that is never written.
std::string stateKeyOfMission(int mission) {
    const int set = store().getInt("Current_Mission_Set");
    const int count = missionsInSet(set);
    if (count == 0) return {};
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

int MissionManager::getCurrentMissionSet() const { return store().getInt("Current_Mission_Set"); }

bool MissionManager::isMissionSetCompleted() const {
    for (int slot = 1; slot <= missionsInSet(getCurrentMissionSet()); ++slot) {
        if (!isInState(stateKey(slot), MissionState::Claimed)) return false;
    }
    return true;
}

void MissionManager::changeMissionSet() {
    if (isMissionSetCompleted()) {
        store().addToValue("Current_Mission_Set", 1);
        for (int slot = 1; slot <= missionSlots; ++slot) {
            store().setValue(slotKey(slot), missionInSlot(getCurrentMissionSet(), slot));
            store().setValue(stateKey(slot), codeOf(MissionState::Active));
        }
    }
    checkNextLevelMissions();
}

void MissionManager::checkNextLevelMissions() {
    for (int slot = 1; slot <= missionsInSet(getCurrentMissionSet()); ++slot) {
        const int mission = store().getInt(slotKey(slot));
        rememberFor(mission);
        if (isMissionActive(mission) && isFulfilledAlready(mission)) updateCompletedMission(mission, false);
    }
}

bool MissionManager::isMissionActive(int mission) const {
    for (int slot = 1; slot <= missionsInSet(getCurrentMissionSet()); ++slot) {
        if (store().getInt(slotKey(slot)) == mission && isInState(stateKey(slot), MissionState::Active))
            return true;
    }
    return false;
}

bool MissionManager::isMissionComplete(int mission) const {
    return isInState(stateKeyOfMission(mission), MissionState::Completed);
}

bool MissionManager::isMiissionClaimed(int mission) const {
    return isInState(stateKeyOfMission(mission), MissionState::Claimed);
}

void MissionManager::updateCompletedMission(int mission, bool skipped) {
    const std::string key = stateKeyOfMission(mission);
    if (key.empty()) return;
    store().setValue(key, codeOf(MissionState::Completed));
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
    if (award.isRankUp()) startRank(award);
    store().SaveData();
    return award;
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

void MissionManager::updateStatsOnGameOver() {
    store().addToValue("Front_Pup_Count", lastGame_.frontPuppets);
    store().addToValue("Side_Pup_Count", lastGame_.sidePuppets);
}

bool MissionManager::hasInternetConnectivity() const { return isOnline(); }
