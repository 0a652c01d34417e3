#include "Store/IAPHelper.h"

#include <vector>

#include "App/StatisticsManager.h"
#include "Economy/Deal.h"
#include "JavaBridge.h"
#include "Store/CurrencyOffer.h"
#include "Store/PackPurchases.h"
#include "Store/PurchaseWait.h"
#include "Store/StoreSheets.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Popups.h"
#include "base/Shared.h"

namespace {

struct Shop {
    std::vector<std::string> prices;  // of all packs, or none yet
    ScreenId asker{};
    WeakRef<PurchaseWait> wait;
};

Shop& shop() { return shared<Shop>(); }
bool isOnline() { return hasInternetConnectivityJNI() == 1; }

void openWait() {
    if (!shop().wait.expired() || !UILayer::find(shop().asker)) return;
    auto wait = PurchaseWait::create(shop().asker);
    shop().wait = wait;
    openPopup(wait);
}

void endWait() {
    if (auto wait = shop().wait.lock()) wait->end();
}

}  // namespace

void IAPHelper::fetchPrices() {
    std::vector<std::string>& prices = shop().prices;
    if (!prices.empty() || !isOnline()) return;
    if (isFetchedjni() != 1) fetchProductjni();
    if (isFetchedjni() != 1) return;
    for (int index = 0; index < static_cast<int>(bankPacks().size()); ++index) {
        const char* price = getPricejni(index);
        prices.emplace_back(price ? price : "N/A");
    }
}

std::string IAPHelper::getPrice(StoreItemId item) {
    const std::vector<std::string>& prices = shop().prices;
    return !prices.empty() && isOnline() ? prices.at(codeOf(item) - 1) : "N/A";
}

void IAPHelper::purchase_product(StoreItemId item, ScreenId asker) {
    if (!isOnline()) return;
    shop().asker = asker;
    packPurchases::start(item);
    purchaseItemjni(codeOf(item));
}

void IAPHelper::notEnoughCurrencyPopUpwith(int price, CurrencyKind kind, ScreenId asker) {
    fetchPrices();
    bringStoreSheets(asker);
    const int balance = store().getInt(balanceKey(kind));
    const BankPack& pack = packFor(price, kind, balance);
    const bool canBuy = isOnline() && isFetchedjni() == 1;
    const OfferText text = describeOffer(pack, price - balance, canBuy ? getPrice(pack.id) : "", isOnline());
    if (!isJavaThere()) return openPopup(MessagePopup::create(asker, text.message));

    shop().asker = asker;
    openWait();
    if (canBuy) {
        packPurchases::offer(pack.id);
        showpurchaseDialoguejni(text.message.c_str(), text.title.c_str(), codeOf(pack.id), codeOf(asker));
    } else {
        showAlertPopUpwithLayer(text.title.c_str(), text.message.c_str(), codeOf(asker));
    }
}

void IAPHelper::purchasePaid() {
    packPurchases::accept();
    openWait();
}

void IAPHelper::purchaseFailed() {
    packPurchases::fail();
    endWait();
}

void IAPHelper::offerClosed() {
    packPurchases::turnDown();
    endWait();
}

void IAPHelper::purchaseDelivered(int item) {
    const BankPack* pack = packPurchases::deliver(item);
    if (!pack) return endWait();
    if (auto wait = shop().wait.lock())
        wait->end(pack->id);
    else if (UILayer::find(shop().asker))
        popups().openPurchaseSuccess(pack->id, shop().asker);
}
