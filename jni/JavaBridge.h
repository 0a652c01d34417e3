// The game's calls to the app's Java side, one plain function a Java method. Where no Java side runs, as on
// the desktop, and where it lacks a method, each answers as told here and nothing else happens. Texts that
// are answered stay valid for good.
#pragma once

extern "C" {

int isJavaThere();  // 1 when there is a Java side at all

// Connection.
int hasInternetConnectivityJNI();  // 1 online, 0 offline
inline bool isOnline() { return hasInternetConnectivityJNI() == 1; }

// The app and its device.
int getDeviceLanguagejni();         // a LanguageCode, -2 without an answer
void hideMenujni1();                // the system's navigation bar, which a back key brings up
void showFinalByeBox();             // asks whether to leave the app
void openURL(const char* address);  // through openWebPage (App/WebPages.h), which checks it

// In-app store. Prices count from 0, items from 1.
const char* getPricejni(int index);  // null without an answer
int isFetchedjni();                  // 1 when the prices are ready
void fetchProductjni();
void purchaseItemjni(int item);
void printPurchasedListjni();
// Dialogs of the system. They answer with the caller code (Classes/JavaEntries.cpp).
void showpurchaseDialoguejni(const char* message, const char* title, int item, int callerCode);
void showAlertPopUpwithLayer(const char* title, const char* message, int callerCode);
void showAlertPopUp(const char* title, const char* message);

// Cloud save and login.
int facebookInit();        // 1 when a session is open already
int isLoggedInFacebook();  // a LoginState
int getLoginStatejni();    // the same, -10 without an answer
void LoginJNI();
void logoutjni();
void setLoginFaceBookState(int state);
void setUserGaveFacebookPublishPermission();
int getUserGaveFbPostPermission();
void makeDictionary(const char* key, const char* value);
void saveUserDataToParse();
void checkSettingsConflict();
int getParseConflictVar();  // 1 when the saved games differ
void setParseConflictVar(int value);
const char* getParseConflictString();

// Social network. Friends count from 0; null without an answer.
int getIsUserDataFetchedjni();  // -10 without an answer, as the next two
int fetchUserDatanjni();
int openActiveSessionjni();
const char* getUserFbIdjni();
const char* getUserFirstNamejni();
const char* getUserLastNamejni();
void fetchFriendsjni();
int getFriendLengthjni();  // -10 without a network, -2 without an answer
const char* getFriendNamejni(int index);
const char* getFriendIdjni(int index);
const char* getFriendScorejni(int index);
int getLeveljni(const char* userId);  // -1 without an answer
void sendScorejni(int score);
void fbSharejni(int score);
void startTwitterJniCall(int score);
void InviteFriendsFbJNI();  // the invite dialog

// Games service. All but the question do nothing offline.
void signIn();
void signOut();
int isGooglePlayGamesSignedIn();
void incrementAchievement(const char* achievementId, int steps);
void unlockAchievement(const char* achievementId);
void submitScore(const char* leaderboardId, int score);
void showLeaderboard(const char* leaderboardId);
void showLeaderboards();
void showAchievements();

// Rewarded videos, and pictures between two screens.
int canShowFuseAdjni();  // 1 with one ready
void showFuseBoxxAdjni();
int checkStaticAdAvailability();
void showStaticFuseAd();
void chartboostshowinterstitial(int value);

// The offer wall. Its advertiser counts the time that is played, and may have a reward to claim.
void checkBHConnection();  // opens it; nothing happens offline
int Bee7DidHide();         // 1 when a back key is the game's, not the wall's
void startBeeSession();
void pauseBeeSession();
void endBeeSession();
int isBeeAdvertiser();
int getBeeAmount();
void claimBee();
}

// What the device's language is where no Java side is there to be asked.
void setDesktopLanguage(int code);
// Who opens pages then; without anyone nothing opens.
void setDesktopBrowser(void (*open)(const char* address));
// Who ends the game then; without anyone it goes on.
void setDesktopFarewell(void (*leave)());
