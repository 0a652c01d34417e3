// The electric punch: current shakes whoever survives the first blow.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// The place of the hit changes with the outcome: a front puppet shows it at the glove when hurt
// and at the knuckles when killed, a side puppet the other way round. A front killed in play fits
// five of these rows. In a show it fits none and has only the InShow row of ofElements, while
// sides and masks still sound ElectricDie and a cry.
constexpr Sign ownSigns[] = {
    sound(Hurt, Puppets, InPlay, Sound::ElectricHit),
    sound(Hurt, Masks, Always, Sound::ElectricHit),
    effect(Hurt, Fronts, InPlay, "Electric Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Hurt, Sides, InPlay, "Electric Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    effect(Hurt, Masks, InPlay, "Electric Punch Hit", Glove, {-10, 0}, Turn::Fist),
    sound(Dead, All, InPlay, Sound::ElectricHit),
    sound(Dead, Fronts, InPlay, Sound::ElectricDie),
    sound(Dead, Fronts, InPlay, Sound::PuppetDie1, 3),
    sound(Dead, Sides | Masks, Always, Sound::ElectricDie),
    sound(Dead, Sides | Masks, Always, Sound::PuppetDie1, 3),
    effect(Dead, Fronts, InPlay, "Electric Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    effect(Dead, Sides | Masks, InPlay, "Electric Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Dead, All, InPlay, "Electric Punch PuppetDie", Glove, {0, 0}, Turn::Fist),
};

// Everything but the idle glove is marked as outliving, the loop on a held enemy included, so
// these may go on once the gloves are gone.
constexpr AnimationRow animations[] = {
    {"ElectricPunch_Idle", "Electric_Punch/Electric_Static/Electric_Static_%d.png", 0, 5, 0.07f},
    outliving({"Electric Punch Hit", "Electric_Punch/Hit/Hit_%d.png", 0, 4, 0.02f}),
    outliving({"Electric Punch PuppetDie", "Electric_Punch/Die/Die_%d.png", 0, 8, 0.04f}),
    outliving({"Electric Punch Loop", "Electric_Punch/Loop/Electric_Loop_%d.png", 0, 3, 0.03f}),
};

constexpr Effect effects[] = {
    {"Electric Punch Hit", 4, onPunch},
    {"Electric Punch PuppetDie", anyNumber, onPunchFreezing, {.anchor = {0.515f, 0.31f}}},
};

}  // namespace

constexpr PowerUpPlan planOfElectricPunch{
    .board = {{{322, 555}, 0.72f}, "* ELECTRIC PUNCH! *", {{555, 549}, 0.85f}},
    .glove = GloveLook{.frame = "Electric_Punch/Electric_Static/Electric_Static_0.png",
                       .animation = "ElectricPunch_Idle",
                       .anchor = {0.773f, 0.492f},
                       .weaponHit = "Electric Punch PuppetDie",
                       .weaponHitSound = Sound::ElectricDie},
    .blows = 2,
    .points = {.hurt = GameSettings::getscoreForElectricPunchHit_(),
               .dead = GameSettings::getscoreForElectricPunchDie_()},
    .element = Element{.hold = {.frame = "Electric_Punch/Loop/Electric_Loop_0.png",
                                .animation = "Electric Punch Loop",
                                .sound = Sound::ElectricLoop},
                       .fall = {0.22f, 0.22f, 0},
                       .wornSound = Sound::ElectricStatic,
                       .shock = "Electric Punch Hit",
                       .leftShockSound = Sound::ElectricHit},
    .commonSigns = ofElements,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
