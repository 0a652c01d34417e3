// The cloud save and its login, which live on the app's Java side.
#pragma once

class ParseController {
public:
    // Hands the whole progress store over, one entry at a time.
    static void MakeDicionary();

    static bool initFacebook();  // whether a session is open already
    static int isLoggedIn();     // the login state: 1 logged in
    static void setLoginState(int state);
    static void setUserGavePublishPermission();
    // Has the local and the cloud save compared.
    static void checkConflict();
};
