#include "Effects/EffectTable.h"

#include <algorithm>
#include <limits>

#include "App/SoundManager.h"
#include "Effects/FightStage.h"

namespace {

using Cue = Effect::Cue;
using Flip = Effect::Flip;
using Place = Effect::Place;
using Pool = Effect::Pool;
using Sheet = Effect::Sheet;

constexpr int freezes = 0;  // in place of the tag
constexpr Sheet scene{"", 12, playsOnTag}, auraScene{"", 14, playsOnTag};
constexpr Sheet commonC{"CommonC", -1, playsOnTag}, commonD{"CommonD", 1, playsOnTag};
constexpr Sheet commonDTop{"CommonD", 12, freezes};
constexpr Sheet rockets{"Rocket_Blast", 0, freezes};
constexpr Sheet monsterSheet{"MonsterHit", 1, playsOnTag}, hydraSheet{"MonsterHit", 1, freezes};
constexpr Sheet bites{"PupSheet2", 1, playsOnTag}, sideWeapons{"PupSheet2", 0, playsOnTag};
constexpr Sheet maskBursts{"MaskSheetPHW", 1, playsOnTag}, maskWeapons{"MaskWeapon", 1, playsOnTag};
constexpr Sheet punch{"Punch", 13, playsOnTag}, punchDeath{"Punch", 13, freezes};
constexpr Sheet headGear{"HeadGear", 1, freezes};
constexpr Point blastCenter{0.458f, 0.477f};
constexpr int anyNumber = std::numeric_limits<int>::max();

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

    // Power-up gloves
    {"Fire Punch Hit", 1, punch,
     {.pool = Pool::PunchHits, .offset = {-30, 30}, .flip = Flip::X,
      .flippedPlace = Place{{25, -15}, Degrees(-30)}}},
    {"Fire Punch PuppetBurn", anyNumber, punchDeath, {.turns = false, .delay = 0.12f}},
    {"Poison Punch Hit", 4, punch, {.squash = 0.7f, .anchor = {0.517f, 0.339f}, .flip = Flip::X}},
    {"Poison Punch PuppetDie", anyNumber, punchDeath,
     {.delay = 0.12f, .sounds = {Cue::AfterDelay, Sound::PuppetDie3, Sound::PoisonDie},
      .firstFrame = "Poison_Punch/Die/Posion_Die_0.png"}},
    {"Electric Punch Hit", 4, punch},
    {"Electric Punch PuppetDie", anyNumber, punchDeath, {.anchor = {0.515f, 0.31f}}},
    {"Bee Punch Hit", 1, punch, {.pool = Pool::PunchHits, .flip = Flip::XUpsideDown}},
    {"Bee Punch PuppetDie", anyNumber, punchDeath, {.turns = false}},
    {"Spider Punch Hit", 4, punch, {.scale = 1.2f, .anchor = {0.4925f, 0.65f}, .flip = Flip::XUpsideDown}},
    {"Spider Punch PuppetDie", 1, punch, {.flip = Flip::XUpsideDown, .delay = 0.08f}},
    {"Ice Punch Hit", 4, punch, {.scale = 1.1f, .flip = Flip::XUpsideDown}},
    {"Ice Punch PuppetDie", anyNumber, punchDeath, {.scale = 0.8f, .anchor = blastCenter, .turns = false}},

    // Head gears
    {"Laser_Die", 4, headGear,
     {.pool = Pool::GearDeaths, .anchor = blastCenter, .turns = false, .delay = 0.12f}},
    {"Alien_Die", 4, headGear, {.pool = Pool::GearDeaths, .scale = 1.3f, .delay = 0.12f}},
    {"Dna_Die", 4, headGear,
     {.pool = Pool::GearDeaths, .anchor = blastCenter, .turns = false, .delay = 0.12f}},
    {"Missile_Hit", 4, headGear, {.pool = Pool::GearHits, .anchor = blastCenter, .turns = false}},
    {"Missile_Die", 4, headGear, {.pool = Pool::GearDeaths, .anchor = blastCenter, .turns = false}},
    {"AngryBomb_Hit", 4, headGear,
     {.pool = Pool::GearHits, .anchor = blastCenter, .offset = {0, -40}, .turns = false}},
    {"AngryBomb_Die", 4, headGear,
     {.pool = Pool::GearDeaths, .anchor = blastCenter, .offset = {0, -40}, .turns = false}},
    {"Arcade_Hit", 4, headGear,
     {.pool = Pool::GearHits, .scale = 2, .anchor = blastCenter,
      .sounds = {Cue::EveryCall, Sound::ArcadeBulletHit, Sound::ArcadePuppetHit}}},
    {"Arcade_Die", 4, headGear, {.pool = Pool::GearDeaths, .anchor = blastCenter, .turns = false}},
};
// clang-format on

bool isCalled(const Effect& effect, std::string_view name) {
    return effect.name.starts_with('*') ? name.ends_with(effect.name.substr(1)) : name == effect.name;
}

}  // namespace

const Effect* findEffect(std::string_view name) {
    const auto* found =
        std::ranges::find_if(effects, [name](const Effect& effect) { return isCalled(effect, name); });
    return found != std::end(effects) ? found : nullptr;
}
