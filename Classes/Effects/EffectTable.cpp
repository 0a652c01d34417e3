/*
 * Holds the looks of the fight's hit and burst effects as one constant table and finds a row by
 * the name of the effect. Sheets used by several rows are defined once above it, and a row sets
 * only the options that differ from the defaults. The search goes through this table first and
 * then through the effects that the power-up plans bring along.
 */
#include "Effects/EffectTable.h"

#include <algorithm>

#include "App/SoundTable.h"
#include "PowerUps/PowerUpPlan.h"

namespace {

using Cue = Effect::Cue;
using Flip = Effect::Flip;
using Place = Effect::Place;
using Pool = Effect::Pool;
using Sheet = Effect::Sheet;

constexpr Sheet scene{"", 12, playsOnTag}, auraScene{"", 14, playsOnTag};
// The same picture sheet may appear under several constants: commonD and commonDTop share
// "CommonD" but differ in their number and in whether the tag plays or freezes. Choose the
// constant by these, not by the picture alone.
constexpr Sheet commonC{"CommonC", -1, playsOnTag}, commonD{"CommonD", 1, playsOnTag};
constexpr Sheet commonDTop{"CommonD", 12, freezesTag};
constexpr Sheet rockets{"Rocket_Blast", 0, freezesTag};
constexpr Sheet monsterSheet{"MonsterHit", 1, playsOnTag}, hydraSheet{"MonsterHit", 1, freezesTag};
constexpr Sheet bites{"PupSheet2", 1, playsOnTag}, sideWeapons{"PupSheet2", 0, playsOnTag};
constexpr Sheet maskBursts{"MaskSheetPHW", 1, playsOnTag}, maskWeapons{"MaskWeapon", 1, playsOnTag};

// The frames are the animation of the same name, which the fight loads together with the sheet.
// clang-format off
constexpr Effect effects[] = {
    // Punches, bursts and blasts
    {"NORMAL_HITFX", 4, commonC, {.scale = 2}},
    {"NORMAL_DIEFX", 4, commonC, {.scale = 2}},
    {"CoinBag_Burst", 3, scene,
     {.scale = 1.2f, .turns = false, .delay = 0.25f, .hiddenAtFirst = true, .needsGoldenPunch = true}},
    {"CoinBag_Burst_Small", 3, scene,
     {.scale = 0.7f, .turns = false, .delay = 0.15f, .hiddenAtFirst = true, .animation = "CoinBag_Burst"}},
    {"Coin_FX", 1, commonDTop, {.scale = 1.2f, .turns = false}},
    {"ROCKET_BLAST", 3, rockets, {.delay = 0.15f, .sounds = {Cue::EveryCall, Sound::MaskRocketBlast}}},
    {"*MONSTER HIT FX", 3, monsterSheet,
     {.pool = Pool::MonsterHits, .scale = 1.5f, .flip = Flip::X, .delay = 0.15f}},
    {"MASKBITE_FX", 3, bites, {.pool = Pool::MonsterHits, .scale = 1.3f, .flip = Flip::X, .delay = 0.15f}},
    {"OShieldPunch", 2, commonD, {.flip = Flip::X}},

    // Thrown weapons that burst, and what the aura hits
    {"AuraHit", 2, auraScene, {.scale = 1.2f, .flip = Flip::X, .sounds = {Cue::WhenShown, Sound::AuraHit}}},
    {"HYDRA_WEAPON_PHW", 1, hydraSheet},
    {"*MASK1 PHW", 2, maskBursts, {.flip = Flip::X}},
    {"*MASK2 PHW", 2, maskBursts, {.flip = Flip::X}},
    {"*MASK1 WHP", 2, maskWeapons, {.flip = Flip::X}},
    {"*MASK2 WHP", 2, maskWeapons, {.flip = Flip::X}},
    {"EURO3_PHW", 4, sideWeapons, {.flip = Flip::X}},
    {"EURO4_PHW1", 4, sideWeapons, {.pool = Pool::Euro4Bursts, .flip = Flip::XUpsideDown}},
    {"EURO4_PHW2", 4, sideWeapons, {.pool = Pool::Euro4Bursts, .flip = Flip::Y}},
    {"INDIAN3_PHW", 4, sideWeapons, {.flip = Flip::X}},
    {"INDIAN4_PHW", 4, sideWeapons, {.flip = Flip::XOrElseY}},
    {"ORIEN3_PHW", 4, sideWeapons, {.flip = Flip::X}},
    {"ORIEN4_PHW", 4, sideWeapons, {.offset = {0, 30}, .flip = Flip::XUpsideDown}},
};
// clang-format on

bool isCalled(const Effect& effect, std::string_view name) {
    // A leading star makes the rest of the row's name an ending: "*MASK1 PHW" fits every name that
    // ends in "MASK1 PHW", whatever stands before it. Without a star the whole name must be equal,
    // so "CoinBag_Burst" doesn't catch "CoinBag_Burst_Small".
    return effect.name.starts_with('*') ? name.ends_with(effect.name.substr(1)) : name == effect.name;
}

}  // namespace

// The first match wins, so a row of the shared table hides a plan's effect of the same name, and
// an exact name must stand before a starred row that would also fit it. The result is null if
// nothing fits, so callers have to test it.
const Effect* findEffect(std::string_view name) {
    const auto isIt = [name](const Effect& effect) { return isCalled(effect, name); };
    const auto* found = std::ranges::find_if(effects, isIt);
    if (found != std::end(effects)) return found;
    for (const PowerUpPlan* plan : powerUpPlans()) {
        const auto own = std::ranges::find_if(plan->effects, isIt);
        // Turns the iterator into a plain pointer to the plan's own element. Nothing is copied, so
        // it is valid only as long as the plan's effects are.
        if (own != plan->effects.end()) return &*own;
    }
    return nullptr;
}
