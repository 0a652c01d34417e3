package com.qivon.wobblethump;

/** Cloud save and login. Whoever logs in gets what the cloud holds. */
final class ParseController {
    private static final int LOGGED_IN = 1;
    private static final int REFUSED = 2;

    private ParseController() {}

    static native void saveDictionary();

    static native int fetchUserLevelcpp();

    static native void sendDictionaryToCpp(String[] keys, String[] values);

    static native void alertMessageOkPressedcpp(int callerCode);

    static void Login() {
        World.note("Login");
        if (World.is("login", "never")) return;
        int outcome = World.is("login", "refused") ? REFUSED : LOGGED_IN;
        World.answer(
                World.is("login", "late"),
                () -> {
                    setLoginState(outcome);
                    if (outcome == LOGGED_IN) checkSettingsConflict();
                });
    }

    static void logout() {
        setLoginState(0);
    }

    static boolean facebookInit() {
        return false;
    }

    static int IsLoggedIn() {
        return World.number("state");
    }

    static int getLoginState() {
        return IsLoggedIn();
    }

    static void setLoginState(int state) {
        World.set("state", Integer.toString(state));
    }

    static void checkSettingsConflict() {
        if (World.cloud.isEmpty()) return;
        sendDictionaryToCpp(
                World.cloud.keySet().toArray(new String[0]), World.cloud.values().toArray(new String[0]));
        saveDictionary();
    }

    static int getConflictVar() {
        return 0;
    }

    static int setConflictVar() {
        return 0;
    }

    static String getConflictString() {
        return null;
    }

    static void makeHashMapToStore(String key, String value) {
        World.set("uploaded " + key, value);
    }

    static void saveUserDataToParse() {}

    static void setUserGavePublishPermission() {}

    static boolean getUserGavePostPermission() {
        return true;
    }

    static int getPlayerLevel(String userId) {
        return 1 + userId.length();
    }

    static void fetchFriendScore() {
        World.note("fetchFriendScore");
        if (World.is("friends", "never")) return;
        World.answer(World.is("friends", "late"), () -> FacebookController.friendsDataFetchedcpp(1));
    }

    static void ShowAlertMessage(String title, String message) {
        World.note("alert", title, message);
    }

    static void ShowAlertMessagewithLayer(String title, String message, int callerCode) {
        World.note("alert", callerCode, title, message);
        alertMessageOkPressedcpp(callerCode);
    }
}
