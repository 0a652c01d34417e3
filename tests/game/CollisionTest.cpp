// When the game's shapes hit each other.
#include <gtest/gtest.h>

#include <numbers>

#include "SkeletonAnimation/ComplexPhysicsBodyFixtures.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "base/Shared.h"

namespace {

PhysicsShapeObject circle(float radius, Point position) {
    PhysicsShapeObject shape;
    shape.createCircleShape(radius);
    shape.setPosition(position);
    return shape;
}

// The size is the full width and height around the centre; the angle is in radians.
PhysicsShapeObject box(Size size, Point position, float angle = 0) {
    PhysicsShapeObject shape;
    shape.createPolygoneShapeFrom(size);
    shape.setPosition(position, angle);
    return shape;
}

// A right angle at the lower left; the long side runs through the centre, so the upper right half
// of its square is empty.
PhysicsShapeObject triangle(Point position) {
    const Point corners[] = {{-50, -50}, {50, -50}, {-50, 50}};
    PhysicsShapeObject shape;
    shape.createPolygoneShape(corners);
    shape.setPosition(position);
    return shape;
}

// Most cases lie a unit or two from the edge. The box at 100 reaches to 132 and the circle at 141
// begins at 131, so they hit; above, the box ends at 116 and the circle begins at 118. Turned by a
// quarter, the box swaps its reach.
TEST(Collision, ShapesHitEachOtherWhereTheyOverlap) {
    constexpr float quarterTurn = std::numbers::pi_v<float> / 2;
    const struct {
        const char* what;
        PhysicsShapeObject a, b;
        bool hit;
    } cases[] = {
        {"circles", circle(10, {0, 0}), circle(10, {19, 0}), true},
        {"circles apart", circle(10, {0, 0}), circle(10, {21, 0}), false},
        {"box and circle", box({64, 32}, {100, 100}), circle(10, {141, 100}), true},
        {"box and circle above", box({64, 32}, {100, 100}), circle(10, {100, 128}), false},
        {"turned box", box({64, 32}, {100, 100}, quarterTurn), circle(10, {100, 141}), true},
        {"turned box's side", box({64, 32}, {100, 100}, quarterTurn), circle(10, {141, 100}), false},
        {"boxes", box({64, 32}, {0, 0}), box({64, 32}, {63, 31}), true},
        {"boxes apart", box({64, 32}, {0, 0}), box({64, 32}, {66, 0}), false},
        {"triangle", triangle({0, 0}), circle(5, {-30, -30}), true},
        {"triangle's open side", triangle({0, 0}), circle(5, {30, 30}), false},
        {"flat box", box({64, 0}, {0, 0}), circle(10, {0, 0}), false},
    };
    // Asked both ways, since the answer must not depend on which shape does the asking.
    for (const auto& each : cases) {
        EXPECT_EQ(each.a.isColliding(each.b), each.hit) << each.what;
        EXPECT_EQ(each.b.isColliding(each.a), each.hit) << each.what;
    }
}

// Angle, place and outline are set one by one, and each must survive a change of the others.
TEST(Collision, AShapeKeepsWhatIsNotChanged) {
    const auto right = circle(5, {125, 0}), above = circle(5, {100, 25});
    auto shape = box({60, 10}, {0, 0});
    shape.setTransform(std::numbers::pi_v<float> / 2);
    // Without an angle the quarter turn stays: the box is now 10 wide and 60 high, so it reaches
    // the circle above but not the one at its right.
    shape.setPosition({100, 0});
    EXPECT_TRUE(shape.isColliding(above));
    EXPECT_FALSE(shape.isColliding(right));
    // These sizes count from the centre, so the box is 10 by 60. The kept turn lays it flat from
    // 70 to 130, where it meets the circle at 125.
    shape.createPolygoneShapeWithWidth(5, 30);  // lies now as the first did before it was turned
    EXPECT_TRUE(shape.isColliding(right));
    EXPECT_FALSE(shape.isColliding(above));
}

TEST(Collision, WhatIsNotInPlayHitsNothing) {
    // Has an outline but no place yet, so it hits nothing, though the other circle lies at the
    // origin. Parking takes a placed shape out of play again.
    PhysicsShapeObject fresh;
    fresh.createCircleShape(10);
    auto other = circle(10, {0, 0});
    EXPECT_FALSE(fresh.isColliding(other));
    fresh.setPosition({0, 0});
    EXPECT_TRUE(fresh.isColliding(other));
    other.park();
    EXPECT_FALSE(fresh.isColliding(other));
    // The reverse: a place without an outline hits nothing either.
    PhysicsShapeObject empty;
    empty.setPosition({0, 0});
    EXPECT_FALSE(fresh.isColliding(empty));
}

TEST(Collision, OutlinesComeByName) {
    PhysicsShapeObject glove, other;
    ComplexPhysicsBodyFixtures::createShape(glove, "DefaultGloveShape");
    ComplexPhysicsBodyFixtures::createShape(other, "DefaultHatShape");
    ASSERT_EQ(glove.moreShapes().size(), 1u);
    EXPECT_TRUE(other.moreShapes().empty());
    const b2PolygonShape& outline = glove.moreShapes()[0];
    // Must hold before the search below, which reads six corners.
    ASSERT_EQ(outline.m_count, 6);
    EXPECT_TRUE(std::any_of(outline.m_vertices, outline.m_vertices + 6,
                            [](b2Vec2 corner) { return corner == b2Vec2(0.890625f, -1.0625f); }));
    // Drops the shared outlines, so that no later test finds them loaded.
    sharedInstances::reset();
}

}  // namespace
