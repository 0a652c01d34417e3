// A triple gun that turns toward the finger and fires as long as it stays on the stage.
#pragma once

#include "HeadGear/ShootingGear.h"

class ArcadeShooter : public ShootingGear {
public:
    explicit ArcadeShooter(Fight& fight);

    Degrees getRotation() const override;

private:
    void start() override;
    void aim(Point finger, float dt) override;
    void release() override;
    void fire(float direction);

    float sinceShot_ = 0;
};
