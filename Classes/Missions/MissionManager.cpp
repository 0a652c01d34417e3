/*
 * Keeps the state of the current mission set in the progress store and moves the player on. A
 * mission goes from active to completed to claimed, and a rank-up replaces a set whose missions
 * are all claimed by the next one. Then each new mission takes its notes, and goals that were met
 * before are completed at once. Reports from screens end in updateCompletedMission, which also
 * counts and logs. Flags that wait for a screen live in the object, not in the store.
 */
#include "Missions/MissionManager.h"

#include <algorithm>
#include <utility>

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/PowerUps.h"
#include "App/Progress.h"
#include "JavaBridge.h"
#include "Missions/Achievements.h"
#include "Missions/PowerUpProgress.h"
#include "Missions/Ranks.h"
#include "text/TextFormat.h"

namespace {

using namespace missionNumbers;

std::string stateKey(int slot) { return keys::missionState(slot); }

bool isInState(Key key, MissionState state) { return missionStateFor(stored(key)) == state; }

// Worked out from level and stored number at each call, so a change of either shows at once.
int currentSet() { return missionSetFor(getPlayerLevel(), stored(keys::missionSet)); }

// The slot follows from the number: a mission to come reads the state at its place in the current set, and
// most of the past a key that is never written.
std::string stateKeyOfMission(int mission) {
    const int set = currentSet();
    const int count = missionsInSet(set);
    // In a set of three that starts at mission 4, mission 5 gives 2, and 6 gives 0, which stands
    // for the last slot, 3. Mission 7 gives 1. The remainder keeps its sign in C++, so mission 2
    // gives -1, a slot that no set has.
    const int slot = (mission - missionInSlot(set, 1) + 1) % count;
    return stateKey(slot == 0 ? count : slot);
}

// A third one is judged by the map.
constexpr int rankAchievements[] = {23, 24};

// One owned design is not enough; the second makes it true.
bool ownsMoreThanTheFirst(std::span<const Costume> designs) {
    const auto isOwnedDesign = [](const Costume& design) { return isOwned(stateOf(design.stateKey)); };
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
            // These two are judged by the counter and target of their row. The view needs no game,
            // as they are fulfilled outside one.
            return MissionView{findMission(mission), false, nullptr}.reached();
    }
    return false;
}

}  // namespace

MissionManager::MissionManager() { store().setValue(keys::xp, getPlayerXp()); }

int MissionManager::getCurrentMissionSet() const { return currentSet(); }

// A mission that is completed but not claimed still holds the set back.
bool MissionManager::isMissionSetCompleted() const {
    for (int slot = 1; slot <= missionsInSet(getCurrentMissionSet()); ++slot) {
        if (!isInState(stateKey(slot), MissionState::Claimed)) return false;
    }
    return true;
}

void MissionManager::changeMissionSet() {
    if (isMissionSetCompleted()) {
        // Worked out before the store is written, because the current set is read from that same
        // key.
        const int next = missionSetFor(getPlayerLevel(), getCurrentMissionSet() + 1);
        store().setValue(keys::missionSet, next);
        // Runs over every slot, not just those the next set uses, so no claimed state of the old
        // set stays behind.
        for (int slot = 1; slot <= missionSlots; ++slot) {
            // Only saved games read them: which mission is where follows from the set.
            store().setValue(keys::missionInSlot(slot), missionInSlot(next, slot));
            store().setValue(stateKey(slot), codeOf(MissionState::Active));
        }
    }
    // Runs whether or not the set has changed. After a change the states must already be active,
    // or goals met earlier would be passed over.
    checkNextLevelMissions();
}

void MissionManager::checkNextLevelMissions() {
    const int set = getCurrentMissionSet();
    for (int slot = 1; slot <= missionsInSet(set); ++slot) {
        const int mission = missionInSlot(set, slot);
        if (const auto note = findMission(mission).note) note();
        // The test for an active mission keeps one that is completed or claimed from being counted
        // twice.
        if (isMissionActive(mission) && isFulfilledAlready(mission)) updateCompletedMission(mission, false);
    }
}

// Unlike stateKeyOfMission, this doesn't wrap around: in a set of three from mission 4, mission 7
// gives slot 4 and is not active, whatever the state in slot 1.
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

// Doesn't look at the present state: each call adds to the totals and logs, so callers ask
// isMissionActive first. The total is raised before the event is logged, which therefore includes
// this mission.
void MissionManager::updateCompletedMission(int mission, bool skipped) {
    store().setValue(stateKeyOfMission(mission), codeOf(MissionState::Completed));
    store().addToValue(keys::missionsCompleted, 1);
    if (skipped) store().addToValue(keys::missionsSkippedInRank, 1);
    analytics().logEvent("MissionCompleteEvent",
                         {{"MissionCount", fillText("MissionCount_%d", {stored(keys::missionsCompleted)})},
                          {"MissionConstant", fillText("MissionConstant_%d", {mission})},
                          {"IfMissionSkipped", int{skipped}},
                          {"RankNum", getPlayerLevel()}});
}

void MissionManager::updateClaimedMission(int mission) {
    store().setValue(stateKeyOfMission(mission), codeOf(MissionState::Claimed));
}

bool MissionManager::countInvitedFriends(int friends) {
    // Stored before the goal is judged, so that these friends count towards it. Completing comes
    // last, as it changes the state.
    store().addToValue(keys::friendsInvited, friends);
    return isFulfilledAlready(friendsToInvite) && completeIfActive(friendsToInvite);
}

// True only for the call that completes the mission; the next one finds it no longer active.
bool MissionManager::completeIfActive(int mission) {
    if (!isMissionActive(mission)) return false;
    updateCompletedMission(mission, false);
    return true;
}

MissionView MissionManager::viewOf(int mission, ScreenId screen) const {
    const bool done = isMissionComplete(mission) || isMiissionClaimed(mission);
    // The weak pointer gives none once the game is gone. While the view lives, it keeps the game
    // alive.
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
    // The award is told whether the set is claimed before anything here changes it. Saving comes
    // last, so that experience, rank and new missions are written together.
    const XpAward award = awardXp(xp, isMissionSetCompleted());
    if (award.isRankUp()) {
        untoldRank_ = award.newRank;
        startRank(award);
    }
    store().SaveData();
    return award;
}

void MissionManager::rankIsTold(int rank) {
    // Telling of an older rank leaves the news of a newer one waiting.
    if (rank >= untoldRank_) untoldRank_ = 0;
}

void MissionManager::startRank(const XpAward& award) {
    // Reading the flag clears it, so it explains this rank-up only. Without a new report the next
    // one is logged as reached by experience.
    const bool byMissions = std::exchange(isRankUpByMissionSetComplete_, false);
    analytics().logEvent("RankUpSummary",
                         {{"RankUpBy", byMissions ? "RankUpByMissionComplete" : "RankUpByXPReached"},
                          {"RankNum", award.newRank},
                          {"RoundsTillRankUp", stored(keys::roundsInRank)}});
    startTutorials(award.tutorials);
    // Judged before the missions change: one that notes the number of achievements then starts
    // from a count that includes those of this rank.
    for (const int achievement : rankAchievements) achievements::judge(achievement);
    changeMissionSet();
}

void MissionManager::startTutorials(DueTutorials tutorials) {
    // Added to what is already set, so a tutorial that still waits for the next game is not lost.
    nextGame_.showsAuraTutorial |= tutorials.aura;
    nextGame_.showsBlastTutorial |= tutorials.blast;
}

bool MissionManager::changePowerupCount(PowerUpType type, int change, bool refill) {
    // Must be read before the change, which may end the broken state. A power-up that was whole
    // before brings no news.
    const bool wasBroken = !ifPowerupRepaired(type);
    ::changePowerupCount(type, change, refill);
    return wasBroken && noticeRepair(type);
}

RepairStatus MissionManager::getRepairStatus(PowerUpType type) {
    const bool wasBroken = !ifPowerupRepaired(type);
    const RepairStatus status = ::getRepairStatus(type);
    // Asking for the status may itself make the repair, so the news is kept for takeRepairNews.
    // With |= the right side runs even if news is waiting, and the mission is still completed.
    hasRepairNews_ |= wasBroken && noticeRepair(type);
    return status;
}

bool MissionManager::noticeRepair(PowerUpType broken) {
    // Completing stands last in the chain, so it happens only for a freeze punch that is now
    // repaired.
    return broken == PowerUpType::FreezePunch && ifPowerupRepaired(broken) && completeIfActive(freezeRepair);
}

int MissionManager::updateCoinsInStore(int change) {
    store().addToValue(keys::coins, change);
    return balance(CurrencyKind::Coins);
}

int MissionManager::updateKeysInStore(int change) {
    store().addToValue(keys::zonts, change);
    return balance(CurrencyKind::Zonts);
}

void MissionManager::updateStatsOnGameOver(int frontPuppets, int sidePuppets) {
    store().addToValue(Key("Front_Pup_Count"), frontPuppets);
    store().addToValue(Key("Side_Pup_Count"), sidePuppets);
}

bool MissionManager::hasInternetConnectivity() const { return isOnline(); }
