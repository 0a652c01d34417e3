// Every popup over every screen that opens it, left in every way that it has: the screen is awake again, or
// another one has taken its place.
#include <gtest/gtest.h>

#include <map>
#include <set>
#include <sstream>

#include "App/SceneManager.h"
#include "JavaSide.h"
#include "PlayDriver.h"
#include "Screens/Missions/AchievementLayer.h"
#include "Screens/Missions/LevelUpLayer.h"
#include "Screens/Missions/MinimumXpReachedCompleteMission.h"
#include "Signs.h"
#include "Store/LeaderBoardLayer.h"
#include "TestFolder.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

namespace {

using enum ScreenId;

// Opens popups over the real screens and leaves each by the back key, by a tap outside and by its
// buttons, then checks that the screen hears input again or has been replaced. One table tells how
// to open a popup by name, another which names belong to which screen; a walk over both does the
// rest. The item's number and category are template arguments, so that each item becomes a plain
// function that fits the first table. Online state and the answers of the Java side have to be
// chosen before the game starts.
template <int number, ItemCategory category>
void openItem(ScreenId opener) {
    popups().openItem(number, category, opener);
}

// Each entry is a plain function pointer, so its lambda cannot capture anything; what it needs
// comes from the opener or is fixed in the entry. Over the map, the missions are opened as after a
// rank-up.
const std::map<std::string, void (*)(ScreenId opener)> openings = {
    {"bank", [](ScreenId opener) { popups().openBank(BankTab::FreeCurrency, opener); }},
    {"offer", [](ScreenId opener) { popups().offerCurrency(100'000, CurrencyKind::Coins, opener); }},
    {"film", [](ScreenId opener) { popups().openFreeVideo(opener); }},
    {"missions", [](ScreenId opener) { popups().openMissions(opener == Map ? MapAfterRankUp : opener); }},
    {"banner", [](ScreenId opener) { popups().showMissionBanner(1, opener); }},
    {"spin", [](ScreenId opener) { popups().openSpinBox(opener); }},
    {"rank", [](ScreenId opener) { openPopup(LevelUpLayer::create(opener, 2)); }},
    {"experience", [](ScreenId) { openPopup(MinimumXpReachedCompleteMission::create()); }},
    {"repair", [](ScreenId opener) { popups().openRepairAll(opener); }},
    {"achievements", [](ScreenId) { openPopup(AchievementLayer::create()); }},
    {"friends", [](ScreenId) { openPopup(LeaderBoardLayer::create()); }},
    {"locked-power-up", openItem<codeOf(PowerUpType::BeePunch), ItemCategory::PowerUps>},
    {"power-up", openItem<codeOf(PowerUpType::AngryBombGear), ItemCategory::PowerUps>},
    {"special", openItem<codeOf(PowerUpType::DoubleScore), ItemCategory::PowerUps>},
    {"glove", openItem<codeOf(CostumeId::BlueFlameGlove), ItemCategory::Costumes>},
    {"clothes", openItem<codeOf(CostumeId::AgentClothes), ItemCategory::Costumes>},
    {"aura", openItem<codeOf(DecorId::NebulaAura), ItemCategory::Boosters>},
    {"pack", openItem<1, ItemCategory::RefillPacks>},
    {"theme", openItem<1, ItemCategory::MapThemes>},
    {"end", openItem<35, ItemCategory::ComingSoon>},
};

constexpr struct Screen {
    ScreenId id;
    void (*show)();
    // Names from the table above, parted by spaces. A name that is not in that table makes the
    // lookup throw.
    const char* popups;
} screens[] = {
    {Map, [] { SceneManager::showMap(MapForm::Normal, MainMenu); },
     "bank offer film missions banner spin locked-power-up power-up special glove clothes aura pack theme "
     "end"},
    {PowerUpShop, [] { SceneManager::showPowerUpLayer(2); },
     "bank missions banner spin locked-power-up power-up special"},
    {CostumesShop, [] { SceneManager::showCostumesLayer(2); }, "bank banner glove clothes"},
    {BoostersShop, [] { SceneManager::showDecorLayer(2); }, "bank banner aura"},
    {GoalsHub, [] { SceneManager::showGoals(1); }, "bank banner achievements friends"},
    {GameOver, SceneManager::showGameOverLayer, "bank offer film missions banner rank experience"},
    {Loadout, SceneManager::showSelection, "bank repair power-up"},
    {SpinBox, SceneManager::showBoxLayer, "bank offer film missions banner locked-power-up"},
};

class OpenedPopups : public testing::Test {
protected:
    ~OpenedPopups() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    // Called by the tests and not by a constructor, since two of them set up the connection and
    // the Java side's answers first.
    void start() {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        driver_.store("Player_Level", 7);
        driver_.store("Default_Aura_State", codeOf(ItemState::Owned));
    }
    // Gives null also when the screen still exists but is no longer on stage, so callers need to
    // check only one thing.
    static Ref<UILayer> onStage(const Screen& screen) {
        const Ref<UILayer> layer = UILayer::find(screen.id);
        return layer && layer->isOnStage() ? layer : nullptr;
    }
    // Awake takes three things: the screen is on stage, it hears input, and no modal popup hangs
    // among its direct children.
    static bool isAwake(const Screen& screen) {
        const auto isPopup = [](const Ref<Node>& node) { return dynamic_cast<ModalPopup*>(node.get()); };
        const Ref<UILayer> layer = onStage(screen);
        return layer && layer->hearsInput() && std::ranges::none_of(layer->children(), isPopup);
    }

    void show(const Screen& screen) {
        constexpr int longestSeconds = 15;
        // A popup's button may have started a game. Loading has to end first, and then the game is
        // left for the main menu, from where any screen can be shown.
        if (driver_.screen() == "LoadingLayer") driver_.runUntil("GameLayer");
        if (driver_.screen() == "GameLayer") {
            SceneManager::showUILoadingLayer(LoadingForm::MainMenu);
            driver_.runUntil("MainMenuLayer");
        }
        // Set anew each time, as the ways tried before may have spent some. The coins stay below
        // the 100,000 that the offer asks for.
        driver_.store("Coin_Count", 50'000);
        driver_.store("Zont_Count", 50);
        screen.show();
        // Looks once a second and stops as soon as the screen is awake, so only a screen that
        // hangs costs the full 15 seconds.
        for (int i = 0; i < longestSeconds && !isAwake(screen); ++i) driver_.run(1);
        ASSERT_TRUE(isAwake(screen));
    }
    void press(Point place) {
        stage().touches().press(0, place);
        stage().touches().release(0, place);
        driver_.run(0.5);
    }
    void pressBackKey() {
        driver_.pressBackKey();
        driver_.run(0.5);
    }
    // By the back key alone, except where a reward has to be taken.
    void goBack(const Screen& screen) {
        constexpr int mostPopups = 6;
        // One popup may lead to another, so up to six are closed in turn. It ends early when the
        // screen is awake or has left the stage.
        for (int i = 0; i < mostPopups && onStage(screen) && !isAwake(screen); ++i) {
            pressBackKey();
            for (const char* button : {"COLLECT", "COOL!", "CLAIM ALL"})
                if (const auto sign = findSign(button)) press(sign->place);
        }
    }

    void tryAllWays(const Screen& screen, const std::string& popup) {
        const bool isKnown = !known_.insert(popup).second;  // its buttons do the same everywhere
        // Only a first guess that lets the loop begin; each round counts the buttons anew.
        size_t buttons = 1;
        // Way 0 is the back key, way 1 a tap outside, and the rest are the buttons in turn: a
        // popup with three buttons is opened five times.
        for (size_t way = 0; way < buttons + 2; ++way) {
            SCOPED_TRACE(way);
            if (!isAwake(screen)) show(screen);
            openings.at(popup)(screen.id);
            driver_.run(0.6);
            const auto places = findButtons();
            // A popup seen before, over any screen, gets only the first two ways, and so does the
            // banner.
            buttons = isKnown || popup == "banner" ? 0 : places.size();
            if (way == 0)
                pressBackKey();
            else if (way == 1)
                press({20, 300});
            else if (way - 2 < places.size())
                press(places[way - 2]);
            goBack(screen);
            // Leaving for another screen counts as a way out too; only a screen still on stage
            // must be awake.
            EXPECT_TRUE(!onStage(screen) || isAwake(screen)) << describeMissingSign("way out");
        }
    }
    void tryAll() {
        for (const Screen& screen : screens) {
            std::istringstream names(screen.popups);
            for (std::string popup; names >> popup;) {
                SCOPED_TRACE(popup + " over screen " + std::to_string(codeOf(screen.id)));
                tryAllWays(screen, popup);
            }
        }
    }

    LogLines log_;
    PlayDriver driver_;
    std::set<std::string> known_;
};

TEST_F(OpenedPopups, LeaveTheirOpenerAwake) {
    start();
    tryAll();
}

TEST_F(OpenedPopups, LeaveItAwakeAlsoWhenAnswersAreLate) {
    for (const char* page : {"BIMZO_STUDIO_PAGE", "BIMZO_GAME_PAGE", "BIMZO_NEWS_PAGE", "BIMZO_FILMS_PAGE"})
        setenv(page, "https://example.org", 1);
    driver_.setOnline(true);
    // Set before the start, so that purchases and logins answer late through the whole walk.
    for (const char* what : {"purchase", "login"}) javaSide::set(what, "late");
    javaSide::set("video", "ready");
    start();
    tryAll();
}

TEST_F(OpenedPopups, AFilmThatNeverEndsIsGivenUp) {
    driver_.setOnline(true);
    javaSide::set("video", "never");
    start();
    show(screens[0]);
    popups().openFreeVideo(Map);
    driver_.tapOn("YES");
    // After the film is asked for, the screen must still be waiting at 60 seconds and be awake
    // again by 125, so the limit may lie anywhere between.
    driver_.run(60);
    EXPECT_FALSE(isAwake(screens[0]));
    driver_.run(65);
    EXPECT_TRUE(isAwake(screens[0]));
}

}  // namespace
