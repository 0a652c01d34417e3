// When coin bags, keys and power-ups come. Coins come by chance, and quickly while no enemies do; a round
// offers two power-ups, each in the middle of its session; keys are for players who know the game.
#pragma once

#include "Gameplay/PowerUpOffers.h"
#include "Gameplay/SessionMachine.h"

// Each answers whether the bag found a place.
class BagLauncher {
public:
    virtual ~BagLauncher() = default;
    virtual bool addCoins() = 0;
    virtual bool addPowerUp(PowerUpType type) = 0;
    virtual bool addKey() = 0;
};

class BagPacing {
public:
    BagPacing(const FightState& state, SessionMachine& sessions, PowerUpOffers& offers, BagLauncher& bags,
              RandomSource& random)
        : state_(state), sessions_(sessions), offers_(offers), bags_(bags), random_(random) {}

    void startRound();
    void startSession() { hasOffered_ = false; }
    // Once a tick of play.
    void step();

    // The power-up's bag is no longer out; after a miss the next one takes its time.
    void powerUpGone(bool missed);
    void coinBagMissed() { lessonBagOut_ = false; }

private:
    bool ifPowerupSpawn();
    bool isRightMoment() const;
    void offerCoins();
    void offerKey();

    const FightState& state_;
    SessionMachine& sessions_;
    PowerUpOffers& offers_;
    BagLauncher& bags_;
    RandomSource& random_;

    // Ticks.
    int coinTicks_ = 3;
    int keyTicks_ = 0;
    int powerUpTicks_ = 0;
    int keyInterval_ = 0;

    int keysLeft_ = 0;
    bool hasOffered_ = false;  // in this session
    bool wasMissed_ = false;
    bool lessonBagOut_ = false;
};
