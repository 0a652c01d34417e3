// Plays games as a player does: taps at whoever shows up, and does what the lesson says.
#include <gtest/gtest.h>

#include <algorithm>

#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"
#include "TestFolder.h"

namespace {

class PlayedGame : public testing::Test {
protected:
    // Nothing was missing: no picture, animation, sound or text.
    ~PlayedGame() override { EXPECT_EQ(log_.take(), std::vector<std::string>()); }

    void open(bool isFirstGame) {
        driver_.start();
        driver_.runUntil("MainMenuLayer", 10);
        if (!isFirstGame) {
            driver_.store("Tut_Played", 1);
            driver_.store("GamePlay_Sessions", 5);
        }
        driver_.tap({512, 420});
        driver_.runUntil("GameLayer", 10);
        game_ = &GameLayer::sharedGameLayer()->game();
    }
    const FightState& state() const { return game_->fight.state; }

    // One punch at the newest enemy, or where bags come down.
    void punch() {
        // Nobody shall die of a long test.
        if (game_->hero->getbimzoHealth_() > 0) game_->hero->setbimzoHealth_(5);
        Point target{++taps_ % 2 ? 300 : 700, 450};
        const Troupe* enemies = game_->arena.troupe();
        if (enemies && !enemies->marks().empty()) target = enemies->marks().back().place;
        driver_.tap(target);
        driver_.run(0.2);
    }
    template <class Done>
    testing::AssertionResult playUntil(double seconds, Done done) {
        for (double time = 0; time < seconds; time += 0.2) {
            if (done()) return testing::AssertionSuccess();
            punch();
        }
        return testing::AssertionFailure() << "stuck in round " << state().round << ", session "
                                           << state().session << " with " << game_->company.alive();
    }

    LogLines log_;
    PlayDriver driver_;
    Game* game_ = nullptr;

private:
    int taps_ = 0;
};

TEST_F(PlayedGame, GoesThroughARoundIntoTheNext) {
    open(false);
    std::vector<int> sessions;
    game_->fight.events.on<SessionStarted>(
        [&](const SessionStarted& started) { sessions.push_back(started.session); });
    ASSERT_TRUE(playUntil(240, [&] { return state().round == 2 && sessions.size() == 6; }));
    EXPECT_EQ(sessions, (std::vector{0, 1, 2, 3, 4, 0}));
    EXPECT_GT(game_->score.gameScore(), 300);
}

TEST_F(PlayedGame, TheLessonEndsForWhoeverDoesWhatItSays) {
    open(true);
    std::optional<Point> hand;
    std::vector<LessonCue> cues;
    game_->fight.events.on<LessonStep>([&](const LessonStep& step) {
        cues.push_back(step.cue);
        hand = step.place;
    });
    for (double time = 0; time < 90 && state().lesson.running; time += 0.2) {
        const bool isBagOut = !state().lesson.coinDone && hand;
        const bool isSpiked = state().lesson.sidePuppetsAdded == 1 && game_->fight.shields.any();
        if (isBagOut) driver_.tap(*hand);
        if (isBagOut || isSpiked || !state().lesson.coinDone)
            driver_.run(0.2);
        else
            punch();
    }
    EXPECT_FALSE(state().lesson.running);
    EXPECT_EQ(driver_.stored("Tut_Played"), 1);
    EXPECT_EQ(std::ranges::count(cues, LessonCue::SpikedPuppetReady), 1);
    EXPECT_EQ(game_->hero->getbimzoHealth_(), 5);
    EXPECT_TRUE(playUntil(30, [&] { return state().session > 0; }));
}

}  // namespace
