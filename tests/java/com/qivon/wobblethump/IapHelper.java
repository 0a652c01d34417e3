package com.qivon.wobblethump;

/** The store. A purchase is "ok", or it is paid and then fails, comes late or is never heard of again. */
final class IapHelper {
    private IapHelper() {}

    static native void purchaseSuccesscpp();

    static native void consumeFailcpp();

    static native void itemConsumed(int item);

    static int isPriceSet() {
        return World.is("prices", "none") ? 0 : 1;
    }

    static String getPrice(int index) {
        return index + 1 + ",99 €";
    }

    static void onDestroy() {
        World.note("onDestroy");
    }

    static void fetchAgain() {
        World.note("fetchAgain");
    }

    static void purchaseItem(int item) {
        World.note("purchaseItem", item);
        purchaseSuccesscpp();
        if (World.is("purchase", "never")) return;
        boolean fails = World.is("purchase", "fail");
        World.answer(
                World.is("purchase", "late"),
                () -> {
                    if (fails) consumeFailcpp();
                    else itemConsumed(item);
                });
    }

    static void printPurchaseList() {}
}
