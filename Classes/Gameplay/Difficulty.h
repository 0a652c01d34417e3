// How hard the fight is at each moment: who may come, who may raise a shield, how fast weapons and coins fly.
// It grows with the rounds and with the power that the hero wears.
#pragma once

#include "Fight/FightState.h"

// What runs in the session now.
struct SessionProgress {
    int spawned = 0;     // enemies, or weapons of a barrage
    int gearSpawns = 0;  // since the head gear was put on
    bool powerUpBagOut = false;
};

class Difficulty {
public:
    // Once a tick of play. It sets the state's pace, too.
    void setDifficultyLevel(float dt, FightState& state, const SessionProgress& progress);
    void shieldRaised() { shieldTimer_ = 0; }

    int maxAlive() const { return maxAlive_; }
    // Seconds to the next enemy while two are left.
    float twoLeftSpawnDelay() const { return twoLeftSpawnDelay_; }

private:
    float shieldTimer_ = 0;
    int maxAlive_ = 3;
    float twoLeftSpawnDelay_ = 0;
};

// Ticks between two chances for a coin bag.
float coinInterval(const FightState& state);

struct BarragePace {
    float interval;  // seconds between throws
    int atOnce;      // weapons in the air
    // What comes on top of a throw's speed and gravity.
    float speed, gravity;
};
BarragePace barragePace(int round, int session);
