// The freeze punch: the first blow turns to ice, the second breaks it.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// The breaking ice and the cry hold Always and for all kinds, so a death is heard even while a
// power-up is presented, though its effects are not shown then. A mask's hit is shifted by -10
// only when it is hurt; when it dies it shares the unshifted row with the sides.
constexpr Sign ownSigns[] = {
    sound(Hurt, Puppets, InPlay, Sound::IceHit),
    sound(Hurt, Masks, Always, Sound::IceHit),
    effect(Hurt, Fronts | Masks, InPlay, "Ice Punch Hit", Glove, {-10, 0}, Turn::Fist),
    effect(Hurt, Sides, InPlay, "Ice Punch Hit", Glove, {0, 0}, Turn::Fist),
    sound(Dead, All, InPlay, Sound::IceHit),
    sound(Dead, All, Always, Sound::IceDie),
    sound(Dead, All, Always, Sound::PuppetDie1, 3),
    effect(Dead, Fronts, InPlay, "Ice Punch Hit", Glove, {-10, 0}, Turn::Fist),
    effect(Dead, Sides | Masks, InPlay, "Ice Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Dead, Puppets, InPlay, "Ice Punch PuppetDie", Body, {0, -28}),
    effect(Dead, Masks, InPlay, "Ice Punch PuppetDie", Body, {0, 0}, Turn::Fist),
};

// Freezing and thawing use the same pictures: the reverse row swaps 0 and 8 and has 0.02 in place
// of 0.05. Only the thaw is marked as outliving, so that it can still run when the gloves are
// gone.
constexpr AnimationRow animations[] = {
    {"IcePunch_Idle", "Ice_Punch/Static/Static_%d.png", 0, 4, 0.08f},
    {"Ice Punch Hit", "Ice_Punch/Hit/Hit_%d.png", 0, 4, 0.04f},
    {"Ice Punch PuppetDie", "Ice_Punch/Die/Die_%d.png", 0, 6, 0.05f},
    {"Ice Punch Freeze", "Ice_Punch/Freeze/Freeze_%d.png", 0, 8, 0.05f},
    outliving({"Ice Punch FreezeReverse", "Ice_Punch/Freeze/Freeze_%d.png", 8, 0, 0.02f}),
};

constexpr Effect effects[] = {
    {"Ice Punch Hit", 4, onPunch, {.scale = 1.1f, .flip = Effect::Flip::XUpsideDown}},
    {"Ice Punch PuppetDie",
     anyNumber,
     onPunchFreezing,
     {.scale = 0.8f, .anchor = blastCenter, .turns = false}},
};

}  // namespace

// Naming a melting animation makes the freeze run once and then stand, instead of repeating. The
// fall gives no third number, so burn stays at never, in keeping with burnsAway being off. The
// blue hurtTint is for the enemy who survives the first blow; the dead take the default soot.
constexpr PowerUpPlan planOfFreezePunch{
    .board = {{{322, 550}, 0.73f}, "* FREEZE PUNCH! *", {{543, 549}, 0.85f}},
    .glove = GloveLook{.frame = "Ice_Punch/Static/Static_0.png",
                       .animation = "IcePunch_Idle",
                       .anchor = {0.553f, 0.495f},
                       .weaponHit = "Ice Punch Hit",
                       .weaponHitSound = Sound::IceHit},
    .blows = 2,
    .points = {.hurt = GameSettings::getscoreForFreezePunchHit_(),
               .dead = GameSettings::getscoreForFreezePunchDie_()},
    .element = Element{.hold = {.frame = "Ice_Punch/Freeze/Freeze_0.png",
                                .animation = "Ice Punch Freeze",
                                .melting = "Ice Punch FreezeReverse",
                                .startSound = Sound::IceFreeze,
                                .sound = Sound::IceShiver,
                                .endSound = Sound::IceThaw},
                       .fall = {0.25f, 0.25f},
                       .burnsAway = false,
                       .wornSound = Sound::IceStatic,
                       .shock = "Ice Punch Hit",
                       .leftShockSound = Sound::IceHit},
    .hurtTint = Color{0, 175, 233},
    .commonSigns = ofElements,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
