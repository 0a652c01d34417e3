/*
 * Works out where rectangles overlap, and builds and inverts the transforms that place a node and
 * lead back from it.
 */
#include "base/Geometry.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

Rect Rect::intersection(const Rect& other) const {
    float left = std::max(x, other.x);
    float bottom = std::max(y, other.y);
    float right = std::min(x + width, other.x + other.width);
    float top = std::min(y + height, other.y + other.height);
    // Rectangles that lie apart would give a negative size; it becomes 0.
    return {left, bottom, std::max(0.0f, right - left), std::max(0.0f, top - bottom)};
}

Transform Transform::place(Point position, float rotationDegrees, float scaleX, float scaleY, Point anchor) {
    float cosine = 1;
    float sine = 0;
    if (rotationDegrees != 0) {
        cosine = std::cos(radians(rotationDegrees));
        sine = std::sin(radians(rotationDegrees));
    }
    Transform result;
    // Clockwise with y upward: at 90 degrees and scale 1 the x axis becomes (0, -1).
    result.m[0] = {cosine * scaleX, -sine * scaleX};
    result.m[1] = {sine * scaleY, cosine * scaleY};
    // Shifts the origin so that the anchor, scaled and turned, lands exactly on position.
    result.m[2] = position - result.m[0] * anchor.x - result.m[1] * anchor.y;
    return result;
}

Transform Transform::inverse() const {
    float determinant = m[0].x * m[1].y - m[1].x * m[0].y;
    Transform result;
    if (determinant == 0) {
        constexpr float nowhere = std::numeric_limits<float>::infinity();
        // Both axes are zero, so every finite point lands at infinity.
        result.m = glm::mat3x2(0, 0, 0, 0, nowhere, nowhere);
        return result;
    }
    result.m[0] = Point(m[1].y, -m[0].y) / determinant;
    result.m[1] = Point(-m[1].x, m[0].x) / determinant;
    // Chosen so that the old origin leads back to (0, 0).
    result.m[2] = -(result.m[0] * m[2].x + result.m[1] * m[2].y);
    return result;
}

float radians(float degrees) { return degrees * std::numbers::pi_v<float> / 180; }
float degrees(float radians) { return radians * 180 / std::numbers::pi_v<float>; }
