// What the scene presents around the fight, in a real game: power-ups from bubble to end, death, and the
// offer of another life.
#include <gtest/gtest.h>

#include "App/PowerUps.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "Gameplay/Show/ReviveTerms.h"
#include "JavaSide.h"
#include "PlayDriver.h"
#include "Signs.h"
#include "Store/RewardedVideo.h"
#include "TestFolder.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"
#include "sound/Audio.h"

namespace {

// The tests tap these three spots blindly, so a button that moves in the scene has to move here
// too.
constexpr Point reviveButton{537, 190};
constexpr Point giveUpButton{755, 190};
constexpr Point blastButton{902, 161};

// Each test gets a game of its own, started through the real menus, with spawning held so that no
// enemy disturbs it. Tests speak to the fight by events and hits, or tap the stage, and then let
// time run.
class GameShowTest : public testing::Test {
protected:
    GameShowTest() {
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
        // Written before the tap that begins the game. Only the first entry names std::pair, and
        // the list takes its element type from it, so that one can't be shortened like the rest.
        for (const auto& [key, value] : {std::pair{"Tut_Played", 1},
                                         {"GamePlay_Sessions", 5},
                                         {"Player_Level", 4},
                                         {"Zont_Count", 100},
                                         {"Total_AuraDesign_Bought_Count", 1},
                                         {"Total_BlasterType_Bought_Count", 1}})
            driver_.store(key, value);
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        game_ = &GameLayer::sharedGameLayer()->game();
        // Kept for the whole test unless the test lets go of it. expectPlainPlay() counts on it.
        alone_ = game_->fight.holds.spawning.take();
        while (!state().playing()) driver_.run(0.1);
    }
    // Nothing was missing: no picture, animation, sound or text.
    ~GameShowTest() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }
    const FightState& state() const { return game_->fight.state; }

    // Tells of a taken bag without putting one on stage, so no fist has to reach it.
    void take(PowerUpType type) { game_->fight.events.tell(PowerUpBagTaken{type}); }
    // No time passes between the hits. It needs a hero whom a hit can hurt: one who is still
    // recovering from a shock loses nothing, and the loop would not end.
    void die() {
        while (game_->hero->getbimzoHealth_() > 0)
            game_->fight.referee.bimShowHurt(BimzoAnimationType::HurtLeft);
    }
    // Four seconds are enough for the fall and for the offer to come up, so a test may tap
    // reviveButton or giveUpButton right afterwards.
    void dieAndSeeOffer() {
        die();
        driver_.run(4);
    }
    // The hero as he came, and nobody holds anything back.
    void expectPlainPlay(PowerUpType after) {
        const Worn& worn = state().worn;
        EXPECT_TRUE(state().playing() && !state().inPowerUpScene && !state().frozen) << codeOf(after);
        EXPECT_FALSE(worn.hasPunch() || worn.hasGear() || worn.aura || worn.magneticGloves ||
                     worn.magneticGear)
            << codeOf(after);
        EXPECT_EQ(worn.special, PowerUpType::NoSpecial) << codeOf(after);
        // A power-up may raise the multiplier while it lasts. The stored value is the one to come
        // back to.
        EXPECT_EQ(state().multiplier, driver_.stored("Current_Multiplier")) << codeOf(after);
        // The one hold is alone_. A show that forgot to give its own back would make it 2, and one
        // that gave back too much would make it 0.
        EXPECT_EQ(game_->fight.holds.spawning.count(), 1) << codeOf(after);
        EXPECT_TRUE(game_->hearsTouches()) << codeOf(after);
        EXPECT_FALSE(game_->fight.holds.hero.any() || game_->fight.holds.specials.any()) << codeOf(after);
    }

    // Members go in reverse order: alone_ lets go while driver_ still keeps the game running, and
    // log_ outlives both.
    LogLines log_;
    PlayDriver driver_;
    Game* game_;
    Hold alone_;
};

// Takes each power-up of the table in turn in one and the same game, so whatever one leaves behind
// also spoils the checks of those after it.
TEST_F(GameShowTest, PowerUpsComeAndGo) {
    std::vector<PowerUpType> ended;
    game_->fight.events.on<PowerUpEnded>([&](const PowerUpEnded& end) { ended.push_back(end.type); });
    for (const PowerUp& powerUp : powerUps()) {
        ended.clear();
        // The wait below lasts 40 seconds at most, so the test passes only if such a duration is
        // cut down to something reasonable.
        driver_.store(std::string(powerUp.durationKey), 99'999);  // as a damaged save may have it
        take(powerUp.type);
        for (int second = 0; second < 40 && ended.empty(); ++second) {
            // Steps of a whole second, each followed by a shot and a kill, until the end is told.
            driver_.run(1);
            // The player does what a gear's lesson asks for.
            game_->fight.events.tell(ShotFired{powerUp.type});
            game_->fight.events.tell(EnemyKilled{EnemyKind::Mask, Death::Hit, BodyPart::LaserBeam});
        }
        // Compares whole lists: one end, and of this type. A missing end, a double one or one of
        // another type fails.
        EXPECT_EQ(ended, std::vector{powerUp.type});
        driver_.run(4);
        expectPlainPlay(powerUp.type);
    }
}

// Five deaths in one game, each while another power-up is in force, and a paid revival after each
// of them.
TEST_F(GameShowTest, DeathEndsAllThatRuns) {
    // With an aura in stock he would come back wearing one, as ARevivedHeroGetsAnAuraForFree
    // shows, and expectPlainPlay() allows none.
    driver_.store("Aura_Count", 0);
    for (const PowerUpType type : {PowerUpType::FirePunch, PowerUpType::AlienGear, PowerUpType::CoinShower,
                                   PowerUpType::CoinMagnet, PowerUpType::GoldenPunch}) {
        take(type);
        // Long enough for the power-up to have come into force, so that death has something to
        // end.
        driver_.run(7);
        dieAndSeeOffer();
        driver_.tap(reviveButton);
        driver_.run(4);
        EXPECT_EQ(game_->hero->getbimzoHealth_(), 3);
        expectPlainPlay(type);
    }
    // The price is the square of the offer's number in this game: 1, 4, 9, 16 and 25 make 55,
    // which leaves 45 of the 100.
    EXPECT_EQ(driver_.stored("Zont_Count"), 100 - 1 - 4 - 9 - 16 - 25);
}

// Shows that overlap: what one of them holds, another's end doesn't give back.

TEST_F(GameShowTest, APowerUpKeepsTheSpecialsAwayThoughAShockEnds) {
    // A glove on a shield gives him a shock, which keeps the specials away for a while. The punch
    // is taken 0.3 seconds into it, so both hold them at once.
    game_->fight.referee.bimShowHurt(BimzoAnimationType::LeftGloveOnShield);
    driver_.run(0.3);
    take(PowerUpType::FirePunch);
    for (int tenth = 0; tenth < 50; ++tenth) {
        driver_.run(0.1);
        // Looked at each tenth for five seconds, since a gap that closes again would escape a
        // single look at the end.
        ASSERT_TRUE(game_->fight.holds.specials.any()) << tenth;
    }
    // The raised multiplier shows that the punch is still in force, so the specials were rightly
    // away up to here.
    EXPECT_GT(state().multiplier, driver_.stored("Current_Multiplier"));
}

TEST_F(GameShowTest, APowerUpTakenDuringABlastKeepsItsMultiplier) {
    // Read before the blast, so that nothing the blast does to the multiplier gets into the
    // expected sum.
    const int base = state().multiplier;
    driver_.tap(blastButton);
    driver_.run(0.1);
    ASSERT_TRUE(state().worn.blast);
    take(PowerUpType::DoubleScore);
    driver_.run(4);
    EXPECT_FALSE(state().worn.blast);
    // Had the blast's end put back the value from before it, this would be the bare base. Had it
    // left something of its own, the sum would be too high.
    EXPECT_EQ(state().multiplier, base + findPowerUp(PowerUpType::DoubleScore)->multiplier);
}

// Blast and death both take the controls from the player. The blast ends within these four
// seconds, and that must give back its own share only.
TEST_F(GameShowTest, NobodySteersADeadHeroThoughABlastEnds) {
    driver_.tap(blastButton);
    driver_.run(0.5);
    ASSERT_TRUE(state().worn.blast);
    die();
    for (int tenth = 0; tenth < 40; ++tenth) {
        driver_.run(0.1);
        ASSERT_FALSE(game_->hearsTouches()) << tenth;
    }
}

// Play stands still until he has drawn his arm back, and then he has no punch to take off any more.
TEST_F(GameShowTest, DeathWhileAPunchRunsOutLeavesNothingFrozen) {
    driver_.store("Aura_Count", 0);
    take(PowerUpType::FirePunch);
    driver_.run(7);
    // This tap makes him strike, so that his arm is out when the punch is told to go.
    driver_.tap({800, 400});
    driver_.run(0.05);
    game_->hero->setRemoveYes();
    driver_.run(0.05);
    // Makes sure that the awkward moment was really met. Without the freeze, the death below would
    // prove nothing.
    ASSERT_TRUE(state().frozen);
    dieAndSeeOffer();
    driver_.tap(reviveButton);
    driver_.run(4);
    expectPlainPlay(PowerUpType::FirePunch);
}

// The menu has a pace of its own.
TEST_F(GameShowTest, AShocksSlowMotionWaitsWhileThePlayerPauses) {
    // The shock slows the whole stage down. After 0.55 seconds the slow motion is on, and its
    // scale is kept for comparison.
    game_->fight.referee.bimShowHurt(BimzoAnimationType::LeftGloveOnShield);
    driver_.run(0.55);
    const float slow = stage().timeScale();
    ASSERT_LT(slow, 1);
    driver_.pressBackKey();
    EXPECT_EQ(stage().timeScale(), 1);
    // Longer than the slow motion has left to run: if it went on under the menu, it would be over
    // by the time play resumes.
    driver_.run(2);
    EXPECT_EQ(stage().timeScale(), 1);
    driver_.pressBackKey();
    while (!state().playing()) driver_.run(0.1);
    // Compared exactly, as the very same scale has to be put back. A second later it has run out
    // by itself.
    EXPECT_EQ(stage().timeScale(), slow);
    driver_.run(1);
    EXPECT_EQ(stage().timeScale(), 1);
}

// What begins while the fight is frozen waits as well, and goes on though the freeze lasts.
TEST_F(GameShowTest, APauseHoldsWhoeverFallsWhileAPunchRunsOut) {
    // Seen means visible, not fully faded and at a y under 768. A puppet that has left by any of
    // these ways no longer counts.
    const auto isSeen = [&] {
        return std::ranges::any_of(game_->sheets.find("PupSheet1")->children(), [](const auto& part) {
            return part->visible() && part->opacity() > 0 && part->position().y < 768;
        });
    };
    game_->company.unload();
    game_->company.load(SessionType::Puppets);
    // Puppets can't come while spawning is held, so the hold goes before the loop asks for them,
    // again and again until they are let in.
    alone_ = nullptr;
    while (!game_->company.addFrontPuppets()) driver_.run(0.1);
    while (!isSeen()) driver_.run(0.1);
    // This hold stands for the lasting freeze. It stays until the test ends, which is why
    // state().frozen is still true at the end, after moveOn().
    const Hold freeze = game_->fight.holds.freeze.take();
    game_->arena.killAll(Death::Cleared);
    game_->hero->setRemoveYes();
    while (!game_->fight.holds.hero.any()) driver_.run(0.01);
    // Three seconds of standing still would be plenty for the fall and the punch's end. That both
    // are unfinished afterwards shows that they waited.
    game_->freeze.standStill();
    driver_.run(3);
    EXPECT_TRUE(isSeen());
    EXPECT_TRUE(game_->fight.holds.hero.any());
    game_->freeze.moveOn();
    driver_.run(1.1);
    EXPECT_TRUE(state().frozen);
    EXPECT_FALSE(isSeen());
    EXPECT_FALSE(game_->fight.holds.hero.any());
}

// Who has made a gesture needs no lesson in it.
TEST_F(GameShowTest, AShotBeforeItsLessonLeavesItOut) {
    take(PowerUpType::ArcadeGear);
    while (!state().worn.hasGear()) driver_.run(0.1);
    // Counted from when the gear is on: two seconds in, the lesson has not come yet, and the shot
    // gets ahead of it. Three more seconds would have brought the sign.
    driver_.run(2);
    game_->fight.events.tell(ShotFired{PowerUpType::ArcadeGear});
    driver_.run(3);
    EXPECT_FALSE(findSign("Swipe"));
}

// His fist may still reach a bag.
TEST_F(GameShowTest, ADyingHeroTakesNoPowerUp) {
    driver_.store("Aura_Count", 0);
    die();
    // His health is already zero here. A power-up accepted now would show after the revival, when
    // expectPlainPlay() wants him without a punch.
    take(PowerUpType::FirePunch);
    driver_.run(4);
    driver_.tap(reviveButton);
    driver_.run(4);
    expectPlainPlay(PowerUpType::FirePunch);
}

TEST_F(GameShowTest, ARevivedHeroGetsAnAuraForFree) {
    driver_.store("Aura_Count", 1);
    dieAndSeeOffer();
    driver_.tap(reviveButton);
    driver_.run(3.5);
    EXPECT_TRUE(state().worn.aura);
    // He wears one, yet the stock is still 1, so this aura was not taken from it.
    EXPECT_EQ(driver_.stored("Aura_Count"), 1);
}

TEST_F(GameShowTest, AnAuraBurstsThePowerUpOnStage) {
    bool isBurst = false;
    game_->fight.events.on<PowerUpBagBurstByAura>([&](const PowerUpBagBurstByAura&) { isBurst = true; });
    driver_.store("Aura_Count", 1);
    driver_.run(3);
    // Spawning has to be open for the bag to get on stage. It is held again at once, so that
    // nothing follows the bag.
    alone_ = nullptr;
    while (!game_->arena.pickUps().addPowerUp(PowerUpType::FirePunch)) driver_.run(0.1);
    alone_ = game_->fight.holds.spawning.take();
    driver_.tap({120, 160});
    driver_.run(1);
    EXPECT_TRUE(state().worn.aura);
    EXPECT_TRUE(isBurst);
}

TEST_F(GameShowTest, WithoutZontsTheOfferWaitsForThePlayer) {
    driver_.store("Zont_Count", 0);
    dieAndSeeOffer();
    driver_.tap(reviveButton);
    // The unpaid tap has opened a popup over the offer. Ten seconds would otherwise run the offer
    // out and end the game.
    driver_.run(10);
    EXPECT_EQ(driver_.screen(), "GameLayer") << "its clock stands under the popup";
    // The back key closes the popup alone. The offer underneath is there again, and its other
    // button still works.
    driver_.pressBackKey();
    driver_.run(0.5);
    driver_.tap(giveUpButton);
    driver_.runUntil("GameOverLayer", 5);
}

TEST_F(GameShowTest, AVideoPaysForALifeHoweverLongItIs) {
    driver_.setOnline(true);
    // With "never" a film begins but doesn't end by itself, so the test tells the end through
    // videoEnded(). With "none" there is no film to show.
    javaSide::set("video", "never");
    dieAndSeeOffer();
    javaSide::set("video", "none");
    driver_.tap(reviveButton);
    driver_.run(1);
    EXPECT_TRUE(audio().isMusicPlaying()) << "there is none any more, and the offer is still good";
    javaSide::set("video", "never");
    // Two taps in a row may ask for two films. The failed end of one must not spoil the life that
    // the other pays for.
    driver_.tap(reviveButton);
    driver_.tap(reviveButton);
    driver_.run(30);
    videoEnded(false);  // the other tap's film
    driver_.run(1);
    videoEnded(true);
    driver_.run(3);
    EXPECT_EQ(game_->hero->getbimzoHealth_(), 3);
    // The film was the whole price, so no zont is gone.
    EXPECT_EQ(driver_.stored("Zont_Count"), 100);
}

TEST_F(GameShowTest, ZontsBoughtMeanwhilePayForALife) {
    constexpr Point readButton{628, 220};
    driver_.setOnline(true);
    // The purchase comes through some time after it was asked for, while the popup is up.
    javaSide::set("purchase", "late");
    driver_.store("Zont_Count", 0);
    dieAndSeeOffer();
    driver_.tap(reviveButton);
    driver_.run(10);
    EXPECT_EQ(driver_.stored("Zont_Count"), 30);
    driver_.tap(readButton);
    driver_.run(1);
    driver_.tap(reviveButton);
    driver_.run(3);
    EXPECT_EQ(game_->hero->getbimzoHealth_(), 3);
    // The purchase brought 30, and the first life costs 1.
    EXPECT_EQ(driver_.stored("Zont_Count"), 29);
}

TEST_F(GameShowTest, ABannerThatWaitsComesWholeAfterAPause) {
    // Two at once, so that one has to wait for the other, and the pause falls in between.
    for (const int mission : {5, 9}) popups().showMissionBanner(mission, ScreenId::Gameplay);
    driver_.run(0.5);
    driver_.pressBackKey();
    driver_.run(0.5);
    driver_.tapOn("RESUME");
    // Gives up after 100 tenths, that is ten seconds, so a menu that doesn't close makes the test
    // fail instead of hanging.
    for (int tenths = 0; tenths < 100 && !state().playing(); ++tenths) driver_.run(0.1);
    driver_.run(2.3);
    EXPECT_TRUE(findSign("Banner.png") && findSign("TickMission.png"));
}

TEST_F(GameShowTest, TheGamesResultsArePaidOnce) {
    game_->score.addCoinCount(100);
    dieAndSeeOffer();
    driver_.tap(giveUpButton);
    driver_.tap(giveUpButton);
    driver_.runUntil("GameOverLayer", 5);
    // A new player has 1000 coins, and in the first round coins count double, so 100 become 200.
    // Paying twice would give 1400.
    EXPECT_EQ(driver_.stored("Coin_Count"), 1200);
    EXPECT_EQ(driver_.stored("UILoad"), 3);
}

// A hand that points at a button needs the button.
TEST(SpecialLesson, WaitsUntilThePowerUpThatHeBroughtIsOver) {
    // No fixture here: the values must be in the store before the launch, and enemies come as in
    // ordinary play.
    PlayDriver driver;
    for (const auto& [key, value] : {std::pair{"Tut_Played", 1},
                                     {"GamePlay_Sessions", 5},
                                     {"Player_Level", 3},
                                     {"Aura_Count", 1},
                                     {"Total_AuraDesign_Bought_Count", 1},
                                     {"ifAuraTut", 1},
                                     {"Priority_PowerUp", codeOf(PowerUpType::FirePunch)}})
        driver.store(key, value);
    driver.start();
    driver.runUntil("MainMenuLayer", 10);
    driver.tap({512, 420});
    driver.runUntil("GameLayer", 10);
    const Fight& fight = GameLayer::sharedGameLayer()->game().fight;
    while (driver.stored("ifAuraTut") == 1 && driver.playedSeconds() < 60) {
        driver.run(0.1);
        // He is hit like any player. Filling up his hearts each tenth keeps him alive until the
        // lesson, or until the 60 seconds are over.
        driver.fighter().setHearts(5);
    }
    EXPECT_EQ(driver.stored("ifAuraTut"), 2);
    // Checked at the first tenth after the lesson's mark has changed, when the punch must be gone
    // and the specials free.
    EXPECT_FALSE(fight.state.worn.hasPunch() || fight.holds.specials.any());
}

TEST(ReviveOffers, OneMayBeFreeAndEachGetsDearer) {
    using enum ReviveTerms::Kind;
    ReviveOffers offers;
    // Asks for the next offer, given whether a film is to be had and how many zonts there are.
    // Each call counts as an offer, accepted or not.
    const auto next = [&](bool video, int stock, ReviveTerms::Kind kind, int price) {
        const ReviveTerms terms = offers.next(video, stock);
        EXPECT_EQ(terms.kind, kind);
        EXPECT_EQ(terms.price, price);
    };
    next(true, 2, Video, 0);  // refused
    next(false, 2, Free, 0);
    offers.useFree();
    // The free life is used, so the third offer costs 3 x 3 and the fourth 4 x 4, whether or not
    // there is a film or enough in stock.
    next(true, 1, Paid, 9);
    next(false, 0, Paid, 16);
}

}  // namespace
