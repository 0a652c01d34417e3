/*
 * Keeps eight shots for the gear's whole life and fires the first that isn't flying. update()
 * moves those in the air.
 */
#include "HeadGear/ShootingGear.h"

#include <algorithm>

ShootingGear::ShootingGear(Fight& fight, const GearBuild& build, const ShotLook& look)
    : BuiltGear(fight, build), look_(look) {
    for (auto& shot : shots_) shot = std::make_shared<GearShot>(fight);
}

void ShootingGear::update(float /*dt*/) {
    for (const auto& shot : shots_) {
        if (shot->isFlying()) shot->step();
    }
}

bool ShootingGear::shoot(Point from, float direction, float speed) {
    const auto free = std::ranges::find(shots_, false, &GearShot::isFlying);
    // False tells the gear that nothing left, so it can keep its missile on show.
    if (free == shots_.end() || !fight_.state.playing()) return false;
    (*free)->fire(look_, sheet(), from, direction, speed);
    fight_.events.tell(ShotFired{look_.gear});
    return true;
}

// These flights end without a ShotEnded.
void ShootingGear::stop() {
    for (const auto& shot : shots_) shot->end();
}
