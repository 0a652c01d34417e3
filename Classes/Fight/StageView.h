// The stage is 1024 x 768, and all who play on it speak its own units, from its lower left corner. It stands
// in the window's middle; a wider window shows more of it at both sides. Only what hangs on the window's
// edges needs to know how much.
#pragma once

#include "base/Geometry.h"

struct StageView {
    static constexpr Size stage{1024, 768};
    static constexpr Point middle{512, 384};

    explicit constexpr StageView(Size window)
        : left((stage.width - window.width) / 2), right(stage.width - left), width(window.width) {}

    // The window's lower left corner.
    Point corner() const { return {left, 0}; }

    // The window's edges on the stage.
    float left;
    float right;
    float width;
};
