// The game's calls to the app's Java side, one plain function a Java method. Where no Java side runs,
// as on the desktop, each answers as told for a missing class and nothing else happens.
#pragma once

extern "C" {

// Connection.
int hasInternetConnectivityJNI();  // 1 online, 0 offline

// Main activity.
int getDeviceLanguagejni();  // a LanguageCode, -2 without an answer

void InviteFriendsFbJNI();  // the social network's invite dialog

// Games service. All do nothing offline.
void incrementAchievement(const char* achievementId, int steps);
void unlockAchievement(const char* achievementId);
void showAchievements();

// The offer wall's advertiser counts the time that is played.
void startBeeSession();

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
