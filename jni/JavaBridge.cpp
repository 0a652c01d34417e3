/*
 * Gives the game plain functions that each forward to a static method of one of six Java classes
 * and put a fixed value in place of a missing answer. Numbers and flags come back directly, while
 * texts go through a store that keeps them alive. Calls that need a connection first ask Java
 * whether there is one. Three desktop settings, shared by the whole program, stand in for the
 * language, the browser and the farewell, and should be set before the game asks for them.
 */
#include "JavaBridge.h"

#include <set>

#include "Java.h"

// Only the path is held; the class is looked up anew at each call, so one that is missing does no
// harm at start.
static constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
static constexpr JavaClass connection{"com/qivon/wobblethump/InternetConnectivity"};
static constexpr JavaClass cloud{"com/qivon/wobblethump/ParseController"};
static constexpr JavaClass network{"com/qivon/wobblethump/FacebookController"};
static constexpr JavaClass twitter{"com/qivon/wobblethump/TwitterTap"};
static constexpr JavaClass activity{"com/qivon/wobblethump/bimAndroid"};

static int desktopLanguage = -2;
// Null until set, and the callers below check for that.
static void (*desktopBrowser)(const char* address) = nullptr;
static void (*desktopFarewell)() = nullptr;

void setDesktopLanguage(int code) { desktopLanguage = code; }
void setDesktopBrowser(void (*open)(const char* address)) { desktopBrowser = open; }
void setDesktopFarewell(void (*leave)()) { desktopFarewell = leave; }

// Callers may keep the text, so it is never let go; there are few different ones.
static const char* kept(const std::optional<std::string>& text) {
    // A set never moves its elements, so pointers handed out earlier survive later inserts. An
    // equal text gets the same pointer again; no answer gives null, while an empty text gives "".
    static std::set<std::string> texts;
    return text ? texts.insert(*text).first->c_str() : nullptr;
}

int isJavaThere() { return isJavaRunning(); }

int hasInternetConnectivityJNI() { return connection.isTrue("hasInternetConnectivity"); }

// The desktop value also steps in when Java runs but the method is missing or throws.
int getDeviceLanguagejni() { return activity.ask("getDeviceLanguage").value_or(desktopLanguage); }
void hideMenujni1() { activity.tell("hideMenu"); }
void showFinalByeBox() {
    // Java's presence decides, not the success of the call: if Java runs and the method fails, the
    // desktop's farewell isn't used instead.
    if (isJavaRunning())
        activity.tell("finalGoodBye");
    else if (desktopFarewell)
        desktopFarewell();
}
void openURL(const char* address) {
    if (isJavaRunning())
        activity.tell("openURL", {address});
    else if (desktopBrowser)
        desktopBrowser(address);
}

const char* getPricejni(int index) { return kept(store.text("getPrice", {index})); }
// ask looks for a method that returns int and isTrue for one that returns boolean. Swapping them
// changes the signature, and the method is no longer found.
int isFetchedjni() { return store.ask("isPriceSet").value_or(0); }
// The second call is made even when the first fails, since tell reports nothing back.
void fetchProductjni() {
    store.tell("onDestroy");
    store.tell("fetchAgain");
}
void purchaseItemjni(int item) { store.tell("purchaseItem", {item}); }
void printPurchasedListjni() { store.tell("printPurchaseList"); }
// Java takes the numbers first, so the order changes here: (item, callerCode, message, title).
// Message and title have the same type, so the signature can't catch a mix-up of the two.
void showpurchaseDialoguejni(const char* message, const char* title, int item, int callerCode) {
    activity.tell("showPurchaseDialogueBoxfromjni", {item, callerCode, message, title});
}
void showAlertPopUpwithLayer(const char* title, const char* message, int callerCode) {
    cloud.tell("ShowAlertMessagewithLayer", {title, message, callerCode});
}
// Title comes before message here, the other way round than in showpurchaseDialoguejni.
void showAlertPopUp(const char* title, const char* message) {
    cloud.tell("ShowAlertMessage", {title, message});
}

// The boolean becomes 1 or 0, and 0 also stands for no answer.
int facebookInit() { return cloud.isTrue("facebookInit"); }
int isLoggedInFacebook() { return cloud.ask("IsLoggedIn").value_or(0); }
int getLoginStatejni() { return cloud.ask("getLoginState").value_or(-10); }
void LoginJNI() { cloud.tell("Login"); }
void logoutjni() { cloud.tell("logout"); }
void setLoginFaceBookState(int state) { cloud.tell("setLoginState", {state}); }
void setUserGaveFacebookPublishPermission() { cloud.tell("setUserGavePublishPermission"); }
int getUserGaveFbPostPermission() { return cloud.isTrue("getUserGavePostPermission"); }
// A null key or value is passed on to Java as null.
void makeDictionary(const char* key, const char* value) { cloud.tell("makeHashMapToStore", {key, value}); }
void saveUserDataToParse() { cloud.tell("saveUserDataToParse"); }
void checkSettingsConflict() { cloud.tell("checkSettingsConflict"); }
int getParseConflictVar() { return cloud.ask("getConflictVar").value_or(0); }
// The empty argument list makes the signature "()I". ask is used although its answer is dropped,
// because tell would look for "()V".
void setParseConflictVar(int /*value*/) { cloud.ask("setConflictVar"); }  // which takes none
const char* getParseConflictString() { return kept(cloud.text("getConflictString")); }

int getIsUserDataFetchedjni() { return network.ask("isUserDataFetched").value_or(-10); }
int fetchUserDatanjni() { return network.ask("getUserData").value_or(-10); }
int openActiveSessionjni() { return network.ask("openSession").value_or(-10); }
const char* getUserFbIdjni() { return kept(network.text("getUserStringFbId")); }
const char* getUserFirstNamejni() { return kept(network.text("getUserFirstName")); }
const char* getUserLastNamejni() { return kept(network.text("getUserLastName")); }
void fetchFriendsjni() { cloud.tell("fetchFriendScore"); }
// value_or works out its argument first, so the class is looked up once more even when there is an
// answer. A class without an answer gives -2; no class, or no Java at all, gives -10.
int getFriendLengthjni() { return network.ask("getFriendLength").value_or(network.exists() ? -2 : -10); }
const char* getFriendNamejni(int index) { return kept(network.text("getName", {index})); }
const char* getFriendIdjni(int index) { return kept(network.text("getId", {index})); }
const char* getFriendScorejni(int index) { return kept(network.text("getScore", {index})); }
int getLeveljni(const char* userId) { return cloud.ask("getPlayerLevel", {userId}).value_or(-1); }
void sendScorejni(int score) { network.tell("setScore", {score}); }
void fbSharejni(int score) { activity.tell("sendBrag", {score}); }
void startTwitterJniCall(int score) { twitter.tell("performtweet", {score}); }
void InviteFriendsFbJNI() { activity.tell("sendRequest"); }

// Costs two Java calls, as the connection is asked for each time. Without Java that question is
// already answered with false. The arguments live only until the caller's statement ends, so they
// can't be stored for later.
static void tellOnline(const char* method, JavaClass::Arguments arguments = {}) {
    if (isOnline()) activity.tell(method, arguments);
}

void signIn() { tellOnline("gameServicesSignIn"); }
void signOut() { tellOnline("gameServicesSignOut"); }
// Asked directly, so it may also answer while offline.
int isGooglePlayGamesSignedIn() { return activity.ask("isGooglePlaySignedIn").value_or(0); }
void incrementAchievement(const char* id, int steps) { tellOnline("incrementAchievement", {id, steps}); }
void unlockAchievement(const char* id) { tellOnline("unlockAchievement", {id}); }
void submitScore(const char* id, int score) { tellOnline("submitScore", {id, int64_t{score}}); }
void showLeaderboard(const char* id) { tellOnline("showLeaderboard", {id}); }
void showLeaderboards() { tellOnline("showLeaderboards"); }
void showAchievements() { tellOnline("showAchievements"); }

int canShowFuseAdjni() { return activity.ask("checkRewardedAdAvailable").value_or(0); }
void showFuseBoxxAdjni() { activity.tell("showRewardVideo"); }
int checkStaticAdAvailability() { return activity.ask("checkStaticAdAvailable").value_or(0); }
void showStaticFuseAd() { activity.tell("showStaticAd"); }
void chartboostshowinterstitial(int value) { activity.tell("chartboostinterstitial", {value}); }

// Goes through the online check, unlike the session calls below, which reach Java offline too.
void checkBHConnection() { tellOnline("checkBHConnection"); }
int Bee7DidHide() { return activity.ask("GameWalldidHide").value_or(0); }
void startBeeSession() { activity.tell("beeAdvertiserSessionStart"); }
void pauseBeeSession() { activity.tell("beeAdvertiserSessionPause"); }
void endBeeSession() { activity.tell("beeAdvertiserSessionEnd"); }
int isBeeAdvertiser() { return activity.ask("isAdvertiserEnabled").value_or(0); }
// 0 both for no amount and for no answer.
int getBeeAmount() { return activity.ask("returnAmount").value_or(0); }
void claimBee() { activity.tell("beeClaimReward"); }
