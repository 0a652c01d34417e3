// The swing of one puppet: a weight on a short rope. Punches push the weight, and the marionette's strings
// follow its way.
#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"

class b2Body;
class b2World;

class RagdollSimulator {
public:
    RagdollSimulator(b2World& world, Point place);

    // Without damping the push goes up and to the right, whatever the direction.
    void applyForce(float force, float damping, Point direction);
    // Its way since the last call, in pixels.
    Point getSimulatorPosition();
    float speed() const;  // metres in a second
    // Hangs still.
    void rest();

private:
    b2Body* swing_;
    Point restPlace_;
    Point lastPlace_;
};
