package com.qivon.wobblethump;

/** The social network: the player is the last of as many friends as are set. */
final class FacebookController {
    private static final String[] NAMES = {"Ann", "Зоя", "花子", "José", "Jörg", "Smiley 😀"};

    private FacebookController() {}

    static native void userDataFetchedcpp(int ok);

    static native void friendsDataFetchedcpp(int ok);

    static native void scoreIsSetcpp(int result);

    static int isUserDataFetched() {
        return 0;
    }

    static int getUserData() {
        userDataFetchedcpp(1);
        return 1;
    }

    static int openSession() {
        return 1;
    }

    static String getUserStringFbId() {
        return "me-1";
    }

    static String getUserFirstName() {
        return "Bim";
    }

    static String getUserLastName() {
        return null;
    }

    static int getFriendLength() {
        String count = World.get("friends");
        return count.matches("\\d+") ? Integer.parseInt(count) : NAMES.length;
    }

    static String getName(int index) {
        return NAMES[index % NAMES.length];
    }

    static String getId(int index) {
        return index + 1 == getFriendLength() ? getUserStringFbId() : "friend_" + index;
    }

    static String getScore(int index) {
        return Integer.toString(100 * (getFriendLength() - index));
    }

    static void setScore(int score) {
        World.note("setScore", score);
        scoreIsSetcpp(1);
    }
}
