#include "JavaBridge.h"

#include "base/Log.h"

static bool desktopOnline = false;
static int desktopLoginState = 0;
static bool desktopVideoReady = false;
static int desktopLanguage = -2;

void setDesktopOnline(bool online) { desktopOnline = online; }
void setDesktopLoginState(int state) { desktopLoginState = state; }
void setDesktopVideoReady(bool ready) { desktopVideoReady = ready; }
void setDesktopLanguage(int code) { desktopLanguage = code; }

int hasInternetConnectivityJNI() { return desktopOnline ? 1 : 0; }

int getDeviceLanguagejni() { return desktopLanguage; }

void incrementAchievement(const char* achievementId, int steps) {
    logDebug("%s: %d steps", achievementId, steps);
}
void unlockAchievement(const char* /*achievementId*/) {}
void showAchievements() {}
void startBeeSession() {}
void InviteFriendsFbJNI() {}

int canShowFuseAdjni() { return desktopVideoReady ? 1 : 0; }
void showFuseBoxxAdjni() {}

const char* getPricejni(int /*index*/) { return nullptr; }
int isFetchedjni() { return 0; }
void fetchProductjni() {}

int facebookInit() { return 0; }
int isLoggedInFacebook() { return desktopLoginState; }
void LoginJNI() {}
void setLoginFaceBookState(int /*state*/) {}
void setUserGaveFacebookPublishPermission() {}
void checkSettingsConflict() {}
void makeDictionary(const char* /*key*/, const char* /*value*/) {}
