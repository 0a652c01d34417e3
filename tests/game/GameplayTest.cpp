// The gameplay scene in a real game: hearts, holds, the way from round to round, and what is left of it.
#include <gtest/gtest.h>

#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"
#include "actions/Actions.h"
#include "text/BitmapLabel.h"

namespace {

// Starts up to the menu and leaves the rest to play(), so a test can still change the store before
// its game begins.
class Gameplay : public testing::Test {
protected:
    Gameplay() {
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
        driver_.store("Tut_Played", 1);
        driver_.store("GamePlay_Sessions", 5);
    }
    // Begins a game from the main menu and returns once the hero can fight. The reference is good
    // until that game is unloaded; after that a test may call this again.
    Game& play() {
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        Game& game = GameLayer::sharedGameLayer()->game();
        while (!game.fight.state.playing()) driver_.run(0.1);
        return game;
    }
    PlayDriver driver_;
};

TEST_F(Gameplay, HitsCostHeartsAndAShockProtects) {
    using enum BimzoAnimationType;
    Game& game = play();
    const Hold alone = game.fight.holds.spawning.take();
    int dying = 0, shocks = 0;
    // One number tells both how often he died and how: 100 is a single death by a shield, 1 a
    // single one by something else, 200 two by shields.
    game.fight.events.on<HeroDying>([&](const HeroDying& death) { dying += death.byShield ? 100 : 1; });
    game.fight.events.on<HeroShocked>([&](const HeroShocked&) { ++shocks; });
    auto heartsAfter = [&](BimzoAnimationType hurt) {
        game.fight.referee.bimShowHurt(hurt);
        return game.hero->getbimzoHealth_();
    };

    // The aura should swallow this hit. The next check expects the full 5 hearts and so covers it
    // together with Idle1, which is no hit at all.
    game.fight.state.worn.aura = true;
    game.fight.referee.bimzoHitByFrontPuppet(1, false);
    game.fight.state.worn.aura = false;
    EXPECT_EQ(heartsAfter(Idle1), 5) << "no hit";
    EXPECT_EQ(heartsAfter(HurtLeft), 4);
    EXPECT_FALSE(game.fight.state.heroTired);
    // A glove on a shield costs two hearts, 4 to 2, and starts the shock that protects him from
    // the next hit.
    EXPECT_EQ(heartsAfter(LeftGloveOnShield), 2);
    EXPECT_EQ(heartsAfter(HurtLeft), 2) << "while he recovers";
    driver_.run(0.6);
    EXPECT_EQ(shocks, 1);

    game.fight.state.heroDying = false;
    // Brings him from 2 hearts to 3, so that the next hit leaves 2 and makes him tired. At 4 he
    // was not.
    game.damage.addMoreHealthToBimzo(1);
    EXPECT_EQ(heartsAfter(HurtCenter), 2);
    EXPECT_TRUE(game.fight.state.heroTired);
    EXPECT_EQ(heartsAfter(HurtCenter), 1);
    // Two hearts would be due, but he has one left. The count stops at 0, and a further hit
    // doesn't take it below.
    EXPECT_EQ(heartsAfter(RightGloveOnShield), 0);
    EXPECT_EQ(heartsAfter(HurtCenter), 0);
    driver_.run(1.5);  // slowed down by the shock
    EXPECT_EQ(dying, 100);
}

// Rounds, multipliers and a prize make more of what is won.
TEST_F(Gameplay, PointsAndCoinsGrowByTheirRules) {
    Game& game = play();
    // In three rows the factor is twice the round's number: 5 x 6 = 30, 200 x 4 = 800 and 4 x 10 =
    // 40. In the other two coins merely double. The two rows of round 5 differ only in the coins
    // won before, 50 and 52.
    const struct {
        int round, before, coins, credited;
    } rows[] = {
        {3, 0, 5, 30}, {4, 0, 100, 200}, {2, 0, 200, 800}, {5, 50, 4, 8}, {5, 52, 4, 40},
    };
    for (const auto& row : rows) {
        ScoreBoard score(game.fight);
        game.fight.state.round = 1;
        game.fight.state.coins = 0;
        // Coins double in round 1, so half of the wanted sum is added there: 25 become the 50 that
        // the row asks for.
        if (row.before > 0) score.addCoinCount(row.before / 2);
        game.fight.state.round = row.round;
        score.addCoinCount(row.coins);
        EXPECT_EQ(score.coinCount(), row.before + row.credited) << row.round << ", " << row.coins;
    }
    game.fight.state.multiplier = 3;
    // Without the prize 10 points count 3 times, which makes 30. With it they count 8 times, which
    // makes 80.
    for (const auto& [prize, score] : {std::pair{0, 30}, {1, 80}}) {
        driver_.store("Score_Multiplier", prize);
        ScoreBoard board(game.fight);
        game.fight.state.score = 0;
        board.addScore(10);
        EXPECT_EQ(board.gameScore(), score);
    }
}

// However much is won in one place at once, above the stage's edge or in its middle, each sign can be read.
TEST_F(Gameplay, SignsOfWhatIsWonKeepClearOfEachOther) {
    Game& game = play();
    const Hold alone = game.fight.holds.spawning.take();
    driver_.run(3);
    // The frames of the labels that lie directly in the scene. A label's position is its middle,
    // so half its size is taken off to get the corner.
    const auto signs = [&] {
        std::vector<Rect> shown;
        for (const auto& node : game.scene().children()) {
            if (!std::dynamic_pointer_cast<BitmapLabel>(node)) continue;
            const Size size = node->contentSize();
            const Point corner = node->position() - Point(size.width, size.height) / 2.0f;
            shown.push_back({corner.x, corner.y, size.width, size.height});
        }
        return shown;
    };
    // Labels that were there before. New ones come after them among the children, so the checks
    // below start at this index.
    const size_t others = signs().size();
    for (const Point place : {Point(512, 300), Point(60, 640)}) {
        for (int i = 0; i < 5; ++i) {
            game.score.showScorePop(5, place, {.stay = 1});
            game.score.popCoinCount(place, 10);
        }
        const auto shown = signs();
        ASSERT_EQ(shown.size(), others + 10);
        for (size_t i = others; i < shown.size(); ++i) {
            for (size_t j = others; j < i; ++j) {
                // Frames may touch, as a common edge has no area. Each pair is looked at once.
                const Rect common = shown[i].intersection(shown[j]);
                EXPECT_EQ(common.width * common.height, 0) << i << " lies on " << j;
            }
            // The second place is only 60 from the left edge, where a centred sign could stick
            // out.
            EXPECT_GE(shown[i].x, 0);
        }
        // Lets these signs go before the next place is tried, or the count of ten new ones would
        // be wrong.
        driver_.run(2);
    }
}

TEST_F(Gameplay, ADamagedStoreStillDressesTheHero) {
    // None of these can be used as it stands, and a multiplier of 0 would make each win worthless.
    // The game goes on with 1 and writes that back to the store.
    for (const auto& [key, value] :
         {std::pair{"Costume_Cloth", 3}, {"Costume_Punch", 99}, {"Current_Multiplier", 0}})
        driver_.store(key, value);
    Game& game = play();
    EXPECT_EQ(game.fight.state.multiplier, 1);
    EXPECT_EQ(driver_.stored("Current_Multiplier"), 1);
    for (const char* frame : {"BimzoBody", "BimzoGlove", "BimzoHat"})
        EXPECT_FALSE(game.sheets.find(frame)->children().empty());
}

TEST_F(Gameplay, ASheetIsFoundByItsPartUntilItIsDropped) {
    Game& game = play();
    GameSheets& sheets = game.sheets;
    // A sheet answers to more than one name: these two lead to the same one. Upper and lower case
    // matter.
    EXPECT_EQ(sheets.find("Shield1"), sheets.find("CommonB"));
    EXPECT_EQ(sheets.find("shield1"), nullptr);
    EXPECT_EQ(sheets.find("Hydra"), nullptr);
    const auto hydra = sheets.load("Hydra", "HydraSheet-hd");
    EXPECT_EQ(sheets.find("Hydra"), hydra);
    sheets.drop("Hydra");
    EXPECT_EQ(sheets.find("Hydra"), nullptr);
    // The test still holds the sheet, so it can see that dropping took it out of the scene as well
    // as out of the list.
    EXPECT_EQ(hydra->parent(), nullptr);
}

TEST_F(Gameplay, AFreezeAndThePlayersPauseMayOverlap) {
    Game& game = play();
    // One sprite stands for the fight, the other carries the tag that lets it play on. Both move
    // for 100 seconds, far longer than the test, so a sprite that rests has been stopped.
    auto stands = Sprite::fromFrame("heart.png"), playsOn = Sprite::fromFrame("heart.png");
    game.sheets.find("CommonD")->addChild(stands);
    game.layer.addChild(playsOn, 0, playsOnTag);
    for (const auto& sprite : {stands, playsOn}) sprite->runAction(act::moveBy(100, {10000, 0}));
    auto movesIn = [&](float seconds) {
        const float a = stands->position().x, b = playsOn->position().x;
        driver_.run(seconds);
        return std::pair{stands->position().x > a, playsOn->position().x > b};
    };
    using Moves = std::pair<bool, bool>;
    EXPECT_EQ(movesIn(0.1f), Moves(true, true));
    // inGamePause() stops the fight and spares the tagged sprite, while standStill() stops both.
    game.freeze.inGamePause();
    EXPECT_EQ(movesIn(0.1f), Moves(false, true));
    game.freeze.standStill();
    EXPECT_EQ(movesIn(0.1f), Moves(false, false));
    // Ending the one must not end the other: the tagged sprite moves again, but the fight waits
    // for inGameResume().
    game.freeze.moveOn();
    EXPECT_EQ(movesIn(0.1f), Moves(false, true));
    game.freeze.inGameResume();
    EXPECT_EQ(movesIn(0.1f), Moves(true, true));
}

TEST_F(Gameplay, ADeadBossLeadsToTheNextTheater) {
    for (const MonsterType boss : {MonsterType::Octopus, MonsterType::Hydra}) {
        Game& game = play();
        FightState& state = game.fight.state;
        const Hold alone = game.fight.holds.spawning.take();
        const TheaterId before = state.theater();
        // Costs him a heart first, so that there is room for the one he wins with the round.
        game.damage.bimShowHurt(BimzoAnimationType::HurtLeft, false);
        const int hearts = game.hero->getbimzoHealth_();
        int opened = 0;
        game.fight.events.on<RoundReady>([&](const RoundReady& ready) { opened = ready.round; });
        const int coins = game.score.coinCount();

        // The boss is only reported dying, and no fight takes place. Everything after that, up to
        // the next round, is the game's own doing within 15 seconds.
        game.fight.events.tell(BossDying{boss, false});
        driver_.run(15);
        EXPECT_EQ(opened, 2);
        EXPECT_EQ(state.round, 2);
        EXPECT_NE(state.theater(), before);
        EXPECT_EQ(driver_.stored("TheaterReached_Count"), 2);
        EXPECT_EQ(game.hero->getbimzoHealth_(), hearts + 1);
        EXPECT_GE(game.score.coinCount(), coins + 200);
        // The second boss needs a new game that starts at round 1 again, and play() can begin one
        // only from the main menu.
        GameLayer::sharedGameLayer()->unloadGame(LoadingForm::MainMenu);
        driver_.runUntil("MainMenuLayer", 10);
    }
}

TEST_F(Gameplay, NothingOfAGameIsLeft) {
    driver_.run(1);
    auto count = [&] {
        const auto stats = driver_.stats();
        return std::array{stats.nodes, stats.textures, stats.timers, stats.actions};
    };
    std::optional<std::array<size_t, 4>> first;
    for (int game = 0; game < 2; ++game) {
        play();
        // The first game is left at once, the second after four seconds, so the counts must not
        // depend on how long a game was.
        driver_.run(4 * game);
        GameLayer::sharedGameLayer()->unloadGame(LoadingForm::MainMenu);
        driver_.runUntil("MainMenuLayer", 10);
        EXPECT_EQ(GameLayer::sharedGameLayer(), nullptr);
        driver_.run(1);
        // Taken after the first game, not before it, because that game may load things that stay
        // for good.
        if (!first) first = count();
        EXPECT_EQ(count(), *first);
    }
}

}  // namespace
