// How puppets fight: it grows with the theatres reached in this game (the round), with the sessions of the
// round, and with the power that the hero wears. Plain rules, asked anew each tick.
#pragma once

#include "App/GameTypes.h"

struct FightState;
struct FrontPuppetRow;
struct SidePuppetRow;

struct PuppetPace {
    float speed;  // pixels in a tick, down and up
    float hurtSeconds;
    int shieldLimit;  // a shield rises at a roll of 1 to 10 up to this
    float shieldBlinkSeconds;
    int repeatLimit;  // one more attack follows at a roll of 1 to 10 below this

    // Of side puppets.
    int alternateLimit = 0;  // the attack with two throws comes at a roll of 1 to 10 up to this
    bool attacksRising = false;
    float throwSpeed = 0;  // beyond the look's own
    float throwGravity = 0;
};

PuppetPace frontPuppetPace(int round, int session, bool heroHasPower);
PuppetPace sidePuppetPace(int round, int session, bool heroHasPower, bool shootsFlat);

// What the hero wears may hold a puppet longer than its look and the round do.
float hurtSeconds(const FightState& state, float usual);

// How far they come down.
int lowestHeight(const FrontPuppetRow& look, bool inMiddle, PowerUpType headGear, TheaterId theater);
int lowestHeight(const SidePuppetRow& look, PowerUpType headGear);
