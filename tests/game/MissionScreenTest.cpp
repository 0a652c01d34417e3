// The mission screen as players use it, over the screens that open it.
#include <gtest/gtest.h>

#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "PlayDriver.h"
#include "TestFolder.h"
#include "Widgets/Popups.h"
#include "Widgets/UILayer.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

namespace {

// Taps through the missions popup over a bare layer that poses as whichever screen a test names.
// The fixture starts the game up to the main menu, puts that layer on stage and opens the popup
// over it; the tests then tap fixed places and read coins, rank and mission states back. The layer
// keeps the kind of each popup it is told was closed, so a test can tell a popup that closed over
// its opener from one that has not reported back.
class Opener : public UILayer {
public:
    explicit Opener(ScreenId id) : id_(id) {}
    bool init() override {
        openAs(id_);
        return true;
    }
    void popupClosed(PopupKind kind) override { closed.push_back(kind); }

    std::vector<PopupKind> closed;

private:
    ScreenId id_;
};

class MissionScreen : public testing::Test {
protected:
    MissionScreen() {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
    }
    // Runs for each test here: a line still in the log at the end fails the test, even if its own
    // checks passed.
    ~MissionScreen() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void openOver(ScreenId id) {
        opener_ = makeScreen<Opener>(id);
        stage().showScene(Scene::with(opener_));
        driver_.run(0.1);
        popups().openMissions(id);
        driver_.run(0.5);
    }
    void complete(std::initializer_list<int> slots) {
        for (const int slot : slots) missions().updateCompletedMission(currentMission(slot), false);
    }
    bool isOpen() { return UILayer::find(ScreenId::PauseAndMissions) != nullptr; }

    // In the board's own units, which grows about its middle.
    void tapBoard(Point place) { driver_.tap(Point(510, 360) + (place - Point(390, 240)) * 1.1f); }
    // Slots count from 1, and y falls by 120 for each. Slot 1 is (620, 366) on the board, which
    // tapBoard turns into (763, 498.6) on the stage.
    void claim(int slot) { tapBoard({620, 486 - 120 * slot}); }
    void askToSkip(int slot) { tapBoard({550, 442 - 120 * slot}); }
    // The button is given in stage units, not the board's, and the short run lets the question
    // come up before it is tapped.
    void answer(Point button) {
        driver_.run(0.2);
        driver_.tap(button);
    }

    static constexpr Point left{435, 215};
    static constexpr Point right{605, 215};
    static constexpr Point single{522, 215};
    static constexpr Point outside{30, 300};
    static MissionManager& missions() { return MissionManager::sharedMissionManager(); }

    LogLines log_;
    PlayDriver driver_;
    Ref<Opener> opener_;
};

TEST_F(MissionScreen, TheLastClaimRaisesTheRankAndBringsTheNextMissions) {
    driver_.store("Player_XP", getProjectedXpOfLevel(1));
    complete({1, 2, 3});
    openOver(ScreenId::GoalsHub);
    const int coins = driver_.stored("Coin_Count");
    // Each claim is tapped twice, and the coins must grow by 1900 in all: a second payment for the
    // same mission would break the sum.
    for (const int slot : {1, 2, 3}) {
        claim(slot);
        claim(slot);
    }
    EXPECT_EQ(driver_.stored("Player_Level"), 2);
    EXPECT_EQ(driver_.stored("Coin_Count"), coins + 3 * 500 + 2 * 200);

    driver_.run(0.5);
    driver_.pressBackKey();  // stays here instead of going to the map
    driver_.run(0.5);
    ASSERT_TRUE(isOpen());
    driver_.store("Zont_Count", 100);
    // Slot 1 now holds mission 4, the first of the second set.
    askToSkip(1);
    answer(right);
    EXPECT_TRUE(missions().isMissionComplete(4));
    EXPECT_EQ(driver_.stored("Zont_Count"), 100 - missions().getMissionSkipCost(4));
}

TEST_F(MissionScreen, HasThePlayerTakeHisRewardsBeforeHeLeaves) {
    complete({1, 3});
    openOver(ScreenId::CostumesShop);
    const int coins = driver_.stored("Coin_Count");
    // With two rewards waiting, a tap outside must not close the screen. Once the single button is
    // answered, both are paid, 2 × 500 = 1000, and the opener has still heard of no closing.
    driver_.tap(outside);
    driver_.run(0.5);
    ASSERT_TRUE(isOpen());
    driver_.tap(outside);
    answer(single);
    driver_.run(0.5);
    EXPECT_EQ(driver_.stored("Coin_Count"), coins + 1000);
    EXPECT_TRUE(opener_->closed.empty());
    driver_.tap(outside);
    driver_.run(0.5);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(opener_->closed, std::vector{PopupKind::Missions});
}

TEST_F(MissionScreen, ASkipIsPaidOnceAndOnlyWhenItIsWanted) {
    openOver(ScreenId::Map);
    driver_.store("Zont_Count", 100);
    askToSkip(2);
    answer(left);
    driver_.run(0.3);
    EXPECT_EQ(driver_.stored("Zont_Count"), 100);
    askToSkip(2);
    answer(right);
    // Tapped again at once, while the answer is still being handled: the cost may be taken only
    // once.
    driver_.tap(right);
    EXPECT_EQ(driver_.stored("Zont_Count"), 100 - missions().getMissionSkipCost(2));
    driver_.run(0.3);
    claim(2);
    driver_.tap(outside);
    driver_.run(0.5);
    EXPECT_FALSE(isOpen());
}

TEST_F(MissionScreen, ThePauseMenuDoesWhatItIsAskedFirst) {
    constexpr Point quit{252, -45};
    constexpr Point resume{512, -45};
    // Both buttons are tapped in a row and only the first may count. Resuming first reports one
    // closed popup to the opener; quitting first reports none.
    for (const bool resumesFirst : {false, true}) {
        openOver(ScreenId::Gameplay);
        driver_.tap(outside);
        driver_.run(0.5);
        ASSERT_TRUE(isOpen());
        tapBoard(resumesFirst ? resume : quit);
        tapBoard(resumesFirst ? quit : resume);
        driver_.run(1);
        EXPECT_EQ(opener_->closed.size(), resumesFirst ? 1u : 0u);
    }
}

TEST_F(MissionScreen, OpensWithABannerWhereRewardsCanBeClaimed) {
    for (const auto& [screen, opens] :
         {std::pair(ScreenId::GoalsHub, true), {ScreenId::SpinBox, false}, {ScreenId::GameOver, false}}) {
        opener_ = makeScreen<Opener>(screen);
        stage().showScene(Scene::with(opener_));
        driver_.run(0.1);
        popups().showMissionBanner(1, screen);
        driver_.run(1);
        EXPECT_EQ(isOpen(), opens);
        driver_.pressBackKey();
        driver_.run(1.5);
        EXPECT_FALSE(isOpen());
        // Neither the popup nor the banner may stay behind as a child of the opener.
        EXPECT_TRUE(opener_->children().empty());
    }
}

}  // namespace
