// What is seen, heard and paid when an enemy is hurt or dies: it depends on what the hero wears. One table
// tells it for puppets and masks, so a new power-up is a few rows.
#pragma once

#include <functional>
#include <optional>

#include "Effects/VisualEffects.h"
#include "Fight/FightEvents.h"
#include "Fight/FightState.h"

class Fight;

enum class Outcome { Hurt, Dead };

// Whom it hit, and how.
struct Struck {
    Object& owner;  // what shows later is a timer of his
    VisualEffects& effects;
    EnemyKind kind;
    std::function<Point()> body;  // where he is, also later
    Side fist;
    int timesHurt;                // in this life
    std::optional<Point> heldAt;  // by a gear's beam
    bool isOutOfReach = false;    // of the beam: he dies unseen
};

// The worn gear decides how one is hurt, the worn punch how one dies.
PowerUpType causeOf(const Worn& worn, Outcome outcome);

void react(Fight& fight, Outcome outcome, const Struck& struck);
