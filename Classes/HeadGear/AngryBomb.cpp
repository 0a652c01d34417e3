/*
 * Turns the drag of a finger into one shot from a sling. aim() notes where the pull began and
 * moves the bomb with the finger, release() shoots from there and hides the bomb for 0.15 seconds,
 * and update() keeps both strings stretched to wherever it is. pull_ is set from the first touch
 * on the sling until release(), and the bomb bobs while it is empty. Whether a bomb is loaded is
 * kept nowhere but in its visibility.
 */
#include "HeadGear/AngryBomb.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "App/SoundManager.h"
#include "HeadGear/GearAim.h"
#include "actions/Actions.h"

namespace {

constexpr Point bombRest{96, 225};

// The order has to be that of the rows below, since a part is found by its index there.
enum Part {
    LeftCog,
    RightCog,
    LeftThread,
    RightThread,
    LeftHolder,
    RightHolder,
    LeftString,
    RightString,
    Bomb,
    LeftClip,
    RightClip
};

constexpr GearPart parts[] = {
    {.frame = "Cog.png",
     .place = {-4, 70},
     .z = -1,
     .comesFrom = {-800, 0},
     .delay = 0.4f,
     .weld = Weld{{436, 130}, 1.5f, 90}},
    {.frame = "Cog.png",
     .place = {196, 70},
     .z = -1,
     .comesFrom = {800, 0},
     .delay = 0.7f,
     .weld = Weld{{596, 130}, 1.5f, 90}},
    {.frame = "Thread/Thread_0.png",
     .place = {2, 187},
     .comesFrom = {-800, 0},
     .fliesTo = {400, 433},
     .delay = 1},
    {.frame = "Thread/Thread_0.png",
     .place = {189, 187},
     .flip = true,
     .comesFrom = {800, 0},
     .fliesTo = {-400, 400},
     .delay = 1},
    {.frame = "Holder/Holder_0.png",
     .place = {32, 220},
     .z = 1,
     .comesFrom = {0, 800},
     .fliesTo = {400, 400},
     .delay = 1,
     .weld = Weld{.place = {491, 240}, .isHeard = false}},
    {.frame = "Holder/Holder_0.png",
     .place = {158, 220},
     .z = 1,
     .flip = true,
     .comesFrom = {0, 800},
     .fliesTo = {-400, 400},
     .delay = 1,
     .weld = Weld{{541, 240}}},
    {.frame = "String.png",
     .place = {0, 257},
     .z = 2,
     .comesFrom = {0, 800},
     .fliesTo = {-400, 0},
     .delay = 1.4f,
     .weld = Weld{{516, 240}, 1.5f},
     .anchor = {0.03f, 0.563f},
     .rotation = 25},
    {.frame = "String.png",
     .place = {195, 257},
     .z = 2,
     .flip = true,
     .comesFrom = {0, 800},
     .fliesTo = {400, 0},
     .delay = 1.4f,
     .anchor = {0.97f, 0.563f},
     .rotation = -25},
    {.frame = "Bombl.png", .place = bombRest, .z = 3, .comesFrom = {0, 800}, .delay = 1.4f, .scale = 1.2f},
    {.frame = "Clip.png", .place = {-10, 254}, .z = 2, .kind = PartKind::Trim},
    {.frame = "Clip.png", .place = {205, 254}, .z = 2, .kind = PartKind::Trim},
};

// Timed to the landings, 0.4 seconds after each delay: helmet at 0.4, left cog at 0.8, right cog
// at 0.7 + 0.4 = 1.1, strings and bomb at 1.4 + 0.4 = 1.8.
constexpr Jolt jolts[] = {{0.4f, {0, -5}}, {0.8f, {5, 0}}, {1.1f, {-5, 0}}, {1.8f, {0, -5}}};

constexpr GearBuild build{.helmet = "Helmet.png",
                          .helmetBody = BodyPart::AngryBombHelmet,
                          .rest = {516, 130},
                          .parts = parts,
                          .jolts = jolts};

constexpr ShotLook bomb{.gear = PowerUpType::AngryBombGear,
                        .frame = "Bombl.png",
                        .trailFrame = "Trail/Trail_0.png",
                        .trailAnimation = "AngryBomb_Trail",
                        .seenAsTrail = true,
                        .box = 0.55f,
                        .launchSound = Sound::MissileFlick,
                        .flightSound = Sound::MissileMove,
                        .flightLoop = Sound::AngryBombMove};

// The sling's middle, through which every bomb flies.
constexpr Point slingMiddle{512, 308};

}  // namespace

AngryBomb::AngryBomb(Fight& fight) : ShootingGear(fight, build, bomb) {}

void AngryBomb::putTogether() {
    ShootingGear::putTogether();
    part(LeftCog).runAction(act::repeatForever(act::rotateBy(0.2f, 45)));
    part(RightCog).runAction(act::repeatForever(act::rotateBy(0.2f, -45)));
}

void AngryBomb::update(float dt) {
    ShootingGear::update(dt);
    if (!isReady()) return;
    if (!pull_ && isLoaded()) bob();
    // After bob(), so that the strings meet the bomb where it is now. The right one is drawn
    // flipped, toward the left, hence nearly half a turn more.
    stretch(LeftString, 3);
    stretch(RightString, 177);
}

void AngryBomb::aim(Point finger, float /*dt*/) {
    constexpr float longestPull = 280, highest = 350;
    if (!pull_) {
        const Point low(314, 74), high(742, 544);
        const bool isOnSling = Rect{low.x, low.y, high.x - low.x, high.y - low.y}.contains(finger);
        if (!isOnSling || !isLoaded()) return;
        pull_ = Pull{.start = finger};
    }
    // Measured from the first touch and not from the sling, so that grabbing the bomb off its
    // middle does not count as a pull.
    pull_->length = glm::distance(pull_->start, finger);
    pull_->direction = directionTo(finger, slingMiddle);
    turnHead(pull_->direction);

    // The direction is already taken, so this limit moves the bomb but does not turn the shot. A
    // finger at (512, 8) is 300 below the middle, more than 280, so the bomb stops at (512, 28).
    finger.y = std::min(finger.y, highest);
    Point place = finger;
    if (glm::distance(slingMiddle, finger) > longestPull) {
        place = slingMiddle - longestPull * toward(pull_->direction);
        // Going back along the direction can lift it again: a finger at (912, 508) gives a y of
        // about 433, which is cut to 350.
        place.y = std::min(place.y, highest);
    }
    part(Bomb).setPosition(onHelmet(place));
    part(Bomb).setRotation(90 - pull_->direction);
}

void AngryBomb::release() {
    if (!pull_) return;
    const Pull pull = *std::exchange(pull_, std::nullopt);
    constexpr float hardPull = 50;
    // Has to come before the bomb is put back, as the shot leaves from where it was pulled to. A
    // pull above 50 gives a speed of 20; a mere tap still shoots, at 15.
    const bool flies = shoot(pivotOf(Bomb), pull.direction, pull.length > hardPull ? 20 : 15);
    part(Bomb).setPosition(bombRest);
    part(Bomb).setRotation(0);
    // After a refused shot the bomb is back on the sling and visible, so it still counts as
    // loaded.
    if (!flies) return;
    SoundManager::playSoundEffect(Sound::AngryBombFlick);
    for (Part thread : {LeftThread, RightThread}) part(thread).runAction(act::animate("AngryBomb_Thread"));
    for (Part holder : {LeftHolder, RightHolder}) part(holder).runAction(act::animate("AngryBomb_Holder"));
    part(Bomb).setVisible(false);
    scheduleOnce("reload", 0.15f, [this] { part(Bomb).setVisible(true); });
}

bool AngryBomb::isLoaded() const { return part(Bomb).visible(); }

// Impatiently, up and down.
void AngryBomb::bob() {
    constexpr int halfWay = 40;  // ticks
    // Runs from 0 to 79 and is folded into down and up: tick 60 gives min(60, 20) = 20, which is
    // 10 points below rest. The deepest is 20 points, at tick 40.
    bobTick_ = (bobTick_ + 1) % (2 * halfWay);
    const int down = std::min(bobTick_, 2 * halfWay - bobTick_);
    part(Bomb).setPosition(bombRest - Point(0, 0.5f * static_cast<float>(down)));
}

void AngryBomb::stretch(int string, float slack) {
    constexpr float pictureLength = 109;
    Sprite& strip = part(string);
    // At rest the left string spans (0, 257) to (96, 225), about 101 long, so it is scaled to 0.93
    // and turned by 3 + 18 = 21 degrees. Its anchor is near the outer end, which therefore stays
    // put.
    const Point way = part(Bomb).position() - strip.position();
    strip.setScale(glm::length(way) / pictureLength, 1);
    strip.setRotation(slack - directionTo({0, 0}, way));
}
