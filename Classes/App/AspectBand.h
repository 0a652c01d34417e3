// What stands along the screen's edges was laid out by hand for three shapes of screen. A band is the one
// that a window comes closest to: its index picks a layout table's row, which it stretches to the window.
#pragma once

#include <cstddef>

#include "base/Geometry.h"

class AspectBand {
public:
    static AspectBand of(Size window) {
        const float aspect = window.width / window.height;
        if (aspect <= 1.45f) return {0, window, {1024, 768}};
        if (aspect <= 1.65f) return {1, window, {960, 640}};
        return {2, window, {1136, 640}};
    }

    size_t index() const { return index_; }
    // What a picture of the band's design is stretched by.
    Point scale() const { return scale_; }
    // How far to the left of the top right corner and below it, in the design's units.
    Point fromTopRight(Point distance) const {
        return Point(window_.width, window_.height) - distance * scale_;
    }
    // How far to the right of the top left corner and below it.
    Point fromTopLeft(Point distance) const {
        return {distance.x * scale_.x, window_.height - distance.y * scale_.y};
    }

private:
    AspectBand(size_t index, Size window, Size design)
        : index_(index),
          window_(window),
          scale_(window.width / design.width, window.height / design.height) {}

    size_t index_;
    Size window_;
    Point scale_;
};
