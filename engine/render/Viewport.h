// Where the picture lies on the real surface: as large as fits in its own shape, centred, with black
// bars beside it when the surface has another shape.
#pragma once

#include "base/Geometry.h"

struct Viewport {
    static Viewport fit(Size surfacePixels, Size windowPoints);

    Size surface;  // pixels
    Size points;   // the picture in window points
    Rect area;     // the picture in pixels, from the lower left corner

    Rect toPixels(const Rect& windowArea) const;
    // From a fraction of the surface, as the system reports fingers: 0,0 is the top left corner.
    Point toPoints(Point surfaceFraction) const;
};
