/*
 * Checks the curve functions against points worked out by hand, and checks sampling, which spreads
 * its samples evenly from start to end, both included.
 */
#include "Curves/Curve.h"

#include <gtest/gtest.h>

namespace {

void expectNear(Point actual, Point expected) {
    EXPECT_NEAR(actual.x, expected.x, 0.001f);
    EXPECT_NEAR(actual.y, expected.y, 0.001f);
}

TEST(Curve, ALagrangeCurvePassesItsPointsAtItsKnots) {
    const std::array<Point, 4> cubic = {{{0, 0}, {10, 30}, {40, -5}, {60, 8}}};
    const float knots[] = {0, 0.33f, 0.66f, 1};
    for (size_t i = 0; i < 4; ++i) expectNear(lagrangePoint(cubic, knots[i]), cubic[i]);
    const std::array<Point, 3> parabola = {{{0, 0}, {1, 1}, {2, 0}}};
    // With knots at 0, 0.5 and 1 this is x = 2t and y = 4t(1 - t), so 0.25 gives 0.5 and 0.75.
    expectNear(lagrangePoint(parabola, 0.25f), {0.5f, 0.75f});
}

TEST(Curve, ABezierCurveIsTheSameWithAPointMore) {
    const std::array<Point, 3> quad = {{{0, 0}, {50, 100}, {100, 0}}};
    const auto cubic = cubicFromQuadBezier(quad);
    const auto samples = sampleCurve(bezierPoint, quad, 5);
    ASSERT_EQ(samples.size(), 5u);
    // Halfway the weights are 1/4, 1/2 and 1/4: x = 25 + 25 and y = 50.
    expectNear(samples[2], {50, 50});
    expectNear(samples[4], quad[2]);
    for (size_t i = 0; i < 5; ++i) expectNear(samples[i], bezierPoint(cubic, static_cast<float>(i) / 4));
}

TEST(Curve, OfOneSampleIsItsStart) {
    const std::array<Point, 3> points = {{{7, 8}, {50, 100}, {100, 0}}};
    EXPECT_EQ(sampleCurve(lagrangePoint, points, 1), std::vector{points[0]});
    EXPECT_TRUE(sampleCurve(lagrangePoint, points, 0).empty());
}

}  // namespace
