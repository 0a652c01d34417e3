// Launches the missile on its ramp when the finger lets go, the faster the finger moved. The finger points
// out the target, or flicks the missile there from below.
#pragma once

#include <optional>

#include "HeadGear/ShootingGear.h"

class MissileLauncher : public ShootingGear {
public:
    explicit MissileLauncher(Fight& fight);

    // Pixels in a tick, by how far the finger moved in its last one.
    static float speedAfter(float flick);

private:
    void aim(Point finger, float dt) override;
    void release() override;
    void launch(float direction);

    struct Swipe {
        Point start;
        Point last;
        float flick = 0;          // the finger's last step
        bool isGrabbed = false;   // it began below: the way of the finger is the missile's
        bool isCanceled = false;  // until the finger comes back onto the stage
        std::optional<float> direction = {};
    };
    std::optional<Swipe> swipe_;  // since a finger has come onto the stage
};
