/*
 * Turns a power-up type into a gear that has begun to build up, or into null for a type that is no
 * head gear. The three beam gears share one class and differ in the table handed to it; the others
 * have a class each.
 */
#include "HeadGear/HeadGears.h"

#include "HeadGear/AngryBomb.h"
#include "HeadGear/ArcadeShooter.h"
#include "HeadGear/BeamGear.h"
#include "HeadGear/MissileLauncher.h"

static Ref<BuiltGear> make(Fight& fight, PowerUpType type) {
    switch (type) {
        case PowerUpType::LaserGear:
            return std::make_shared<BeamGear>(fight, laserBeam);
        case PowerUpType::DnaGear:
            return std::make_shared<BeamGear>(fight, dnaBeam);
        case PowerUpType::AlienGear:
            return std::make_shared<BeamGear>(fight, alienBeam);
        case PowerUpType::MissileGear:
            return std::make_shared<MissileLauncher>(fight);
        case PowerUpType::ArcadeGear:
            return std::make_shared<ArcadeShooter>(fight);
        case PowerUpType::AngryBombGear:
            return std::make_shared<AngryBomb>(fight);
        default:
            return nullptr;
    }
}

Ref<HeadGear> makeHeadGear(Fight& fight, PowerUpType type) {
    const auto gear = make(fight, type);
    // This waits until the gear is complete and owned, for putTogether() is virtual and a base
    // constructor couldn't reach an override.
    if (gear) gear->putTogether();
    return gear;
}
