/*
 * Passes login and cloud save calls on to the Java side and turns its numbers into LoginState and
 * back. Login hands over the carried entries first, each as a key and a number in text, and only
 * then starts the login itself.
 */
#include "Store/ParseController.h"

#include <string>

#include "App/Progress.h"
#include "JavaBridge.h"
#include "Store/CloudSave.h"

void ParseController::MakeDicionary() {
    for (const auto& [key, value] : StatisticsManager::sharedStatisticsManager().getGameDataDictionary()) {
        if (isCarried(key)) makeDictionary(key.c_str(), std::to_string(value).c_str());
    }
}

bool ParseController::initFacebook() { return facebookInit() == 1; }

void ParseController::Login() {
    MakeDicionary();
    LoginJNI();
}

LoginState ParseController::isLoggedIn() { return LoginState{isLoggedInFacebook()}; }
void ParseController::setLoginState(LoginState state) { setLoginFaceBookState(static_cast<int>(state)); }
void ParseController::setUserGavePublishPermission() { setUserGaveFacebookPublishPermission(); }
void ParseController::checkConflict() { checkSettingsConflict(); }
