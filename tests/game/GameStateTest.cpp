/*
 * Checks two small decisions that need no running game: which theater comes next, and where the
 * pause button stands. The theater depends on the stored sessions, the last death and the furthest
 * theater reached, together with the stage number that GameState keeps. A draw also leaves its
 * result in GameState, so the order of draws within a test matters.
 */
#include "App/GameState.h"

#include <set>

#include "App/GameSettings.h"
#include "StoreFolder.h"

namespace {

// Works on a store of its own and puts the draw's conditions in place before each draw.
class TheaterDraw : public StoreFolder {
protected:
    TheaterId draw(int stage, int mostReached) {
        store().setValue("TheaterReached_Count", mostReached);
        GameState::sharedGameState().setnumGameTheater_(stage);
        return GameState::sharedGameState().getRandomTheater(random_);
    }

    // A fixed seed, so that a failing run can be repeated draw for draw.
    SeededRandom random_{7};
};

TEST_F(TheaterDraw, LeadsANewPlayerThroughTheTheaters) {
    store().setValue("GamePlay_Sessions", 1);
    // A death in another theater is on record, but in the first session it is passed over and the
    // player starts in the European one.
    store().setValue("TheaterNum_Die", 2);
    EXPECT_EQ(draw(1, 1), TheaterId::European);
    EXPECT_EQ(draw(2, 2), TheaterId::Oriental);
    EXPECT_EQ(GameState::sharedGameState().getgameTheater_(), TheaterId::Oriental);
}

TEST_F(TheaterDraw, StartsAGameWhereThePlayerDied) {
    store().setValue("GamePlay_Sessions", 2);
    store().setValue("TheaterNum_Die", codeOf(TheaterId::Indian));
    EXPECT_EQ(draw(1, 1), TheaterId::Indian);
    // No death yet, or a store that holds nonsense.
    for (const int noTheater : {0, 9}) {
        // Forgets the theater drawn above. The next draw then begins a game again instead of
        // following on from the Indian theater.
        GameState::onGameUnloaded();
        store().setValue("TheaterNum_Die", noTheater);
        EXPECT_EQ(draw(1, 1), TheaterId::European);
    }
}

TEST_F(TheaterDraw, NeverRepeatsAndReachesAll) {
    TheaterId last = draw(2, 5);
    std::set<TheaterId> seen;
    for (int stage = 3; stage < 60; ++stage) {
        // Stages 3 to 59 make 57 draws. Each must differ from the one before, and together they
        // must bring up three theaters.
        const TheaterId next = draw(stage, 5);
        EXPECT_NE(next, last);
        seen.insert(last = next);
    }
    EXPECT_EQ(seen.size(), 3u);
}

TEST_F(TheaterDraw, StaysWhenThereIsNoOther) {
    // With one theater reached, the rule against repeating can't be kept, so the same one comes
    // again.
    EXPECT_EQ(draw(2, 1), TheaterId::European);
    EXPECT_EQ(draw(2, 1), TheaterId::European);
}

TEST(PauseButton, StandsInTheTopRightCornerOfTheNearestShape) {
    struct Case {
        Size window;
        Point place;
    };
    // An in-between shape borrows the fractions of the nearest known one. 2000 x 1000 goes by 1280
    // x 720: 1200 / 1280 is 0.9375, which gives 1875. The square goes by 2048 x 1536: 1936 / 2048
    // gives 945.31. The y counts from the bottom, so the top has the large values.
    const Case cases[] = {
        {{2048, 1536}, {1936, 1412}},     {{960, 640}, {908, 575}},       {{1280, 720}, {1200, 646.875}},
        {{1000, 1000}, {945.31, 919.27}}, {{2000, 1000}, {1875, 898.44}},
    };
    for (const auto& [window, place] : cases) {
        const Point found = GameSettings::pauseButtonPlace(window);
        EXPECT_NEAR(found.x, place.x, 0.01) << window.width;
        EXPECT_NEAR(found.y, place.y, 0.01) << window.width;
    }
}

}  // namespace
