// What the owner of collision shapes is told when one of them is hit. A class takes part by overriding
// what concerns it.
#pragma once

#include <string>

#include "App/GameTypes.h"
#include "base/Geometry.h"

class PhysicsCollision_Delegate {
public:
    virtual ~PhysicsCollision_Delegate() = default;

    // A thrown weapon, by the name of its frame, met the owner's shape of this body part. Its heading is
    // counterclockwise.
    virtual void bodyCollided(BodyPart /*part*/, const std::string& /*weapon*/, Point /*place*/,
                              Radians /*heading*/, bool /*flip*/) {}
    // One of the hero's fists met this part of the owner's skeleton.
    virtual void bodyCollided(BodyPart /*fist*/, const std::string& /*skeletonPart*/) {}
};
