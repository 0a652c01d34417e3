/*
 * Computes points on curves given by control points, by Lagrange interpolation or as a Bezier
 * curve; sampleCurve() takes such a function and evaluates it at evenly spaced t.
 */
#include "Curves/Curve.h"

#include <glm/common.hpp>

#include "base/Log.h"

static constexpr std::array quadLagrangePinnedKnot = {0.0f, 0.5f, 1.0f};
// Not thirds: what flies along these curves is timed by them.
static constexpr std::array cubicLagrangePinnedKnot = {0.0f, 0.33f, 0.66f, 1.0f};

Point lagrangePoint(std::span<const Point> controlPoints, float t) {
    // Four knots are assumed unless there are three points; any other number fails the check and
    // gives {0, 0}.
    std::span<const float> knots = cubicLagrangePinnedKnot;
    if (controlPoints.size() == quadLagrangePinnedKnot.size()) knots = quadLagrangePinnedKnot;
    if (!expect(controlPoints.size() == knots.size(), "a Lagrange curve has 3 or 4 points")) return {0, 0};

    Point result{0, 0};
    for (size_t i = 0; i < knots.size(); ++i) {
        float weight = 1;
        for (size_t other = 0; other < knots.size(); ++other) {
            // Each weight is 1 at its own knot and 0 at the others, so the curve passes through
            // the points.
            if (other != i) weight *= (t - knots[other]) / (knots[i] - knots[other]);
        }
        result += controlPoints[i] * weight;
    }
    return result;
}

// De Casteljau: each point moves toward the next one until a single one is left.
Point bezierPoint(std::span<const Point> controlPoints, float t) {
    if (!expect(!controlPoints.empty(), "a curve needs points")) return {0, 0};
    std::vector<Point> points(controlPoints.begin(), controlPoints.end());
    for (size_t left = points.size() - 1; left > 0; --left) {
        for (size_t i = 0; i < left; ++i) points[i] = glm::mix(points[i], points[i + 1], t);
    }
    return points.front();
}

std::vector<Point> sampleCurve(CurveFunction curve, std::span<const Point> controlPoints, int count) {
    std::vector<Point> samples;
    for (int i = 0; i < count; ++i) {
        // A count of 5 gives t 0, 0.25, 0.5, 0.75 and 1; a single sample takes t 0, which avoids
        // dividing by zero.
        float t = count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0;
        samples.push_back(curve(controlPoints, t));
    }
    return samples;
}

std::array<Point, 4> cubicFromQuadBezier(const std::array<Point, 3>& points) {
    constexpr float twoThirds = 2.0f / 3;
    // The curve stays the same: 0, 3, 6 on one axis become 0, 2, 4, 6.
    return {points[0], glm::mix(points[0], points[1], twoThirds), glm::mix(points[2], points[1], twoThirds),
            points[2]};
}
