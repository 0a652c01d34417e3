// Claiming and skipping missions: what it pays, what it costs, and that neither can be had twice.
#include "Missions/Claims.h"

#include "Missions/MissionManager.h"
#include "ProgressTest.h"

namespace {

// Reads what the claims leave behind in three places: the live store, the saved data and the
// events sent.
class Claims : public ProgressTest {
protected:
    bool wasSent(const std::string& event) const {
        return std::ranges::find(events_, event, &Event::name) != events_.end();
    }
    MissionManager& missions_ = MissionManager::sharedMissionManager();
};

TEST_F(Claims, AreForCompletedMissionsAndPayOnce) {
    EXPECT_FALSE(hasClaimableMission());
    EXPECT_FALSE(claimMission(1));
    missions_.updateCompletedMission(1, false);
    EXPECT_TRUE(hasClaimableMission());

    // Worked out before the claim, while the mission's pay can still be asked for. The second
    // claim must leave this sum as it is.
    const int coins = store_.getInt("Coin_Count") + missions_.getMissionCoins(1);
    EXPECT_TRUE(claimMission(1));
    EXPECT_FALSE(claimMission(1));
    EXPECT_EQ(store_.getInt("Coin_Count"), coins);
    EXPECT_EQ(saved()["Coin_Count"], coins);
    EXPECT_EQ(saved()["Completed_Mission1"], codeOf(MissionState::Claimed));
    // One claim of three does not complete the set.
    EXPECT_FALSE(wasSent("MissionSetComplete"));
}

TEST_F(Claims, OfTheLastMissionBringTheRankUpOrTheWaitForIt) {
    // Goes through two ranks: the first ends with too little experience and has to wait, the
    // second with a full bar.
    for (const bool isBarFull : {false, true}) {
        const int set = missions_.getCurrentMissionSet();
        store_.setValue("Player_XP", isBarFull ? getProjectedXpOfLevel(set) : 250);
        for (int slot = 1; slot <= 3; ++slot) {
            EXPECT_FALSE(isRankUpDue());
            // The second mission of each set is completed as a skipped one, which the event below
            // reports as MissionSkipped 1.
            missions_.updateCompletedMission(currentMission(slot), slot == 2);
            claimMission(slot);
        }
        EXPECT_EQ(isRankUpDue(), isBarFull);
        EXPECT_EQ(isWaitingForXp(), !isBarFull);
        EXPECT_EQ(events_.back(), (Event{"MissionSetComplete",
                                         {{"XPCompleteRange", isBarFull ? "90% and above" : "50-25%"},
                                          {"RankNum", set},
                                          {"MissionSkipped", 1},
                                          {"CostumeEquipped", store_.getInt("Costume_Cloth")}}}));
        // Brings the experience the first pass was waiting for, so the second starts on the next
        // rank. Two ranks up from 1 give the 3 at the end.
        missions_.updateXp(getProjectedXpOfLevel(set));
    }
    EXPECT_EQ(getPlayerLevel(), 3);
}

TEST_F(Claims, SkipsCostZontsOnceAndOnlyWhatThePlayerHas) {
    const int price = missions_.getMissionSkipCost(3);
    ASSERT_GT(price, 0);
    // One zont short: the mission stays active and no skip is counted.
    store_.setValue("Zont_Count", price - 1);
    EXPECT_EQ(skipMission(3, ScreenId::Map), Skip::TooExpensive);
    EXPECT_TRUE(missions_.isMissionActive(3));
    EXPECT_EQ(store_.getInt("Achievement_Skip_Count"), 0);

    store_.setValue("Zont_Count", price);
    EXPECT_EQ(skipMission(3, ScreenId::Map), Skip::Done);
    // The purse is empty by now, yet the answer is NotPossible and not TooExpensive: whether the
    // mission can be skipped is decided before the price.
    EXPECT_EQ(skipMission(3, ScreenId::Map), Skip::NotPossible);
    EXPECT_TRUE(missions_.isMissionComplete(3));
    EXPECT_EQ(saved()["Zont_Count"], 0);
    EXPECT_EQ(store_.getInt("Achievement_Skip_Count"), 1);
    EXPECT_EQ(store_.getInt("MissionSkippedInRank"), 1);
}

}  // namespace
