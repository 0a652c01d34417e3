// The physics in which puppets hang, swing and fall apart; hits are found without it. It has a floor for
// what falls, a ground that marionettes are held from, and eight swings to lend. The puppets' troupe owns
// it, steps it once a tick and lets it go after its last ragdoll.
#pragma once

#include <box2d/b2_world.h>

#include <array>

#include "Ragdolls/RagdollSimulator.h"
#include "base/Geometry.h"

class RagdollWorld {
public:
    RagdollWorld();
    ~RagdollWorld();
    // Of all worlds there are.
    static size_t bodyCount();

    void step(float dt);

    b2World& world() { return world_; }
    b2Body& ground() { return *ground_; }
    // One that hangs still, the borrower's for as long as he holds it. None while all are lent.
    Ref<RagdollSimulator> getRagdollSimulator();

private:
    b2World world_;
    b2Body* ground_;
    std::array<Ref<RagdollSimulator>, 8> simulators_;
};
