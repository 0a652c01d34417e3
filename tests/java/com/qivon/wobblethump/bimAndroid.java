package com.qivon.wobblethump;

/** The main activity: dialogs, the browser, the games service, videos and the offer wall. */
final class bimAndroid {
    private bimAndroid() {}

    static native void alertMessage(int callerCode);

    static native void getZontsUpdates(int amount);

    static native void didViewRewardVideo(int result);

    static native void BeeAdvertiserDetails(String iconAddress, String bannerAddress);

    static native void UpdateLabelGPGS(int signedIn);

    static int getDeviceLanguage() {
        return World.number("language");
    }

    static void hideMenu() {
        World.note("hideMenu");
    }

    static void finalGoodBye() {
        World.note("finalGoodBye");
    }

    static void openURL(String address) {
        World.note("openURL", address);
    }

    static void showPurchaseDialogueBoxfromjni(int item, int callerCode, String message, String title) {
        World.note("offer", item, callerCode, title, message);
        if (World.is("purchase", "cancel")) {
            alertMessage(callerCode);
            return;
        }
        ParseController.alertMessageOkPressedcpp(callerCode);
        IapHelper.purchaseItem(item);
    }

    static void gameServicesSignIn() {
        World.set("signedIn", "1");
        UpdateLabelGPGS(1);
    }

    static void gameServicesSignOut() {
        World.set("signedIn", "0");
        UpdateLabelGPGS(0);
    }

    static int isGooglePlaySignedIn() {
        return World.number("signedIn");
    }

    static void incrementAchievement(String id, int steps) {
        World.note("incrementAchievement", id, steps);
    }

    static void unlockAchievement(String id) {
        World.note("unlockAchievement", id);
    }

    static void submitScore(String id, long score) {
        World.note("submitScore", id, score);
    }

    static void showLeaderboard(String id) {}

    static void showLeaderboards() {}

    static void showAchievements() {
        World.note("showAchievements");
    }

    static int checkRewardedAdAvailable() {
        return World.get("video").isEmpty() || World.is("video", "none") ? 0 : 1;
    }

    static void showRewardVideo() {
        World.note("showRewardVideo");
        if (World.is("video", "never")) return;
        didViewRewardVideo(World.is("video", "ready") ? 1 : 0);
    }

    static int checkStaticAdAvailable() {
        return 0;
    }

    static void showStaticAd() {}

    static void chartboostinterstitial(int value) {}

    static void checkBHConnection() {
        World.note("offerWall");
    }

    static int GameWalldidHide() {
        return 1;
    }

    static void beeAdvertiserSessionStart() {}

    static void beeAdvertiserSessionPause() {}

    static void beeAdvertiserSessionEnd() {}

    static int isAdvertiserEnabled() {
        return 0;
    }

    static int returnAmount() {
        return 0;
    }

    static void beeClaimReward() {
        World.note("beeClaimReward");
    }

    static void sendBrag(int score) {
        World.note("brag", score);
    }

    static void sendRequest() {
        World.note("invite");
    }
}
