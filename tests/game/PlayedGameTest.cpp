// Plays games as a player does: punches whoever shows up, and does what the lesson says.
#include <gtest/gtest.h>

#include <algorithm>

#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "Gameplay/Show/GameEnd.h"
#include "PlayDriver.h"
#include "TestFolder.h"

namespace {

class PlayedGame : public testing::Test {
protected:
    // Nothing was missing: no picture, animation, sound or text.
    ~PlayedGame() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    // The two values must be stored before the tap that opens the game, as they make it a game
    // without the lesson. The returned game belongs to the current GameLayer, so it must not be
    // used once that layer has gone.
    Game& open(bool isFirstGame) {
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
        if (!isFirstGame) {
            driver_.store("Tut_Played", 1);
            driver_.store("GamePlay_Sessions", 5);
        }
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        return GameLayer::sharedGameLayer()->game();
    }
    template <class Done>
    bool playUntil(double seconds, Done done) {
        // Hearts are kept up so that a long game can't end early. The condition is looked at every
        // 2 s of play, so the limit may be overrun: 5 s means three turns, or 6 s.
        driver_.fighter().keepHearts(true);
        for (; seconds > 0 && !done(); seconds -= 2) driver_.fighter().play(2);
        return done();
    }

    // Declared before the driver, so it is there for whatever the driver logs from its start on.
    LogLines log_;
    PlayDriver driver_;
};

TEST_F(PlayedGame, GoesThroughARoundIntoTheNext) {
    Game& game = open(false);
    std::vector<int> sessions;
    game.fight.events.on<SessionStarted>(
        [&](const SessionStarted& started) { sessions.push_back(started.session); });
    // A round has the sessions 0 to 4; the sixth start is session 0 of round 2.
    EXPECT_TRUE(playUntil(300, [&] { return sessions.size() == 6; }));
    EXPECT_EQ(sessions, (std::vector{0, 1, 2, 3, 4, 0}));
    EXPECT_EQ(game.fight.state.round, 2);
    EXPECT_GT(game.score.gameScore(), 300);
}

TEST_F(PlayedGame, TheLessonEndsForWhoeverDoesWhatItSays) {
    Game& game = open(true);
    std::vector<LessonCue> cues;
    game.fight.events.on<LessonStep>([&](const LessonStep& step) { cues.push_back(step.cue); });
    EXPECT_TRUE(playUntil(120, [&] { return !game.fight.state.inLesson(); }));
    EXPECT_EQ(driver_.stored("Tut_Played"), 1);
    // A player who does as told must not be sent through the step with the spiked puppet again.
    EXPECT_EQ(std::ranges::count(cues, LessonCue::SpikedPuppetReady), 1);
    EXPECT_TRUE(playUntil(60, [&] { return game.fight.state.session > 0; })) << "and the round goes on";
}

TEST_F(PlayedGame, EndsWithTheLastHeart) {
    FightPlayer& fighter = driver_.fighter();
    for (const bool byShield : {true, false}) {
        open(false);
        fighter.waitUntil("fight.state", codeOf(InGameState::Playing), 20);
        // Set once the fight is on, so that the very next loss of a heart ends the game.
        fighter.setHearts(1);
        if (byShield) fighter.punchShield();
        // Else nobody wards off what the puppets throw.
        driver_.runUntil("GameOverLayer", 60);
        driver_.run(8);  // in which it is paid
        // The same driver starts the app again for the second case, so the first run has to be
        // ended here.
        driver_.quit();
    }
}

TEST_F(PlayedGame, LastSoundsGoOnUntilTheLoadingCardGoes) {
    Game& game = open(false);
    driver_.fighter().waitUntil("fight.state", codeOf(InGameState::Playing), 20);
    const SoundHandle last = SoundManager::playSoundEffect(Sound::ShieldLong);
    const SoundHandle loop = SoundManager::playSoundEffectLoop(Sound::FirePunchStatic);
    goToGameOver(game, 0);
    driver_.runUntil("UILoadingLayer", 1);
    // Leaving the fight silences the loop at once, while the single sound may ring on under the
    // loading card. When the next layer stands, that one is silent as well.
    EXPECT_TRUE(audio().isPlaying(last));
    EXPECT_FALSE(audio().isPlaying(loop));
    driver_.runUntil("GameOverLayer", 2);
    EXPECT_FALSE(audio().isPlaying(last));
}

}  // namespace
