// The fight from end to end, played by touch: all theatres, both bosses, every power-up, and game after game.
#include <gtest/gtest.h>

#include <set>

#include "App/PowerUps.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"
#include "TestFolder.h"

namespace {

// The log is declared first, so it is there before the driver starts and outlives it. The
// destructor's body reads it while the driver still exists.
class WholeFight : public testing::Test {
protected:
    // Nothing was missing: no picture, animation, sound or text.
    ~WholeFight() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void begin() {
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
        // Both values are stored before the game is entered, so that it starts with them.
        driver_.store("Tut_Played", 1);
        driver_.store("GamePlay_Sessions", 5);
        enterGame();
    }
    void enterGame() {
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        fighter_.waitUntil("fight.state", codeOf(InGameState::Playing), 20);
    }
    // Only to be called while a game layer exists; the pointer is null otherwise.
    Game& game() { return GameLayer::sharedGameLayer()->game(); }

    LogLines log_;
    PlayDriver driver_;
    // Refers into the driver and must therefore be declared after it.
    FightPlayer& fighter_ = driver_.fighter();
};

TEST_F(WholeFight, FiveRoundsWithEveryPowerUp) {
    begin();
    fighter_.keepHearts(true);
    std::set<TheaterId> theaters;
    std::set<PowerUpType> taken;
    std::set<MonsterType> beaten;
    // A reference, so the loops below see the round and the state change as the game goes on.
    const FightState& state = game().fight.state;
    game().fight.events.on<SessionStarted>([&](const SessionStarted&) { theaters.insert(state.theater()); });
    game().fight.events.on<PowerUpTaken>([&](const PowerUpTaken& power) { taken.insert(power.type); });
    game().fight.events.on<BossDying>([&](const BossDying& boss) { beaten.insert(boss.type); });

    constexpr double longestRound = 400;
    auto next = powerUps().begin();
    // Chance brings the theatres.
    constexpr int mostRounds = 15;
    // Five rounds are played in any case. If only two theatres have come by then, a sixth follows,
    // and so on until the third comes or fifteen are played.
    for (int round = 1; round <= 5 || (theaters.size() < 3 && round <= mostRounds); ++round) {
        // Odd rounds bring one boss and even rounds the other, so two rounds are enough to meet
        // both.
        fighter_.bringBoss(round % 2 ? MonsterType::Octopus : MonsterType::Hydra);
        for (double time = 0; state.round == round; time += 1) {
            ASSERT_LT(time, longestRound) << "stuck in round " << round << ", session " << state.session;
            // A power-up is given only when no special one is worn, no boss is there and no
            // session is changing; the iterator moves on only then, so none is skipped.
            const bool isFree = state.playing() && !state.worn.slays() && state.play != GamePlayState::Boss &&
                                state.worn.special == PowerUpType::NoSpecial && !game().sessions.isChanging();
            if (isFree && next != powerUps().end()) fighter_.give((next++)->type);
            fighter_.play(1);
        }
    }
    EXPECT_EQ(theaters.size(), 3u);
    EXPECT_EQ(beaten.size(), 2u);
    EXPECT_EQ(taken.size(), powerUps().size());
}

TEST_F(WholeFight, AGameAfterAnotherLeavesNothingBehind) {
    begin();
    PlayDriver::Stats second{}, last{};
    constexpr int games = 10;
    for (int played = 1; played <= games; ++played) {
        fighter_.play(8);
        // The game may have ended by itself within the eight seconds, and then there is no layer
        // to unload.
        if (GameLayer::sharedGameLayer()) GameLayer::sharedGameLayer()->unloadGame(LoadingForm::MainMenu);
        driver_.runUntil("MainMenuLayer", 20);
        driver_.run(2);
        // The second game is the measure, so what the first one loads and keeps does not count as
        // left behind. After the tenth, textures, nodes and timers must be the same.
        if (played == 2) second = driver_.stats();
        if (played == games) last = driver_.stats();
        if (played < games) enterGame();
    }
    EXPECT_EQ(last.textures, second.textures);
    EXPECT_EQ(last.nodes, second.nodes);
    EXPECT_EQ(last.timers, second.timers);
}

}  // namespace
