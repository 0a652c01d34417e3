// A bubble with a power-up in it, or the key of a spin wheel: it sinks to its stop line and rises again.
// Gloves burst a bubble; whatever of the hero touches a key takes it.
#pragma once

#include <vector>

#include "App/GameTypes.h"
#include "Effects/VisualEffects.h"
#include "Fight/Holds.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "graphics/Sprite.h"
#include "sound/Audio.h"

class Fight;

class PowerUpBag {
public:
    explicit PowerUpBag(Fight& fight);
    ~PowerUpBag() { takeDown(); }
    PowerUpBag(const PowerUpBag&) = delete;

    bool isOut() const { return !pictures_.empty(); }
    Point position() const { return place_; }

    // Lanes 0 to 3; the hold ends when the bag leaves.
    void launchPowerUp(PowerUpType offered, int lane, Hold taken);
    void launchKey(int lane, Hold taken);
    void step(float dt);
    void checkCollision(const PhysicsShapeObject& shape);
    // A power-up of a session that is over pays nothing.
    void burstLeftOver();
    // False for a key, which an aura leaves alone.
    bool burstByAura();

    void pauseAllActions(PauseReason reason);
    void resumeAllActions(PauseReason reason);

private:
    void launch(int lane, Hold taken);
    Ref<Sprite> add(Ref<Sprite> picture, const Ref<Node>& parent, int z);
    void moveTo(Point place);
    void takePowerUp();
    void takeKey();
    void flash();
    void burst();
    void takeDown();

    Fight& fight_;
    bool isKey_ = false;
    PowerUpType offered_{};
    int lane_ = 0;
    bool rises_ = false;
    Point place_{0, 0};
    Hold taken_;
    std::vector<Ref<Node>> pictures_;  // that move together; the bubble comes first
    PhysicsShapeObject shape_;
    SoundHandle launchSound_{};
    VisualEffects effects_;
};
