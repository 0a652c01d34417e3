// The spiked shield under a boss that has fled up. It hurts fists that can't break it.
#pragma once

#include "Bosses/BossBody.h"
#include "Fight/Shield.h"

class BossShield {
public:
    BossShield(Fight& fight, const ShieldPlan& plan, const BossBody& body);

    bool isDown() const { return shield_.isDown(); }
    bool isBreaking() const { return shield_.isBreaking(); }
    // A tick of the fight: it rises at the retreat and comes down with the boss.
    void update(float dt);
    // With the boss.
    void follow(float dt);
    // Whether the shape is stopped by it.
    bool checkCollision(const PhysicsShapeObject& shape);
    void remove() { shield_.reset(); }

private:
    Fight& fight_;
    const ShieldPlan& plan_;
    const BossBody& body_;
    Shield shield_;
    float restSeconds_;  // since the last one broke
    bool wasBroken_ = false;
    float shownSeconds_ = 0;
};
