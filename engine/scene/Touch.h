// One finger (or the mouse) from press to release. The object stays the same all the while, so
// whoever holds it can read its newest place at any time.
#pragma once

#include "base/Geometry.h"
#include "scene/Object.h"

class Touch : public Object {
public:
    Touch(int finger, Point position)
        : finger_(finger), position_(position), previous_(position), start_(position) {}

    int finger() const { return finger_; }
    // Window points, y up.
    Point position() const { return position_; }
    Point previousPosition() const { return previous_; }
    Point startPosition() const { return start_; }
    bool isDown() const { return down_; }

private:
    friend class TouchDispatcher;
    int finger_;
    Point position_;
    Point previous_;
    Point start_;
    bool down_ = true;
    bool takenOver_ = false;
};
