// The fire punch: one blow, and what is hit burns away.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// One blow kills, so there are no rows for Hurt. This plan names no commonSigns, hence the InShow
// row for puppets stands here; masks need none, as their four rows hold Always. A puppet fits
// either that single row or the four InPlay ones.
constexpr Sign ownSigns[] = {
    effect(Dead, Puppets, InShow, "NORMAL_DIEFX", Body, {-20, -50}),
    sound(Dead, Puppets, InPlay, Sound::FirePunchHit),
    sound(Dead, Puppets, InPlay, Sound::FirePunchBurn),
    effect(Dead, Puppets, InPlay, "Fire Punch Hit", Body, {0, -100}),
    effect(Dead, Puppets, InPlay, "Fire Punch PuppetBurn"),
    sound(Dead, Masks, Always, Sound::FirePunchHit),
    sound(Dead, Masks, Always, Sound::FirePunchBurn),
    effect(Dead, Masks, Always, "Fire Punch Hit", Body, {0, -100}),
    effect(Dead, Masks, Always, "Fire Punch PuppetBurn"),
};

constexpr AnimationRow animations[] = {
    {"FirePunch_Idle", "Fire_Punch/Fire_Punch_Static/FirePunchStatic_%d.png", 0, 4, 0.08f},
    outliving({"Fire Punch Hit", "Fire_Punch/Fire_Punch_Hit/FirePunch_Hit_%d.png", 0, 12, 0.02f}),
    {"Fire Punch PuppetBurn", "Fire_Punch/Fire_Punch_Puppet_Burn/FirePunch_PuppetBurn_%d.png", 0, 15, 0.02f},
    {"Fire Punch Move", "Fire_Punch/Fire_Punch_Move/FirePunchMove_%d.png", 0, 4, 0.041f},
};

// The hit is drawn off its point, and an offset that suits one side doesn't suit its mirror image,
// so the flipped picture has a place and an angle of its own.
constexpr Effect effects[] = {
    {"Fire Punch Hit",
     1,
     onPunch,
     {.pool = Effect::Pool::PunchHits,
      .offset = {-30, 30},
      .flip = Effect::Flip::X,
      .flippedPlace = Effect::Place{{25, -15}, Degrees(-30)}}},
    {"Fire Punch PuppetBurn", anyNumber, onPunchFreezing, {.turns = false, .delay = 0.12f}},
};

}  // namespace

// Burning comes at 0.15 seconds, a little before the body shrinks and breaks at 0.2. No hold is
// given, so its frame is empty and holds() is false: nobody survives to be held. The left glove's
// growth is raised from 1.5 to 1.7, which the right one has by default.
constexpr PowerUpPlan planOfFirePunch{
    .board = {{{316, 550}, 0.74f}, "* FIRE PUNCH! *", {{538, 544}, 0.9f}},
    .glove = GloveLook{.frame = "Fire_Punch/Fire_Punch_Static/FirePunchStatic_0.png",
                       .animation = "FirePunch_Idle",
                       .anchor = {0.65f, 0.5f},
                       .upright = GloveLook::Upright{"Fire Punch Move", {0.5f, 0.58f}, {130, 110}},
                       .leftGrowth = 1.7f,
                       .weaponHit = "Fire Punch Hit"},
    .blows = 1,
    .points = {.dead = GameSettings::getscoreForFirePunchDie_()},
    .element = Element{.fall = {0.2f, 0.2f, 0.15f},
                       .wornSound = Sound::FirePunchStatic,
                       .swingSound = Sound::FirePunchMove,
                       .shock = "Fire Punch Hit"},
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
