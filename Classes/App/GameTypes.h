// The codes that the whole game speaks in: kinds of items, screens, states and places. The progress
// store and the tables keep them as plain numbers, so every value here is fixed for good.
#pragma once

#include <type_traits>

// The number that a code is stored as; ItemState(number) goes the other way.
template <class Code>
requires std::is_enum_v<Code>
constexpr int codeOf(Code code) { return static_cast<int>(code); }

// Screens, as popups remember who opened them. Scroll lists name their kind by the same numbers.
enum class ScreenId {
    PauseAndMissions = 1,
    GoalsHub = 2,
    GameOver = 3,
    PowerUpShop = 4,
    BoostersShop = 7,
    CostumesShop = 8,
    MainMenu = 10,
    Map = 11,
    SpinBox = 12,
    Loadout = 13,
    Gameplay = 14,
    ItemPopup = 15,
    MissionLog = 17,
    ShareReward = 18,
    Bank = 19,
    CoinPacks = 20,
    ZontPacks = 21,
    FreeRewards = 22,
    Leaderboard = 23,
    MapAfterRankUp = 24,
    Settings = 25,
    Achievements = 26,
};

// What the post-game loading screen leads to, and how the map opens.
enum class LoadingForm { SpinBox = 1, MainMenu = 2, GameOver = 3 };
enum class MapForm { AfterRankUp = 1, Normal = 2 };

// What there is stands in the table. Each of the three places of a power-up (gloves, head, special) has its
// own "nothing worn".
enum class PowerUpType {
    NoPunch = 0,
    NoHeadGear = 1,
    NoSpecial = 14,
#define POWER_UP(code, name, ...) name = code,
#include "App/PowerUpTable.inc"
#undef POWER_UP
};
enum class PowerUpKind {
    None,
    Punch,
    HeadGear,
    BeamGear,  // a head gear that holds whom it touches
    Special,
};

constexpr PowerUpKind kindOf(PowerUpType type) {
    switch (type) {
#define POWER_UP(code, name, kind, ...) \
    case PowerUpType::name:             \
        return PowerUpKind::kind;
#include "App/PowerUpTable.inc"
#undef POWER_UP
        default:
            return PowerUpKind::None;
    }
}
constexpr bool isPunch(PowerUpType type) { return kindOf(type) == PowerUpKind::Punch; }
constexpr bool isBeamGear(PowerUpType type) { return kindOf(type) == PowerUpKind::BeamGear; }
constexpr bool isHeadGear(PowerUpType type) {
    return kindOf(type) == PowerUpKind::HeadGear || isBeamGear(type);
}
constexpr bool isSpecial(PowerUpType type) { return kindOf(type) == PowerUpKind::Special; }
// While one runs, coin bags come in a hurry.
constexpr bool isCoinSpecial(PowerUpType type) {
    return type == PowerUpType::CoinMagnet || type == PowerUpType::CoinShower;
}

enum class ItemCategory {
    PowerUps = 1,
    RefillPacks = 2,
    Costumes = 3,
    Boosters = 4,
    Bank = 5,
    MapThemes = 6,
    ComingSoon = 7,  // what the map has at its end
};

enum class ItemState {
    Locked = 11,
    PartCollected = 12,  // still locked by rank
    PartsMissing = 13,   // the rank is reached
    BuyableForZonts = 14,
    BuyableForCoins = 15,
    Owned = 16,
    Equipped = 17,
};

// A damaged save may hold any number.
constexpr bool isItemState(int number) {
    return number >= codeOf(ItemState::Locked) && number <= codeOf(ItemState::Equipped);
}

// Bought and not worn, or worn.
constexpr bool isOwned(ItemState state) { return state == ItemState::Owned || state == ItemState::Equipped; }

enum class CostumeId {
    ClassicGlove = 2,
    RobotGlove = 3,
    BlueFlameGlove = 4,
    DiamondGlove = 5,
    SnakeGlove = 6,
    SteamGlove = 7,
    StuddedGlove = 8,
    DragonGlove = 9,
    ClassicClothes = 10,
    AgentClothes = 11,
    CowboyClothes = 12,
    RockstarClothes = 13,
    MilitaryClothes = 14,
    PirateClothes = 15,
    MagicianClothes = 16,
    FiremanClothes = 17,
};

constexpr bool isGlove(CostumeId id) { return id <= CostumeId::DragonGlove; }
// Presents, which no shop sells.
constexpr bool isSpecial(CostumeId id) {
    return id == CostumeId::DragonGlove || id == CostumeId::FiremanClothes;
}

enum class DecorId {
    FireAura = 1,
    NebulaAura = 2,
    DiscoAura = 3,
    ElectroAura = 4,
    ClassicBlast = 5,
    StarBlast = 6,
    CandyBlast = 7,
    BerryBlast = 8,
};

constexpr bool isAura(DecorId id) { return id <= DecorId::ElectroAura; }

// Packs sold for real money.
enum class StoreItemId {
    PileOfCoins = 1,
    ChestOfCoins = 2,
    CartOfCoins = 3,
    BoatOfCoins = 4,
    PlaneOfCoins = 5,
    PileOfZonts = 6,
    ChestOfZonts = 7,
    CartOfZonts = 8,
    BoatOfZonts = 9,
    PlaneOfZonts = 10,
};

enum class CurrencyKind { Coins = 1, Zonts = 2 };

// The bank's tabs.
enum class BankTab { CoinPacks = 1, ZontPacks = 2, FreeCurrency = 3 };

// What the reward popup hands out.
enum class RewardKind { FirstLogin = 1, Zonts = 2, VideoUnavailable = 5, FreeCoins = 6, WatchedVideo = 7 };

enum class TheaterId { Indian = 1, Oriental = 2, European = 3 };

enum class MonsterType { Octopus = 0, Hydra = 1 };

enum class InGameState { BeforePlay = 0, Playing = 2, Paused = 3, GameOver = 4, PowerUpScene = 5 };

enum class GamePlayState { BeforeFirstSession = 0, Puppets = 1, Masks = 2, Boss = 3 };

// In a barrage, thrown weapons come in place of puppets or masks.
enum class SessionType { Puppets = 0, PuppetBarrage = 1, Masks = 2, MaskBarrage = 3, Boss = 4 };

enum class PuppetState {
    Pooled = 1,
    Idle = 2,
    ComingDown = 3,
    GoingUp = 4,
    Attack = 5,
    WeaponChange = 6,
    Hurt = 7,
    Die = 8,
    Spawn = 9,
};

enum class EnemyKind { FrontPuppet, SidePuppet, Mask };

// The hero faces the player: his left arm is on the screen's right.
enum class Side { Left, Right };

// What a collision shape of the hero belongs to.
enum class BodyPart {
    Head = 1,
    UpperArm = 3,
    Forearm = 4,
    LeftWrist = 5,
    RightWrist = 6,
    LeftGlove = 7,
    RightGlove = 8,
    LaserBeam = 11,
    LaserHelmet = 12,
    LaserGun = 13,
    DnaBeam = 14,
    DnaHelmet = 15,
    DnaGun = 16,
    Aura = 17,
    HeadGearProjectile = 18,
    MissileHelmet = 19,
    MissileLauncher = 20,
    ArcadeHelmet = 21,
    ArcadeGun = 22,
    AngryBombHelmet = 23,
    AlienBeam = 24,
    AlienHelmet = 25,
    AlienGun = 26,
};

constexpr bool isBeam(BodyPart part) {
    return part == BodyPart::LaserBeam || part == BodyPart::DnaBeam || part == BodyPart::AlienBeam;
}

enum class MissionState { Active = 1, Completed = 2, Claimed = 3 };
// Any other number in a damaged save is a mission that is still to be done.
constexpr MissionState missionStateFor(int stored) {
    return stored == 2 || stored == 3 ? MissionState{stored} : MissionState::Active;
}
enum class AchievementState { InProgress = 1, Done = 2, Claimed = 3 };

enum class LanguageCode {
    English = 1,
    Chinese = 2,
    Japanese = 3,
    Spanish = 4,
    Portuguese = 5,
    Italian = 6,
    German = 7,
    French = 8,
    Korean = 9,
    Russian = 10,
};
