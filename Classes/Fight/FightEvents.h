// What happens in a fight, told to whoever listens: missions, achievements, tutorial, round plan. Those who
// fight know none of them. What was worn at that moment stands in the fight's state.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string_view>
#include <typeindex>

#include "App/GameTypes.h"
#include "Fight/HeroFigure.h"

// How an enemy died: by a hit, in a blast, or as the stage was cleared for a show.
enum class Death { Hit, Blast, Cleared };

// It has got over being hurt.
struct EnemyHurt {
    EnemyKind kind;
    int timesHurt;  // in this life
};
// Once for each life, at the killing hit.
struct EnemyKilled {
    EnemyKind kind;
    Death death;
    BodyPart by;  // of a hit
};
struct ShieldRaised {};
struct ShieldBroken {};

// Who hurt the hero. His hearts are the referee's.
struct FrontPuppetHitHero {};
struct MaskHitHero {};
struct WeaponHitHero {
    bool harmless;  // his aura or gear took it
};

// His punch's time is over: play stands still, from one of these a tick, until he rests and its gloves fly
// off.
struct PunchRunsOut {
    bool givenUp;  // he died first: play may go on
};
struct PunchTakenOff {
    PowerUpType punch;
    bool inShow;  // else at his death or the game's end
};
// The aura stands around him; its time begins.
struct AuraGlows {};
// Nobody uses its sheets any more.
struct GearGone {
    PowerUpType gear;
};

struct BossEntered {};
// The death scene begins; the round's end follows at its times.
struct BossDying {
    MonsterType type;
    bool byLeftHand;
};
// It has come apart.
struct BossKilled {};

// Punched or shot out of the air, by the name of its picture.
struct WeaponDestroyed {
    std::string_view frame;
    BodyPart by;
};
// A head gear's missile, bullet or bomb.
struct ShotFired {
    PowerUpType gear;
};
struct ShotEnded {
    PowerUpType gear;
    bool hit;
};

enum class CoinCatch {
    Glove,     // or any part of the hero
    HeadGear,  // its shot
    Magnet,    // pulled to his head
};
struct CoinBagTaken {
    CoinCatch by;
};
struct CoinBagMissed {};
// Whatever burst it.
struct CoinBagBurst {};
struct CoinBagsBlasted {
    int count;
};

// A glove burst the bubble. What the hero gets is told by PowerUpTaken.
struct PowerUpBagTaken {
    PowerUpType offered;
};
struct PowerUpBagMissed {};  // or a key's
struct PowerUpBagBurstByAura {};
struct PowerUpTaken {
    PowerUpType type;
};
struct KeyTaken {};  // of the spin wheel

// What the first game's lesson waits for.
enum class LessonCue {
    FrontPuppetReady,  // it hangs where it can be hit
    FrontPuppetHurt,   // for the first time
    FrontPuppetHurtAgain,
    FrontPuppetDead,
    SidePuppetReady,
    SidePuppetDead,
    ShieldedPuppetReady,  // one of two: this one may be hit
    SpikedPuppetReady,    // and this one not
    ShieldedPuppetDead,
    FrontShieldHit,
    SideShieldHit,
    TryAgain,
    LastPuppetDead,
    CoinBagReady,
    CoinBagTaken,
};
struct LessonStep {
    LessonCue cue;
    Point place{0, 0};
};

// What the scene tells of the game around the fight.

// The display of a new game stands.
struct GameBegins {};
// The theatre's sheets are in. Before the first round the game's display is built now.
struct RoundReady {
    int round;
};
// The boss's death scene is over. The round's number is already the next one's.
struct RoundWon {
    int round;
};
// The first one of a round starts its play.
struct SessionStarted {
    int session;  // 0 to 4
};
// The stage is cleared for it.
struct BossExpected {};
// The first enemy since a head gear was put on.
struct GearTargetCame {};
struct ScoreGained {
    int gain;  // multiplied
};
struct CoinsGained {
    int coins;     // with the round's factor
    int credited;  // doubled
};
struct HeartsLost {
    int before;
    int hearts;
};
struct HeartsGained {
    int now;
};
// A fist on a shield took hearts and left some: a moment of slow motion follows.
struct HeroShocked {};
struct HeroDying {
    bool byShield;
};
struct ReviveOffered {};
struct FreeReviveUsed {};
// The fight goes on where he fell.
struct HeroRevived {};
// A boss frightens him: he can't use his specials meanwhile.
struct HeroAfraid {
    bool over;
};

// Its clock ran out.
struct PowerUpEnded {
    PowerUpType type;
};
// The player fired one of his specials.
struct AuraUsed {};
struct BlastUsed {};

// Another mask comes to the middle, from where it throws.
struct ThrowingMaskCame {};

struct MissionCompleted {
    int mission;
};
// He was not revived.
struct GameOver {};
// The scene leaves for what comes next.
struct ResultsPaid {
    LoadingForm next;
};
// However it ended; the score is final.
struct GameEnds {};

class FightEvents {
public:
    // Listeners live as long as the fight and hear in the order in which they came.
    template <class Event, class F>
    void on(F listener) {
        listeners_[typeid(Event)].push_back([listener = std::move(listener)](const void* event) {
            listener(*static_cast<const Event*>(event));
        });
    }
    template <class Event>
    void tell(const Event& event) const {
        const auto concerned = listeners_.find(typeid(Event));
        if (concerned == listeners_.end()) return;
        for (const auto& listener : concerned->second) listener(&event);
    }

private:
    std::map<std::type_index, std::deque<std::function<void(const void*)>>> listeners_;
};
