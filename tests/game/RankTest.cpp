/*
 * Checks how experience turns into ranks and what a new rank brings: unlocked items, coins,
 * missions, tutorials and events. Tests put values into the store, call the rank functions or the
 * mission manager, and read the store again. A rank-up needs a full bar as well as claimed
 * missions, which is why claimMissions() goes before updateXp(). The store carries over from row
 * to row within a test, so some tables depend on their order.
 */
#include "Missions/Ranks.h"

#include <climits>
#include <map>

#include "Missions/MissionManager.h"
#include "ProgressTest.h"

namespace {

class Ranks : public ProgressTest {
protected:
    // Writes straight to the store instead of playing the missions. It is needed again before each
    // rank-up, as a new rank brings a new set.
    void claimMissions() {
        for (const char* key : {"Completed_Mission1", "Completed_Mission2", "Completed_Mission3"})
            store_.setValue(key, codeOf(MissionState::Claimed));
    }
    MissionManager& manager_ = MissionManager::sharedMissionManager();
};

using States = std::map<std::string, int>;

// Reports what is new or different, not what has vanished. Achievement keys end in "State" too and
// are left out, since they would mix with the unlocked items.
States changedStates(const StatisticsManager::Dictionary& before, const StatisticsManager::Dictionary& now) {
    States changed;
    for (const auto& [key, value] : now) {
        const auto old = before.find(key);
        const bool isItem = key.ends_with("State") && !key.starts_with("Achievement");
        if (isItem && (old == before.end() || old->second != value)) changed[key] = value;
    }
    return changed;
}

TEST_F(Ranks, EachAskForMoreAndUnlockTheirItems) {
    // Experience, and what arriving there unlocks: 13 parts missing, 14 for Zonts, 15 for coins.
    const struct {
        // Counted from zero at each rank, not as a running total: what is left over after a
        // rank-up starts the next bar.
        int requirement;
        States unlocked;
    } ranks[] = {
        {1'000, {}},
        {3'000, {{"Default_Aura_State", 15}}},
        {5'000, {{"Default_Blast_State", 15}}},
        {8'000, {{"HeadGear_Arcade_State", 13}}},
        {12'000, {{"Punch_Fire_State", 13}}},
        {20'000, {{"Punch_Bee_State", 13}, {"Second_Aura_State", 14}}},
        {35'500, {{"HeadGear_Laser_State", 13}, {"Suit_Cloth_State", 14}}},
        {54'500, {{"Bluelame_Glove_State", 14}, {"Second_Aura_State", 15}}},
        {77'500, {{"Suit_Cloth_State", 15}}},
        {104'500, {{"Bluelame_Glove_State", 15}, {"Militry_Cloth_State", 14}}},
        {135'500, {{"Punch_Freeze_State", 13}}},
        {172'500, {{"Militry_Cloth_State", 15}, {"Third_Blast_State", 14}}},
        {216'000, {{"HeadGear_Missile_State", 13}}},
        {266'500, {{"Shiny_Glove_State", 14}, {"Third_Blast_State", 15}}},
        {324'000, {{"CastleThemeState", 16}, {"GardenThemeState", 17}}},
        {388'500, {{"Cowboy_Cloth_State", 14}, {"Shiny_Glove_State", 15}}},
        {460'000, {{"Punch_Electric_State", 13}}},
        {541'000, {{"Cowboy_Cloth_State", 15}, {"First_Aura_State", 14}}},
        {632'000, {{"HeadGear_Dna_State", 13}}},
        {733'500, {{"First_Aura_State", 15}, {"First_Blast_State", 14}}},
        {846'000, {{"First_Blast_State", 15}, {"Third_Aura_State", 14}}},
        {969'500, {{"Punch_Spider_State", 13}, {"Shake_Glove_State", 14}}},
        {1'104'500, {{"Studded_Glove_State", 14}, {"Third_Aura_State", 15}}},
        {1'251'000, {{"Magician_Cloth_State", 14}, {"Shake_Glove_State", 15}}},
        {1'409'000, {{"Studded_Glove_State", 15}}},
        {1'582'000, {{"Magician_Cloth_State", 15}, {"Steam_Glove_State", 14}}},
        {1'770'000, {{"HeadGear_Alien_State", 13}, {"Second_Blast_State", 14}}},
        {1'973'000, {{"Steam_Glove_State", 15}}},
        {2'191'500, {{"Rockstar_Cloth_State", 14}, {"Second_Blast_State", 15}}},
        {2'425'500, {{"GardenThemeState", 16}, {"Robot_Glove_State", 14}, {"SeaThemeState", 17}}},
        {2'678'500, {{"Pirate_Cloth_State", 14}, {"Rockstar_Cloth_State", 15}}},
        {2'950'500, {{"Robot_Glove_State", 15}}},
        {3'241'500, {{"Pirate_Cloth_State", 15}}},
        {3'555'500, {}},
        {3'892'500, {}},
        {10'000'000, {}},
    };
    // An assert, because the loop below takes its rows by rank and must not run past the end.
    ASSERT_EQ(std::ssize(ranks), lastRank);
    for (int rank = 1; rank <= lastRank; ++rank) {
        SCOPED_TRACE(rank);
        // A copy, not a reference: it has to keep the old values while the store changes.
        const auto before = store_.getGameDataDictionary();
        // Rank 1 is where a player starts, so nothing is earned for it. Each later rank is reached
        // with exactly what the one before asks for, which leaves the bar at 0.
        if (rank > 1) {
            claimMissions();
            EXPECT_TRUE(manager_.updateXp(getProjectedXpOfLevel(rank - 1)).isRankUp());
        }
        EXPECT_EQ(getPlayerLevel(), rank);
        EXPECT_EQ(manager_.getCurrentMissionSet(), rank);
        EXPECT_EQ(getProjectedXpOfLevel(rank), ranks[rank - 1].requirement);
        EXPECT_EQ(changedStates(before, store_.getGameDataDictionary()), ranks[rank - 1].unlocked);
    }
    // Ranks outside the table answer 0; 37 is the first above the top.
    for (int stranger : {INT_MIN, 0, 37}) EXPECT_EQ(getProjectedXpOfLevel(stranger), 0);
}

TEST_F(Ranks, AwardsFillTheBarAndCarryOver) {
    // One award lifts by one rank at most. At rank 1 with 0, an award of 10'000 spends 1'000 on
    // rank 2, fills the bar there with 3'000 and loses the rest, so 4'000 are gained. With
    // missions open the bar stops when full: 800 + 500 ends at 1'000, and 200 are gained.
    const struct {
        int rank, xp;
        bool isClaimed;
        int award;
        int newRank, newXp, gained;
    } cases[] = {
        {1, 0, false, 400, 1, 400, 400},
        {1, 800, false, 500, 1, 1'000, 200},
        {1, 800, true, 100, 1, 900, 100},
        {1, 800, true, 500, 2, 300, 500},
        {2, 3'000, true, 0, 3, 0, 0},
        {1, 0, true, 10'000, 2, 3'000, 4'000},
        {35, 0, true, INT_MAX, 36, 10'000'000, 13'892'500},
        {36, 9'999'999, true, INT_MAX, 36, 10'000'000, 1},
        // As a damaged file or the cloud may have it.
        {99, -5, true, 1, 36, 1, 1},
        {0, 5'000, false, 1, 1, 1'000, 0},
    };
    // INT_MAX on top of 9'999'999 would overflow a plain int sum, yet just 1 may be gained there.
    // Stored values are brought into range first: rank 99 with -5 counts as 36 with 0, and rank 0
    // with 5'000 as 1 with 1'000.
    for (const auto& test : cases) {
        SCOPED_TRACE(testing::Message() << "rank " << test.rank << ", " << test.xp << " + " << test.award);
        store_.setValue("Player_Level", test.rank);
        store_.setValue("Player_XP", test.xp);
        const XpAward award = awardXp(test.award, test.isClaimed);
        EXPECT_EQ(award.gained, test.gained);
        EXPECT_EQ(award.newRank, test.newRank);
        EXPECT_EQ(award.xp, test.newXp);
        EXPECT_EQ(getPlayerLevel(), test.newRank);
        EXPECT_EQ(store_.getInt("Player_XP"), test.newXp);
        EXPECT_EQ(isMinimumXpReached(), test.newXp == getProjectedXpOfLevel(test.newRank));
    }
}

TEST_F(Ranks, ARankUpIsOneStepWithAllThatBelongsToIt) {
    store_.setValue("Player_Level", 2);
    store_.setValue("Player_XP", 3'000);
    store_.setValue("Current_Mission_Set", 2);
    store_.setValue("RoundsTillRankUp", 7);
    EXPECT_FALSE(manager_.updateXp(50).isRankUp()) << "missions are open";
    EXPECT_TRUE(events_.empty());

    claimMissions();
    manager_.setisRankUpByMissionSetComplete_(true);
    // The bar is full already, so an award of 0 is enough once the missions are claimed.
    const XpAward award = manager_.updateXp(0);
    EXPECT_EQ(award.oldRank, 2);
    EXPECT_EQ(award.newRank, 3);
    // With three missions to a set, the third set starts at 2 x 3 + 1 = 7.
    EXPECT_EQ(store_.getInt("MissionSlot_1"), 7);
    EXPECT_TRUE(manager_.isMissionActive(7));
    EXPECT_EQ(store_.getInt("Coin_Count"), 2'100) << "1000 + 500 with the first blast + 3 x 200";
    EXPECT_EQ(saved()["Coin_Count"], 2'100);
    EXPECT_TRUE(manager_.nextGame().showsBlastTutorial);
    EXPECT_FALSE(manager_.nextGame().showsAuraTutorial);
    ASSERT_FALSE(events_.empty());
    EXPECT_EQ(events_.front(),
              (Event{"RankUpSummary",
                     {{"RankUpBy", "RankUpByMissionComplete"}, {"RankNum", 3}, {"RoundsTillRankUp", 7}}}));

    // Rank 2 again, now with an empty bar, so 3'000 fills it exactly. This time 3 x 200 = 600 are
    // added to the 2'100, without the 500.
    store_.setValue("Player_Level", 2);
    awardXp(3'000, true);
    EXPECT_EQ(store_.getInt("Coin_Count"), 2'700) << "the blast's gift comes once";
}

TEST_F(Ranks, PayCoinsAndCountForAchievements) {
    // A rank pays 200 times its number, as in 14 x 200 = 2'800, in the rows up to 33; rank 34 pays
    // nothing. The achievements reach 2 at ranks 15 and 25 and keep it, so the rows have to stay
    // in rising order.
    const struct {
        int rank, coins, achievement24, achievement23;
    } cases[] = {{14, 2'800, 1, 1}, {15, 3'000, 2, 1}, {25, 5'000, 2, 2}, {33, 6'600, 2, 2}, {34, 0, 2, 2}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.rank);
        store_.setValue("Player_Level", test.rank - 1);
        // Read anew for each row, as the coins of earlier rows stay in the store.
        const int coins = store_.getInt("Coin_Count");
        claimMissions();
        const XpAward award = manager_.updateXp(getProjectedXpOfLevel(test.rank - 1));
        EXPECT_EQ(award.coins, test.coins);
        EXPECT_EQ(store_.getInt("Coin_Count"), coins + test.coins);
        EXPECT_EQ(store_.getInt("Achievement_24_State"), test.achievement24);
        EXPECT_EQ(store_.getInt("Achievement_23_State"), test.achievement23);
    }
}

TEST_F(Ranks, UnlocksLeaveWhatThePlayerHas) {
    // An unlock moves a state forward, not back: rank 5 turns 12 into 13 and 14 into 15, but
    // leaves 16 alone. A rank that does not unlock the item, such as 4 or -1 here, changes
    // nothing.
    const struct {
        int rank;
        const char* key;
        int before, after;
    } cases[] = {
        {5, "Punch_Fire_State", 14, 15},    {5, "Punch_Fire_State", 12, 13},
        {5, "Punch_Fire_State", 16, 16},    {4, "Punch_Fire_State", 12, 12},
        {2, "Default_Aura_State", 11, 15},  {8, "Bluelame_Glove_State", 17, 17},
        {-1, "Dragon_Glove_State", 11, 11}, {15, "GardenThemeState", 16, 16},
        {15, "CastleThemeState", 17, 17},   {1, "CastleThemeState", 11, 17},
    };
    store_.setValue("GardenThemeState", 16);
    for (const auto& test : cases) {
        store_.setValue(test.key, test.before);
        // The second call must make no difference: 12 becomes 13 and stays there.
        for (int time = 1; time <= 2; ++time) {
            unlockStuff(test.rank);
            EXPECT_EQ(store_.getInt(test.key), test.after) << test.key << " from " << test.before;
        }
    }
}

TEST_F(Ranks, StarsRaiseTheMultiplierStepByStep) {
    // The step to a multiplier costs as many stars as its number, and one call takes one step at
    // most. At 2, seven stars pay 3 for the step to 3 and leave 4; the last call brings no star
    // but spends those 4 on the step to 4.
    const struct { int stars, multiplier, kept; } steps[] = {{1, 1, 1}, {1, 2, 0}, {7, 3, 4}, {0, 4, 0}};
    for (const auto& step : steps) {
        updateMultiplier(step.stars);
        EXPECT_EQ(store_.getInt("Current_Multiplier"), step.multiplier);
        EXPECT_EQ(store_.getInt("Star_Collected"), step.kept);
    }
}

}  // namespace
