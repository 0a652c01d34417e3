// The alien abductor: its beam pulls enemies into the gear.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// Sound and picture of the death both hang on the same condition, Held, so they come together or
// not at all. There is no row for Hurt, in keeping with the plan's 0 blows.
constexpr Sign ownSigns[] = {
    sound(Dead, All, Held, Sound::AlienDie),
    effect(Dead, All, Held, "Alien_Die", Grip, {0, 0}, Turn::Gear),
};

constexpr AnimationRow animations[] = {
    {"Alien_DynWood", "Dyn_Wood/Dyn_Wood_%d.png", 0, 4, 0.05f},
    {"Alien_Flash", "Flash/Flash_%d.png", 0, 3, 0.15f},
    {"Alien_Loop", "Loop/Loop_%d.png", 0, 2, 0.03f},
    {"Alien_Hit", "Hit_Loop/Hit_%d.png", 0, 4, 0.03f},
    {"Alien_StaticWood", "Static_Wood/Static_Wood_%d.png", 0, 4, 0.05f},
    {"Alien_Woom", "Woom/Woom_%d.png", 0, 4, 0.1f},
    outliving({"Alien_Die", "Die/Alien_Die_%d.png", 0, 12, 0.02f}),
};

// The name has to match the one in the signs and in the animations; change it in all three.
constexpr Effect effects[] = {
    {"Alien_Die", 4, onHeadGear, {.pool = Effect::Pool::GearDeaths, .scale = 1.3f, .delay = 0.12f}},
};

}  // namespace

// Being constexpr, the plan takes nothing but constants, the score included. Points are set for a
// death alone, and the signs shared with other gears are those of beams, not of shots.
constexpr PowerUpPlan planOfAlienGear{
    .board = {{{322, 550}, 0.78f},
              "* ALIEN GEAR! *",
              {{548, 574}, 0.8f},
              "SWIPE & HOLD",
              {{538, 519}, 0.6f},
              {0.7f, 0.6f, 0.7f},
              {0.6f, 0.5f, 0.6f}},
    .hint = GearHint{.countKey = Key("AlienCollected_Count"),
                     .delay = 3,
                     .holdsEnemies = true,
                     .target = "Hold to Abduct"},
    .blows = 0,
    .points = {.dead = GameSettings::getscoreForAlienDie_()},
    .commonSigns = ofBeams,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
