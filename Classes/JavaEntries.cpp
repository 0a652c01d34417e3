// What the app's Java side calls in the game, by the names under which the Java Native Interface looks for
// it. Java may call from any thread, and within a call that the game makes; so each call only leaves a note,
// and the game acts on it at its next tick. What changes the saved progress is a lasting note: it is acted on
// and saved also while the game is hidden, for it may end there and won't be told again.
#include <jni.h>

#include <chrono>
#include <future>

#include "App/Progress.h"
#include "Java.h"
#include "JavaBridge.h"
#include "Missions/Ranks.h"
#include "Screens/Menu/SettingsLayer.h"
#include "Store/AdvertiserPictures.h"
#include "Store/CloudSave.h"
#include "Store/FaceBookController.h"
#include "Store/IAPHelper.h"
#include "Store/RewardedVideo.h"
#include "base/MainThread.h"

static FaceBookController& network() { return FaceBookController::sharedFaceBookController(); }

static std::vector<std::string> textsOf(JNIEnv* java, jobjectArray array) {
    std::vector<std::string> texts(array ? static_cast<size_t>(java->GetArrayLength(array)) : 0);
    for (size_t i = 0; i < texts.size(); ++i) {
        auto element = static_cast<jstring>(java->GetObjectArrayElement(array, static_cast<jsize>(i)));
        texts[i] = textOf(java, element);
        java->DeleteLocalRef(element);
    }
    return texts;
}

// The one question that Java asks, and the cloud save with it, whether the game is hidden or not.
static int playerLevel() {
    if (mainThread::isCurrent()) return getPlayerLevel();
    auto answer = std::make_shared<std::promise<int>>();
    mainThread::postLasting([answer] { answer->set_value(getPlayerLevel()); });
    auto level = answer->get_future();
    return level.wait_for(std::chrono::seconds(1)) == std::future_status::ready ? level.get() : 0;
}

static std::string orEmpty(const char* text) { return text ? text : ""; }

static std::vector<LeaderItem> fetchedFriends() {
    std::vector<LeaderItem> friends;
    for (int i = 0; i < getFriendLengthjni(); ++i)
        friends.push_back(
            {orEmpty(getFriendNamejni(i)), orEmpty(getFriendIdjni(i)), orEmpty(getFriendScorejni(i))});
    return friends;
}

#define ENTRY(result, name) JNIEXPORT result JNICALL Java_com_qivon_wobblethump_##name

extern "C" {

JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    setJavaMachine(machine);
    return JNI_VERSION_1_4;
}

// The same where the game is no library, but the program that has started Java.
JNIEXPORT jint JNICALL JNI_OnLoad_bimzo(JavaVM* machine, void*) {
    constexpr jint firstVersionToAllowIt = 0x00010008;
    setJavaMachine(machine);
    return firstVersionToAllowIt;
}

// Store. The system's dialogs answer with the screen that asked, which the store knows itself.
ENTRY(void, IapHelper_purchaseSuccesscpp)(JNIEnv*, jclass) { mainThread::post(IAPHelper::purchasePaid); }
ENTRY(void, IapHelper_consumeFailcpp)(JNIEnv*, jclass) { mainThread::post(IAPHelper::purchaseFailed); }
ENTRY(void, IapHelper_itemConsumed)(JNIEnv*, jclass, jint item) {
    mainThread::postLasting([item] { IAPHelper::purchaseDelivered(item); });
}
ENTRY(void, ParseController_alertMessageOkPressedcpp)(JNIEnv*, jclass, jint) {
    mainThread::post(IAPHelper::dialogAccepted);
}
ENTRY(void, bimAndroid_alertMessage)(JNIEnv*, jclass, jint) { mainThread::post(IAPHelper::dialogCancelled); }
// A leftover of another app, which asks nothing.
JNIEXPORT void JNICALL Java_com_valmert_inapptest_IapHelper_itemNotConsumed(JNIEnv*, jclass) {}

// Cloud save.
ENTRY(jint, ParseController_fetchUserLevelcpp)(JNIEnv*, jclass) { return playerLevel(); }
ENTRY(void, ParseController_saveDictionary)(JNIEnv*, jclass) {
    mainThread::postLasting([] { store().SaveData(); });
}
ENTRY(void, ParseController_sendDictionaryToCpp)
(JNIEnv* java, jclass, jobjectArray keys, jobjectArray values) {
    mainThread::postLasting([keys = textsOf(java, keys), values = textsOf(java, values)] {
        restoreSave(keys, values);
        store().SaveData();
    });
}

// Gifts and advertising. What is called an update of Zonts brings coins.
ENTRY(void, bimAndroid_getZontsUpdates)(JNIEnv*, jclass, jint coins) {
    mainThread::postLasting([coins] {
        if (coins < 1) return;
        store().addToValue(keys::coins, coins);
        store().SaveData();
    });
}
ENTRY(void, bimAndroid_didViewRewardVideo)(JNIEnv*, jclass, jint result) {
    mainThread::postLasting([result] { videoEnded(result == 1); });
}
ENTRY(void, bimAndroid_BeeAdvertiserDetails)(JNIEnv* java, jclass, jstring icon, jstring banner) {
    mainThread::post([icon = textOf(java, icon), banner = textOf(java, banner)] {
        fetchAdvertiserPictures(icon, banner);
    });
}

// Games service and social network.
ENTRY(void, bimAndroid_UpdateLabelGPGS)(JNIEnv*, jclass, jint signedIn) {
    mainThread::post([signedIn] {
        auto settings = std::dynamic_pointer_cast<SettingsLayer>(UILayer::find(ScreenId::Settings));
        if (settings) settings->updateGPGS(signedIn == 1);
    });
}
ENTRY(void, FacebookController_userDataFetchedcpp)(JNIEnv*, jclass, jint ok) {
    mainThread::post([ok] { network().userDataFetched(ok ? orEmpty(getUserFbIdjni()) : ""); });
}
ENTRY(void, FacebookController_friendsDataFetchedcpp)(JNIEnv*, jclass, jint ok) {
    mainThread::post([ok] {
        if (ok && getFriendLengthjni() >= 0) network().friendsDataFetched(fetchedFriends());
    });
}
ENTRY(void, FacebookController_scoreIsSetcpp)(JNIEnv*, jclass, jint result) {
    mainThread::post([result] { network().scoreIsSet(result != 0); });
}
}
