// What stands along the screen's top edge was laid out by hand for three shapes of screen. A band is the
// one that a window comes closest to: its index picks a layout table's row, which it stretches to the window.
#pragma once

#include <cstddef>
#include <optional>

#include "base/Geometry.h"

class AspectBand {
public:
    // None for a window that is narrower or wider than all three.
    static std::optional<AspectBand> of(Size window) {
        struct Row {
            float widestAspect;
            Size design;
        };
        constexpr float narrowestAspect = 1.2f;
        constexpr Row rows[] = {{1.45f, {1024, 768}}, {1.65f, {960, 640}}, {1.85f, {1136, 640}}};

        const float aspect = window.width / window.height;
        if (aspect <= narrowestAspect) return {};
        for (size_t i = 0; i < std::size(rows); ++i) {
            if (aspect <= rows[i].widestAspect) return AspectBand(i, window, rows[i].design);
        }
        return {};
    }

    size_t index() const { return index_; }
    // How far to the left of the top right corner and below it, in the design's units.
    Point fromTopRight(Point distance) const {
        return Point(window_.width, window_.height) - distance * scale_;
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
