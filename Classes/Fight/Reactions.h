// What is seen, heard and paid when an enemy is hurt or dies: the blow's cause decides. One table tells it
// for puppets and masks, so a new power-up is a few rows.
#pragma once

#include <functional>

#include "Effects/VisualEffects.h"
#include "Fight/Blow.h"

class Fight;

enum class Outcome { Hurt, Dead };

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
