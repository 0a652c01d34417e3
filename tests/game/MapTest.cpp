// The map of ranks: what its ladder shows, as a rule, and how a player uses it.
#include "App/SceneManager.h"
#include "JavaSide.h"
#include "Missions/Ranks.h"
#include "PlayDriver.h"
#include "ProgressTest.h"
#include "Screens/Map/Ladder.h"
#include "Signs.h"
#include "Store/Portraits.h"
#include "TestFolder.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/Popups.h"
#include "files/Files.h"
#include "scene/Stage.h"

namespace {

using Mark = StickerLook::Mark;

class LadderRules : public ProgressTest {
protected:
    // Builds the ladder's state anew from the store at each call, so a test can change values and
    // look again. A rank without a sticker gives a default StickerLook.
    StickerLook lookAt(int rank) const {
        const LadderState state = LadderState::now();
        const auto found = std::ranges::find(state.stickers, rank, &StickerLook::rank);
        return found == state.stickers.end() ? StickerLook{} : *found;
    }
};

TEST_F(LadderRules, StickersTellHowThePlayerStandsToThem) {
    constexpr int arcadeRank = 4;  // a power-up's
    const char* state = "HeadGear_Arcade_State";
    // The sticker stands at rank 4. Locked, it is far away for a player at 2 but not at 3, and a
    // first collected part brings it near even at 2. It is due once the player has reached its
    // rank and does not own it yet. Stored stars count from 1, so 1 shows no half star and 7 shows
    // six; with no stock left the alert takes their place.
    const struct {
        int playerRank;
        ItemState state;
        int stock, stars;
        Mark mark;
        bool isFarAway, isDue;
        int halfStars;
    } cases[] = {
        {2, ItemState::Locked, 2, 1, Mark::Lock, true, false, 0},
        {3, ItemState::Locked, 2, 1, Mark::Lock, false, false, 0},
        {2, ItemState::PartCollected, 2, 1, Mark::Lock, false, false, 0},
        {4, ItemState::PartsMissing, 2, 1, Mark::Zont, false, true, 0},
        {4, ItemState::BuyableForCoins, 2, 1, Mark::Coin, false, true, 0},
        {4, ItemState::Owned, 2, 1, Mark::Stars, false, false, 0},
        {9, ItemState::Owned, 1, 7, Mark::Stars, false, false, 6},
        {9, ItemState::Owned, 0, 7, Mark::Alert, false, false, 0},
    };
    for (const auto& row : cases) {
        store_.setValue("Player_Level", row.playerRank);
        store_.setValue(state, codeOf(row.state));
        store_.setValue("Arcade_Count", row.stock);
        store_.setValue("HeadGear_Arcade_Star", row.stars);
        const StickerLook look = lookAt(arcadeRank);
        EXPECT_EQ(std::tuple(look.mark, look.isFarAway, look.isDue, look.halfStars),
                  std::tuple(row.mark, row.isFarAway, row.isDue, row.halfStars))
            << row.playerRank << ", state " << codeOf(row.state) << ", stock " << row.stock;
    }
    // The player still stands at rank 9 from the last row, so this covers ranks far above him too.
    for (int rank = 1; rank <= 33; ++rank) EXPECT_EQ(lookAt(rank).rank, rank) << "each has something to win";
}

TEST(Ladder, TapsOnNodesLeadWhereTheRankStands) {
    // At rank 9, nodes up to 9 show their item, 10 leads to the missions and 11 is closed. Node 35
    // is open even from there, but has nothing to offer yet.
    const struct {
        int rank, playerRank;
        NodeTap tap;
        bool isOpen = true;
    } cases[] = {
        {5, 9, NodeTap::Item},         {9, 9, NodeTap::Item},         {10, 9, NodeTap::Missions},
        {11, 9, NodeTap::Item, false}, {35, 9, NodeTap::ComingSoon},  {34, 33, NodeTap::Missions},
        {35, 34, NodeTap::ComingSoon}, {34, 36, NodeTap::ComingSoon},
    };
    for (const auto& row : cases) {
        EXPECT_EQ(isNodeOpen(row.rank, row.playerRank), row.isOpen) << row.rank << " at " << row.playerRank;
        // A closed node has no tap to compare; the Item in its row just fills the place before
        // isOpen.
        if (!row.isOpen) continue;
        EXPECT_EQ(tapOnNode(row.rank, row.playerRank), row.tap) << row.rank;
    }
}

TEST(Portraits, OnlyPlainIdsBecomeAddressesAndFiles) {
    for (const char* id : {"1234567890", "Anna_B-2"}) EXPECT_TRUE(isPlayerId(id)) << id;
    // Dots, slashes and percent signs could lead out of a folder or change an address. The two
    // bytes are an a with dots in UTF-8: letters beyond ASCII are refused too.
    for (const std::string id : {"", "../x", "a/b", "a.b", "a b", "a?b", "\xc3\xa4", "%2e%2e"})
        EXPECT_FALSE(isPlayerId(id)) << id;
    // The letter itself is allowed, so it is the length that refuses this one.
    EXPECT_FALSE(isPlayerId(std::string(100, 'a')));
}

class MapShow : public testing::Test {
protected:
    // The rank is stored once the menu is up and before the map is built from it. This starts the
    // game itself, so a test that opens the map twice has to quit in between.
    void open(int rank, MapForm form = MapForm::Normal) {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        driver_.store("Player_Level", rank);
        SceneManager::showMap(form, ScreenId::MainMenu);
        driver_.run(1);
    }
    // Searches depth first and gives null if there is no ladder. The default argument is evaluated
    // at each call, so it follows a change of scene.
    static Ref<Ladder> ladder(const Node& below = *stage().runningScene()) {
        for (const Ref<Node>& child : below.children()) {
            if (auto found = std::dynamic_pointer_cast<Ladder>(child)) return found;
            if (auto found = ladder(*child)) return found;
        }
        return nullptr;
    }
    // Counts popups directly below the map's layer, not deeper ones. Inside the fixture this name
    // hides the global popups(), which is why a test calls that one with a leading ::.
    static int popups() {
        int count = 0;
        for (const Ref<Node>& child : UILayer::find(ScreenId::Map)->children())
            count += std::dynamic_pointer_cast<ModalPopup>(child) != nullptr;
        return count;
    }
    // Needs the map on the running scene, since the ladder is used without a check for null.
    static Point nodeInWindow(int rank) { return ladder()->toWorld(ladder::node(rank)); }

    PlayDriver driver_;
};

TEST_F(MapShow, TheLadderScrollsFromItsFootToItsTop) {
    open(5);
    for (int i = 0; i < 12; ++i) driver_.drag({300, 700}, {300, 100}, 0.2);
    // The ladder may still be rolling after the last drag; places are measured once it has come to
    // rest.
    driver_.run(3);
    EXPECT_LT(nodeInWindow(ladder::topNode).y, 600) << "the last node is in view";
    EXPECT_GT(ladder()->toWorld({0, ladder::height}).y, 700) << "and no more than that";
    for (int i = 0; i < 14; ++i) driver_.drag({300, 100}, {300, 700}, 0.2);
    driver_.run(3);
    EXPECT_NEAR(ladder()->toWorld({0, 0}).y, 0, 6);
    EXPECT_EQ(popups(), 0) << "drags tap nothing";
}

TEST_F(MapShow, TheLastRankOpensAtTheTopNode) {
    driver_.setWindow(1560, 720);
    // The rank below the last one sets the measure: the last rank must open at the very same
    // place.
    open(lastRank - 1);
    const Point place = nodeInWindow(ladder::topNode);
    driver_.quit();
    open(lastRank);
    EXPECT_EQ(nodeInWindow(ladder::topNode), place);
}

TEST_F(MapShow, APurchaseIsSeenAndScrollsNothing) {
    open(5);
    // Holding the old ladder keeps its address in use, so a newly built one cannot compare equal
    // by chance.
    const Ref<Ladder> before = ladder();
    const Point place = nodeInWindow(5);
    driver_.run(1);
    // A second without a change in the store must not rebuild the ladder; the purchase below must.
    EXPECT_EQ(ladder(), before);
    driver_.store("HeadGear_Arcade_State", codeOf(ItemState::Owned));
    driver_.run(1);
    EXPECT_NE(ladder(), before);
    EXPECT_EQ(nodeInWindow(5), place);
    driver_.tap({55, 528});  // the map is awake
    driver_.runUntil("GoalLayer", 1);
}

TEST_F(MapShow, ARankUpShowsTheClimbThenThePrize) {
    open(4, MapForm::AfterRankUp);
    // This is one second into the climb, as open has run that long.
    driver_.tap({880, 80});
    EXPECT_EQ(popups(), 0) << "the map sleeps during the climb";
    driver_.run(3);
    EXPECT_EQ(popups(), 1);
    EXPECT_EQ(driver_.screen(), "Map");
}

TEST_F(MapShow, TheFirstVisitsLessonFollowsItsOffer) {
    // The steps of open are repeated here because the aura's values too must be stored before the
    // map is built.
    driver_.start();
    driver_.runUntil("MainMenuLayer");
    driver_.store("Default_Aura_State", codeOf(ItemState::Owned));
    driver_.store("ifAuraTut", 2);
    driver_.store("Player_Level", 3);
    SceneManager::showMap(MapForm::Normal, ScreenId::MainMenu);
    driver_.run(1);
    EXPECT_EQ(popups(), 1);
    driver_.pressBackKey();
    driver_.run(0.5);
    EXPECT_EQ(popups(), 1);
    // The count is one before and after the back key, so the text has to prove that the lesson has
    // replaced the offer.
    EXPECT_TRUE(findSign("CLICK HERE TO ADD MORE AURA"));
}

TEST_F(MapShow, AClaimThatRaisesTheRankEndsInTheClimb) {
    open(5);
    driver_.store("Player_XP", getProjectedXpOfLevel(5));
    driver_.store("Current_Mission_Set", 5);
    // The one mission still to be collected. The XP is already enough and the other two are
    // claimed, so this claim completes what rank 5 asks for.
    driver_.store("Completed_Mission1", codeOf(MissionState::Completed));
    for (const char* key : {"Completed_Mission2", "Completed_Mission3"})
        driver_.store(key, codeOf(MissionState::Claimed));
    ::popups().openMissions(ScreenId::MapAfterRankUp);
    driver_.tapOn("COLLECT");
    driver_.tapOn("OK");
    driver_.run(0.5);
    EXPECT_EQ(popups(), 0) << "he sees himself climb";
    driver_.run(3);
    EXPECT_EQ(popups(), 1) << "and what he has won";
}

// The last claim was all that was missing, and the app ended before the award.
TEST_F(MapShow, RaisesADueRankAndSaysSo) {
    // Opens nothing itself: it changes the store under a map that is already open, which has to
    // notice within the second.
    const auto openWithAllDone = [&](int rank) {
        driver_.store("Player_XP", getProjectedXpOfLevel(rank));
        for (const char* key : {"Completed_Mission1", "Completed_Mission2", "Completed_Mission3"})
            driver_.store(key, codeOf(MissionState::Claimed));
        driver_.run(1);
    };
    open(4);
    openWithAllDone(4);
    driver_.tapOn("OK");
    EXPECT_EQ(driver_.stored("Player_Level"), 5);
    driver_.run(4);
    EXPECT_EQ(popups(), 1) << "he has climbed, and sees what he has won";
    driver_.quit();

    open(lastRank);
    // With XP and missions complete there is still no rank above the last, so neither a popup nor
    // a new level may come.
    openWithAllDone(lastRank);
    EXPECT_EQ(popups(), 0);
    EXPECT_EQ(driver_.stored("Player_Level"), lastRank);
}

TEST_F(MapShow, ALaterLoginLeavesTheMapAwakeAndCanBeTriedAgain) {
    driver_.setOnline(true);
    open(5);
    driver_.store("isFBCoinRewardstate", 1);
    driver_.run(0.1);
    // Counted after the stored value has had its effect, so that later differences come from the
    // login alone.
    const auto atRest = driver_.stats().nodes;
    constexpr Point network{960, 528};
    // The test moves the login on by hand through state: the cog turns at 0 and is gone at 2.
    javaSide::set("login", "never");
    for (int attempt = 0; attempt < 2; ++attempt) {
        javaSide::set("state", "0");
        driver_.tap(network);
        // One cog adds two nodes. If the second tap started another, the count would be four above
        // rest.
        driver_.tap(network);
        driver_.run(0.1);
        EXPECT_EQ(driver_.stats().nodes, atRest + 2) << "one cog turns";
        javaSide::set("state", "2");
        driver_.run(0.1);
        EXPECT_EQ(driver_.stats().nodes, atRest);
    }
    driver_.tap({55, 528});
    driver_.runUntil("GoalLayer", 1);
}

TEST_F(MapShow, OfTwoButtonsTheFirstWins) {
    open(5);
    // The test lets no time pass between the taps and the back key, so both later inputs arrive
    // while the first button's change of screen is due.
    driver_.tap({55, 528});
    driver_.tap({62, 247});
    driver_.pressBackKey();
    driver_.run(1);
    EXPECT_EQ(driver_.screen(), "GoalLayer");
}

}  // namespace
