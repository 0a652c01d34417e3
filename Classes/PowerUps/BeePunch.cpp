// The bee punch: bees swarm about whoever survives the first blow.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// Several rows may fit one blow, as each is matched by outcome, kind of enemy and moment: a front
// puppet killed in play fits four, two sounds and two effects. While a power-up is presented, a
// front's death fits none here, whereas sides and masks keep BeePunchDie.
constexpr Sign ownSigns[] = {
    sound(Hurt, Puppets, InPlay, Sound::BeePunchHit),
    sound(Hurt, Masks, Always, Sound::BeePunchHit),
    effect(Hurt, Puppets, InPlay, "Bee Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    sound(Dead, All, InPlay, Sound::BeePunchHit),
    sound(Dead, Fronts, InPlay, Sound::BeePunchDie),
    sound(Dead, Sides | Masks, Always, Sound::BeePunchDie),
    effect(Dead, All, InPlay, "Bee Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    effect(Dead, All, InPlay, "Bee Punch PuppetDie"),
};

// The names are the keys that tie these rows to the signs, the effects and the plan, so a row
// renamed here must be renamed there too.
constexpr AnimationRow animations[] = {
    {"BeePunch_Idle", "Bee_Punch/Bee_Punch_Static/BeePunchStatic_%d.png", 0, 1, 0.08f},
    outliving({"Bee Punch Hit", "Bee_Punch/Bee_Punch_Hit/Bee_Hit_%d.png", 0, 6, 0.02f}),
    {"Bee Punch PuppetDie", "Bee_Punch/Bee_Punch_Puppet_Die/Bee_PuppetDie_%d.png", 0, 6, 0.06f},
    {"Bee Punch Loop", "Bee_Punch/Bee_Punch_Loop/Bee_Loop_%d.png", 0, 3, 0.03f},
};

constexpr Effect effects[] = {
    {"Bee Punch Hit", 1, onPunch, {.pool = Effect::Pool::PunchHits, .flip = Effect::Flip::XUpsideDown}},
    {"Bee Punch PuppetDie", anyNumber, onPunchFreezing, {.turns = false}},
};

}  // namespace

// The first of the two blows only hurts, and the loop then stays on the enemy; the second kills. A
// burn of 0 comes with the blow itself, while leaving it out would mean never (-1). No melting is
// named, so the hold's animation repeats.
constexpr PowerUpPlan planOfBeePunch{
    .board = {{{327, 555}, 0.75f}, "* BEE PUNCH! *", {{538, 544}, 0.85f}},
    .glove = GloveLook{.frame = "Bee_Punch/Bee_Punch_Static/BeePunchStatic_0.png",
                       .animation = "BeePunch_Idle",
                       .anchor = {0.89f, 0.52f},
                       .weaponHit = "Bee Punch Hit"},
    .blows = 2,
    .points = {.hurt = GameSettings::getscoreForBeePunchHit_(),
               .dead = GameSettings::getscoreForBeePunchDie_()},
    .element = Element{.hold = {.frame = "Bee_Punch/Bee_Punch_Loop/Bee_Loop_0.png",
                                .animation = "Bee Punch Loop",
                                .sound = Sound::BeePunchLoop,
                                .height = 0.8f},
                       .fall = {0.15f, 0.15f, 0},
                       .wornSound = Sound::BeePunchStatic,
                       .swingSound = Sound::BeePunchMove,
                       .shock = "Bee Punch Hit",
                       .leftShockSound = Sound::BeePunchHit,
                       .rightShockSound = Sound::BeePunchHit},
    .commonSigns = ofElements,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
