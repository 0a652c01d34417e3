/*
 * Moves a ScrollMotion by drags, releases and journeys, steps it in ticks of a sixtieth of a
 * second and checks where and when it comes to rest. A drag takes a distance and a velocity, and
 * the velocity takes effect after release. Two feels are tried: loose lets the list be pulled 100
 * past its end, tight does not let it pass.
 */
#include <gtest/gtest.h>

#include "Widgets/ScrollMotion.h"

namespace {

constexpr float tickLength = 1.0f / 60;
constexpr ScrollMotion::Feel loose{.slack = 100, .deceleration = 4000};
constexpr ScrollMotion::Feel tight{.slack = 0, .deceleration = 3000};

void run(ScrollMotion& list, int ticks) {
    while (ticks-- > 0) list.step(tickLength);
}

// Gives up after 6000 ticks, 100 s of scrolling, so a list that does not come to rest fails its
// test instead of hanging it.
int ticksToRest(ScrollMotion& list) {
    int ticks = 0;
    while (!list.isResting() && ticks < 6000) {
        run(list, 1);
        ++ticks;
    }
    return ticks;
}

TEST(ScrollMotion, GlidesOnWithTheLastDragsVelocityAndSlowsEvenly) {
    ScrollMotion list({-1000, 1000}, tight);
    list.drag(-30, -1400);
    run(list, 30);
    EXPECT_FLOAT_EQ(list.position(), -30) << "under the finger";
    list.release();
    EXPECT_NEAR(ticksToRest(list), 28, 1);        // 1400 / 3000 s
    EXPECT_NEAR(list.position(), -30 - 327, 13);  // 1400² / 6000, by ticks
}

TEST(ScrollMotion, EndsHoldAgainstEveryKindOfMove) {
    struct Case {
        ScrollMotion::Range range;
        ScrollMotion::Feel feel;
        float way;
        float pulledTo;
        float restsAt;  // after a pull past the end it settles a step inside the high one
        float end;
    };
    // A loose pull of 700 in the range 0 to 300 stops at 300 + 100 = 400 and springs back after
    // release. In the last case the high end lies below the low one, and the list then stays at 0.
    for (const Case& c : {Case{{0, 300}, tight, 700, 300, 300, 300}, Case{{0, 300}, tight, -700, 0, 0, 0},
                          Case{{0, 300}, loose, 700, 400, 295, 300}, Case{{0, 300}, loose, -700, -100, 0, 0},
                          Case{{0, 0}, loose, 700, 100, 0, 0}, Case{{50, 0}, tight, 700, 0, 0, 0}}) {
        ScrollMotion list(c.range, c.feel);
        list.drag(c.way, c.way);
        EXPECT_FLOAT_EQ(list.position(), c.pulledTo);
        list.release();
        run(list, 60);
        EXPECT_FLOAT_EQ(list.position(), c.restsAt);

        list.travel(c.way, 500);
        run(list, 120);
        EXPECT_FLOAT_EQ(list.position(), c.end) << "journey";

        // Where the end is 300 the list is first pulled 20 back from it. The second drag has no
        // distance and just sets the velocity, so the end has to stop the fling.
        list.drag(c.end > 0 ? -20 : 0, 0);
        list.drag(0, c.way);
        list.release();
        run(list, 120);
        EXPECT_NEAR(list.position(), c.end, 5) << "fling";
    }
}

TEST(ScrollMotion, JourneysBrakeGentlyAndArriveHoweverFarTheyGo) {
    struct Case {
        float target;
        float speed;
        float seconds;
    };
    for (const Case& c : {Case{-335, 500, 0.93f}, Case{1000, 1400, 0.79f}, Case{-8000, 1400, 10.3f}}) {
        ScrollMotion list({-9000, 9000}, tight);
        list.travel(c.target, c.speed);
        EXPECT_NEAR(static_cast<float>(ticksToRest(list)) * tickLength, c.seconds, 0.1f) << c.target;
        EXPECT_FLOAT_EQ(list.position(), c.target);
    }
}

}  // namespace
