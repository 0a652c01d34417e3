// Buying the catalogue's items: power-ups, costumes, auras and blasts, and refills of these. A design is put
// on when it is bought. Whatever is paid is saved.
#pragma once

#include "App/UICommon.h"
#include "Economy/Deal.h"

// For the statistics: where the player is, and whether a rank-up led him there.
struct Buyer {
    ScreenId screen;
    bool comesFromRankUp = false;
};

Deal quoteItem(const Item& item, CurrencyKind currency);
Deal buyItem(const Item& item, CurrencyKind currency, const Buyer& buyer);
