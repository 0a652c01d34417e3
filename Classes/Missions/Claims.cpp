/*
 * Lets the player claim or skip the missions in the three slots of the current set and tells what
 * a rank-up still waits for. Both actions first test whether they are possible and change nothing
 * if not; otherwise they settle the payment, count for the achievements, update the mission and
 * save the store at the end.
 */
#include "Missions/Claims.h"

#include "App/Analytics.h"
#include "App/Designs.h"
#include "App/Progress.h"
#include "Missions/MissionManager.h"

namespace {

constexpr float xpPerPoint = 0.4f;

// How full the bar will be with the last game's score.
std::string progressRange() {
    const float xp = static_cast<float>(getPlayerXp()) + xpPerPoint * static_cast<float>(lastGame().score);
    // With 500 XP, a score of 500 and 1000 XP needed, it is 500 + 200 = 700, or 70 percent, so
    // "50%-75%".
    const float percent = xp / static_cast<float>(getProjectedXpOfLevel(getPlayerLevel())) * 100;
    if (percent >= 90) return "90% and above";
    if (percent >= 75) return "75%-90%";
    if (percent >= 50) return "50%-75%";
    return percent >= 25 ? "50-25%" : "Less than 25%";
}

void reportCompletedSet() {
    analytics().logEvent("MissionSetComplete", {{"XPCompleteRange", progressRange()},
                                                {"RankNum", getPlayerLevel()},
                                                {"MissionSkipped", stored(keys::missionsSkippedInRank)},
                                                {"CostumeEquipped", codeOf(wornClothes().id)}});
    // Cleared only after the event has read it, so the next report starts from 0.
    store().setValue(keys::missionsSkippedInRank, 0);
}

}  // namespace

int currentMission(int slot) { return missionInSlot(missions().getCurrentMissionSet(), slot); }

bool claimMission(int slot) {
    const int mission = currentMission(slot);
    if (!missions().isMissionComplete(mission)) return false;
    achievements::progress(keys::lifetime::missionsClaimed);
    missions().updateCoinsInStore(missions().getMissionCoins(mission));
    missions().updateClaimedMission(mission);
    // Asked after the claim is recorded, so that the answer takes it into account.
    if (missions().isMissionSetCompleted()) reportCompletedSet();
    store().SaveData();
    return true;
}

bool hasClaimableMission() {
    for (int slot = 1; slot <= 3; ++slot)
        if (missions().isMissionComplete(currentMission(slot))) return true;
    return false;
}

Skip skipMission(int slot, ScreenId screen) {
    const int mission = currentMission(slot);
    if (!missions().isMissionActive(mission)) return Skip::NotPossible;
    const int price = missions().getMissionSkipCost(mission);
    // A balance that just equals the price is enough.
    if (balance(CurrencyKind::Zonts) < price) return Skip::TooExpensive;

    missions().updateKeysInStore(-price);
    achievements::progress(keys::lifetime::missionsSkipped);
    analytics().logEvent(
        "SkipMissionEvent",
        {{"MissionNumSkipped", slot}, {"MissionSkipCost", price}, {"MissionSkipFromLayer", codeOf(screen)}});
    missions().updateCompletedMission(mission, true);
    store().SaveData();
    return Skip::Done;
}

bool isRankUpDue() {
    return missions().isMissionSetCompleted() && isMinimumXpReached() && getPlayerLevel() < lastRank;
}

bool isWaitingForMissions() {
    return isMinimumXpReached() && !missions().isMissionSetCompleted() && getPlayerLevel() < lastRank;
}

// Below the last rank, at most one of these three answers is true, and none while both missions
// and XP are lacking. At the last rank this one is always true and the other two are false.
bool isWaitingForXp() {
    return getPlayerLevel() == lastRank || (missions().isMissionSetCompleted() && !isMinimumXpReached());
}
