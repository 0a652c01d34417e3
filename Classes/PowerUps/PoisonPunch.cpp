// The poison punch: one blow, and the enemy turns green and is flung away.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

constexpr Sign ownSigns[] = {
    sound(Dead, All, Always, Sound::PoisonHit),
    effect(Dead, All, InPlay, "Poison Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Dead, Fronts, InPlay, "Poison Punch PuppetDie", Body, {0, 0}, Turn::None, 0.25f),
    effect(Dead, Sides, InPlay, "Poison Punch PuppetDie", Body, {0, 0}, Turn::None, 0.2f),
    effect(Dead, Masks, InPlay, "Poison Punch PuppetDie", Body, {0, 30}, Turn::None, 0.15f),
};

// The death row starts at picture 1 because its effect already names picture 0 as its first frame.
constexpr AnimationRow animations[] = {
    {"PoisonPunch_Idle", "Poison_Punch/Static/Poison_Static_%d.png", 0, 4, 0.08f},
    outliving({"Poison Punch Hit", "Poison_Punch/Hit/Poison_Hit_%d.png", 0, 6, 0.02f}),
    outliving({"Poison Punch PuppetDie", "Poison_Punch/Die/Posion_Die_%d.png", 1, 8, 0.02f}),
};

// The cry and PoisonDie hang on this effect and follow its delay, which is why the signs above
// list only PoisonHit.
constexpr Effect effects[] = {
    {"Poison Punch Hit", 4, onPunch, {.squash = 0.7f, .anchor = {0.517f, 0.339f}, .flip = Effect::Flip::X}},
    {"Poison Punch PuppetDie",
     anyNumber,
     onPunchFreezing,
     {.delay = 0.12f,
      .sounds = {Effect::Cue::AfterDelay, Sound::PuppetDie3, Sound::PoisonDie},
      .firstFrame = "Poison_Punch/Die/Posion_Die_0.png"}},
};

constexpr Color poisoned[] = {{77, 189, 71}};

}  // namespace

// The body breaks at 0.5 seconds and shrinks at 0.6, later than under the other punches, which
// leaves time to see it flung. With burnsAway off it only takes the one green of deathTints. A
// single blow kills, so there are no hurt points and no hold.
constexpr PowerUpPlan planOfPoisonPunch{
    .board = {{{326, 550}, 0.73f}, "* POISON PUNCH! *", {{543, 549}, 0.85f}},
    .glove = GloveLook{.frame = "Poison_Punch/Static/Poison_Static_0.png",
                       .animation = "PoisonPunch_Idle",
                       .anchor = {0.675f, 0.499f},
                       .leftGrowth = 1.7f,
                       .weaponHit = "Poison Punch Hit",
                       .weaponHitSound = Sound::PoisonHit},
    .blows = 1,
    .points = {.dead = GameSettings::getscoreForPoisonPunchDie_()},
    .element = Element{.fall = {0.6f, 0.5f, 0.2f},
                       .burnsAway = false,
                       .flings = true,
                       .wristHurtsMasks = false,
                       .wornSound = Sound::PoisonStatic,
                       .shock = "Poison Punch Hit",
                       .leftShockSound = Sound::PoisonHit},
    .deathTints = poisoned,
    .commonSigns = ofElements,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
