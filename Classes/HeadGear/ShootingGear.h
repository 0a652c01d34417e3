// A head gear that fires shots, up to eight in the air at once.
#pragma once

#include <array>

#include "HeadGear/BuiltGear.h"
#include "HeadGear/GearShot.h"

class ShootingGear : public BuiltGear {
public:
    void update(float dt) override;

protected:
    ShootingGear(Fight& fight, const GearBuild& build, const ShotLook& look);

    // Not while all are in the air, or while the fight shows something else.
    bool shoot(Point from, float direction, float speed);
    void stop() final;

private:
    const ShotLook& look_;
    std::array<Ref<GearShot>, 8> shots_;
};
