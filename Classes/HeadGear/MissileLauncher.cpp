/*
 * Turns the way of a finger into a launch. While the gear is ready, aim() keeps the swipe up to
 * date, and release() launches if its last call left a direction. The missile on the ramp is a
 * mere picture that hides for a moment; what flies is one of the shots of ShootingGear.
 */
#include "HeadGear/MissileLauncher.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "App/SoundTable.h"
#include "HeadGear/GearAim.h"

namespace {

// These are indexes into the table below, so both must keep the same order.
enum Part {
    RightPipe,
    LeftPipe,
    RightFanHolder,
    LeftFanHolder,
    Launcher,
    Missile,
    Boost,
    Flash,
    RightFan,
    LeftFan
};

// The missile is the last welded part and makes the gear ready. Boost and Flash sit on it, so they
// must come after it.
constexpr GearPart parts[] = {
    {.frame = "Pipe/Pipe_0.png",
     .place = {180, 160},
     .z = -1,
     .flip = true,
     .comesFrom = {800, 1200},
     .fliesTo = {400, 0},
     .delay = 0.3f,
     .weld = Weld{{606, 220}, 1.5f, 60},
     .animation = "Missile_Pipe"},
    {.frame = "Pipe/Pipe_0.png",
     .place = {35, 160},
     .z = -1,
     .comesFrom = {-800, 600},
     .fliesTo = {-400, 0},
     .delay = 0.6f,
     .weld = Weld{{426, 220}, 1.5f, -60},
     .animation = "Missile_Pipe"},
    {.frame = "Fan_Holder.png",
     .place = {220, 70},
     .z = -1,
     .flip = true,
     .comesFrom = {800, 0},
     .fliesTo = {400, 400},
     .delay = 0.9f,
     .weld = Weld{{616, 120}, 1.5f, 90}},
    {.frame = "Fan_Holder.png",
     .place = {-1, 70},
     .z = -1,
     .comesFrom = {-800, 0},
     .fliesTo = {-400, 400},
     .delay = 1.2f,
     .weld = Weld{{416, 120}, 1.5f, -90}},
    {.frame = "Holder.png",
     .place = {110, 180},
     .z = 1,
     .comesFrom = {0, 800},
     .fliesTo = {0, 600},
     .delay = 1.5f,
     .weld = Weld{{516, 240}, 1.5f},
     .anchor = {0.5f, 0.173f}},
    {.frame = "Missile.png",
     .place = {105, 180},
     .comesFrom = {0, 800},
     .fliesTo = {0, 600},
     .delay = 1.5f,
     .anchor = {0.47f, -0.27f}},
    {.frame = "StaticBoost/Static_Boost_0.png",
     .place = {35, -10},
     .kind = PartKind::Trim,
     .animation = "Missile_Boost",
     .on = Missile},
    {.frame = "Flash/Flash_0.png",
     .place = {40, 105},
     .z = 1,
     .kind = PartKind::Trim,
     .scale = 1.5f,
     .animation = "Missile_Flash",
     .on = Missile},
    {.frame = "Fan/Fan_0.png",
     .place = {205, 60},
     .z = -1,
     .kind = PartKind::Trim,
     .animation = "Missile_Fan"},
    {.frame = "Fan/Fan_0.png",
     .place = {15, 60},
     .z = -1,
     .flip = true,
     .kind = PartKind::Trim,
     .animation = "Missile_Fan"},
};

constexpr GearBuild build{.helmet = "Helmet_Missile.png",
                          .helmetBody = BodyPart::MissileHelmet,
                          .rest = {516, 130},
                          .z = 10,
                          .parts = parts,
                          .weapon = Launcher,
                          .weaponBody = BodyPart::MissileLauncher};

// The base class keeps only a reference to this and to the build, so both must outlive the gear.
constexpr ShotLook missile{.gear = PowerUpType::MissileGear,
                           .frame = "Missile.png",
                           .trailFrame = "Trail/Trail_0.png",
                           .trailAnimation = "Missile_Trail",
                           .trailAnchor = {0.52f, 0.58f},
                           .launchSound = Sound::MissileFlick,
                           .flightSound = Sound::MissileMove};

// Up to 10 degrees below level on either side; as directions start at -90, one range covers it.
bool canFly(float direction) { return direction >= -10 && direction <= 190; }

}  // namespace

MissileLauncher::MissileLauncher(Fight& fight) : ShootingGear(fight, build, missile) {}

// A slow flick of 30 gives 15 instead of 10, one of 90 gives 30, and one of 300 is held at 80.
// Just above 120 the speed jumps from 40 to 60.
float MissileLauncher::speedAfter(float flick) {
    const float speed = flick / 3;
    if (flick <= 50) return std::max(speed, 15.0f);
    if (flick <= 120) return std::max(speed, 25.0f);
    return std::clamp(speed, 60.0f, 80.0f);
}

void MissileLauncher::aim(Point finger, float /*dt*/) {
    const Point left(50, 0), right(900, 700);
    const bool isOnStage = finger.x >= left.x && finger.x <= right.x && finger.y <= right.y;
    // A touch counts from its first place on the stage. Whether it flicks or points is settled
    // there, by its height, and holds until it ends.
    if (!swipe_) {
        if (!isOnStage) return;
        constexpr float grabHeight = 180;
        swipe_ = Swipe{.start = finger, .last = finger, .isGrabbed = finger.y <= grabHeight};
    }
    Swipe& swipe = *swipe_;
    // This is the last step alone, not the whole way: a finger that stops before it lets go
    // launches at the lowest speed.
    swipe.flick = glm::distance(swipe.last, finger);
    swipe.last = finger;
    // The direction must be found anew in each call, so that an early return leaves nothing to
    // launch.
    swipe.direction.reset();
    // A pointing finger that has left the stage after aiming too low stays canceled out there,
    // even if it moves to a better direction.
    if (!swipe.isGrabbed && !isOnStage && swipe.isCanceled) return;

    const float direction = directionTo(swipe.isGrabbed ? swipe.start : pivotOf(Missile), finger);
    swipe.isCanceled = !swipe.isGrabbed && !canFly(direction);
    // At its starting point a flick has no direction, and atan2 would make it 0, to the right. So
    // a touch that ends where it began launches nothing.
    if (canFly(direction) && finger != swipe.start) swipe.direction = direction;
}

void MissileLauncher::release() {
    if (swipe_ && swipe_->direction) launch(*swipe_->direction);
    // launch() still reads the flick, so the swipe goes last; the next touch then starts afresh.
    swipe_.reset();
}

void MissileLauncher::launch(float direction) {
    // It leaves from where it is seen, well above its pivot.
    const Sprite& missile = part(Missile);
    // With the anchor at -0.27 the middle of the picture is 0.77 of its height away from the
    // pivot.
    const float height = (0.5f - missile.anchor().y) * missile.contentSize().height;
    if (!shoot(pivotOf(Missile) + height * toward(direction), direction, speedAfter(swipe_->flick))) return;
    // Rotation runs clockwise from upright and adds to the helmet's: direction 60 at a tilt of 3
    // gives 27.
    part(Launcher).setRotation(90 - direction - tilt());
    part(Missile).setVisible(false);
    scheduleOnce("reload", 0.2f, [this] {
        part(Launcher).setRotation(0);
        part(Missile).setVisible(true);
    });
}
