// What strikes a puppet or mask. It is made once, where it hits, and goes along with whatever follows:
// whoever wants to know why an enemy is hurt, dies, changes colour or pays reads it here.
#pragma once

#include <optional>

#include "Fight/FightEvents.h"

class Fight;

struct Blow {
    // The punch or head gear that strikes; NoPunch is a bare fist, also in golden or double-score gloves.
    PowerUpType hurtBy = PowerUpType::NoPunch;
    // The same, but under a punch and a gear the punch has the kill.
    PowerUpType killedBy = PowerUpType::NoPunch;
    Death death = Death::Hit;
    BodyPart part{};
    Side side = Side::Left;  // of the fist
    // Of the fist, or where the beam holds the enemy: none when it slips.
    std::optional<Point> place = {};
};

Blow blowBy(const Fight& fight, BodyPart part, std::optional<Point> heldAt);

// A blast or a cleared stage kills without a blow: by what the hero wears then, as under his last fist.
Blow deathWithoutBlow(const Fight& fight, Death death, Side lastFist, std::optional<Point> heldAt);
