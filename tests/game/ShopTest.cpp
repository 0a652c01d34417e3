// Shops and loadout, as players use them.
#include <gtest/gtest.h>

#include "App/SceneManager.h"
#include "App/StatisticsManager.h"
#include "PlayDriver.h"
#include "Shops/SelectionLayer.h"
#include "TestFolder.h"
#include "Widgets/Carousel.h"
#include "Widgets/Popups.h"
#include "Widgets/UILayer.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"

namespace {

using enum ItemState;

TEST(Carousel, BoardsShrinkRiseAndCloseUpAwayFromTheMiddle) {
    struct Case {
        float distance;
        Perspective perspective;
        Point place;
        float scale;
    };
    using enum Perspective;
    // A step of 335 takes 0.343 off the scale, 1 to 0.657 to 0.314, and raises the board by about
    // 16.4. Shrinking boards also close up, 493 instead of 2 * 293 = 586 at two steps; KeepsSize
    // leaves x and scale alone but still rises.
    for (const Case& c :
         {Case{0, Shrinks, {0, 575}, 1}, Case{335, Shrinks, {293, 591.4f}, 0.657f},
          Case{-335, Shrinks, {-293, 591.4f}, 0.657f}, Case{-335, KeepsSize, {-335, 591.4f}, 1},
          Case{670, Shrinks, {493, 607.7f}, 0.314f}}) {
        const Hanging hanging = hangBoard(c.distance, c.perspective);
        EXPECT_NEAR(hanging.place.x, c.place.x, 1) << c.distance;
        EXPECT_NEAR(hanging.place.y, c.place.y, 0.1f) << c.distance;
        EXPECT_NEAR(hanging.scale, c.scale, 0.001f) << c.distance;
    }
}

// Walks the tree from node down. An invisible node ends its branch, so sprites beneath a hidden
// parent do not count even if they are visible themselves.
int countShown(const Node& node, const Ref<const SpriteFrame>& frame) {
    if (!node.visible()) return 0;
    const auto* sprite = dynamic_cast<const Sprite*>(&node);
    int count = sprite && sprite->frame() == frame;
    for (const Ref<Node>& child : node.children()) count += countShown(*child, frame);
    return count;
}

class ShopTest : public testing::Test {
protected:
    void SetUp() override {
        // The clock has to be set before start, and the Loadout tests choose their repair times
        // around this ten o'clock.
        driver_.setClock(
            LocalTime(std::chrono::local_days(std::chrono::year(2026) / 5 / 5) + std::chrono::hours(10)));
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        driver_.run(0.5);
    }
    // A line logged during the test fails it, even when its own checks hold.
    ~ShopTest() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void store(const char* key, ItemState state) { driver_.store(key, codeOf(state)); }
    void expectState(const char* key, ItemState state) {
        EXPECT_EQ(driver_.stored(key), codeOf(state)) << key;
    }
    static int shown(const char* frame) {
        return countShown(*stage().runningScene(), Sprite::fromFrame(frame)->frame());
    }
    static bool isItemOpen() { return UILayer::find(ScreenId::ItemPopup) != nullptr; }
    // The default of 1.5 s gives boards and popups time to settle; a test that wants taps in quick
    // succession calls the driver itself.
    void tap(Point place, double seconds = 1.5) {
        driver_.tap(place);
        driver_.run(seconds);
    }

    static constexpr Point mainButton{512, 125};
    static constexpr Point middle{512, 400};
    LogLines log_;
    PlayDriver driver_;
};

TEST_F(ShopTest, TheMainButtonPutsOwnedDesignsOnAndOpensTheOthers) {
    struct Case {
        void (*open)(int board);
        Point tab;
        const char* wornKey;
        int number;
        const char* newKey;
        const char* oldKey;
    };
    // The second board of each section.
    for (const Case& c : {
             Case{SceneManager::showCostumesLayer,
                  {460, 625},
                  "Costume_Punch",
                  9,
                  "Dragon_Glove_State",
                  "Default_Glove_State"},
             Case{SceneManager::showCostumesLayer,
                  {570, 625},
                  "Costume_Cloth",
                  17,
                  "FireMan_Cloth_State",
                  "Default_Cloth_State"},
             Case{SceneManager::showDecorLayer,
                  {462, 625},
                  "Aura_Equipped",
                  3,
                  "Second_Aura_State",
                  "Default_Aura_State"},
             Case{SceneManager::showDecorLayer,
                  {562, 625},
                  "Blast_Equipped",
                  8,
                  "Third_Blast_State",
                  "Default_Blast_State"},
         }) {
        // Resets the pair for this section: with the new design locked the main button opens its
        // popup, and once it is stored as Owned below, the same button puts it on.
        store(c.oldKey, Equipped);
        store(c.newKey, Locked);
        driver_.store("Current_Multiplier", 1);
        c.open(2);
        driver_.run(1);
        tap(c.tab, 2);
        // Brings the next board to the middle, where the main button refers to it.
        tap({790, 450});
        tap(mainButton);
        EXPECT_TRUE(isItemOpen()) << c.newKey;
        driver_.pressBackKey();
        driver_.run(1);
        store(c.newKey, Owned);
        // The second tap meets a design already worn and has to leave everything as it is: no
        // popup, the same two states, the same number.
        for (int time = 0; time < 2; ++time) {
            tap(mainButton);
            EXPECT_FALSE(isItemOpen());
            expectState(c.newKey, Equipped);
            expectState(c.oldKey, Owned);
            EXPECT_EQ(driver_.stored(c.wornKey), c.number);
        }
        EXPECT_EQ(driver_.stored("Current_Multiplier"), 1);
    }
}

TEST_F(ShopTest, TheFirstTapCentresABoardAndTheSecondOpensIt) {
    SceneManager::showPowerUpLayer(2);
    driver_.run(1);
    EXPECT_EQ(driver_.stored("PowerUp_GameOnBoard"), 1);
    driver_.tap({790, 450});
    driver_.run(0.1);
    driver_.tap({700, 450});  // it is on its way
    driver_.run(1.5);
    EXPECT_FALSE(isItemOpen());
    tap(middle);
    EXPECT_TRUE(isItemOpen());
    tap({135, 685});
    EXPECT_FALSE(isItemOpen());
    EXPECT_EQ(driver_.screen(), "ShopLayer") << "a tap beside the popup closes it and reaches nothing below";
    driver_.tap({135, 685});
    driver_.pressBackKey();
    driver_.runUntil("Map", 0.5);
}

TEST_F(ShopTest, AnUnlockedBoardLosesItsLockAtOnce) {
    SceneManager::showPowerUpLayer(10);
    driver_.run(2);
    const int locks = shown("BoardLock1.png");
    ASSERT_GT(locks, 1);
    // The shop is open already and gets no call to refresh, so the board has to pick up the stored
    // state by itself.
    store("Punch_Electric_State", BuyableForZonts);
    driver_.run(0.1);
    EXPECT_EQ(shown("BoardLock1.png"), locks - 1);
    EXPECT_EQ(shown("ZontSymbol.png"), 1);
    store("Punch_Electric_State", Owned);
    driver_.store("Punch_Electric_Star", 4);
    driver_.run(0.1);
    EXPECT_EQ(shown("StarLeftHalfFilled.png"), 2);
    EXPECT_EQ(shown("StarRightHalfFilled.png"), 1);
}

class Loadout : public ShopTest {
protected:
    // Leaves the bee punch owned with none in stock and writes the moment of repair as separate
    // keys such as beeTimeOutYear. Year and month are fixed, so a caller sets the time by day,
    // hour and minute.
    void breakBeePunch(int day, int hour, int minute) {
        store("Punch_Bee_State", Owned);
        driver_.store("Bee_Count", 0);
        const std::pair<const char*, int> stamp[] = {{"Year", 2026}, {"Month", 5},       {"Day", day},
                                                     {"Hour", hour}, {"Minute", minute}, {"Seconds", 0}};
        for (const auto& [part, value] : stamp) driver_.store(std::string("beeTimeOut") + part, value);
    }
    void open() {
        SceneManager::showSelection();
        driver_.run(0.5);
    }
    static constexpr Point fight{900, 50};
    static constexpr Point home{135, 685};
};

TEST_F(Loadout, ShowsWhatIsStillBrokenAndThenThatItIsWhole) {
    // One minute before midnight of the day before the clock's, so the repair is already due when
    // the screen opens.
    breakBeePunch(4, 23, 59);
    open();
    EXPECT_EQ(shown("PowerUp_Sticker_3.png"), 0);
    EXPECT_EQ(driver_.stored("Bee_Count"), 2) << "repaired overnight";

    // One minute after the clock's start, so the punch is still broken on opening. The 60 s run
    // below passes that minute, and the count goes from 0 to 2 while the screen stays open.
    breakBeePunch(5, 10, 1);
    open();
    EXPECT_EQ(shown("PowerUp_Sticker_3.png"), 1);
    EXPECT_EQ(shown("AlertSign.png"), 1);
    EXPECT_EQ(shown("PriceTag.png"), 2);
    driver_.run(60);
    EXPECT_EQ(driver_.stored("Bee_Count"), 2);
    EXPECT_EQ(shown("PowerUp_Sticker_3.png"), 1);
    EXPECT_EQ(shown("Map/TickSymbolPopUp.png"), 1);
    EXPECT_EQ(shown("PriceTag.png"), 0);
}

TEST_F(Loadout, SleepsUnderPopupsAndLeavesAsFirstAsked) {
    breakBeePunch(5, 10, 30);
    open();
    tap({512, 50}, 0.5);
    tap(home);
    EXPECT_EQ(driver_.screen(), "SelectionLayer") << "it only closes the popup";
    // Home is asked for first and fight right behind it. The first has to win, and the extra half
    // second at the end shows that the second is not carried out later.
    driver_.tap(home);
    driver_.tap(fight);
    driver_.runUntil("MainMenuLayer", 0.5);
    EXPECT_EQ(driver_.stored("NotFromGame"), 1);
    driver_.run(0.5);
    EXPECT_EQ(driver_.screen(), "MainMenuLayer");
}

TEST(LoadoutStickers, StandInCentredRowsAboveTheButtons) {
    EXPECT_EQ(placeOfSticker(0, 1), Point(512, 425));
    // Neighbours stand 150 apart: the last of three is one step right of the centre, 512 + 150 =
    // 662, and the last of ten two steps, 512 + 300 = 812.
    EXPECT_EQ(placeOfSticker(2, 3), Point(662, 425));
    EXPECT_EQ(placeOfSticker(4, 5), Point(512, 225));
    EXPECT_EQ(placeOfSticker(9, 10), Point(812, 225));
}

TEST_F(ShopTest, ARewardIsCollectedOnceAndSaved) {
    struct Case {
        RewardKind kind;
        int amount;
        Point collect;
        int coins, zonts, auras, blasts;
    };
    for (const Case& c : {Case{RewardKind::WatchedVideo, 1, {512, 200}, 0, 1, 0, 0},
                          Case{RewardKind::FreeCoins, 2000, {512, 200}, 2000, 0, 0, 0},
                          Case{RewardKind::FirstLogin, 500, {600, 230}, 500, 0, 2, 3}}) {
        const char* keys[] = {"Coin_Count", "Zont_Count", "Aura_Count", "Blast_Count"};
        std::vector<int> expected{c.coins, c.zonts, c.auras, c.blasts};
        // Adds the gains to what is stored now, since the earlier cases have already paid into the
        // same keys.
        for (size_t i = 0; i < expected.size(); ++i) expected[i] += driver_.stored(keys[i]);
        popups().openReward(c.kind, c.amount, ScreenId::MainMenu);
        driver_.run(0.5);
        // The back key must neither close the reward nor take it, so the taps after it still
        // collect; the second tap must pay nothing.
        driver_.pressBackKey();
        driver_.run(0.5);
        driver_.tap(c.collect);
        driver_.tap(c.collect);
        driver_.run(0.5);
        EXPECT_EQ(UILayer::find(ScreenId::MainMenu)->hearsInput(), true);
        // A second manager reads the saved file, so the amounts are checked as they were written
        // and not as the running game remembers them.
        StatisticsManager file;
        file.LoadData();
        for (size_t i = 0; i < expected.size(); ++i) EXPECT_EQ(file.getInt(keys[i]), expected[i]) << keys[i];
    }
}

}  // namespace
