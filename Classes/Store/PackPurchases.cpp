/*
 * Keeps count, in the saved progress, of the purchases that are open. Each pack has its own count,
 * and a turn that orders packs by their latest purchase, so that a delivery which names no open
 * pack can still go to the latest. A delivery also writes the amount twice under one random name:
 * as an entry of the progress and as one of the ledger. After a cloud restore the ledger's entry
 * tells what to credit again.
 */
#include "Store/PackPurchases.h"

#include <algorithm>
#include <random>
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
    // Pairs compare the turn first, and the flag decides only between equal turns: (3, false) is
    // later than (2, true), and (0, true) is later than (0, false).
    return std::pair(stored(turnKey(pack.id)), stored(latestKey) == codeOf(pack.id));
}

const BankPack* latestOpen() {
    const BankPack* latest = nullptr;
    for (const BankPack& pack : bankPacks())
        if (isOpen(pack) && (!latest || ageOf(pack) > ageOf(*latest))) latest = &pack;
    return latest;
}

std::string_view paidPrefix(CurrencyKind kind) {
    return kind == CurrencyKind::Coins ? "Paid_Coins_" : "Paid_Zonts_";
}

// The ledger's own entry of a pack that the progress names.
std::string paidHereKey(std::string_view name) { return fillText("Started_Pack_%s", {name}); }

void nameInProgress(const BankPack& pack) {
    std::random_device source;  // apart from all that a seed replays
    const int number = std::uniform_int_distribution(1, 1'000'000'000)(source);
    const std::string name = std::string(paidPrefix(pack.currency)) + std::to_string(number);
    store().setValue(name, pack.amount);
    store().setValue(paidHereKey(name), pack.amount);
}

void closeOne(StoreItemId item) {
    // Stops at 0, so that closing a purchase that isn't open leaves no debt for the next one.
    store().setValue(countKey(item), std::max(stored(countKey(item)) - 1, 0));
    store().SaveData();
}

}  // namespace

void packPurchases::open(StoreItemId item) {
    int lastTurn = 0;
    for (const BankPack& pack : bankPacks()) lastTurn = std::max(lastTurn, stored(turnKey(pack.id)));
    // One above the highest turn of all packs: with turns 2, 5 and 0 the opened pack gets 6.
    store().setValue(turnKey(item), lastTurn);
    store().addToValue(turnKey(item), 1);
    // A count below 0 is lifted first, so that the pack is open after the addition.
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
    nameInProgress(*pack);
    // Comes last, because its SaveData then covers the credited balance and both entries as well
    // as the closed purchase.
    closeOne(pack->id);
    return pack;
}

bool packPurchases::isLedgerKey(std::string_view key) { return key.starts_with(latestKey); }

void packPurchases::addWhatIsMissing(CurrencyKind kind, const std::set<std::string, std::less<>>& restored) {
    const auto progress = StatisticsManager::sharedStatisticsManager().getGameDataDictionary();  // it changes
    for (const auto& [name, amount] : progress) {
        // An entry that came back with an amount above 0 is already in the restored balance. If
        // Paid_Coins_7 is missing there and the ledger has 500 for it, the entry is set to 500 and
        // the balance gains 500.
        if (!name.starts_with(paidPrefix(kind)) || (restored.contains(name) && amount > 0)) continue;
        const int paidHere = stored(paidHereKey(name));
        store().setValue(name, paidHere);
        store().addToValue(balanceKey(kind), paidHere);
    }
}
