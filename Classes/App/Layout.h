// Leads points of the 1024 x 768 reference frame, in which every screen is laid out, to the window.
// Wider windows show more at both sides; the frame stays in their middle unless a point hangs on an edge.
#pragma once

#include <algorithm>

#include "base/Geometry.h"

struct Layout {
    static constexpr Size frame{1024, 768};

    Size window;

    float scale() const { return window.height / frame.height; }
    Point center() const { return {window.width / 2, window.height / 2}; }

    Point centered(float x, float y) const {
        return {window.width / 2 + (x - frame.width / 2) * scale(), y * scale()};
    }
    // Back to the frame.
    Point uncentered(Point place) const {
        return {(place.x - window.width / 2) / scale() + frame.width / 2, place.y / scale()};
    }
    Point fromLeft(float x, float y) const { return {x * scale(), y * scale()}; }
    Point fromRight(float x, float y) const {
        return {window.width - (frame.width - x) * scale(), y * scale()};
    }
    // Of a picture 1024 wide that shall fill the window from side to side.
    float fullWidthScale() const { return window.width / frame.width / scale(); }
    // Of a wider picture, of which wide windows show more: it grows only where it would not reach the sides.
    float coveringScale(float pictureWidth) const {
        return std::max(1.0f, window.width / pictureWidth / scale());
    }
};
