/*
 * Builds a Box2D world with a floor and a fixed pool of swings, and lends the swings out. Each
 * world enters a static set when built and leaves it when destroyed, so that bodyCount can add up
 * the bodies of all living ones.
 */
#include "Ragdolls/RagdollWorld.h"

#include <box2d/b2_body.h>
#include <box2d/b2_edge_shape.h>
#include <box2d/b2_fixture.h>

#include <algorithm>
#include <set>

#include "Ragdolls/Metres.h"

static std::set<const RagdollWorld*> worlds;

RagdollWorld::~RagdollWorld() { worlds.erase(this); }

size_t RagdollWorld::bodyCount() {
    size_t count = 0;
    for (const RagdollWorld* one : worlds) count += static_cast<size_t>(one->world_.GetBodyCount());
    return count;
}

RagdollWorld::RagdollWorld() : world_({0, -10}) {
    worlds.insert(this);
    const b2BodyDef still;
    ground_ = world_.CreateBody(&still);

    // It reaches beyond what any window shows.
    constexpr float floorHeight = 30, left = -1000, right = 2024;
    b2EdgeShape floor;
    floor.SetTwoSided(metres({left, floorHeight}), metres({right, floorHeight}));
    b2FixtureDef fixture;
    fixture.shape = &floor;
    fixture.friction = 0.2f;
    ground_->CreateFixture(&fixture);

    for (auto& simulator : simulators_)
        simulator = std::make_shared<RagdollSimulator>(world_, Point(512, 700));
}

void RagdollWorld::step(float dt) { world_.Step(dt, 8, 1); }

Ref<RagdollSimulator> RagdollWorld::getRagdollSimulator() {
    // A use count of 1 means that only the array holds the swing: a borrower gives it back by
    // dropping his last Ref.
    const auto free =
        std::ranges::find_if(simulators_, [](const auto& simulator) { return simulator.use_count() == 1; });
    if (free == simulators_.end()) return nullptr;
    (*free)->rest();
    return *free;
}
