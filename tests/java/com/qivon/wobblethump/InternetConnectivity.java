package com.qivon.wobblethump;

final class InternetConnectivity {
    private InternetConnectivity() {}

    static boolean hasInternetConnectivity() {
        return World.is("online", "yes");
    }
}
