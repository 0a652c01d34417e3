// Packs in the shops: refills of auras and blasts for coins, and the bank's coins and Zonts for real money.
#pragma once

#include <span>
#include <string_view>

#include "App/GameTypes.h"
#include "App/ProgressKeys.h"

constexpr int auraPack = 1;
constexpr int blastPack = 2;

struct RefillPack {
    int item;  // one of the above
    std::string_view name;
    std::string_view poster;
    std::string_view description;
    int rank;  // from which it is sold
    int coinPrice;
    Key countKey;     // what it refills
    Key equippedKey;  // the design in use, a DecorId
};

struct BankPack {
    StoreItemId id;
    std::string_view name;
    std::string_view poster;
    CurrencyKind currency;
    int amount;
    int price;  // a figure to show before the store's own prices are known
    int cents;  // for the statistics
};

std::span<const BankPack> bankPacks();
const RefillPack* findRefillPack(int item);
const BankPack* findBankPack(StoreItemId id);
