// A weapon that the hero wears on his head: it takes the place of his fists and aims where the finger points.
// His head drives it as told here. The six gears implement it.
#pragma once

#include "Fight/HeroFigure.h"
#include "scene/Object.h"

class HeadGear : public Object {
public:
    // Once a tick, and 1.5 s longer than it is worn, for what it shows as it comes off.
    void update(float dt) override = 0;

    // While it is worn, in this order each tick. The head's pose and the frame that it shows of it:
    virtual void updateGearPos(BimzoAnimationType pose, int frame) = 0;
    // A finger is on the stage, at this point of the scene; endTouch follows once it is gone.
    virtual void updateTouch(Point touch, float dt) = 0;
    virtual void endTouch() = 0;
    // The gear's own parts meet enemies and thrown weapons.
    virtual void checkCollisionWithGear() = 0;

    // Comes off, with a puff or at once. What it was about to shoot stays.
    virtual void headGearDie() = 0;
    virtual void cleanupSprites() = 0;
    virtual void pauseAllActions() {}
    virtual void resumeAllActions() {}

    // Where its beam or missile starts, in the scene.
    virtual Point getHGEmitterPos() const { return {0, 0}; }
    virtual Degrees getRotation() const { return Degrees(0); }
    // The pose that the head shall take: GearAimCenter, GearAimRight, GearAimLeft or GearRest.
    virtual BimzoAnimationType getPose() const { return BimzoAnimationType::GearRest; }

    // Without any left it comes off. Nothing hurts a gear yet: this and the hero's poses GearHurt and
    // GearHurtSilently wait for a caller.
    int getheadGearHealth() const { return health_; }
    virtual void gearHurt(bool heavy) { health_ -= heavy ? 5 : 1; }

private:
    int health_ = 500;
};
