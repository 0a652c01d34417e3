// The ledger of packs bought for real money. Only the platform's store knows which purchases go through, and
// it tells so once, perhaps long after the game has ended. So each one that may still be delivered stands in
// the saved progress until it is; one that never comes does no harm there.
#pragma once

#include <functional>
#include <set>
#include <string>
#include <string_view>

#include "App/GameTypes.h"
#include "App/Packs.h"

namespace packPurchases {

// A purchase that is started, or an offer that is shown: whoever accepts it pays without the game.
void open(StoreItemId item);
// Such an offer was turned down.
void takeBack(StoreItemId item);
// Credits an open purchase and closes it: one of the pack that the store names, or else the latest. Answers
// what was credited; nothing where none is open.
const BankPack* deliver(int item);

// The ledger is this device's own affair.
bool isLedgerKey(std::string_view key);

// The progress also names each pack that its balances hold, under a number of its own. When a balance has
// come back from a cloud save, with the entries that are told here, it is given the packs that were paid on
// this device and that the save doesn't name.
void addWhatIsMissing(CurrencyKind kind, const std::set<std::string, std::less<>>& restored);

}  // namespace packPurchases
