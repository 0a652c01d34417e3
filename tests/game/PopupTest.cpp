// Popups as players meet them: over the main menu.
#include <gtest/gtest.h>

#include "App/Localisation.h"
#include "JavaSide.h"
#include "PlayDriver.h"
#include "Store/LoginOverlay.h"
#include "TestFolder.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "scene/Stage.h"

namespace {

// Stands in for a real screen and counts what reaches it: taps on its button, popups that report
// their closing, and departures.
class Screen : public UILayer {
public:
    bool init() override {
        openAs(ScreenId::Map);
        auto menu = Menu::create();
        addChild(menu);
        put(*menu, makeTextButton("UIButtonPlay.png", makeLabel("PLAY"), 1, [this] { ++taps; }), {512, 600});
        setBackKeyEnabled(true);
        return true;
    }
    void backKeyPressed() override {
        // Asks to leave twice, the second time with the shorter delay. The sums tell who won: 1
        // means the first request alone, 100 the second alone, 101 both.
        leave(0.2f, [this] { ++departures; });
        leave(0.1f, [this] { departures += 100; });
    }
    void popupClosed(PopupKind kind) override { closed.push_back(kind); }

    int taps = 0;
    int departures = 0;
    std::vector<PopupKind> closed;
};

// A plain popup that can be closed in three ways: by its button, by a tap outside and by the back
// key.
class Board : public ModalPopup {
public:
    explicit Board(PopupKind kind = PopupKind::Item) : ModalPopup(kind, ScreenId::Map) {}
    bool init() override {
        if (!ModalPopup::init()) return false;
        board = showBoard("PopUpBG.png", {512, 370});
        addCloseButton(*board);
        // The area must contain (512, 600), where the tests tap the covered screen button, and
        // leave out (60, 60), their tap outside.
        closeOnTapOutside({120, 100, 805, 535});
        return true;
    }
    Ref<Sprite> board;
};

class PopupTest : public testing::Test {
protected:
    void SetUp() override {
        driver_.start();
        driver_.runUntil("MainMenuLayer");
        screen_ = makeScreen<Screen>();
        stage().showScene(Scene::with(screen_));
        driver_.run(0.1);
    }
    ~PopupTest() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    // Half a second lets the popup finish opening before a test taps it or asks it to close.
    template <class Popup>
    Ref<Popup> open(Ref<Popup> popup) {
        screen_->addChild(popup, 12);
        driver_.run(0.5);
        return popup;
    }
    // Gives 1 when the screen answers and 0 when a popup has frozen it. The count starts anew at
    // each call.
    int tapScreen() {
        screen_->taps = 0;
        driver_.tap(screenButton);
        return screen_->taps;
    }

    static constexpr Point screenButton{512, 600};
    static constexpr Point outside{60, 60};
    LogLines log_;
    PlayDriver driver_;
    Ref<Screen> screen_;
};

TEST_F(PopupTest, FreezesItsOpenerAndClosesOnceHoweverOftenItIsAsked) {
    // Declared ahead of the lambdas, which hold it by reference and so act on the popup of the
    // current turn.
    Ref<Board> popup;
    const std::function<void()> ways[] = {
        [&] {
            // The point is given in the board's own space, so it follows the board wherever that
            // is placed.
            driver_.tap(popup->board->toWorld({743, 447}));
        },
        [&] { driver_.tap(outside); },
        [&] { driver_.pressBackKey(); },
    };
    EXPECT_EQ(tapScreen(), 1);
    for (const auto& close : ways) {
        screen_->closed.clear();
        popup = open(makeScreen<Board>());
        EXPECT_EQ(tapScreen(), 0);
        EXPECT_TRUE(popup->isOnStage()) << "a tap on the board is none outside";
        close();
        // Closing takes between 0.2 and 0.35 s. The two further requests fall into that time and
        // must neither restart it nor report a second closing.
        driver_.run(0.2);
        EXPECT_TRUE(popup->isOnStage());
        close();
        popup->close();
        driver_.run(0.15);
        EXPECT_FALSE(popup->isOnStage());
        driver_.run(1);
        EXPECT_EQ(screen_->closed, std::vector{PopupKind::Item});
        EXPECT_EQ(tapScreen(), 1);
        // The back key was meant for the popup; the screen beneath must not have taken it as a
        // wish to leave.
        EXPECT_EQ(screen_->departures, 0);
    }
}

TEST_F(PopupTest, TwoPopupsDontUnfreezeEachOthersOpener) {
    auto item = open(makeScreen<Board>());
    auto missions = open(makeScreen<Board>(PopupKind::Missions));
    missions->close();
    driver_.run(0.5);
    // Both popups froze the same screen, so it stays frozen until the second has gone too.
    EXPECT_EQ(tapScreen(), 0);
    EXPECT_TRUE(item->isOnStage());
    item->removeFromParent();  // without closing: the screen makes itself anew
    // Drops the test's own reference, so that nothing here keeps the popup. The screen has to
    // answer again, though no closing is reported for this one.
    item = nullptr;
    driver_.run(0.1);
    EXPECT_EQ(tapScreen(), 1);
    EXPECT_EQ(screen_->closed, std::vector{PopupKind::Missions});
}

// As when a mission is completed in a popup over the screen, and its reward can be claimed at once.
TEST_F(PopupTest, PopupsUnderAPopupSleepUntilItHasGone) {
    auto below = makeScreen<Board>();
    openPopup(below);
    driver_.run(0.5);
    auto above = makeScreen<Board>(PopupKind::Missions);
    openPopup(above);
    driver_.run(0.5);
    // One press closes just the upper popup; the lower one has to be awake again to take the
    // second press.
    driver_.pressBackKey();
    driver_.run(0.5);
    EXPECT_FALSE(above->isOnStage());
    EXPECT_TRUE(below->isOnStage());
    EXPECT_EQ(tapScreen(), 0);
    driver_.pressBackKey();
    driver_.run(0.5);
    EXPECT_FALSE(below->isOnStage());
    EXPECT_EQ(tapScreen(), 1);
}

TEST_F(PopupTest, ALoginEndsHoweverItGoesAndIsRewardedOnce) {
    int logins = 0;
    int rewards = 0;
    // Opens the overlay and checks that it freezes the screen. How the login ends is up to the
    // caller.
    auto logIn = [&] {
        openPopup(LoginOverlay::create(ScreenId::Map, [&](bool isRewarded) {
            ++logins;
            rewards += isRewarded;
        }));
        driver_.run(0.1);
        EXPECT_EQ(tapScreen(), 0);
    };
    const auto setLoginState = [](int state) { javaSide::set("state", std::to_string(state)); };
    // Keeps the Java side from answering by itself, so the state changes when the test sets it.
    javaSide::set("login", "never");
    constexpr int refused = 2;
    // Refused, given up by the player, or left without an answer for 10 s: each must remove the
    // overlay and free the screen without calling back.
    const std::function<void()> failures[] = {
        [&] { setLoginState(refused); },
        [&] { driver_.pressBackKey(); },
        [&] { driver_.run(10); },
    };
    for (const auto& fail : failures) {
        logIn();
        fail();
        driver_.run(0.1);
        EXPECT_EQ(tapScreen(), 1);
        // Without this the refusal would still stand when the next overlay opens.
        setLoginState(0);
    }
    EXPECT_EQ(logins, 0);

    const int coins = driver_.stored("Coin_Count");
    for (int login = 0; login < 2; ++login) {
        setLoginState(0);
        logIn();
        setLoginState(1);
        driver_.run(0.5);
        // Only the first login brings something to tap away. The second, already rewarded, must
        // free the screen by itself, and the 500 coins are added once.
        if (login == 0) driver_.tap({600, 230});
        driver_.run(0.5);
        EXPECT_EQ(tapScreen(), 1);
    }
    setLoginState(0);
    EXPECT_EQ(logins, 2);
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(driver_.stored("Coin_Count"), coins + 500);
    EXPECT_EQ(driver_.stored("isFBCoinRewardstate"), 1);
}

TEST_F(PopupTest, AMessageAsksAndRunsTheChoiceOnce) {
    std::string chosen;
    open(
        MessagePopup::create(ScreenId::Map, "SKIP THIS MISSION?",
                             {{"CANCEL", [&] { chosen += "cancel "; }}, {"BUY", [&] { chosen += "buy "; }}}));
    driver_.tap({600, 240});
    // Hits the same button while the popup is closing. A second run would show as "buy buy ".
    driver_.tap({600, 240});
    driver_.run(0.2);
    EXPECT_EQ(chosen, "buy ");
    EXPECT_EQ(screen_->closed, std::vector{PopupKind::Message});
    EXPECT_EQ(tapScreen(), 1);
}

TEST_F(PopupTest, AScreenLeavesOnceAsFirstAsked) {
    driver_.pressBackKey();
    // Two presses make four requests to leave. Just the first may run, after its 0.2 s, so nothing
    // has happened at 0.1 s and the sum ends at 1.
    driver_.pressBackKey();
    EXPECT_EQ(tapScreen(), 0);
    driver_.run(0.1);
    EXPECT_EQ(screen_->departures, 0);
    driver_.run(1);
    EXPECT_EQ(screen_->departures, 1);
}

TEST_F(PopupTest, AScreenIsFoundWhileItIsOpen) {
    EXPECT_EQ(UILayer::find(ScreenId::Map), screen_);
    EXPECT_EQ(UILayer::find(ScreenId::Bank), nullptr);
    // Gives up the test's reference and then the scene's. That find returns null afterwards shows
    // that the lookup doesn't keep a closed screen.
    screen_ = nullptr;
    stage().showScene(Scene::create());
    driver_.run(0.1);
    EXPECT_EQ(UILayer::find(ScreenId::Map), nullptr);
}

TEST(Makers, ALabelTakesItsLanguagesScale) {
    // English is in neither group and keeps the given 0.78; French is the second name in its group
    // and gets 0.56.
    for (auto [language, scale] : {std::pair(LanguageCode::English, 0.78f), {LanguageCode::French, 0.56f}}) {
        setCurrentLanguage(language);
        EXPECT_EQ(scaleByLanguage(0.78f, {{{LanguageCode::Russian}, 0.6f},
                                          {{LanguageCode::German, LanguageCode::French}, 0.56f}}),
                  scale);
    }
    sharedInstances::reset();
}

}  // namespace
