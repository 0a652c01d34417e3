#include "Store/PackPurchases.h"

#include <algorithm>
#include <string>
#include <utility>

#include "App/Progress.h"
#include "Economy/Deal.h"
#include "text/TextFormat.h"

namespace {

constexpr Key latestKey("Started_Pack");  // and what all others begin with

// How many of a pack are open, and which number its latest purchase had among all.
std::string countKey(StoreItemId item) { return fillText("Started_Pack_%d", {codeOf(item)}); }
std::string turnKey(StoreItemId item) { return fillText("Started_Pack_%d_Turn", {codeOf(item)}); }

bool isOpen(const BankPack& pack) { return stored(countKey(pack.id)) > 0; }

// Older saves have no turns, only the pack that was the latest.
auto ageOf(const BankPack& pack) {
    return std::pair(stored(turnKey(pack.id)), stored(latestKey) == codeOf(pack.id));
}

const BankPack* latestOpen() {
    const BankPack* latest = nullptr;
    for (const BankPack& pack : bankPacks())
        if (isOpen(pack) && (!latest || ageOf(pack) > ageOf(*latest))) latest = &pack;
    return latest;
}

void closeOne(StoreItemId item) {
    store().setValue(countKey(item), std::max(stored(countKey(item)) - 1, 0));
    store().SaveData();
}

}  // namespace

void packPurchases::open(StoreItemId item) {
    int lastTurn = 0;
    for (const BankPack& pack : bankPacks()) lastTurn = std::max(lastTurn, stored(turnKey(pack.id)));
    store().setValue(turnKey(item), lastTurn);
    store().addToValue(turnKey(item), 1);
    store().setValue(countKey(item), std::max(stored(countKey(item)), 0));
    store().addToValue(countKey(item), 1);
    store().SaveData();
}

void packPurchases::takeBack(StoreItemId item) { closeOne(item); }

const BankPack* packPurchases::deliver(int item) {
    const BankPack* pack = findBankPack(StoreItemId{item});
    if (!pack || !isOpen(*pack)) pack = latestOpen();
    if (!pack) return nullptr;
    store().addToValue(balanceKey(pack->currency), pack->amount);
    store().addToValue(paidKey(pack->currency), pack->amount);
    closeOne(pack->id);
    return pack;
}

bool packPurchases::isLedgerKey(std::string_view key) { return key.starts_with(latestKey); }
