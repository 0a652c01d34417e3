// The laser looper: a beam that burns through whom it holds.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// Held and NotHeld split the deaths between this list and ofBeams, so a row added here says
// nothing of enemies that die outside the beam. The 3 stands for PuppetDie1 and the two sounds
// after it, which must stay neighbours.
constexpr Sign ownSigns[] = {
    sound(Dead, All, Held, Sound::LaserDie),
    effect(Dead, All, Held, "Laser_Die", Grip),
    sound(Dead, Puppets, Held, Sound::PuppetDie1, 3),
    sound(Dead, Masks, Held, Sound::MaskDie),
};

constexpr AnimationRow animations[] = {
    {"Laser_Screw", "Screw_Right/HeadGear_Laser_Screw_%d.png", 0, 9, 0.05f},
    {"Laser_Pump", "Pump_Right/HeadGear_Laser_Pump_%d.png", 0, 2, 0.05f},
    {"Laser_Electric", "StaticEnergy/HeadGear_Laser_Electric_%d.png", 0, 4, 0.041f},
    {"Laser_Glow", "StaticGlow/HeadGear_Laser_Glow_%d.png", 0, 4, 0.2f},
    {"Laser_Dynamic", "Laser Dynamic/Laser_Dynamic_%d.png", 0, 2, 0.041f},
    outliving({"Laser_EndPiece", "EndPiece/EndPiece_%d.png", 0, 1, 0.041f}),
    {"Laser_Burn", "Hit/HeadGear_Laser_Burn_%d.png", 0, 1, 0.08f},
    {"Laser_Die", "Die/HeadGear_Laser_Die_%d.png", 0, 8, 0.03f},
};

// The name must be the one that the Held sign gives, or that sign would have no effect to show.
constexpr Effect effects[] = {
    {"Laser_Die",
     4,
     onHeadGear,
     {.pool = Effect::Pool::GearDeaths, .anchor = blastCenter, .turns = false, .delay = 0.12f}},
};

}  // namespace

// The beam strikes no blows, so blows is 0 instead of the default three, and hurt points stay 0. A
// hint that isn't told to end with a shot ends once it was seen.
constexpr PowerUpPlan planOfLaserGear{
    .board = {{{320, 550}, 0.65f},
              "* LASER LOOPER! *",
              {{545, 564}, 0.85f},
              "SWIPE & HOLD",
              {{528, 514}, 0.65f},
              {0.65f, 0.8f, 0.8f},
              {0.5f, 0.65f, 0.5f}},
    .hint = GearHint{.countKey = Key("LaserCollected_Count"),
                     .delay = 3,
                     .holdsEnemies = true,
                     .target = "Hold to destroy"},
    .blows = 0,
    .points = {.dead = GameSettings::getscoreForLaserDie_()},
    .commonSigns = ofBeams,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
