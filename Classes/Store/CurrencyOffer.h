// What a player who is short of a price is offered: the smallest pack that makes up for it.
#pragma once

#include <string>

#include "App/Packs.h"

// The largest one where none suffices.
const BankPack& packFor(int price, CurrencyKind kind, int balance);

struct OfferText {
    std::string title;
    std::string message;
};
// With the pack's price as the store writes it; without one, the player can only try again later.
OfferText describeOffer(const BankPack& pack, int missing, const std::string& price, bool isOnline);
