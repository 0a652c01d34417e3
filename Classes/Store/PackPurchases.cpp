#include "Store/PackPurchases.h"

#include <string>
#include <utility>

#include "App/StatisticsManager.h"
#include "Economy/Deal.h"
#include "base/Shared.h"
#include "text/TextFormat.h"

namespace {

constexpr const char* latestKey = "Started_Pack";

struct Offer {
    int item = 0;  // one that only the offer has started
};

std::string keyOf(int item) { return fillText("Started_Pack_%d", {item}); }
bool isStarted(int item) { return store().getInt(keyOf(item)) == 1; }

void mark(int item, bool isStarted) {
    store().setValue(keyOf(item), isStarted);
    store().SaveData();
}

}  // namespace

void packPurchases::start(StoreItemId item) {
    if (shared<Offer>().item == codeOf(item)) shared<Offer>().item = 0;
    store().setValue(latestKey, codeOf(item));
    mark(codeOf(item), true);
}

void packPurchases::offer(StoreItemId item) {
    turnDown();
    if (isStarted(codeOf(item))) return;
    if (!isStarted(store().getInt(latestKey))) store().setValue(latestKey, codeOf(item));
    shared<Offer>().item = codeOf(item);
    mark(codeOf(item), true);
}

void packPurchases::accept() {
    if (const int item = shared<Offer>().item) start(StoreItemId{item});
}

void packPurchases::turnDown() {
    if (const int item = std::exchange(shared<Offer>().item, 0)) mark(item, false);
}

void packPurchases::fail() {
    const int offered = std::exchange(shared<Offer>().item, 0);
    mark(offered ? offered : store().getInt(latestKey), false);
}

const BankPack* packPurchases::deliver(int item) {
    if (!isStarted(item)) item = store().getInt(latestKey);
    const BankPack* pack = isStarted(item) ? findBankPack(StoreItemId{item}) : nullptr;
    if (!pack) return nullptr;
    if (shared<Offer>().item == item) shared<Offer>().item = 0;
    store().addToValue(balanceKey(pack->currency), pack->amount);
    mark(item, false);
    return pack;
}
