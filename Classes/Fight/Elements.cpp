/*
 * Holds the numbers, frames and sounds of the elemental punches in one table and answers two
 * questions from it: which row a punch has, and how many blows a cause needs to kill. Causes
 * without a row, such as bare fists and head gears, are sorted out in blowsToKill itself.
 */
#include "Fight/Elements.h"

#include <algorithm>
#include <iterator>

#include "App/SoundTable.h"

// A row leaves out what its element lacks: without a hold, as for fire, holds() is false, and
// without remains the enemy is Burnt. In fall, 0 is the moment of the blow, while a missing third
// value means never: the freeze punch gives 0.25 and 0.25, so its burn is -1.
static constexpr Element elements[] = {
    {.punch = PowerUpType::FirePunch,
     .blows = 1,
     .fall = {0.2f, 0.2f, 0.15f},
     .wornSound = Sound::FirePunchStatic,
     .swingSound = Sound::FirePunchMove,
     .shock = "Fire Punch Hit"},
    {.punch = PowerUpType::BeePunch,
     .blows = 2,
     .hold = {.frame = "Bee_Punch/Bee_Punch_Loop/Bee_Loop_0.png",
              .animation = "Bee Punch Loop",
              .sound = Sound::BeePunchLoop,
              .height = 0.8f},
     .fall = {0.15f, 0.15f, 0},
     .wornSound = Sound::BeePunchStatic,
     .swingSound = Sound::BeePunchMove,
     .shock = "Bee Punch Hit",
     .leftShockSound = Sound::BeePunchHit,
     .rightShockSound = Sound::BeePunchHit},
    {.punch = PowerUpType::FreezePunch,
     .blows = 2,
     .hold = {.frame = "Ice_Punch/Freeze/Freeze_0.png",
              .animation = "Ice Punch Freeze",
              .sound = Sound::IceShiver,
              .endSound = Sound::IceThaw},
     .fall = {0.25f, 0.25f},
     .remains = Element::Remains::Whole,
     .wornSound = Sound::IceStatic,
     .shock = "Ice Punch Hit",
     .leftShockSound = Sound::IceHit},
    {.punch = PowerUpType::SpiderPunch,
     .blows = 2,
     .hold = {.frame = "Spider_Punch/Loop/Loop_0.png",
              .animation = "Spider Punch Loop",
              .sound = Sound::SpiderLoop,
              .endSound = Sound::SpiderRevive,
              .grows = true},
     .fall = {0.28f, 0.28f},
     .wornSound = Sound::SpiderStatic,
     .shock = "Spider Punch Hit",
     .leftShockSound = Sound::SpiderHit,
     .rightShockSound = Sound::SpiderHit},
    {.punch = PowerUpType::PoisonPunch,
     .blows = 1,
     .fall = {0.6f, 0.5f, 0.2f},
     .remains = Element::Remains::Poisoned,
     .wornSound = Sound::PoisonStatic,
     .shock = "Poison Punch Hit",
     .leftShockSound = Sound::PoisonHit},
    {.punch = PowerUpType::ElectricPunch,
     .blows = 2,
     .hold = {.frame = "Electric_Punch/Loop/Electric_Loop_0.png",
              .animation = "Electric Punch Loop",
              .sound = Sound::ElectricLoop},
     .fall = {0.22f, 0.22f, 0},
     .wornSound = Sound::ElectricStatic,
     .shock = "Electric Punch Hit",
     .leftShockSound = Sound::ElectricHit},
};

// Points into the static table, so the result stays valid and nobody frees it.
const Element* findElement(PowerUpType punch) {
    const auto* row = std::ranges::find(elements, punch, &Element::punch);
    return row == std::end(elements) ? nullptr : row;
}

int blowsToKill(PowerUpType cause) {
    if (const Element* element = findElement(cause)) return element->blows;
    if (cause == PowerUpType::MissileGear || cause == PowerUpType::AngryBombGear) return 2;
    // What is left strikes 3 times, the bare fist of NoPunch too; beams and NoHeadGear give 0.
    const bool strikes = !isBeamGear(cause) && cause != PowerUpType::NoHeadGear;
    return strikes ? 3 : 0;
}
