// The spider punch: the first blow leaves a web that holds the enemy.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// Describes one punch as compile-time data, with no steps of its own. Tables of signs, animations
// and effects are gathered by the plan at the end. They are tied together by name: a sign names an
// effect, and the same name stands again among the animations and among the effects, where its
// drawing settings are.
constexpr Sign ownSigns[] = {
    sound(Hurt, All, InPlay, Sound::SpiderHit),
    effect(Hurt, All, InPlay, "Spider Punch Hit", Glove, {0, 0}, Turn::FistBack),
    sound(Dead, All, InPlay, Sound::SpiderHit),
    sound(Dead, All, Always, Sound::SpiderDie),
    soundOfFist(Dead, Fronts, Always, Sound::PuppetDie2, Sound::PuppetDie1),
    sound(Dead, Sides | Masks, Always, Sound::PuppetDie1),
    effect(Dead, Fronts, InPlay, "Spider Punch Hit", Glove, {-10, 0}, Turn::FistLeft),
    effect(Dead, Sides | Masks, InPlay, "Spider Punch Hit", Glove, {0, 0}, Turn::FistLeft),
    effect(Dead, Puppets, InPlay, "Spider Punch PuppetDie", Body, {0, -28}),
    effect(Dead, Masks, InPlay, "Spider Punch PuppetDie"),
};

// The first text of a row is its key. The plan below asks for "SpiderPunch_Idle" and "Spider Punch
// Loop" by it, so a key has to change in all places at once, down to spaces and underscores.
constexpr AnimationRow animations[] = {
    {"SpiderPunch_Idle", "Spider_Punch/Static/Static_%d.png", 0, 5, 0.08f},
    {"Spider Punch Hit", "Spider_Punch/Hit/Hit_%d.png", 0, 3, 0.03f},
    {"Spider Punch PuppetDie", "Spider_Punch/Die/Die_%d.png", 0, 8, 0.03f},
    {"Spider Punch Loop", "Spider_Punch/Loop/Loop_%d.png", 0, 4, 0.03f},
    outliving({"Spider Punch Revive", "Spider_Punch/Revive/Revive_%d.png", 0, 3, 0.03f}),
};

// Designated fields have to stay in the order in which their struct declares them; those left out
// keep its defaults.
constexpr Effect effects[] = {
    {"Spider Punch Hit",
     4,
     onPunch,
     {.scale = 1.2f, .anchor = {0.4925f, 0.65f}, .flip = Effect::Flip::XUpsideDown}},
    {"Spider Punch PuppetDie", 1, onPunch, {.flip = Effect::Flip::XUpsideDown, .delay = 0.08f}},
};

}  // namespace

// A puppet that outlasts the hold has its hit count reset and its hearts restored, so the second
// of the two blows has to land before that. The end sound is played once more than 0.8 of the hurt
// time is over.
constexpr PowerUpPlan planOfSpiderPunch{
    .board = {{{327, 558}, 0.72f}, "* SPIDER PUNCH! *", {{543, 549}, 0.85f}},
    .glove = GloveLook{.frame = "Spider_Punch/Static/Static_0.png",
                       .animation = "SpiderPunch_Idle",
                       .anchor = {0.7f, 0.535f},
                       .weaponHit = "Spider Punch Hit",
                       .weaponHitSound = Sound::SpiderHit},
    .blows = 2,
    .points = {.hurt = GameSettings::getscoreForSpiderPunchHit_(),
               .dead = GameSettings::getscoreForSpiderPunchDie_()},
    .element = Element{.hold = {.frame = "Spider_Punch/Loop/Loop_0.png",
                                .animation = "Spider Punch Loop",
                                .sound = Sound::SpiderLoop,
                                .endSound = Sound::SpiderRevive,
                                .grows = true,
                                .onPuppetAfter = 0.25f,
                                .onMaskAfter = 0.15f},
                       .fall = {0.28f, 0.28f},
                       .wornSound = Sound::SpiderStatic,
                       .shock = "Spider Punch Hit",
                       .leftShockSound = Sound::SpiderHit,
                       .rightShockSound = Sound::SpiderHit},
    .commonSigns = ofElements,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
