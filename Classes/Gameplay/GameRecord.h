// How a game and its present round went, as the analytics are told: time played, and with which powers.
#pragma once

#include "Fight/FightEvents.h"

class Fight;

class GameRecord {
public:
    explicit GameRecord(Fight& fight);

    // Once a tick, whatever is shown.
    void update(float dt);
    // The round is over; the next one's count begins.
    void reportRound(int score, int coins);

    int seconds() const { return static_cast<int>(gamePlayTime_); }
    int killed(EnemyKind kind) const { return killed_[static_cast<int>(kind)]; }

private:
    struct Round {
        float time = 0;
        float auraTime = 0;
        float powerUpTime = 0;
        float blastTime = 0;
        int powerUps = 0;
        int keys = 0;
    };

    Fight& fight_;
    float gamePlayTime_ = 0;
    int killed_[3] = {};
    int specials_ = 0;
    Round round_;
};
