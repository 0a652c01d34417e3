// The missile gear: a missile is flicked at the enemy.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// The ofShots list comes first and brings the cries of the dying, so they are not repeated here. A
// mask hurt in play thus fits three rows in all: the common punch sound, MissileHit and the
// effect. A hurt puppet is heard even in a show, a hurt mask by MissileHit only in play.
constexpr Sign ownSigns[] = {
    sound(Hurt, Puppets, Always, Sound::MissileHit),
    sound(Hurt, Masks, InPlay, Sound::MissileHit),
    effect(Hurt, Puppets, InPlay, "Missile_Hit"),
    effect(Hurt, Masks, InPlay, "Missile_Hit", Body, {0, -50}),
    sound(Dead, All, Always, Sound::MissileDie),
    effect(Dead, Puppets, Always, "Missile_Die", Body, {-20, -50}),
    effect(Dead, Masks, Always, "Missile_Die"),
};

constexpr AnimationRow animations[] = {
    {"Missile_Fan", "Fan/Fan_%d.png", 0, 4, 0.05f},
    {"Missile_Pipe", "Pipe/Pipe_%d.png", 0, 14, 0.05f},
    {"Missile_Trail", "Trail/Trail_%d.png", 0, 4, 0.05f},
    {"Missile_Flash", "Flash/Flash_%d.png", 0, 3, 0.05f},
    {"Missile_Boost", "StaticBoost/Static_Boost_%d.png", 0, 4, 0.02f},
    {"Missile_Hit", "Hit/Hit_%d.png", 0, 6, 0.04f},
    {"Missile_Die", "Die/Missile_Die_%d.png", 0, 9, 0.025f},
    outliving({"Missile_Tut", "HandTut/hand_%d.png", 0, 7, 0.06f}),
};

// Hits and deaths draw on separate pools, though both are placed and anchored alike.
constexpr Effect effects[] = {
    {"Missile_Hit", 4, onHeadGear, {.pool = Effect::Pool::GearHits, .anchor = blastCenter, .turns = false}},
    {"Missile_Die", 4, onHeadGear, {.pool = Effect::Pool::GearDeaths, .anchor = blastCenter, .turns = false}},
};

}  // namespace

// The first missile hurts and leaves the enemy in the scorched grey until he recovers; the second
// kills. Here the hint asks for a flick and ends with the shot, and as holdsEnemies stays off, no
// enemy is held for practice.
constexpr PowerUpPlan planOfMissileGear{
    .board = {{{315, 550}, 0.78f},
              "* MISSILE GEAR! *",
              {{552, 574}, 0.8f},
              "FLICK MISSILE",
              {{538, 519}, 0.6f},
              {0.65f, 0.6f, 0.65f},
              {0.55f, 0.5f, 0.55f}},
    .hint = GearHint{.countKey = Key("MissileCollected_Count"),
                     .delay = 2.5f,
                     .gesture = GearHint::Gesture::Flick,
                     .endsWithShot = true},
    .blows = 2,
    .points = {.hurt = GameSettings::getscoreForMissileHit_(),
               .dead = GameSettings::getscoreForMissileDie_()},
    .hurtTint = scorched,
    .commonSigns = ofShots,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
