// What has happened in the running game, as far as missions ask: counts over the whole game and over shorter
// spans, each of which begins anew at its own event.
#pragma once

#include <array>
#include <map>

#include "Fight/FightEvents.h"
#include "Fight/FightState.h"
#include "Hero/BimzoSettings.h"

enum class Span {
    Game,
    PowerUp,    // since one was taken
    BossFight,  // since a boss came, or the last one fell
    Mask,       // since another mask came to throw
    Kill,       // since the last enemy died
};

// One that a mask threw itself, burst by a fist.
bool isPunchedMaskWeapon(const WeaponDestroyed& weapon, const FightState& state);

class GameFacts {
public:
    static constexpr int weaponsOfAMask = 8;  // that a mission asks for

    struct Counts {
        int heartsLost = 0;
        int weaponHits = 0;  // on the hero
        int bagsTaken = 0;
        int bagsShot = 0;    // of these, by a head gear
        int bagsPulled = 0;  // and by the magnet
        int bagsMissed = 0;
        int shieldsBroken = 0;
        int maskWeaponsPunched = 0;
        int powerUps = 0;
        int auras = 0;
        int blasts = 0;
        int reviveOffers = 0;
        int revives = 0;
    };

    // Hears each event before the missions that come after it.
    GameFacts(FightEvents& events, const FightState& state);
    // To call when all missions listen: spans that end with an event begin anew after they have heard it.
    void listenLast(FightEvents& events);
    void update(float dt) { sinceKill_ += dt; }

    const FightState& state;
    const Counts& in(Span span) const { return counts_[static_cast<size_t>(span)]; }

    bool wears(PowerUpType type) const;
    bool isBossFight() const { return state.play == GamePlayState::Boss; }
    bool isBossFight(MonsterType boss) const { return isBossFight() && state.monster == boss; }
    int hearts() const { return hearts_; }
    int taken(PowerUpType type) const;
    // The last kill followed another one so soon that they are one blow.
    bool isSecondOfPair() const { return isSecondOfPair_; }

private:
    template <class Event>
    void count(FightEvents& events, int Counts::*what);
    void add(int Counts::*what, int amount = 1);
    void begin(Span span) { counts_[static_cast<size_t>(span)] = {}; }
    void noteKill();

    std::array<Counts, static_cast<size_t>(Span::Kill) + 1> counts_;
    std::map<PowerUpType, int> taken_;
    int hearts_ = BimzoSettings::defaultBimzoHealth;
    float sinceKill_ = 0;
    bool pairIsOpen_ = false;
    bool isSecondOfPair_ = false;
};
