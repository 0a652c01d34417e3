/*
 * Sends purchases to the platform's store and routes each answer to whoever can still show it. A
 * request notes its asker and item in one shared record, and a pack is opened with packPurchases
 * before the store or its dialog is called. The answers come as separate calls that read this
 * record, open or end the wait, and give thanks for a delivery. As there is one record, a newer
 * request replaces the asker and item of an earlier one.
 */
#include "Store/IAPHelper.h"

#include <optional>
#include <utility>
#include <vector>

#include "App/Progress.h"
#include "Economy/Deal.h"
#include "JavaBridge.h"
#include "Store/CurrencyOffer.h"
#include "Store/News.h"
#include "Store/PackPurchases.h"
#include "Store/PurchaseWait.h"
#include "Store/StoreSheets.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Popups.h"
#include "base/MainThread.h"
#include "base/Shared.h"

namespace {

struct Shop {
    std::vector<std::string> prices;  // of all packs, or none yet
    ScreenId screen{};
    WeakRef<UILayer> asker;  // which had that number then
    StoreItemId offer{};     // the dialog on show sells it; none sells nothing
    std::optional<StoreItemId> awaited;
    WeakRef<PurchaseWait> wait;
};

Shop& shop() { return shared<Shop>(); }

void setAsker(ScreenId screen, StoreItemId item) {
    shop().screen = screen;
    shop().asker = UILayer::find(screen);
    shop().awaited = item;
}

void openWait() {
    // One wait at a time, and none when the asker has gone.
    if (!shop().wait.expired() || shop().asker.expired()) return;
    auto wait = PurchaseWait::create(shop().screen);
    shop().wait = wait;
    openPopup(wait);
}

void endWait() {
    shop().awaited.reset();
    if (auto wait = shop().wait.lock()) wait->end();
}

void thankFor(StoreItemId item) {
    // Another item's delivery leaves the latest request awaited.
    if (shop().awaited == item) shop().awaited.reset();
    if (auto wait = shop().wait.lock())
        wait->end(item);
    else if (!shop().asker.expired())
        popups().openPurchaseSuccess(item, shop().screen);
    else
        news::keepThanks(item);
}

}  // namespace

void IAPHelper::fetchPrices() {
    std::vector<std::string>& prices = shop().prices;
    if (!prices.empty() || !isOnline()) return;
    // The second check picks up a fetch that finished at once; otherwise the list stays empty and
    // a later call tries again.
    if (isFetchedjni() != 1) fetchProductjni();
    if (isFetchedjni() != 1) return;
    for (int index = 0; index < static_cast<int>(bankPacks().size()); ++index) {
        const char* price = getPricejni(index);
        // A missing price still takes its slot, because getPrice looks up by position: item number
        // 3 reads entry 2.
        prices.emplace_back(price ? price : "N/A");
    }
}

std::string IAPHelper::getPrice(StoreItemId item) {
    const std::vector<std::string>& prices = shop().prices;
    return !prices.empty() && isOnline() ? prices.at(codeOf(item) - 1) : "N/A";
}

void IAPHelper::purchase_product(StoreItemId item, ScreenId asker) {
    if (!isOnline()) return;
    setAsker(asker, item);
    // No offer dialog belongs to a direct purchase, so a leftover offer mustn't be taken back by a
    // later cancel.
    shop().offer = {};
    packPurchases::open(item);
    purchaseItemjni(codeOf(item));
}

void IAPHelper::notEnoughCurrencyPopUpwith(int price, CurrencyKind kind, ScreenId asker) {
    fetchPrices();
    bringStoreSheets(asker);
    const int held = balance(kind);
    const BankPack& pack = packFor(price, kind, held);
    const bool canBuy = isOnline() && isFetchedjni() == 1;
    const OfferText text = describeOffer(pack, price - held, canBuy ? getPrice(pack.id) : "", isOnline());
    // Without Java no dialog could answer, so the message is shown before an asker is noted or a
    // wait opened.
    if (!isJavaThere()) return openPopup(MessagePopup::create(asker, text.message));

    // With nothing to buy, both the offer and the awaited item are the empty id. The request still
    // counts as awaited until the alert is dismissed.
    shop().offer = canBuy ? pack.id : StoreItemId{};
    setAsker(asker, shop().offer);
    openWait();
    if (canBuy) {
        packPurchases::open(pack.id);
        showpurchaseDialoguejni(text.message.c_str(), text.title.c_str(), codeOf(pack.id), codeOf(asker));
    } else {
        showAlertPopUpwithLayer(text.title.c_str(), text.message.c_str(), codeOf(asker));
    }
}

bool IAPHelper::isAwaited() { return shop().awaited.has_value(); }

void IAPHelper::forgetAsker() { shop().asker.reset(); }

void IAPHelper::purchasePaid() { openWait(); }

// Which purchase has failed isn't told, and the store may still deliver it.
void IAPHelper::purchaseFailed() { endWait(); }

void IAPHelper::purchaseDelivered(int item) {
    const BankPack* pack = packPurchases::deliver(item);
    // The pack is credited before the post, and just the news of it waits for the main thread. A
    // null pack ends the wait without thanks.
    mainThread::post([pack] { pack ? thankFor(pack->id) : endWait(); });
}

void IAPHelper::dialogAccepted() {
    // The offer is cleared in either case. If there was one, the wait stays for the purchase that
    // follows.
    if (std::exchange(shop().offer, {}) == StoreItemId{}) endWait();
}

void IAPHelper::dialogCancelled() {
    const StoreItemId offer = std::exchange(shop().offer, {});
    // Undoes the opening made before the dialog was shown.
    if (offer != StoreItemId{}) packPurchases::takeBack(offer);
    endWait();
}
