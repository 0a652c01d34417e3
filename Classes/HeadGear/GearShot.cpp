/*
 * Moves one shot by a fixed step per tick, with its trail on the same spot, and tells the fight
 * how the flight ended: true for a hit, false for leaving the stage. The object is used again for
 * later shots, so fire() first ends whatever is left of the last flight.
 */
#include "HeadGear/GearShot.h"

#include "App/SoundManager.h"
#include "Fight/Fight.h"
#include "Fight/Wings.h"
#include "HeadGear/GearAim.h"

void GearShot::fire(const ShotLook& look, Node& sheet, Point from, float direction, float speed) {
    constexpr int z = 5;
    end();
    gear_ = look.gear;
    step_ = speed * toward(direction);
    show(look.frame, sheet, z, look.box);
    shape_.setbodyPart_(BodyPart::HeadGearProjectile);
    if (look.seenAsTrail) sprite_->setOpacity(0);
    trail(look.trailFrame, look.trailAnimation, sheet, z, true, 1);
    trail_->setAnchor(look.trailAnchor);
    // The pictures point up, so direction 90 needs no turn and 180 needs a quarter turn.
    turnTo(Radians(radians(direction - 90)));
    moveTo(from);
    trail_->setPosition(from);

    if (look.flightLoop) flightLoop_ = SoundManager::playSoundEffectLoop(*look.flightLoop);
    if (look.launchSound) SoundManager::playSoundEffect(*look.launchSound);
    if (look.flightSound) flightSound_ = SoundManager::playSoundEffect(*look.flightSound);
}

void GearShot::step() {
    const Point place = position() + step_;
    constexpr Size stage = StageView::stage;
    if (!Rect{0, 0, stage.width, stage.height}.contains(place)) {
        // The pictures glide on without the shot, at a speed per second: a step of 25 pixels
        // becomes 1500. They are taken out of it before end() lands it.
        constexpr float ticksPerSecond = 60;
        for (const auto& picture : {std::exchange(sprite_, nullptr), std::exchange(trail_, nullptr)})
            flyOut(picture, step_ * ticksPerSecond, fight_.view);
        end();
        fight_.events.tell(ShotEnded{gear_, false});
        return;
    }
    moveTo(place);
    trail_->setPosition(place);
    const int touched = fight_.targets.checkPuppetCollision(shape_);
    fight_.weapons.checkCollision(shape_);
    // During a show the shot flies on through whomever it touches.
    if (touched == 0 || fight_.state.isShow()) return;
    end();
    fight_.events.tell(ShotEnded{gear_, true});
}

void GearShot::end() {
    // The handles are zeroed as they are read, so that a second call doesn't stop the same sound
    // again.
    SoundManager::stopSoundEffect(std::exchange(flightSound_, 0));
    SoundManager::stopSoundEffect(std::exchange(flightLoop_, 0));
    land();
}
