// The cloud save and its login, which live on the app's Java side.
#pragma once

// As the Java side counts it.
enum class LoginState { None = 0, LoggedIn = 1, Refused = 2, LoggedOut = 3, Failed = 4 };

class ParseController {
public:
    // Hands all that the cloud save carries over, one entry at a time.
    static void MakeDicionary();

    static bool initFacebook();  // whether a session is open already
    // Starts a login, which is won or lost when its state says so (LoginAttempt.h).
    static void Login();
    static LoginState isLoggedIn();
    static void setLoginState(LoginState state);
    static void setUserGavePublishPermission();
    // Has the local and the cloud save compared.
    static void checkConflict();
};
