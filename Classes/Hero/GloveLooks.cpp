/*
 * Holds one row for each power-up that changes the gloves, and builds the still sprite for either
 * hand from it. Callers look a row up by its power-up and keep the pointer, which stays valid as
 * the table is static. A row describes the left glove; the right one is its mirror image unless
 * the row names a picture of its own.
 */
#include "Hero/GloveLooks.h"

#include <algorithm>
#include <iterator>

#include "App/SoundTable.h"

// Fields left out take the defaults of GloveLook, so a row without .leftGrowth gets 1.5, and one
// without .weaponHitSound has no sound of its own. Named fields must keep the order in which the
// struct declares them, or the table won't compile.
static constexpr GloveLook looks[] = {
    {.punch = PowerUpType::FirePunch,
     .sheet = "Punch",
     .frame = "Fire_Punch/Fire_Punch_Static/FirePunchStatic_0.png",
     .animation = "FirePunch_Idle",
     .anchor = {0.65f, 0.5f},
     .leftGrowth = 1.7f,
     .weaponHit = "Fire Punch Hit"},
    {.punch = PowerUpType::BeePunch,
     .sheet = "Punch",
     .frame = "Bee_Punch/Bee_Punch_Static/BeePunchStatic_0.png",
     .animation = "BeePunch_Idle",
     .anchor = {0.89f, 0.52f},
     .weaponHit = "Bee Punch Hit"},
    {.punch = PowerUpType::FreezePunch,
     .sheet = "Punch",
     .frame = "Ice_Punch/Static/Static_0.png",
     .animation = "IcePunch_Idle",
     .anchor = {0.553f, 0.495f},
     .weaponHit = "Ice Punch Hit",
     .weaponHitSound = Sound::IceHit},
    {.punch = PowerUpType::SpiderPunch,
     .sheet = "Punch",
     .frame = "Spider_Punch/Static/Static_0.png",
     .animation = "SpiderPunch_Idle",
     .anchor = {0.7f, 0.535f},
     .weaponHit = "Spider Punch Hit",
     .weaponHitSound = Sound::SpiderHit},
    {.punch = PowerUpType::PoisonPunch,
     .sheet = "Punch",
     .frame = "Poison_Punch/Static/Poison_Static_0.png",
     .animation = "PoisonPunch_Idle",
     .anchor = {0.675f, 0.499f},
     .leftGrowth = 1.7f,
     .weaponHit = "Poison Punch Hit",
     .weaponHitSound = Sound::PoisonHit},
    {.punch = PowerUpType::ElectricPunch,
     .sheet = "Punch",
     .frame = "Electric_Punch/Electric_Static/Electric_Static_0.png",
     .animation = "ElectricPunch_Idle",
     .anchor = {0.773f, 0.492f},
     .weaponHit = "Electric Punch PuppetDie",
     .weaponHitSound = Sound::ElectricDie},
    {.punch = PowerUpType::DoubleScore,
     .sheet = "CommonD",
     .frame = "Punch 2X/Punch_2x_Left.png",
     .animation = "Punch_2X_Idle_Left",
     .anchor = {0.91f, 0.41f},
     .rightFrame = "Punch 2X/Punch_2x_Right.png",
     .rightAnimation = "Punch_2X_Idle_Right",
     .rightAnchor = {0.08f, 0.43f}},
    {.punch = PowerUpType::GoldenPunch,
     .sheet = "CommonHQD",
     .frame = "Punch_CoinPup/Punch_CoinPup_0.png",
     .animation = "Punch_CoinPup_Idle",
     .anchor = {0.725f, 0.515f},
     .weaponHit = "CoinBag_Burst_Small"},
};

// Compares the punch field of each row in turn, so a type may have only one row: a second would
// never be found. A type without a row gives null, which callers must expect.
const GloveLook* findGloveLook(PowerUpType punch) {
    const auto* look = std::ranges::find(looks, punch, &GloveLook::punch);
    return look == std::end(looks) ? nullptr : look;
}

// Flip and anchor have to agree. Fire Punch on the right is flipped and anchored at 1 - 0.65 =
// 0.35; DoubleScore has a right picture, so it is not flipped and uses its own 0.08.
Ref<Sprite> GloveLook::makeSprite(Side side) const {
    auto sprite = Sprite::fromFrame(frameOf(side));
    sprite->setAnchor(anchorOf(side));
    sprite->setFlip(mirrors(side));
    return sprite;
}
