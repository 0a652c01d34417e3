// What is seen and heard when an enemy is hurt or dies, told as data: a list of signs for each power-up, and
// one for the bare fist. Fight/Reactions shows them.
//     sound(Hurt, Masks, Always, Sound::BeePunchHit),
//     effect(Dead, Puppets, InPlay, "Ice Punch PuppetDie", Body, {0, -28}),
#pragma once

#include <string_view>

#include "App/GameTypes.h"
#include "App/SoundTable.h"
#include "base/Geometry.h"

enum class Outcome { Hurt, Dead };

namespace signs {

using enum Outcome;

using Kinds = unsigned;
constexpr Kinds kind(EnemyKind kind) { return 1u << codeOf(kind); }
constexpr Kinds Fronts = kind(EnemyKind::FrontPuppet), Sides = kind(EnemyKind::SidePuppet),
                Masks = kind(EnemyKind::Mask), Puppets = Fronts | Sides, All = Puppets | Masks;

enum class When {
    Always,
    InPlay,  // not while a power-up is presented or taken away
    InShow,
    Bare,  // a fist, in gloves that bring no opening signs
    Held,  // a beam holds the enemy
    NotHeld,
};
using enum When;

enum class At {
    Body,
    Glove,
    Knuckles,  // of the glove, a little lower
    Grip,      // where a beam holds the enemy
};
using enum At;

enum class Turn {
    None,
    Fist,  // as the glove strikes
    FistBack,
    FistLeft,  // the same way round for both
    Gear,
};

struct Sign {
    Outcome outcome;
    Kinds kinds;
    When when;

    int sound = 0;
    int choices = 1;  // of sounds that follow each other

    std::string_view effect = {};
    At at = Body;
    Point offset{0, 0};
    Turn turn = Turn::None;
    float after = 0;  // seconds

    int leftSound = 0;  // of the left fist, where each has one
};

constexpr Sign sound(Outcome outcome, Kinds kinds, When when, int id, int choices = 1) {
    return {outcome, kinds, when, id, choices};
}
constexpr Sign soundOfFist(Outcome outcome, Kinds kinds, When when, int left, int right) {
    return {.outcome = outcome, .kinds = kinds, .when = when, .sound = right, .leftSound = left};
}
constexpr Sign effect(Outcome outcome, Kinds kinds, When when, std::string_view name, At at = Body,
                      Point offset = {0, 0}, Turn turn = Turn::None, float after = 0) {
    return {outcome, kinds, when, 0, 1, name, at, offset, turn, after};
}

// What several power-ups have in common.
inline constexpr Sign ofElements[] = {
    effect(Dead, Puppets, InShow, "NORMAL_DIEFX", Body, {-20, -50}, Turn::Fist),
    effect(Dead, Masks, InShow, "NORMAL_DIEFX"),
};
// Whom a beam doesn't hold dies as under a fist.
inline constexpr Sign ofBeams[] = {
    sound(Dead, All, NotHeld, Sound::PunchHit1, 2),
    effect(Dead, Puppets, NotHeld, "NORMAL_HITFX", Body, {0, -70}),
    effect(Dead, Puppets, NotHeld, "NORMAL_DIEFX", Body, {-20, -50}),
    sound(Dead, Puppets, NotHeld, Sound::PuppetDie1, 3),
    sound(Dead, Masks, NotHeld, Sound::MaskDie),
    effect(Dead, Masks, NotHeld, "NORMAL_HITFX"),
    effect(Dead, Masks, NotHeld, "NORMAL_DIEFX"),
};
inline constexpr Sign ofShots[] = {
    sound(Hurt, Masks, Always, Sound::PunchHit1, 2),
    sound(Dead, Puppets, Always, Sound::PuppetDie1, 3),
    sound(Dead, Masks, Always, Sound::MaskDie),
};

}  // namespace signs
