// How a boss comes apart: blasts, limbs that fly off and a head that bursts, at the times of its plan.
#pragma once

#include "Bosses/BossBody.h"
#include "Bosses/Limb.h"
#include "Effects/VisualEffects.h"

class Fight;

class BossDeath {
public:
    // The layer takes the pieces.
    BossDeath(Fight& fight, const DeathPlan& plan, BossBody& body, const Limbs& limbs, Node& layer);

    void update(float dt);

private:
    void take(const DeathStep& step);
    void moveLimbs(float dt);
    void burstHead(Point place);

    Fight& fight_;
    const DeathPlan& plan_;
    BossBody& body_;
    const Limbs& limbs_;
    Node& layer_;
    VisualEffects effects_;

    float seconds_ = 0;
    size_t next_ = 0;
    bool isLimp_ = false;
};
