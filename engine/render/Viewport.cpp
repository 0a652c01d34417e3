/*
 * Fits a picture of fixed shape into a surface of any shape and converts between the two. `fit`
 * settles the pixel area, and both conversions read their scale and offset from it.
 */
#include "render/Viewport.h"

#include <algorithm>
#include <cmath>

Viewport Viewport::fit(Size surface, Size points) {
    // The smaller ratio keeps both sides inside: 400 x 300 points on a 1000 x 600 surface give
    // min(2.5, 2) = 2, so an area of 800 x 600 with 100 pixels left of it.
    float scale = std::min(surface.width / points.width, surface.height / points.height);
    float width = std::round(points.width * scale);
    float height = std::round(points.height * scale);
    Rect area{std::floor((surface.width - width) / 2), std::floor((surface.height - height) / 2), width,
              height};
    return {surface, points, area};
}

Rect Viewport::toPixels(const Rect& window) const {
    float scaleX = area.width / points.width;
    float scaleY = area.height / points.height;
    // Edges are rounded, not sizes: neighbouring areas stay neighbours.
    float left = std::round(area.x + window.x * scaleX);
    float bottom = std::round(area.y + window.y * scaleY);
    return {left, bottom, std::round(area.x + (window.x + window.width) * scaleX) - left,
            std::round(area.y + (window.y + window.height) * scaleY) - bottom};
}

Point Viewport::toPoints(Point fraction) const {
    // A place on the bars gives a point outside the picture, below 0 or beyond `points`.
    return {(fraction.x * surface.width - area.x) * points.width / area.width,
            ((1 - fraction.y) * surface.height - area.y) * points.height / area.height};
}
