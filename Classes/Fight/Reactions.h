// What is seen, heard and paid when an enemy is hurt or dies, be it a puppet or a mask. What the hero wears
// decides it, as its plan tells.
#pragma once

#include <functional>

#include "Effects/VisualEffects.h"
#include "Fight/Blow.h"
#include "PowerUps/Signs.h"

class Fight;

// Whom it hit.
struct Struck {
    Object& owner;  // what shows later is a timer of his
    VisualEffects& effects;
    EnemyKind kind;
    std::function<Point()> body;  // where he is, also later
    int heartsLost;
    bool isOutOfReach = false;  // of a beam: he dies unseen
};

void react(Fight& fight, Outcome outcome, const Blow& blow, const Struck& struck);
