// Five parts make a punch or head gear that can be bought. They are won in the spin box, which hands each
// out here, once; the item popup that it opens for a new part only shows it.
#pragma once

#include <vector>

#include "App/PowerUps.h"

struct PartAward {
    int copies = 0;               // of this part, now
    int partsHeld = 0;            // of the five
    bool hasUnlocked = false;     // the item's state has changed: maps and shops look different now
    std::vector<int> missions{};  // completed by it, for their banners
};

PartAward awardPart(const PowerUp& powerUp, int part);
