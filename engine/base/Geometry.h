// Points, sizes, rectangles, colours and the 2D transform that the whole engine speaks in.
// y grows upward; rotations are degrees clockwise.
#pragma once

#include <cstdint>
#include <glm/mat3x2.hpp>
#include <glm/vec2.hpp>

using Point = glm::vec2;

struct Size {
    float width = 0;
    float height = 0;
    bool operator==(const Size&) const = default;
};

struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    bool operator==(const Rect&) const = default;
    bool contains(Point p) const { return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height; }
    Rect intersection(const Rect& other) const;
};

struct Color {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;
    bool operator==(const Color&) const = default;
};

// Two axes and an origin: point -> x * axisX + y * axisY + origin.
struct Transform {
    glm::mat3x2 m{1, 0, 0, 1, 0, 0};

    static Transform place(Point position, float rotationDegrees, float scaleX, float scaleY, Point anchor);

    Point apply(Point p) const { return m[0] * p.x + m[1] * p.y + m[2]; }
    // The transform that applies `inner` first, then this one.
    Transform then(const Transform& inner) const {
        Transform result;
        result.m[0] = m[0] * inner.m[0].x + m[1] * inner.m[0].y;
        result.m[1] = m[0] * inner.m[1].x + m[1] * inner.m[1].y;
        result.m[2] = apply(inner.m[2]);
        return result;
    }
    // A flattened transform (scale 0) has none; it gives one that leads out of every rectangle.
    Transform inverse() const;
};

float radians(float degrees);
float degrees(float radians);

// Angles that say their unit, for callers that have both at hand: functions that take Degrees take Radians
// too, but no bare number.
struct Radians {
    float value;
    explicit constexpr Radians(float radians) : value(radians) {}
    constexpr Radians operator-() const { return Radians(-value); }
};
struct Degrees {
    float value;
    explicit constexpr Degrees(float degrees) : value(degrees) {}
    Degrees(Radians angle) : value(degrees(angle.value)) {}
    constexpr Degrees operator-() const { return Degrees(-value); }
};
