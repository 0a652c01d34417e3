/*
 * Covers the screen with a loading cog until an answer or the time limit closes it. Bought packs
 * are collected meanwhile, and handBack opens a success popup for each, in the order they came,
 * before the base class takes over.
 */
#include "Store/PurchaseWait.h"

#include "App/Layout.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

bool PurchaseWait::init() {
    constexpr float longestWaitSeconds = 30;
    if (!ModalPopup::init()) return false;
    setDimming(120);
    put(*this, makeLoadingCog(), Layout{stage().windowSize()}.center(), 0.6f);
    scheduleOnce("giveUp", longestWaitSeconds, [this] { close(); });
    return true;
}

void PurchaseWait::end(StoreItemId bought) {
    bought_.push_back(bought);
    close();
}

void PurchaseWait::handBack() {
    for (const StoreItemId item : bought_) popups().openPurchaseSuccess(item, opener());
    ModalPopup::handBack();
}
