// The fight as all its parts may read it. Each group tells who keeps it up to date; nobody else writes it.
#pragma once

#include "App/GameState.h"
#include "App/Theaters.h"

// What the hero wears and what runs for him. The hero keeps his punch, gear and aura, the power-up scene and
// the specials the rest.
struct Worn {
    PowerUpType punch = PowerUpType::NoPunch;  // the double score and the golden punch dress the gloves too
    PowerUpType headGear = PowerUpType::NoHeadGear;
    PowerUpType special = PowerUpType::NoSpecial;
    bool aura = false;
    DecorId auraDesign{};
    bool blast = false;  // one is going off
    bool magneticGloves = false;
    bool magneticGear = false;

    bool hasGear() const { return headGear != PowerUpType::NoHeadGear; }
    bool hasPunch() const { return punch != PowerUpType::NoPunch; }
    // Only such blows break shields.
    bool slays() const { return hasGear() || hasPunch() || aura; }
    bool nebula() const { return aura && auraDesign == DecorId::NebulaAura; }
};

// How hard the enemies fight now. The difficulty sets it anew each tick.
struct Pace {
    bool shieldsAllowed = false;
    int maxShields = 0;      // shown at once
    int maxBitingMasks = 0;  // at once
};

// How far the first game's lesson is: whom the player meets now. LessonCast moves it on.
enum class LessonStage {
    None,
    CoinBag,
    FrontPuppet,
    SidePuppet,
    PairComes,  // two from the sides, one of them with spikes
    Pair,       // they wait until one is beaten
    OneOfPair,  // the other one moves on
    LastPuppet,
    Over,  // the player is praised
};
// What a puppet is there for in the lesson.
enum class LessonRole { None, First, Target, Spiked, Last };

struct FightState {
    // The round plan.
    int round = 1;    // theatres reached in this game
    int session = 0;  // 0 to 4, the boss's
    GamePlayState play = GamePlayState::BeforeFirstSession;
    bool barrage = false;
    bool interim = false;  // between the sessions' enemies: bags come quickly
    MonsterType monster = MonsterType::Octopus;

    // What is held (FightHolds), and nobody else writes.
    InGameState inGame = InGameState::Playing;
    bool inPowerUpScene = false;  // one is presented or taken away
    bool heroDying = false;       // also while he recovers from a shield: nothing hurts him
    bool frozen = false;          // only boards and hero move

    // The scene.
    bool heroTired = false;  // he shows it when he has nothing to do
    bool reviving = false;
    bool enemyHeld = false;      // a prompt shows how to hold a head gear's target
    bool gearLessonOver = true;  // the gesture of this game's first head gear is known
    bool touchEnded = true;      // no finger is on the stage
    int touches[2] = {0, 0};     // that each arm got in this game, by Side

    Worn worn;
    Pace pace;
    LessonStage lesson = LessonStage::None;
    int multiplier = 1;  // of the score

    // The score board's.
    int score = 0;
    int coins = 0;
    // The pick-ups'.
    int keys = 0;  // of the spin wheel, taken in this game

    // The one that was drawn last.
    TheaterId theater() const { return theaterFor(GameState::sharedGameState().getgameTheater_()).id; }
    bool playing() const { return inGame == InGameState::Playing; }
    bool inLesson() const { return lesson != LessonStage::None; }
    // Hits count for nothing.
    bool isShow() const { return heroDying || inGame == InGameState::PowerUpScene; }
};
