/*
 * Turns the gun with the finger and fires on a steady beat. aim() sets the direction and lets
 * sinceShot_ grow until a shot is due, fire() sends the bullet and plays what moves around it, and
 * release() turns the gun back. start() and release() both leave sinceShot_ at loaded, which is
 * more than the time between shots, so a new touch need not wait for its first one.
 */
#include "HeadGear/ArcadeShooter.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "HeadGear/GearAim.h"
#include "actions/Actions.h"

namespace {

enum Part {
    LeftRotator,
    RightRotator,
    LeftMover,
    RightMover,
    Gun,
    CenterFlash,
    LeftFlash,
    RightFlash,
    RightShells,
    LeftShells
};

constexpr GearPart parts[] = {
    {.frame = "Rotator.png",
     .place = {0, 25},
     .z = 1,
     .comesFrom = {-800, 0},
     .fliesTo = {400, 400},
     .delay = 0.3f,
     .weld = Weld{{436, 110}, 1.5f, 60}},
    {.frame = "Rotator.png",
     .place = {200, 25},
     .z = 1,
     .comesFrom = {800, 0},
     .fliesTo = {-400, 400},
     .delay = 0.6f,
     .weld = Weld{{596, 110}, 1.5f, -60}},
    {.frame = "Bullet_Mover/BulletMover_0.png",
     .place = {32, 105},
     .z = -1,
     .comesFrom = {-800, 0},
     .fliesTo = {400, 0},
     .delay = 0.9f,
     .weld = Weld{{516, 230}}},
    {.frame = "Bullet_Mover/BulletMover_0.png",
     .place = {170, 105},
     .z = -1,
     .flip = true,
     .comesFrom = {800, 0},
     .fliesTo = {-400, 0},
     .delay = 1.2f,
     .weld = Weld{{516, 230}}},
    {.frame = "Trigun/Trigun_0.png",
     .place = {105, 140},
     .z = -1,
     .comesFrom = {0, 800},
     .fliesTo = {0, 600},
     .delay = 1.5f,
     .weld = Weld{{516, 240}, 1.5f},
     .anchor = {0.484f, 0.163f},
     .scale = 1.15f},
    {.frame = "GunFlash/GunFlash_0.png", .z = 1, .kind = PartKind::OnDemand, .anchor = {0.53f, 0.348f}},
    {.frame = "GunFlash/GunFlash_0.png",
     .z = 1,
     .kind = PartKind::OnDemand,
     .anchor = {0.53f, 0.348f},
     .scale = 0.6f},
    {.frame = "GunFlash/GunFlash_0.png",
     .z = 1,
     .kind = PartKind::OnDemand,
     .anchor = {0.53f, 0.348f},
     .scale = 0.6f},
    {.frame = "Shells/Shells_0.png", .z = 1, .kind = PartKind::OnDemand, .anchor = {0.093f, 0.918f}},
    {.frame = "Shells/Shells_0.png",
     .z = 1,
     .flip = true,
     .kind = PartKind::OnDemand,
     .anchor = {0.907f, 0.918f}},
};

constexpr GearBuild build{.helmet = "Helmet.png",
                          .helmetBody = BodyPart::ArcadeHelmet,
                          .rest = {516, 150},
                          .parts = parts,
                          .weapon = Gun,
                          .weaponBody = BodyPart::ArcadeGun};

constexpr ShotLook bullet{.gear = PowerUpType::ArcadeGear,
                          .frame = "Bullet/Bullet_0.png",
                          .trailFrame = "Bullet/Bullet_0.png",
                          .trailAnimation = "Arcade_Bullets"};

// Around the gun, by where it points.
constexpr struct {
    Part part;
    // Positive is to the left of where the gun points: when that is 90, an aside of 22 gives 112.
    float aside;  // degrees
    float distance;
    std::string_view animation;
    // Shells keep their own angle, whatever the gun's.
    bool turns;
} blazes[] = {
    {CenterFlash, 0, 121, "Arcade_GunFlash", true},  {LeftFlash, 22, 107, "Arcade_GunFlash", true},
    {RightFlash, -22, 107, "Arcade_GunFlash", true}, {RightShells, -45, 78, "Arcade_Shells", false},
    {LeftShells, 45, 78, "Arcade_Shells", false},
};

// Lets aim() stop the turn back to rest without stopping the gun's firing animation.
constexpr int returnTag = 1;
constexpr float loaded = 0.25f;  // the first shot leaves at once

}  // namespace

ArcadeShooter::ArcadeShooter(Fight& fight) : ShootingGear(fight, build, bullet) {}

void ArcadeShooter::start() { sinceShot_ = loaded; }

// The gun's own rotation counts from the helmet, so the tilt is added here and taken off in aim().
Degrees ArcadeShooter::getRotation() const { return Degrees(isReady() ? part(Gun).rotation() + tilt() : 0); }

void ArcadeShooter::aim(Point finger, float dt) {
    constexpr float lowest = 25, secondsPerShot = 0.17f;
    Sprite& gun = part(Gun);
    gun.stopAction(returnTag);
    const Point target = withinReach(finger);
    // Kept between 25 and 155. A finger at 10 degrees gives 25, and with a tilt of 5 the gun is
    // set to 90 - 25 - 5 = 60 on the helmet, which is 65 on the stage.
    const float direction = std::clamp(directionTo(pivotOf(Gun), target), lowest, 180 - lowest);
    turnHead(direction);
    gun.setRotation(90 - direction - tilt());

    sinceShot_ += dt;
    // A finger that rests below his chin only turns it.
    const Point aside = target - Point(512, 0);
    // From 412 to 612 across and up to 20 high. sinceShot_ goes on growing there, so a shot that
    // came due leaves as soon as the finger moves out.
    const bool isHeld = std::abs(aside.x) <= 100 && aside.y >= 0 && aside.y <= 20;
    if (sinceShot_ > secondsPerShot && !isHeld) fire(direction);
}

void ArcadeShooter::fire(float direction) {
    constexpr float muzzle = 139, speed = 15;
    // Reset before the shot is tried, so a refused one also waits 0.17 seconds for the next try.
    sinceShot_ = 0;
    if (!shoot(pivotOf(Gun) + muzzle * toward(direction), direction, speed)) return;
    SoundManager::playSoundEffect(Sound::ArcadeShoot);

    Sprite& gun = part(Gun);
    for (const auto& blaze : blazes) {
        Sprite& sprite = part(blaze.part);
        // The tilt is left out, since gun and blaze both sit on the helmet. With the gun upright,
        // the left flash lies 107 away at 112 degrees, about (-40, 99) from the gun.
        sprite.setPosition(gun.position() + blaze.distance * toward(90 - gun.rotation() + blaze.aside));
        if (blaze.turns) sprite.setRotation(gun.rotation());
        // A blaze still seen from the last shot starts over.
        sprite.stopAllActions();
        sprite.runAction(act::sequence(act::show(), act::animate(blaze.animation), act::hide()));
    }
    // A shot that falls into the running animation does not restart it, so it gets to its end and
    // puts the first picture back.
    if (gun.runningActions() == 0) {
        gun.runAction(act::sequence(act::animate("Arcade_Trigun"),
                                    act::call([&gun] { gun.setFrame("Trigun/Trigun_0.png"); })));
    }
    for (Part mover : {LeftMover, RightMover}) {
        part(mover).stopAllActions();
        part(mover).runAction(act::animate("Arcade_BulletMover"));
    }
    // Each shot gives them another push.
    part(LeftRotator).runAction(act::repeatForever(act::rotateBy(0.2f, -45)));
    // Unlike the movers, the rotators are not stopped first, so the turns pile up until release()
    // ends them.
    part(RightRotator).runAction(act::repeatForever(act::rotateBy(0.2f, 45)));
}

void ArcadeShooter::release() {
    part(Gun).runAction(act::rotateTo(0.5f, 0), returnTag);
    part(LeftRotator).stopAllActions();
    part(RightRotator).stopAllActions();
    sinceShot_ = loaded;
}
