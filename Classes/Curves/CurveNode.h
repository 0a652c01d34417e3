// The four points of a flight, set one by one before a LagrangeMoveTo flies along them.
#pragma once

#include <array>

#include "base/Geometry.h"

class CurveNode {
public:
    void setPoint(Point point, size_t index) { points_.at(index) = point; }
    Point pointAtIndex(size_t index) const { return points_.at(index); }

private:
    std::array<Point, 4> points_{};
};
