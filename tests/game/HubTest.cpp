// The hub, its achievements and invitations, and what daily rewards pay.
#include "App/SceneManager.h"
#include "Economy/DailyRewards.h"
#include "JavaSide.h"
#include "Missions/MissionManager.h"
#include "PlayDriver.h"
#include "ProgressTest.h"
#include "Widgets/UILayer.h"
#include "scene/Stage.h"

namespace {

class Hub : public testing::Test {
protected:
    // Goes through the main menu first, because the hub is shown over a running application. The
    // two seconds let the board come to rest.
    void open(int board) {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        SceneManager::showGoals(board);
        driver_.run(2);
    }
    ~Hub() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }
    // Popups lie over the hub as its children.
    int popups() {
        int count = 0;
        // The hub must be open, as the result of find() is used unchecked.
        for (const auto& child : UILayer::find(ScreenId::GoalsHub)->children())
            count += std::dynamic_pointer_cast<UILayer>(child) != nullptr;
        return count;
    }
    void tapMiddle() {
        driver_.tap({512, 400});
        driver_.run(1);
    }

    LogLines log_;
    PlayDriver driver_;
};

TEST_F(Hub, AnAchievementIsCollectedOnceAndLeavesTheBadge) {
    open(1);
    // Set while the hub is already open, so the board has to read the state when it is tapped.
    driver_.store("Achievement_1_State", codeOf(AchievementState::Done));
    const int zonts = driver_.stored("Zont_Count");
    driver_.tap({800, 400});
    driver_.run(2);
    EXPECT_EQ(popups(), 0) << "the first tap only brings the board to the middle";
    tapMiddle();
    ASSERT_EQ(popups(), 1);
    constexpr Point collect{616, 448};
    driver_.tap(collect);
    // No frame passes between the two taps, so the second arrives before the popup can change. The
    // reward of 5 must still be paid once.
    driver_.tap(collect);
    EXPECT_EQ(driver_.stored("Zont_Count"), zonts + 5);
    driver_.pressBackKey();
    driver_.run(1);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(achievements::countClaimable(), 0);
}

TEST_F(Hub, AnInvitationNeedsAConnectionAndALoginAndCountsOnce) {
    constexpr int invitations = 3;
    open(invitations);
    tapMiddle();
    ASSERT_EQ(popups(), 1) << "no connection";
    driver_.pressBackKey();
    driver_.run(1);

    driver_.setOnline(true);
    // The login gets no answer by itself, so the tap alone counts no invitation. The count rises
    // once the Java side reports the new state.
    javaSide::set("login", "never");
    tapMiddle();
    EXPECT_EQ(driver_.stored("InvitedFriendsCount"), 0);
    javaSide::set("state", "1");
    driver_.run(1);
    EXPECT_EQ(driver_.stored("InvitedFriendsCount"), 1);
    ASSERT_EQ(popups(), 1) << "the first login's reward";
    driver_.tap({600, 228});
    driver_.run(1);
    EXPECT_EQ(driver_.stored("isFBCoinRewardstate"), 1);
    ASSERT_EQ(popups(), 0);
    // Already logged in and rewarded, so this invitation counts at once.
    tapMiddle();
    EXPECT_EQ(driver_.stored("InvitedFriendsCount"), 2) << "the hub is awake";
}

class DailyRewards : public ProgressTest {};

TEST_F(DailyRewards, PayTheirDay) {
    const struct {
        int day;
        RarePrize prize;
        const char* key;
        int gain;
    } cases[] = {
        {0, RarePrize::Glove, "Coin_Count", 0},
        {1, RarePrize::Glove, "Coin_Count", 500},
        {2, RarePrize::Glove, "Aura_Count", 5},
        {3, RarePrize::Glove, "Blast_Count", 7},
        {4, RarePrize::SpinTokens, "Total_Keys", 2},
        {4, RarePrize::Glove, "Costume_Punch", 9 - 2},
        {4, RarePrize::Clothes, "Costume_Cloth", 17 - 10},
        {5, RarePrize::Glove, "Revive_Count", 2},
        {6, RarePrize::Glove, "Revive_Count", 0},
    };
    for (const auto& test : cases) {
        // Read anew for each row, since the rows share one store: day 5 has already raised the
        // revives when day 6 is checked.
        const int before = store_.getInt(test.key);
        payDailyReward(test.day, test.prize);
        EXPECT_EQ(store_.getInt(test.key), before + test.gain) << "day " << test.day;
    }
    EXPECT_EQ(store_.getInt("Dragon_Glove_State"), codeOf(ItemState::Equipped));
}

}  // namespace
