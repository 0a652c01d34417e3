// Mission sets, the states of their missions, and the whole way up.
#include <functional>
#include <map>

#include "Missions/MissionManager.h"
#include "ProgressTest.h"

namespace {

// Drives the mission manager directly over a store that each test fills, without any screen. A
// mission goes from active to complete to claimed, and a set gives way to the next only when its
// three missions are claimed. The tests follow that path for one set, for missions that earlier
// progress already fulfils, for repairs, for damaged saves and for every rank in turn. Manager and
// store are shared by the cases of a test, so the tables copy the store first and put it back
// before each case.
class Missions : public ProgressTest {
protected:
    int slot(int number) const { return store_.getInt("MissionSlot_" + std::to_string(number)); }
    int state(int number) const { return store_.getInt("Completed_Mission" + std::to_string(number)); }

    // Comes into a set the way a player does, by claiming the three missions before it, because
    // changeMissionSet is what looks back at earlier progress. For set 11 it stores set 10, claims
    // missions 28, 29 and 30, and moves on to 31 to 33. The set must be at least 2, as set 1 has
    // no missions before it.
    void enterSet(int set) {
        store_.setValue("Current_Mission_Set", set - 1);
        for (const int mission : {1, 2, 3}) manager_.updateClaimedMission(3 * (set - 2) + mission);
        manager_.changeMissionSet();
    }

    MissionManager& manager_ = MissionManager::sharedMissionManager();
};

TEST_F(Missions, AreReportedClaimedAndFollowedByTheNext) {
    EXPECT_TRUE(manager_.isMissionActive(2));
    EXPECT_FALSE(manager_.isMissionActive(4));

    // Passing true marks the mission as skipped, which shows both in the count for the rank and in
    // the reported event.
    manager_.updateCompletedMission(2, true);
    EXPECT_FALSE(manager_.isMissionActive(2));
    EXPECT_TRUE(manager_.isMissionComplete(2));
    EXPECT_EQ(store_.getInt("MissionSkippedInRank"), 1);
    EXPECT_EQ(events_, (std::vector<Event>{{"MissionCompleteEvent",
                                            {{"MissionCount", "MissionCount_1"},
                                             {"MissionConstant", "MissionConstant_2"},
                                             {"IfMissionSkipped", 1},
                                             {"RankNum", 1}}}}));

    manager_.updateClaimedMission(2);
    EXPECT_TRUE(manager_.isMiissionClaimed(2));
    // Claimed replaces complete: a claimed mission no longer answers as complete.
    EXPECT_FALSE(manager_.isMissionComplete(2));
    manager_.changeMissionSet();
    EXPECT_EQ(manager_.getCurrentMissionSet(), 1) << "two missions are open";

    manager_.updateClaimedMission(1);
    manager_.updateClaimedMission(3);
    EXPECT_TRUE(manager_.isMissionSetCompleted());
    // The second round finds three open missions and must leave everything as it is, so calling
    // changeMissionSet once too often does no harm.
    for (int time = 1; time <= 2; ++time) {
        manager_.changeMissionSet();
        EXPECT_EQ(manager_.getCurrentMissionSet(), 2);
        EXPECT_FALSE(manager_.isMissionSetCompleted());
        // Six slots are stored but a set fills only the first three; the rest hold -1.
        const int expected[] = {4, 5, 6, -1, -1, -1};
        for (int number = 1; number <= 6; ++number) {
            EXPECT_EQ(slot(number), expected[number - 1]);
            EXPECT_EQ(state(number), codeOf(MissionState::Active));
        }
    }
}

TEST_F(Missions, LookBackWhenTheyCome) {
    const struct {
        int mission;
        // The store as it is when the set arrives, and the values that must be found in it
        // afterwards. Some missions start from a note of the present value: with 700 coins in
        // hand, mission 84 notes 700 as its starting point.
        std::map<std::string, int> before, after;
        // Whether the earlier progress is enough on its own. Mission 15 wants all five parts, so
        // one part with state 5 does not do; mission 44 wants both values, so 3 with 180 fails
        // while 3 with 200 passes.
        bool isDone = false;
    } cases[] = {
        {8, {{"HeadGear_Arcade_Part3_State", 2}}, {}},
        {8, {{"HeadGear_Arcade_Part1_State", 1}, {"HeadGear_Arcade_Part5_State", 2}}, {}, true},
        {15, {{"Punch_Bee_Part1_State", 5}}, {}},
        {15,
         {{"Punch_Bee_Part1_State", 1},
          {"Punch_Bee_Part2_State", 1},
          {"Punch_Bee_Part3_State", 1},
          {"Punch_Bee_Part4_State", 1},
          {"Punch_Bee_Part5_State", 1}},
         {},
         true},
        {28, {}, {}},
        {28, {{"Bluelame_Glove_State", 16}}, {}, true},
        {35, {{"Suit_Cloth_State", 17}, {"Default_Cloth_State", 16}}, {}, true},
        {41, {{"Achievement_3_State", 2}, {"Achievement_9_State", 3}}, {{"Achievement_completed_Count", 2}}},
        {44, {{"Magnet_ArcadeHeadGear", 1}, {"Time_ArcadeHeadGear", 200}}, {}},
        {44, {{"Magnet_ArcadeHeadGear", 3}, {"Time_ArcadeHeadGear", 180}}, {}},
        {44, {{"Magnet_ArcadeHeadGear", 3}, {"Time_ArcadeHeadGear", 200}}, {}, true},
        {54, {{"Costume_Cloth", 13}}, {{"Old_Costume", 13}}},
        {59, {{"InvitedFriendsCount", 9}}, {}},
        {59, {{"InvitedFriendsCount", 10}}, {}, true},
        {84, {{"Coin_Count", 700}}, {{"Mission_Coin_Count", 700}}},
        {87, {{"Costume_Punch", 5}}, {{"costumeWhileMission", 5}}},
        {88, {{"FullUpgradeCount", 3}}, {}},
        {88, {{"FullUpgradeCount", 4}}, {}, true},
        {91,
         {{"Costume_Cloth", 14}, {"Costume_Punch", 6}},
         {{"previousCotumeCloth", 14}, {"previousCotumeGlove", 6}}},
    };
    const StatisticsManager fresh = store_;
    for (const auto& test : cases) {
        SCOPED_TRACE(test.mission);
        store_ = fresh;
        for (const auto& [key, value] : test.before) store_.setValue(key, value);
        // Rounds up to the mission's set: mission 8 gives 10 / 3 = 3, the set of missions 7 to 9.
        enterSet((test.mission + 2) / 3);
        // The set is still open, so this second call must neither move on nor count a finished
        // mission again.
        manager_.changeMissionSet();

        for (const auto& [key, value] : test.after) EXPECT_EQ(store_.getInt(key), value) << key;
        EXPECT_EQ(manager_.isMissionComplete(test.mission), test.isDone);
        EXPECT_EQ(manager_.isMissionActive(test.mission), !test.isDone);
        EXPECT_EQ(store_.getInt("CompletedMissionCount"), test.isDone) << "counted once";
    }
}

// Repairs take no time, so the first look at the stock makes most of them.
TEST_F(Missions, RepairingTheFreezePunchCountsHoweverItIsDone) {
    using enum PowerUpType;
    // A change of 0 with true pays for the repair, while -1 with false is one use. Merely asking
    // for the repair status also completes a repair whose time is over.
    const auto pay = [&](PowerUpType type) { manager_.changePowerupCount(type, 0, true); };
    const auto look = [&](PowerUpType type) { manager_.getRepairStatus(type); };
    const auto use = [&](PowerUpType type) { manager_.changePowerupCount(type, -1, false); };
    const struct {
        const char* name;
        PowerUpType type;
        // Two uses break the power-up and one does not, so the cases with one use have nothing to
        // repair.
        int uses;
        std::function<void(PowerUpType)> then;
        bool isDone;
    } cases[] = {
        {"paid for", FreezePunch, 2, pay, true},     {"waited for", FreezePunch, 2, look, true},
        {"only broken", FreezePunch, 2, use, false}, {"not broken", FreezePunch, 1, pay, false},
        {"not broken", FreezePunch, 1, look, false}, {"another punch", BeePunch, 2, pay, false},
    };
    const StatisticsManager fresh = store_;
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        store_ = fresh;
        store_.setValue(findPowerUp(test.type)->stateKey, codeOf(ItemState::Owned));
        enterSet(11);
        for (int time = 1; time <= test.uses; ++time) use(test.type);
        // Breaking the punch must not finish the mission by itself; only the repair that follows
        // may.
        ASSERT_TRUE(manager_.isMissionActive(31));
        // Done twice, so that a repair that is already over cannot be counted again.
        test.then(test.type);
        test.then(test.type);
        EXPECT_EQ(manager_.isMissionComplete(31), test.isDone);
        EXPECT_EQ(store_.getInt("CompletedMissionCount"), test.isDone) << "counted once";
    }
    // Clears what the cases above left to tell. That news is taken from the manager, and putting
    // the store back does not clear it.
    manager_.takeRepairNews();
    store_ = fresh;
    enterSet(11);
    store_.setValue(findPowerUp(FreezePunch)->stateKey, codeOf(ItemState::Owned));
    use(FreezePunch);
    use(FreezePunch);
    look(FreezePunch);
    // The news can be taken once; a second call finds nothing.
    EXPECT_TRUE(manager_.takeRepairNews()) << "the map tells it";
    EXPECT_FALSE(manager_.takeRepairNews());

    // The first set is back, so the same repair finds no mission 31 to finish.
    store_ = fresh;
    use(FreezePunch);
    use(FreezePunch);
    EXPECT_FALSE(manager_.changePowerupCount(FreezePunch, 0, true)) << "the mission is yet to come";
}

// Whatever a file holds, the three missions of a set can be done, and then the next ones come.
TEST_F(Missions, LeadOnFromADamagedSave) {
    constexpr int lowest = std::numeric_limits<int>::min();
    constexpr int highest = std::numeric_limits<int>::max();
    const struct {
        int rank, set, slot, state;  // as stored
        // The set that must be served. A set that is zero, negative or ahead of the rank gives way
        // to the rank's own, so rank 7 with set 38 serves 7. One behind is kept, so rank 7 with
        // set 6 serves 6, and a rank of 0 or less serves set 1.
        int served;
    } cases[] = {
        {7, 0, 19, 1, 7},       {7, -5, 19, 1, 7},    {7, 38, 19, 1, 7},       {7, highest, 19, 1, 7},
        {7, lowest, 19, 1, 7},  {7, 36, 106, 1, 7},   {7, 7, 1, 1, 7},         {7, 7, -1, 0, 7},
        {7, 7, highest, -3, 7}, {7, 6, 19, 4, 6},     {36, 36, 1, 1, 36},      {36, 99, 106, highest, 36},
        {0, 0, 0, 0, 1},        {lowest, 0, 0, 0, 1}, {35, 35, 0, lowest, 35},
    };
    const StatisticsManager fresh = store_;
    for (const bool isRestarted : {false, true}) {
        for (const auto& test : cases) {
            SCOPED_TRACE(testing::Message() << "rank " << test.rank << ", set " << test.set << ", slot "
                                            << test.slot << ", state " << test.state);
            store_ = fresh;
            store_.setValue("GamePlay_Sessions", 5);
            store_.setValue("Player_Level", test.rank);
            store_.setValue("Current_Mission_Set", test.set);
            for (const char* number : {"1", "2", "3"}) {
                store_.setValue(std::string("MissionSlot_") + number, test.slot);
                store_.setValue(std::string("Completed_Mission") + number, test.state);
            }
            // The save must be mended both when it is used as it stands and after the defaults
            // have been written over it at a start.
            if (isRestarted) writeFirstRunDefaults(store_);
            ASSERT_EQ(manager_.getCurrentMissionSet(), test.served);
            // Set 7 has missions 19 to 21. Each must still be open whatever state was stored, or
            // completeIfActive returns false.
            for (int mission = 3 * test.served - 2; mission <= 3 * test.served; ++mission) {
                EXPECT_TRUE(manager_.completeIfActive(mission)) << mission;
                manager_.updateClaimedMission(mission);
            }
            EXPECT_TRUE(manager_.isMissionSetCompleted());
            manager_.changeMissionSet();
            EXPECT_FALSE(manager_.isMissionSetCompleted());
        }
    }
}

TEST_F(Missions, LeadFromTheFirstRankToTheLast) {
    int reported = 0;
    for (int rank = 1; rank < lastRank; ++rank) {
        SCOPED_TRACE(rank);
        ASSERT_EQ(store_.getInt("Player_Level"), rank);
        ASSERT_EQ(manager_.getCurrentMissionSet(), rank);
        for (int mission = 3 * rank - 2; mission <= 3 * rank; ++mission) {
            ASSERT_TRUE(manager_.isMissionActive(mission)) << mission;
            if (mission == 59) {
                // Mission 59 is finished through its own counter: nine friends are one short of
                // ten, and the next one completes it.
                EXPECT_FALSE(manager_.countInvitedFriends(9));
                EXPECT_TRUE(manager_.countInvitedFriends(1));
            } else {
                manager_.updateCompletedMission(mission, false);
            }
            ASSERT_TRUE(manager_.isMissionComplete(mission)) << mission;
            // The experience is enough for the next rank, but the rank must wait while a mission
            // of the set is unclaimed.
            EXPECT_FALSE(manager_.updateXp(manager_.getProjectedXpOfLevel(rank)).isRankUp());
            manager_.updateCoinsInStore(manager_.getMissionCoins(mission));
            manager_.updateClaimedMission(mission);
            ++reported;
        }
        // Nothing is added here; with the last mission claimed, the experience already gathered
        // raises the rank. The next set comes with it, as the checks at the top of the next round
        // show without a call to changeMissionSet.
        EXPECT_TRUE(manager_.updateXp(0).isRankUp());
    }
    EXPECT_EQ(store_.getInt("Player_Level"), 36);
    // 35 ranks with three missions each make 105.
    EXPECT_EQ(store_.getInt("CompletedMissionCount"), reported);
    EXPECT_EQ(manager_.getMissionInfo(slot(1), ScreenId::Map), "MISSIONS ARE OVER! GREAT JOB");
}

}  // namespace
