#include "Store/ParseController.h"

#include <string>

#include "App/StatisticsManager.h"
#include "JavaBridge.h"

void ParseController::MakeDicionary() {
    for (const auto& [key, value] : StatisticsManager::sharedStatisticsManager().getGameDataDictionary()) {
        makeDictionary(key.c_str(), std::to_string(value).c_str());
    }
}

bool ParseController::initFacebook() { return facebookInit() == 1; }
int ParseController::isLoggedIn() { return isLoggedInFacebook(); }
void ParseController::setLoginState(int state) { setLoginFaceBookState(state); }
void ParseController::setUserGavePublishPermission() { setUserGaveFacebookPublishPermission(); }
void ParseController::checkConflict() { checkSettingsConflict(); }
