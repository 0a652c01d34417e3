/*
 * Drives the achievements through the counters in the store and checks what comes of it: state,
 * text, reward, event and the calls to the service on the Java side. A test sets a counter, lets
 * the achievements count or judge it, and then reads the row again, which shows the new state
 * without being fetched anew. The store and the list of events come from the shared fixture and
 * carry over from step to step within a test, so the order of the cases matters.
 */
#include "Missions/Achievements.h"

#include "ProgressTest.h"
#include "base/Log.h"

namespace {

class Achievements : public ProgressTest {
protected:
    // Achievements are numbered from 1 but the table starts at 0, so number 30 is at index 29. The
    // number must be at least 1.
    static const Achievement& row(int number) { return achievements::all()[number - 1]; }
    // What is known of the service, kept apart from the state in the game. In the tests below it
    // is 1 for a row that was begun or was finished offline, and 2 once the row is unlocked
    // online.
    int serviceState(int number) const {
        return store_.getInt("GCAchievement_" + std::to_string(number) + "_State");
    }
};

TEST_F(Achievements, AreDoneAtTheirTargetAndPayOnce) {
    // Each case has the text for one step before the target and the text once it is reached. Where
    // rows share a counter that is counted up, the lower target comes first, such as 10 fights
    // before 500. The lower row is then done and claimed by the time the higher one is tried.
    const struct {
        int number;
        const char* counter;
        int target, zonts;
        const char *almost, *done;
    } cases[] = {
        {1, "Achievement_Puppet_Killed", 10000, 5, "DESTROY 10000 PUPPETS.\n1 MORE TO GO!",
         "DESTROY 10000 PUPPETS"},
        {2, "Achievement_Coin_Count", 10000, 5, "COLLECT 10000 COINS.\n1 MORE TO GO!", "COLLECT 10000 COINS"},
        {3, "Achievement_GamePlay_Sessions", 10, 1, "FIGHT 10 TIMES.\n1 MORE TO GO!", "FIGHT 10 TIMES"},
        {4, "Achievement_revive_Count", 10, 5, "REVIVE 10 TIMES.\n1 MORE TO GO!", "REVIVE 10 TIMES"},
        {5, "Achievement_Aura_Count", 100, 5, "USE AURA 100 TIMES.\n99 USED TILL NOW!", "USE AURA 100 TIMES"},
        {6, "Achievement_Blast_Count", 100, 10, "USE BLASTS 100 TIMES.\n99 USED TILL NOW!",
         "USE BLASTS 100 TIMES"},
        {7, "Achievement_PowerUp_Count", 100, 10, "COLLECT 100 POWERUPS.\n99 COLLECTED TILL NOW!",
         "COLLECT 100 POWERUPS"},
        {8, "Player_Level", 10, 10, "RANK UP TO 10.\nYOU ARE AT 9!", "RANK UP TO RANK 10"},
        {9, "Achievement_Shield_Break_Number", 100, 5, "BREAK THE SPIKY SHIELD\n100 TIMES. SLAYED 99 TIMES!",
         "BREAK THE SPIKY SHIELD 100 TIMES"},
        {10, "Achievement_Weapon_Hit_Number", 1000, 20, "HIT 1000 WEAPONS.\n1 LEFT TO HIT!",
         "HIT 1000 WEAPONS"},
        {11, "Achievement_Died_By_Shield", 100, 30, "DIE 100 TIMES BY HITTING SPIKY\nSHIELD. 1 MORE TO GO!",
         "DIE 100 TIMES BY HITTING\nSPIKY SHIELD"},
        {12, "Achievement_Boss_Deafeat", 100, 5, "DEFEAT 100 BOSSES.\n1 MORE TO GO!", "DEFEAT 100 BOSSES"},
        {13, "Achievement_Total_Score", 100000, 10,
         "MAKE 100000 SCORE OVER THE \nGAMES. SCORED 99999 TILL NOW!", "MAKE 100000 SCORE OVER THE\nGAMES"},
        {14, "MissionCompletedCount", 30, 10, "COMPLETE 30 MISSIONS.\n27 COMPLETED TILL NOW!",
         "COMPLETE 30 MISSIONS"},
        {15, "Achievement_Die_Count", 100, 10, "JUST DIE 100 TIMES.\nDEAD 99 TIMES TILL NOW!",
         "JUST DIE 100 TIMES"},
        {16, "Achievement_Coin_Count_ByHg", 10000, 10, "COLLECT 10000 COINS WITH\nHEADGEARS. 9999 COLLECTED!",
         "COLLECT 10000 COINS WITH\nHEADGEARS"},
        {17, "Achievement_Weapon_Hit_Bimzo", 100, 10,
         "LET WEAPONS HIT BIMZO 100\nTIMES. 99 TIMES HIT TILL NOW!", "LET WEAPON HIT BIMZO 100 TIMES"},
        {18, "Achievement_FPuppet_Hits_Bimzo", 100, 10, "LET PUPPETS HIT BIMZO\n100 TIMES. 99 TIMES DONE!",
         "LET PUPPETS HIT BIMZO 100 TIMES"},
        {19, "Achievement_Bought_PowerUp_Count", 10, 5, "BUY ALL POWERUPS TILL RANK 35.\n 9 BOUGHT TILL NOW!",
         "BUY ALL POWERUPS TILL RANK 35"},
        {20, "Achievement_revive_Count", 50, 5, "REVIVE BIMZO FOR 50 TIMES.\n1 LEFT",
         "REVIVE BIMZO FOR 50 TIMES"},
        {21, "Achievement_GamePlay_Sessions", 500, 5, "FIGHT 500 TIMES.\n1 LEFT", "PLAY GAME 500 TIMES"},
        {22, "Achievement_MPuppet_Hits_Bimzo", 200, 5, "LET MASK PUPPET HIT 200 TIMES.\n1 LEFT",
         "LET MASK PUPPET HIT 200 TIMES"},
        {23, "Player_Level", 25, 10, "RANKUP TILL 25 RANK.\n1 LEFT", "RANKUP TILL 25 RANK"},
        {24, "Player_Level", 15, 5, "PLAY WITH NEW THEME.\n1 STEPS AWAY", "PLAY WITH NEW THEME"},
        {25, "Achievement_FPuppet_Hits_Bimzo", 1000, 30, "LET PUPPETS HIT BIMZO 1000 TIMES. 1 LEFT",
         "LET PUPPETS HIT BIMZO 1000 TIMES"},
        {26, "Achievement_Skip_Count", 5, 10, "SKIP ANY 5 MISSIONS.\n1 LEFT", "SKIP ANY 5 MISSIONS"},
        {27, "Achievement_Shield_Break_Number", 500, 1, "BREAK SPIKY-SHEILDS 500 TIMES.\n1 LEFT",
         "BREAK SPIKY-SHEILD 500 TIMES"},
        {28, "Achievement_Round3_crossed_Count", 50, 5, "CROSS ROUND THREE 50 TIMES\nAND DIE. 1 LEFT",
         "CROSS ROUND THREE 50 TIMES AND DIE"},
        {29, "Achievement_Slider_OpenClose_count", 1000, 10,
         "OPEN-CLOSE MAIN MENU SLIDER\n1000 TIMES. 1 LEFT", "OPEN-CLOSE MAIN MENU SLIDER\n1000 TIMES"},
        {30, "Achievement_Costume_Try_Count", 3, 30, "MAKE BIMZO WEAR 3 COSTUMES. 1 LEFT",
         "MAKE BIMZO WEAR 3 COSTUMES"},
    };
    // The text of row 14 goes by the missions in the slots and not by its counter. With 30 in them
    // it speaks of 27 completed, even though the counter stands at 29.
    for (const char* slot : {"MissionSlot_1", "MissionSlot_2", "MissionSlot_3"}) store_.setValue(slot, 30);
    for (const auto& test : cases) {
        SCOPED_TRACE(test.number);
        const Achievement& achievement = row(test.number);
        // Brings the counter to the given count by the way the game would. For a target of 10 it
        // stores 9 and lets progress() add the last one, so the adding is tested as well.
        const auto report = [&](int count) {
            // The rank grows elsewhere and is only judged.
            const bool isRank = std::string_view(test.counter) == "Player_Level";
            store_.setValue(test.counter, isRank ? count : count - 1);
            isRank ? achievements::judge(test.number) : achievements::progress(Key(test.counter));
        };
        report(test.target - 1);
        EXPECT_EQ(achievement.state(), AchievementState::InProgress);
        EXPECT_EQ(achievement.description(), test.almost);
        // One step short of the target there must be nothing to claim yet.
        EXPECT_FALSE(achievements::claim(test.number));

        // Drops the events of the step before, so that those counted below come from reaching the
        // target alone.
        events_.clear();
        report(test.target);
        EXPECT_EQ(achievement.state(), AchievementState::Done);
        EXPECT_EQ(achievement.description(), test.done);
        EXPECT_EQ(achievement.fraction(), 1);
        // Exactly one event also shows that no other row on the same counter finished with this
        // one, or was announced again. It is an ASSERT because the next check reads the first
        // element.
        ASSERT_EQ(events_.size(), 1u);
        // The number of finished rows is asked for after the step, so it already includes this
        // one.
        EXPECT_EQ(events_[0], (Event{"AchievementComplete",
                                     {{"RankAchievementComplete", store_.getInt("Player_Level")},
                                      {"AchievementNumComplete", test.number},
                                      {"AchievementCountComplete", achievements::countDone()}}}));

        const int before = store_.getInt("Zont_Count");
        // The rows before were all claimed in their own turn, so only this one can be waiting.
        EXPECT_EQ(achievements::countClaimable(), 1);
        EXPECT_TRUE(achievements::claim(test.number));
        // The second claim must be refused and must not pay, which the sum below confirms.
        EXPECT_FALSE(achievements::claim(test.number));
        EXPECT_EQ(store_.getInt("Zont_Count"), before + test.zonts);
        EXPECT_EQ(achievements::countClaimable(), 0);
    }
    EXPECT_EQ(achievements::countDone(), 30);
}

TEST_F(Achievements, TellMissionsByFinishedSets) {
    // Missions come in sets of three, and the one in the slot belongs to a set not yet finished.
    // So 3 gives 0, 6 gives 3 and 33 gives 30. Above that the count stays at the target, as 105
    // shows.
    const struct { int slot3, count; } cases[] = {{0, 0}, {3, 0}, {6, 3}, {33, 30}, {105, 30}};
    for (const auto& test : cases) {
        store_.setValue("MissionSlot_3", test.slot3);
        EXPECT_EQ(row(14).count(), test.count);
        EXPECT_FLOAT_EQ(row(14).fraction(), test.count / 30.f);
    }
}

TEST_F(Achievements, DoneOfflineAreUnlockedWithTheNextReportOnline) {
    // Counts three at once, which is the whole target of row 30. The service is not online yet, so
    // it cannot be told.
    achievements::progress(Key("Achievement_Costume_Try_Count"), 3);
    EXPECT_EQ(row(30).state(), AchievementState::Done);
    EXPECT_EQ(serviceState(30), 1);
    // Claiming in the game must not make the row look settled for the service; it still has to be
    // unlocked later.
    achievements::claim(30);

    javaSide::setOnline(true);
    // A report for quite another counter is enough to send what was left behind. Row 15 itself is
    // only at 1 of 100, so it is not unlocked.
    achievements::progress(Key("Achievement_Die_Count"));
    EXPECT_EQ(serviceState(30), 2);
    EXPECT_EQ(serviceState(15), 1);
}

// The service adds up what it is told, ten points a step.
TEST_F(Achievements, TellTheServiceEachPointOfTheScoreOnce) {
    // What does not fill a step is carried over. 105 points tell 10 steps and leave 5, and 3 more
    // make 8, too few. The 1000 offline make 1008, and with 4 more the 1012 tell 101 steps and
    // leave 2. The last 20 make 22, so 2 steps.
    const struct {
        bool isOnline;
        int points;
        const char* told;
    } games[] = {{true, 105, "incrementAchievement achievement_13 10\n"},
                 {true, 3, ""},
                 {false, 1'000, ""},
                 {true, 4, "incrementAchievement achievement_13 101\n"},
                 {true, 20, "incrementAchievement achievement_13 2\n"}};
    for (const auto& game : games) {
        javaSide::setOnline(game.isOnline);
        achievements::progress(Key("Achievement_Total_Score"), game.points);
        // Each game is compared with its own calls only, so those of earlier games must be gone
        // from the list by now.
        EXPECT_EQ(javaSide::takeCalls(), game.told);
    }
}

}  // namespace
