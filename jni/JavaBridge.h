// The game's calls to the app's Java side, one plain function a Java method. Where no Java side runs,
// as on the desktop, each answers as told for a missing class and nothing else happens.
#pragma once

extern "C" {

// Connection.
int hasInternetConnectivityJNI();  // 1 online, 0 offline

// Main activity.
int getDeviceLanguagejni();  // a LanguageCode, -2 without an answer

void hideMenujni1();                // the system's navigation bar, which a back key brings up
void showFinalByeBox();             // asks whether to leave the app
void openURL(const char* address);  // through openWebPage (App/WebPages.h), which checks it

// Social network.
void InviteFriendsFbJNI();  // the invite dialog
void fbSharejni(int score);
void startTwitterJniCall(int score);
void sendScorejni(int score);
void fetchFriendsjni();
int getLeveljni(const char* userId);  // -1 without an answer
int fetchUserDatanjni();
void logoutjni();

// Games service. All do nothing offline.
void incrementAchievement(const char* achievementId, int steps);
void unlockAchievement(const char* achievementId);
void showAchievements();
void submitScore(const char* leaderboardId, int score);
void signIn();
int isGooglePlayGamesSignedIn();

// The offer wall. Its advertiser counts the time that is played, and may have a reward to claim.
void startBeeSession();
void checkBHConnection();  // opens it
int Bee7DidHide();         // 1 when a back key is the game's, not the wall's
int isBeeAdvertiser();
int getBeeAmount();
void claimBee();

// A picture between two screens, for other people's things.
void showStaticFuseAd();

// Rewarded videos.
int canShowFuseAdjni();  // 1 with one ready
void showFuseBoxxAdjni();

// Store.
const char* getPricejni(int index);  // null without an answer
int isFetchedjni();
void fetchProductjni();

// Cloud save and login.
int facebookInit();
int isLoggedInFacebook();
void LoginJNI();
void setLoginFaceBookState(int state);
void setUserGaveFacebookPublishPermission();
void checkSettingsConflict();
void makeDictionary(const char* key, const char* value);
}

// What the connection test, the login, the videos and the device's language answer while no Java side is
// there to be asked.
void setDesktopOnline(bool online);
void setDesktopLoginState(int state);
void setDesktopVideoReady(bool ready);
void setDesktopLanguage(int code);
// Who opens pages then; without anyone nothing opens.
void setDesktopBrowser(void (*open)(const char* address));
