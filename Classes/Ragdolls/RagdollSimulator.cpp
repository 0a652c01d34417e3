/*
 * Swings a weight on a short rope in the physics world and reports how far it has moved.
 * applyForce() pushes it, the world's steps move it, and getSimulatorPosition() hands out the way
 * since the last call.
 */
#include "Ragdolls/RagdollSimulator.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_distance_joint.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Ragdolls/Metres.h"

static constexpr float ropeLength = 10;  // pixels

RagdollSimulator::RagdollSimulator(b2World& world, Point place) : restPlace_(place), lastPlace_(place) {
    b2BodyDef def;
    def.position = metres(place + Point(0, ropeLength));
    // A body is static by default, so the anchor stays put while the weight hangs from it.
    b2Body* anchor = world.CreateBody(&def);

    def.type = b2_dynamicBody;
    def.position = metres(place);
    def.linearDamping = 1;
    swing_ = world.CreateBody(&def);
    b2CircleShape weight;
    weight.m_radius = 0.703125f;
    b2FixtureDef fixture;
    fixture.shape = &weight;
    fixture.density = 10;
    fixture.filter.groupIndex = partGroup;
    swing_->CreateFixture(&fixture);

    b2DistanceJointDef rope;
    rope.bodyA = anchor;
    rope.bodyB = swing_;
    rope.length = rope.maxLength = ropeLength / pixelsPerMetre;
    // Lets the rope go slack: the weight may come nearer than ropeLength but not go farther.
    rope.minLength = 0;
    world.CreateJoint(&rope);
}

void RagdollSimulator::applyForce(float force, float damping, Point direction) {
    // Without damping the direction is ignored: a force of 2 pushes by (6, 6).
    const Point push = damping == 0 ? Point(3, 3) : 85.0f * direction;
    swing_->ApplyForceToCenter({force * push.x, force * push.y}, true);
    swing_->SetLinearDamping(damping);
}

Point RagdollSimulator::getSimulatorPosition() {
    const Point place = pixels(swing_->GetPosition());
    const Point way = place - lastPlace_;
    // Each way is given out once, so a second call without a step between returns zero.
    lastPlace_ = place;
    return way;
}

float RagdollSimulator::speed() const { return swing_->GetLinearVelocity().Length(); }

void RagdollSimulator::rest() {
    swing_->SetTransform(metres(restPlace_), 0);
    swing_->SetLinearVelocity({0, 0});
    // Keeps the jump back out of the next way.
    lastPlace_ = restPlace_;
}
