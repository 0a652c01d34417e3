// Smooth curves given by a few control points: a Lagrange curve leads through all of them, a Bezier
// curve from the first to the last, drawn toward those between. t runs from 0 to 1.
#pragma once

#include <array>
#include <span>
#include <vector>

#include "base/Geometry.h"

using CurveFunction = Point (*)(std::span<const Point> controlPoints, float t);

// Through 3 points at t = 0, 0.5 and 1, or through 4 at 0, 0.33, 0.66 and 1.
Point lagrangePoint(std::span<const Point> controlPoints, float t);
Point bezierPoint(std::span<const Point> controlPoints, float t);

// Points of the curve at equal steps of t, both ends included.
std::vector<Point> sampleCurve(CurveFunction curve, std::span<const Point> controlPoints, int count);

// The Bezier curve of 4 points that looks the same as this one of 3.
std::array<Point, 4> cubicFromQuadBezier(const std::array<Point, 3>& points);
