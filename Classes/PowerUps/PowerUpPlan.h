// What a power-up is in a fight, told as data, one plan a file: how it is presented, what the hero wears,
// what it does to whom it hits, and what is seen, heard and paid then. Prices, parts and whatever else
// outlives a game stand in App/PowerUpTable.inc.
#pragma once

#include <array>
#include <limits>
#include <optional>
#include <span>
#include <string_view>

#include "App/AnimationRow.h"
#include "App/Effect.h"
#include "App/GameSettings.h"
#include "App/GameTypes.h"
#include "App/ProgressKeys.h"
#include "PowerUps/GloveLook.h"
#include "PowerUps/Signs.h"

// What the hanging board tells: a sticker, a title and, for a head gear, the gesture that it is used with.
struct PowerUpBoard {
    // On the resting board; points are the reference frame's.
    struct Piece {
        Point place;
        float scale;
    };

    Piece sticker;
    std::string_view title;
    Piece titlePiece;
    std::string_view gesture = "";
    Piece gesturePiece{{0, 0}, 0};
    // The gesture's text pulses through these scales. Two languages need smaller ones.
    std::array<float, 3> pulse{};
    std::array<float, 3> smallPulse{};
};

// A beaten puppet's end: how many seconds after the blow each part of it comes.
struct Fall {
    static constexpr float never = -1;

    float shrink;
    float breaks;
    float burn = never;
};

// What a punch strikes with beside the fist.
struct Element {
    // What stays on an enemy that has survived a blow.
    struct Hold {
        std::string_view frame;
        std::string_view animation;     // over and over
        std::string_view melting = {};  // how it goes; then the animation runs once and stands
        int startSound = 0;
        int sound = 0;     // over and over
        int endSound = 0;  // a little before he is free
        float height = 1;
        bool grows = false;
        // Seconds after the blow.
        float onPuppetAfter = 0;
        float onMaskAfter = 0;
    };

    Hold hold = {};
    Fall fall;
    bool burnsAway = true;  // the body, as it falls; else it only takes the colours of death
    bool flings = false;    // whom it kills
    bool wristHurtsMasks = true;

    int wornSound;       // over and over
    int swingSound = 0;  // as a fist goes out
    // On the hero, where he hits a shield with it.
    std::string_view shock;
    int leftShockSound = 0;
    int rightShockSound = 0;

    bool holds() const { return !hold.frame.empty(); }
};

// What gloves add to a fist that strikes without an element. In what it hurts, kills and scores it stays a
// bare one.
struct Trimming {
    // In play only. The opening signs come before the fist's own, the others before a beaten enemy's.
    std::span<const signs::Sign> openingSigns = {};
    std::span<const signs::Sign> signs = {};
    std::string_view sparks = {};  // particles that fly off the enemy
    // Coins. A puppet that is beaten to death pays them twice.
    int coinsForHurt = 0;
    int coinsForDead = 0;

    Fall fall{0, 0.1f};
    float maskFall = 0.3f;  // until a mask falls apart
};

inline constexpr Color soot{16, 16, 16}, scorched{175, 175, 175};
inline constexpr Color burnt[] = {soot};

// The gesture that a head gear is used with, shown as it is put on.
struct GearHint {
    enum class Gesture { Swipe, Flick, Pull };

    Key countKey;  // how often it was shown
    float delay;   // until the hero wears it and the gesture is shown
    Gesture gesture = Gesture::Swipe;
    bool endsWithShot = false;  // else once it was seen
    bool holdsEnemies = false;  // the first one that comes is held for practice
    bool sparesMasks = false;   // no mask is
    std::string_view target = "";
};

struct PowerUpPlan {
    PowerUpBoard board;
    std::optional<GloveLook> glove = {};
    std::optional<GearHint> hint = {};

    // An enemy stands so many blows or shots until it dies; 0 for what strikes no blows.
    int blows = 3;
    struct Points {
        int hurt = 0;
        int dead = 0;
    } points = {};
    std::optional<Element> element = {};
    std::optional<Trimming> trimming = {};
    // The colours that it leaves on whom it hurts, until he has recovered, and one after the other on what is
    // left of him.
    std::optional<Color> hurtTint = {};
    std::span<const Color> deathTints = burnt;
    std::span<const signs::Sign> commonSigns = {};  // these come first
    std::span<const signs::Sign> ownSigns = {};

    // Of its own, played by name.
    std::span<const AnimationRow> animations = {};
    std::span<const Effect> effects = {};
};

#define POWER_UP(code, name, ...) extern const PowerUpPlan planOf##name;
#include "App/PowerUpTable.inc"
#undef POWER_UP

std::span<const PowerUpPlan* const> powerUpPlans();
// These answer none for what has no such thing: a bare fist has no plan, a beam no gloves, golden gloves no
// element.
const PowerUpPlan* findPlan(PowerUpType type);
const GloveLook* findGloveLook(PowerUpType punch);
const Element* findElement(PowerUpType punch);
// Plain gloves' where it has none.
const Trimming& trimmingOf(PowerUpType special);

std::optional<Color> hurtTint(PowerUpType cause);
std::span<const Color> deathTints(PowerUpType cause);

// How many blows or shots a puppet or mask stands until it dies; 0 for what strikes no blows.
int blowsToKill(PowerUpType cause);

// For what a power-up did to enemies: it goes on after it.
constexpr AnimationRow outliving(AnimationRow row) {
    row.outlivesPowerUp = true;
    return row;
}

// Where the plans' effects show.
inline constexpr Effect::Sheet onPunch{"Punch", 13, playsOnTag}, onPunchFreezing{"Punch", 13, freezesTag},
    onHeadGear{"HeadGear", 1, freezesTag};
inline constexpr int anyNumber = std::numeric_limits<int>::max();
inline constexpr Point blastCenter{0.458f, 0.477f};
