/*
 * Sends the hero's arm out without a fight around it: Punch is stepped tick by tick against an
 * Obstacle that answers its questions about contact. The tests aim, count the ticks until the
 * punch is ready or at rest again, and look at where the glove is and how many blows fell. The
 * last two work on the helpers beneath, the search for the reach and the angles of the arm. Ticks
 * are the only clock, so the limits are numbers of updates.
 */
#include "Hero/Punch.h"

#include <gtest/gtest.h>

#include <cmath>
#include <functional>
#include <glm/geometric.hpp>

namespace {

constexpr ArmBuild build{108, 77, 86};
constexpr Point rest{158, 100};

// Somebody round who stands in the arm's way.
class Obstacle : public ArmContacts {
public:
    // By default it stands far off at x = -1000, where no arm gets, and so serves as an empty
    // stage.
    explicit Obstacle(Point place = {-1000, 0}, float radius = 40) : place(place), radius(radius) {}

    bool wristTouches(const ArmLine& arm) override {
        return touchesWrist && isBlocked(arm.wrist, arm.gloveBack);
    }
    bool gloveTouches(const ArmLine& arm) override { return isBlocked(arm.gloveBack, arm.tip); }
    // Finds the point of the line nearest to the obstacle and compares its distance with the
    // radius. From (0, 0) to (100, 0) with the obstacle at (50, 30), part is 0.5, the nearest
    // point (50, 0) and the distance 30, so a radius of 40 blocks. The clamp keeps the point
    // between the ends, and a line without length counts as its start, which avoids a division by
    // zero.
    bool isBlocked(Point from, Point to) override {
        const Point way = to - from;
        const float length = glm::dot(way, way);
        const float part = length > 0 ? glm::clamp(glm::dot(place - from, way) / length, 0.0f, 1.0f) : 0;
        return glm::distance(place, from + part * way) < radius;
    }
    void punchWeapons(const ArmLine&, bool) override { ++weaponChecks; }
    // Counts a blow only if the glove really touches, so a strike into the air leaves the number
    // as it is.
    bool strike(const ArmLine& arm) override {
        const bool hits = gloveTouches(arm);
        blows += hits;
        return hits;
    }

    Point place;
    float radius;
    bool touchesWrist = false;
    int weaponChecks = 0;
    int blows = 0;
};

// Gives up after 100 ticks. That number is above all limits used here, so an arm that is stuck
// fails the test instead of hanging it.
int ticksUntil(const std::function<bool()>& done, Punch& punch, ArmContacts& contacts) {
    int ticks = 0;
    for (; !done() && ticks < 100; ++ticks) punch.update(contacts);
    return ticks;
}

TEST(Punch, GetsWhereverItIsSentAndComesBack) {
    Obstacle nobody;
    for (float x = -29; x <= 413; x += 13) {
        for (float y = -60; y <= 464; y += 13) {
            SCOPED_TRACE(testing::Message() << x << ", " << y);
            Punch punch(build, rest);
            ASSERT_TRUE(punch.isAtRest());
            punch.aim({x, y});
            ASSERT_FALSE(punch.isReady());
            EXPECT_LE(ticksUntil([&] { return punch.isReady(); }, punch, nobody), 15);
            // Farther targets, such as (413, 464) at about 621, can't be met; there the arm just
            // has to finish in time.
            const bool isInReach = glm::length(Point(x, y)) < 480;
            if (isInReach) {
                EXPECT_LT(glm::distance(punch.line().tip, Point(x, y)), 3);
            }
            // Ready comes first, with the glove still out at the target; at rest follows when it
            // has come back.
            EXPECT_LE(ticksUntil([&] { return punch.isAtRest(); }, punch, nobody), 30);
            EXPECT_FALSE(punch.isAway());
        }
    }
    EXPECT_GT(nobody.weaponChecks, 0);
    nobody.weaponChecks = 0;
    Punch(build, rest).update(nobody);
    EXPECT_EQ(nobody.weaponChecks, 0) << "a resting glove catches nothing";
}

TEST(Punch, StopsAtTheFirstAndStrikesOnce) {
    const struct {
        const char* name;
        Point place, target;
    } cases[] = {
        {"near, while the arm still turns", {150, 240}, {60, 400}},
        {"on the way of the stretched wrist", {200, 200}, {330, 330}},
        {"where it was aimed", {300, 60}, {300, 60}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Obstacle enemy(c.place);
        Punch punch(build, rest);
        punch.aim(c.target);
        ticksUntil([&] { return enemy.blows > 0; }, punch, enemy);
        EXPECT_EQ(enemy.blows, 1);
        const float distance = glm::distance(punch.line().tip, c.place);
        // The tip must have stopped near the obstacle, here within 40 + 60 = 100, instead of going
        // on to the target behind it.
        EXPECT_LT(distance, enemy.radius + 60);
        // On its way back the glove may still touch the enemy, which must not count as a second
        // blow.
        ticksUntil([&] { return punch.isAtRest(); }, punch, enemy);
        EXPECT_TRUE(punch.isAtRest());
        EXPECT_EQ(enemy.blows, 1);
    }
}

TEST(Punch, AnEnemyAtTheRestingGloveIsNotHurtAndHoldsNobody) {
    Obstacle enemy(rest);
    enemy.touchesWrist = true;
    Punch punch(build, rest);
    // The punch was never aimed, so contact with glove and wrist must neither strike nor keep it
    // from being ready.
    for (int i = 0; i < 20; ++i) punch.update(enemy);
    EXPECT_EQ(enemy.blows, 0);
    EXPECT_TRUE(punch.isAtRest());
    EXPECT_TRUE(punch.isReady());
}

// Whatever stands in its way, at any place: the arm gets free again.
TEST(Punch, NeverGetsStuck) {
    for (float x = 0; x <= 400; x += 50) {
        for (float y = 0; y <= 400; y += 50) {
            for (Point target : {Point(300, 300), Point(380, 20), Point(40, 430)}) {
                SCOPED_TRACE(testing::Message() << x << ", " << y << " toward " << target.x);
                Obstacle enemy({x, y});
                // Blocks the wrist as well as the glove, the hardest case for getting free.
                enemy.touchesWrist = true;
                Punch punch(build, rest);
                punch.aim(target);
                EXPECT_LT(ticksUntil([&] { return punch.isReady(); }, punch, enemy), 40);
            }
        }
    }
}

TEST(Punch, TheStretchedWristEndsShortlyBehindTheFirstContact) {
    for (float obstacle : {170.0f, 222.0f, 301.0f, 399.0f}) {
        // The search may overshoot the first contact, but by less than 20: for 301 the result lies
        // from 301 up to below 321. With no contact it is the full 400.
        const float reach = Punch::findReach(163, 400, [&](float length) { return length >= obstacle; });
        EXPECT_GE(reach, obstacle);
        EXPECT_LT(reach, obstacle + 20);
    }
    EXPECT_EQ(Punch::findReach(163, 400, [](float) { return false; }), 400);
}

TEST(ArmKinematics, AnglesAreFiniteAndPointToTheTarget) {
    // Bones without length and a target right at the shoulder are where a division by zero would
    // give angles that aren't finite.
    const ArmBones bones[] = {{108, 163}, {108, 0}, {0, 0}};
    for (const ArmBones& arm : bones) {
        for (Point target : {Point(0, 0), Point(1e6f, -1e6f), Point(-3, 0), Point(18.7545f, 106.359f)}) {
            const ArmAngles free = anglesFor(target, arm);
            const ArmAngles limited = withShoulderLimit(free, target, arm.upper, radians(80));
            for (float angle : {free.shoulder, free.elbow, limited.shoulder, limited.elbow}) {
                EXPECT_TRUE(std::isfinite(angle));
            }
        }
    }
    // The target is about 424 away and the arm 108 + 163 = 271 long, so it is stretched straight
    // toward it: no bend at the elbow, the shoulder at 45 degrees.
    EXPECT_NEAR(anglesFor({300, 300}, {108, 163}).elbow, 0, 1e-3);
    EXPECT_NEAR(degrees(anglesFor({300, 300}, {108, 163}).shoulder), 45, 1e-3);
    // The upper arm stays off his face; the forearm does the rest.
    const Point target(-60, 320);
    const ArmAngles limited = withShoulderLimit(anglesFor(target, {108, 163}), target, 108, radians(80));
    // The target lies at about 101 degrees, beyond the limit, so the shoulder stops at 80. The
    // elbow angle is relative to the upper arm, hence the sum below; a dot product of 1 means that
    // the forearm points straight at the target.
    EXPECT_NEAR(degrees(limited.shoulder), 80, 1e-3);
    const Point elbow = 108.0f * direction(limited.shoulder);
    const Point forearm = direction(limited.shoulder + limited.elbow);
    EXPECT_NEAR(glm::dot(glm::normalize(target - elbow), forearm), 1, 1e-4);
}

}  // namespace
