// The first game, played as its lesson asks.
#include <gtest/gtest.h>

#include <optional>

#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "PlayDriver.h"

namespace {

// Plays by the lesson's own events: a cue that something is ready sets the place to tap, and a cue
// that it is taken or dead clears it.
TEST(FirstGame, TeachesEachMoveAndGoesOn) {
    PlayDriver driver;
    driver.start();
    driver.runUntil("MainMenuLayer", 10);
    driver.tap({512, 420});
    driver.runUntil("GameLayer", 10);
    Game& game = GameLayer::sharedGameLayer()->game();

    std::optional<Point> hand;  // where it points
    game.fight.events.on<LessonStep>([&](const LessonStep& step) {
        using enum LessonCue;
        if (step.cue == CoinBagReady || step.cue == FrontPuppetReady || step.cue == SidePuppetReady ||
            step.cue == ShieldedPuppetReady)
            hand = step.place;
        if (step.cue == CoinBagTaken || step.cue == FrontPuppetDead || step.cue == SidePuppetDead)
            hand.reset();
    });
    // A reference, so that the loop sees the lesson end.
    const Lesson& lesson = game.fight.state.lesson;
    // At most 100 turns of half a second, so a lesson that gets stuck fails the test instead of
    // running for ever.
    for (int turn = 0; turn < 100 && lesson.running; ++turn) {
        // The last two are on their own way.
        const Troupe* troupe = game.arena.troupe();
        // Asked again each turn, as the troupe moves and may be missing.
        if (lesson.side2Added && lesson.side1Done && troupe) hand = troupe->getPosForHoldIcon();
        if (hand) driver.tap(*hand);
        driver.run(0.5);
    }
    EXPECT_FALSE(lesson.running);
    EXPECT_EQ(driver.stored("Tut_Played"), 1);
    driver.run(5);
    EXPECT_GT(game.company.alive(), 0) << "the game goes on";
}

}  // namespace
