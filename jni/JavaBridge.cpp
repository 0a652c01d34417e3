#include "JavaBridge.h"

#include "base/Log.h"

static bool desktopOnline = false;
static int desktopLoginState = 0;
static bool desktopVideoReady = false;
static int desktopLanguage = -2;
static void (*desktopBrowser)(const char* address) = nullptr;

void setDesktopOnline(bool online) { desktopOnline = online; }
void setDesktopLoginState(int state) { desktopLoginState = state; }
void setDesktopVideoReady(bool ready) { desktopVideoReady = ready; }
void setDesktopLanguage(int code) { desktopLanguage = code; }
void setDesktopBrowser(void (*open)(const char* address)) { desktopBrowser = open; }

int hasInternetConnectivityJNI() { return desktopOnline ? 1 : 0; }

int getDeviceLanguagejni() { return desktopLanguage; }

void incrementAchievement(const char* achievementId, int steps) {
    logDebug("%s: %d steps", achievementId, steps);
}
void unlockAchievement(const char* /*achievementId*/) {}
void showAchievements() {}
void submitScore(const char* /*leaderboardId*/, int /*score*/) {}
void signIn() {}
int isGooglePlayGamesSignedIn() { return 0; }

void startBeeSession() {}
void checkBHConnection() {}
int Bee7DidHide() { return 0; }
int isBeeAdvertiser() { return 0; }
int getBeeAmount() { return 0; }
void claimBee() {}

void showStaticFuseAd() {}

void hideMenujni1() {}
void showFinalByeBox() {}
void openURL(const char* address) {
    if (desktopBrowser) desktopBrowser(address);
}

void InviteFriendsFbJNI() {}
void fbSharejni(int /*score*/) {}
void startTwitterJniCall(int /*score*/) {}
void sendScorejni(int /*score*/) {}
void fetchFriendsjni() {}
int getLeveljni(const char* /*userId*/) { return -1; }
int fetchUserDatanjni() { return 0; }
void logoutjni() {}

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
