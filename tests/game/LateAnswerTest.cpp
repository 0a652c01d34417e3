// The store, films and the login answer when they like: twice, after whoever asked has gone, in the next
// fight.
#include <functional>

#include "App/SceneManager.h"
#include "Economy/Deal.h"
#include "Java.h"
#include "JavaSide.h"
#include "Missions/MissionManager.h"
#include "PlayedApp.h"
#include "Widgets/Popups.h"

namespace {

constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
constexpr JavaClass activity{"com/qivon/wobblethump/bimAndroid"};
constexpr Point reviveButton{537, 190};
constexpr Point giveUpButton{755, 190};
// The revive clock is tested in multiples of this: three times as long while it must stand still,
// then half of it with the offer still open, then once more to let it run out.
constexpr double offerSeconds = 5;

// The Java side is told never to answer by itself. The tests send the answers by hand through the
// two classes above, at the moment, and as often, as they need.
class LateAnswer : public PlayedApp {
protected:
    void SetUp() override {
        // The base class comes first, since the lines after it use the driver. No Zonts means that
        // a revive cannot simply be paid for, and the login reward is marked as already given. The
        // two login tests set that mark back to 0.
        PlayedApp::SetUp();
        set({{"Tut_Played", 1}, {"Player_Level", 4}, {"Zont_Count", 0}, {"isFBCoinRewardstate", 1}});
        driver_.setOnline(true);
        javaSide::set("purchase", "never");
    }
    static void endFilm(int watched = 1) { activity.tell("didViewRewardVideo", {watched}); }
    static Ref<UILayer> screen(ScreenId id) { return UILayer::find(id); }
    // The gameplay screen can be missing, hence the test before the call. While a popup or a wait
    // lies over the offer, the screen hears no input and this is false.
    bool isOfferOpen() { return screen(ScreenId::Gameplay) && screen(ScreenId::Gameplay)->hearsInput(); }
    void goHome() {
        alone_.reset();
        driver_.runUntil("GameOverLayer", 20);
        driver_.makeWayTo("ArrowRight.png");
        driver_.tapOn("ArrowRight.png");
        driver_.runUntil("Map", 10);
    }
};

// Both cases leave the offer for the store, come back to it and wait 15 seconds, three times its
// length, with the store still silent. Only the answer starts the clock again: after 2.5 seconds
// the offer must still stand, and after 7.5 it must be over.
TEST_F(LateAnswer, TheReviveOffersClockWaitsForTheStore) {
    const struct {
        const char* what;
        std::function<void()> wake;
        std::function<void()> answer;
    } cases[] = {{"turned down after the back key", [&] { driver_.pressBackKey(); },
                  [] { store.tell("consumeFailcpp"); }},
                 {"bought after half a minute", [&] { driver_.run(30); },
                  [&] {
                      store.tell("itemConsumed", {6});
                      driver_.tapOn("COOL!");
                  }}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.what);
        set({{"Zont_Count", 0}});
        die(play());
        driver_.tap(reviveButton);
        driver_.run(0.5);
        EXPECT_FALSE(isOfferOpen());
        test.wake();
        driver_.run(0.5);
        EXPECT_TRUE(isOfferOpen());
        driver_.run(3 * offerSeconds);
        EXPECT_EQ(driver_.screen(), "GameLayer");
        test.answer();
        driver_.run(offerSeconds / 2);
        EXPECT_EQ(driver_.screen(), "GameLayer");
        driver_.run(offerSeconds);
        EXPECT_NE(driver_.screen(), "GameLayer");
        goHome();
        killAndStart("MainMenuLayer");
    }
}

TEST_F(LateAnswer, AFightIsNeverCoveredAndTheMapThanks) {
    set({{"Zont_Count", 1}});
    Game& game = play();
    die(game);
    driver_.tap(reviveButton);
    driver_.run(4);
    die(game);
    driver_.tap(reviveButton);  // costs 4
    driver_.run(0.5);
    driver_.pressBackKey();
    driver_.run(0.5);
    set({{"Zont_Count", 4}});
    driver_.tap(reviveButton);
    for (const char* answer : {"purchaseSuccesscpp", "itemConsumed"}) {
        // Compared as std::string, because two plain character pointers would be compared by
        // address. The choice is between telling with and without an argument.
        answer == std::string("itemConsumed") ? store.tell(answer, {6}) : store.tell(answer);
        driver_.run(1.5);
        // The thanks for the purchase must not take the input from the running fight. They are
        // held back until the map, where the last line of this test taps them away.
        EXPECT_TRUE(screen(ScreenId::Gameplay)->hearsInput()) << answer;
    }
    // The first life took the 1 Zont and the second the 4 set by hand, so all 30 come from the
    // purchase that was answered late.
    EXPECT_EQ(saved("Zont_Count"), 30);
    die(game);
    driver_.tap(giveUpButton);
    goHome();
    driver_.tapOn("COOL!");
}

TEST_F(LateAnswer, AReviveFilmCountsInItsOwnOfferOnly) {
    javaSide::set("video", "never");
    Game& game = play();
    die(game);
    driver_.tap(reviveButton);
    // Far more than the five seconds of the offer, so its clock must be standing while the film is
    // out.
    driver_.run(130);
    EXPECT_TRUE(isOfferOpen()) << "it waits for the player or the film";
    endFilm();
    driver_.run(4);
    EXPECT_EQ(game.hero->getbimzoHealth_(), 3);

    set({{"Zont_Count", 4}});
    die(game);
    // This film was already counted for the last offer. A second answer must not raise the hero in
    // the new one, so the health stays at 0.
    endFilm();
    driver_.run(1);
    EXPECT_EQ(game.hero->getbimzoHealth_(), 0) << "a second answer";
    driver_.tap(giveUpButton);
    driver_.run(0.05);
    endFilm();
    goHome();
    driver_.run(2);
    // The answer that came just after giving up neither paid a Zont nor left a popup on the map.
    EXPECT_EQ(driver_.stored("Zont_Count"), 4);
    EXPECT_TRUE(screen(ScreenId::Map)->hearsInput());
}

// The player leaves the film with the back key and gives up the offer. When the film's answer
// comes 0.02 seconds later, the game must still end in the usual way.
TEST_F(LateAnswer, AGivenUpReviveFilmIsForgotten) {
    javaSide::set("video", "never");
    die(play());
    driver_.tap(reviveButton);
    driver_.run(0.3);
    driver_.pressBackKey();
    driver_.run(0.3);
    driver_.tap(giveUpButton);
    driver_.run(0.02);
    endFilm();
    alone_.reset();
    driver_.runUntil("GameOverLayer", 10);
}

// In each case the film is asked for in the bank and answered at another moment, then answered
// again. The app is killed before the reward is collected, so the reward has to outlive the
// restart, and a further restart must not offer it again.
TEST_F(LateAnswer, AFilmsZontWaitsForThePlayerThoughTheAppEnds) {
    const std::pair<const char*, std::function<void()>> moments[] = {{"in the bank", [] { endFilm(); }},
                                                                     {"after the bank",
                                                                      [&] {
                                                                          driver_.pressBackKey();
                                                                          driver_.run(1);
                                                                          endFilm();
                                                                      }},
                                                                     {"hidden",
                                                                      [&] {
                                                                          driver_.enterBackground();
                                                                          endFilm();
                                                                          driver_.run(0.1);
                                                                      }},
                                                                     {"in the next run", [&] {
                                                                          killAndStart("MainMenuLayer");
                                                                          endFilm();
                                                                      }}};
    for (const auto& [moment, answer] : moments) {
        SCOPED_TRACE(moment);
        // Read anew in every round, since each round leaves one Zont more behind.
        const int before = driver_.stored("Zont_Count");
        javaSide::set("video", "never");
        popups().openBank(BankTab::FreeCurrency, ScreenId::MainMenu);
        driver_.run(0.5);
        driver_.tap({182, 314});
        driver_.run(0.5);
        answer();
        endFilm();  // once more
        driver_.run(0.5);
        killAndStart("MainMenuLayer");
        driver_.tapOn("COLLECT");
        EXPECT_EQ(saved("Zont_Count"), before + 1);
        killAndStart("MainMenuLayer");
        driver_.run(1);
        EXPECT_TRUE(screen(ScreenId::MainMenu)->hearsInput());
        EXPECT_EQ(driver_.stored("Zont_Count"), before + 1);
    }
}

TEST_F(LateAnswer, AFilmsExperienceIsAwardedThoughTheAppEnds) {
    javaSide::set("video", "never");
    Game& game = play();
    game.score.addScore(1000);
    const int score = game.score.gameScore();
    die(game);
    driver_.tap(giveUpButton);
    alone_.reset();
    driver_.runUntil("GameOverLayer", 20);
    driver_.makeWayTo("ArrowRight.png");
    // By now the experience of the game itself has been paid, so what is added later comes from
    // the film alone.
    const int before = driver_.stored("Player_XP");
    driver_.tap({100, 100});
    driver_.enterBackground();
    endFilm();
    driver_.run(0.1);
    killAndStart("MainMenuLayer");
    driver_.run(1);
    // Eight hundredths of the score, rounded down: 1000 points give 80 more. The second restart
    // below must leave the sum alone.
    EXPECT_EQ(saved("Player_XP"), before + score * 8 / 100);
    killAndStart("MainMenuLayer");
    driver_.run(1);
    EXPECT_EQ(saved("Player_XP"), before + score * 8 / 100);
}

TEST_F(LateAnswer, TheFirstLoginIsRewardedHoweverLongItTook) {
    set({{"isFBCoinRewardstate", 0}, {"Coin_Count", 0}});
    javaSide::set("login", "never");
    driver_.tapOn("Map/FBButton.png");
    driver_.run(0.5);
    driver_.pressBackKey();
    driver_.run(1);
    EXPECT_TRUE(screen(ScreenId::MainMenu)->hearsInput());
    // The login succeeds only after the player has gone back to the menu. The app has to notice
    // the new state by itself, and within two seconds the reward covers the menu.
    javaSide::set("state", "1");
    driver_.run(2);
    EXPECT_FALSE(screen(ScreenId::MainMenu)->hearsInput());
    driver_.store("isFBCoinRewardstate", 1);  // so says the cloud save, which comes last
    driver_.tapOn("COLLECT");
    driver_.run(2);
    EXPECT_TRUE(screen(ScreenId::MainMenu)->hearsInput());
    // The mark that was written while the reward was on show does not cancel it: the coins still
    // go from 0 to 500.
    EXPECT_EQ(saved("Coin_Count"), 500);
}

TEST_F(LateAnswer, TheMapTellsOfTheFirstLoginsRewardOnce) {
    set({{"isFBCoinRewardstate", 0}, {"Coin_Count", 0}});
    SceneManager::showMap(MapForm::Normal, ScreenId::MainMenu);
    driver_.runUntil("Map", 10);
    driver_.tapOn("Map/FBButton.png");
    driver_.tapOn("COLLECT");
    driver_.run(1);
    // The map hears input again after a single COLLECT, so no second reward waits behind the
    // first, and the coins are 500, not 1000.
    EXPECT_TRUE(screen(ScreenId::Map)->hearsInput());
    EXPECT_EQ(saved("Coin_Count"), 500);
}

}  // namespace
