// What a boss is, told as data: its heads or arms, the places it fights from, whom it strikes with what and
// how often, how it comes apart. Lengths are those of the reference frame; limbs are known by their number.
#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "App/GameTypes.h"
#include "Fight/WeaponTable.h"
#include "base/Random.h"

enum class BossPlace {
    Center,
    Right,
    Left,
    Retreat,  // high up, behind its shield
    Drop,     // where a blast throws it
};

// Names of frame animations; none: that part has no face.
struct BossFace {
    std::string_view calm;
    std::string_view hurt;
};

struct BossShake {
    float seconds;
    Point strength;
};

// Heads or arms that move alike.
struct LimbKind {
    std::string_view skeleton;
    std::string_view bones;  // another one that moves inside it, if any
    std::string_view rest, strike, toss, thrownBack;
    std::string_view tip;  // the part that bites or throws
    BossFace face;
    BossShake hit;
};

// How the body goes along with a strike.
enum class Lunge { LeftFirst, Up, RightFirst };

struct LimbPlan {
    // What breaks off, and the picture of it that flies away.
    struct Piece {
        std::string_view part;
        std::string_view picture;
    };
    const LimbKind& kind;
    bool mirrored;
    Point place;   // from the body
    Point tucked;  // the same while the boss is thrown back or dead
    std::array<Piece, 2> pieces;
    float pieceDegrees = 120;  // counterclockwise
    Lunge lunge = Lunge::Up;
    float throwSpeed = 0;        // 0: it throws nothing
    float collapse = 5;          // how far it shakes as the dead boss comes to rest
    bool bringsBossBack = true;  // once it has recovered from a hit, the boss fights on
};

// One limb strikes, or two at once.
struct Strike {
    int limb;
    int other = -1;
};

// When a striking limb reaches the hero, by the boss' place; none: any other.
struct LimbBlow {
    int limb;
    std::optional<BossPlace> from;
    int frame;
    Point mark;  // where it shows
    Degrees turn = Degrees(0);
};

// A trail or sound in a strike, by the event of its skeleton.
struct StrikeEvent {
    std::string_view event;
    std::string_view trail;
    Point place{0, 0};  // from the tip of a limb on the left
    float scale = 1;
    int sound = 0;
};

// Heard once, then silent so many times.
struct Voice {
    int first;
    int second;  // in its place, by chance
    int silence;
    int hush = 0;  // chances in ten that it is silent anyway
    bool isSoft = false;
};

// How fast a boss fights in a game's first, second and every later round.
struct PaceRow {
    int doubles[2];        // chances in ten that its limbs act in pairs: for new players, for others
    float pairPause;       // seconds between strikes then
    float singlePause[2];  // and else: for new players, for others
    float throwPause;      // at the retreat there is nearly none
    int retreatThrows;
    float strikeSpeed;  // frames a second
};
struct BossPace {
    bool doubles;
    float strikePause;
};
BossPace drawPace(const PaceRow& row, int playerLevel, RandomSource& random);

struct DeathStep {
    enum What {
        Blast,    // near a limb or the body
        TearOff,  // a limb flies away
        Burst,    // a head, into pieces
        Killed,   // the round is told
        Vanish,   // of what is left
    };
    static constexpr int body = -1;

    float seconds;  // since the death
    What what;
    int limb = body;
    Point way{0, 0};
    int sound = 0;
    BossShake shake{0, {0, 0}};
};

// Where a boss strikes from stands in the order of its places.
struct StrikePlan {
    std::array<std::span<const Strike>, 3> from;
    std::span<const Strike> pairs;  // from the middle
    bool swaysOut;                  // the body first
    std::span<const LimbBlow> blows;
    std::string_view effect;
    std::span<const StrikeEvent> events;
    Voice voice;
};

struct ThrowPlan {
    std::array<std::span<const int>, 3> from;
    std::array<std::array<int, 2>, 2> sides;  // two throw at once, one of each
    std::array<WeaponId, 3> weapons;          // by theatre
    int frame;
    Point weaponPlace;      // from the tip of a limb on the right
    bool holdsWeapons;      // else they flare up as they fly
    bool restsAfterCenter;  // no new throws at a retreat from there
    Voice voice;
};

struct ShieldPlan {
    float bodyHeight;                           // from which on it rises
    std::array<std::array<float, 2>, 3> below;  // the body, at first and then, by round
    bool returns;                               // after it was broken
};

// Hit too hard, it is thrown back and then flees up.
struct ThrownBackPlan {
    float fleesFromHits, fleesFromBlast, fleesFromDrop;  // after so many seconds
    float dropSeconds;
    float speed;  // frames a second
    float shakeDelay;
    BossShake shake;
    int sound;
    int cheer;  // of the hero, when it was by hits; 0: none
};

struct DeathPlan {
    int sound;
    float scoreWait;  // seconds before its points are shown
    std::string_view headPieces;
    std::span<const float> headPieceDegrees;
    float headPieceSpeed;
    std::span<const DeathStep> steps;
    int lastLimb, lastFrame;  // then all hang still
};

struct BossPlan {
    // Pictures. In their names * stands for the theatre's word, ? for its letter and # for a number.
    std::string_view sheet;
    std::string_view skins;      // what the names of the skeletons' frames begin with
    std::string_view skeletons;  // their group
    std::string_view body;
    int bodyZ;
    uint8_t bodyOpacity;
    BossFace face;
    int entrySound;

    std::span<const LimbPlan> limbs;
    std::array<Point, 5> places;
    float entryHeight;  // where it roars
    float moveSeconds;  // away from the middle
    int healthLimb;     // beside whose tip its health floats; -1: the body
    Point healthPlace;

    Size box;  // what a fist has to reach to hit a limb at rest
    Point boxPlace;
    bool alwaysStopsFists;          // also while it can't be hurt
    std::span<const int> hitOrder;  // of several limbs under a fist the first is hit; some never are
    std::array<int, 2> hitsPerPiece;
    Voice hurtVoice;

    std::array<PaceRow, 3> pace;
    StrikePlan strikes;
    ThrowPlan throws;
    ShieldPlan shield;
    ThrownBackPlan thrownBack;
    DeathPlan death;
};

extern const BossPlan monsterOctopus;
extern const BossPlan monsterHydra;

std::string bossName(std::string_view pattern, TheaterId theater, int number = 0);
