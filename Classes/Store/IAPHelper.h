// The platform's store, where packs of coins and Zonts are bought for real money. It has its own windows; the
// screen that asked for a purchase sleeps under a PurchaseWait meanwhile, and a popup over it tells of what
// came. When it is gone by then, the next quiet screen tells (News.h).
#pragma once

#include <string>

#include "App/GameTypes.h"

class IAPHelper {
public:
    // At start-up, and whenever prices are about to be shown: the store may have been slow or out of reach.
    static void fetchPrices();
    // As the store writes it; "N/A" without a price or a connection.
    static std::string getPrice(StoreItemId item);

    // Does nothing without a connection.
    static void purchase_product(StoreItemId item, ScreenId asker);
    // Offers the pack that makes up for what is missing to a price.
    static void notEnoughCurrencyPopUpwith(int price, CurrencyKind kind, ScreenId asker);

    // Whether the answer to the latest request is still to come.
    static bool isAwaited();
    // For one who asked and goes on, though his screen stays: nothing opens over it any more.
    static void forgetAsker();

    // The store's answers.
    static void purchasePaid();  // and not delivered yet
    static void purchaseFailed();
    // Credits and saves it at once. Screens hear of it at the next tick: the game may be hidden.
    static void purchaseDelivered(int item);
    // Those of its dialogs. After an accepted offer the purchase follows, after a mere alert nothing does.
    static void dialogAccepted();
    static void dialogCancelled();
};
