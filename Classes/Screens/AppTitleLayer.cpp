/*
 * Loads the app in steps, one pass of update per frame, and then picks the first real screen. init
 * only prepares: it puts up the splash and schedules update. From there step_ leads from the
 * log-in, by way of a wait if a log-in is already reported, to the textures. When the last texture
 * step is through, finishLoading and showNextScene run in the same frame.
 */
#include "Screens/AppTitleLayer.h"

#include "App/Analytics.h"
#include "App/FirstRunDefaults.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "Gameplay/Show/GameEnd.h"
#include "JavaBridge.h"
#include "Missions/MissionManager.h"
#include "Screens/IntroLayer.h"
#include "Shops/SpinStops.h"
#include "Store/FaceBookController.h"
#include "Store/IAPHelper.h"
#include "Store/ParseController.h"
#include "base/Log.h"
#include "graphics/Sprite.h"
#include "graphics/TextureCache.h"

namespace {

// The cloud side gets this long to finish a log-in that it reports as under way.
constexpr float longestLoginSeconds = 10;

}  // namespace

bool AppTitleLayer::init() {
    FaceBookController::sharedFaceBookController();
    IAPHelper::fetchPrices();
    if (!UILayer::init()) return false;

    // The device proposes a language once; from then on the player's choice counts.
    if (getCurrentLanguage() == LanguageCode{}) {
        const LanguageCode language = getDeviceLanguage();
        logDebug("device language = %d", codeOf(language));
        setCurrentLanguage(language);
    }
    missions().setBeeIconBool(false);
    missions().setBeeVCBool(false);

    textures_ = std::make_shared<TextureSteps>(interfaceTextures());
    addChild(IntroLayer::splash());
    scheduleUpdate();
    return true;
}

void AppTitleLayer::update(float dt) {
    if (step_ == Step::LogIn) {
        startLogIn();
    } else if (step_ == Step::WaitForLogin) {
        waitForLogIn(dt);
    } else if (step_ == Step::Textures && textures_->advance()) {
        finishLoading();
        showNextScene();
    }
}

void AppTitleLayer::startLogIn() {
    if (ParseController::isLoggedIn() == LoginState::LoggedIn) {
        step_ = Step::WaitForLogin;
        return;
    }
    if (ParseController::initFacebook()) {
        ParseController::setLoginState(LoginState::LoggedIn);
        ParseController::MakeDicionary();
        ParseController::checkConflict();
    } else {
        ParseController::setLoginState(LoginState::LoggedOut);
    }
    // Reached after success and failure alike: a failed log-in doesn't hold up the loading.
    ParseController::setUserGavePublishPermission();
    step_ = Step::Textures;
}

void AppTitleLayer::waitForLogIn(float dt) {
    loginSeconds_ += dt;
    if (loginSeconds_ <= longestLoginSeconds) return;
    ParseController::setLoginState(LoginState::LoggedOut);
    ParseController::setUserGavePublishPermission();
    step_ = Step::Textures;
}

void AppTitleLayer::finishLoading() {
    SoundManager::preloadUISounds();
    logDebug("SPRITESHEETS STARTED");
    addInterfaceSheets();
    logDebug("After App title loading");
    // From here on update matches no branch, so the loading can't end twice.
    step_ = Step::Done;
}

void AppTitleLayer::showNextScene() {
    // Comes before the reads of the store below, so that a new player's defaults are there for
    // them.
    writeFirstRunDefaults(store());
    // What a damaged store has lost may have been unlocked long ago.
    for (int rank = 1; rank <= getPlayerLevel(); ++rank) missions().unlockStuff(rank);
    collectOwedPrize();
    payKeptResults();
    store().setValue(keys::isNotFromGame, 0);

    // On the very first start with a connection the menu opens without music: an intro film has its own.
    const bool isOwed = isGameOwed();
    // Read before the count goes up and not changed after, so the check for the log entry at the
    // end still sees the old value. Example: a first start online with no game owed finds 0 and
    // stores 1; the next start finds 1 and plays the music. A first start offline or with a game
    // owed leaves the count at 0, so a later start can still count as the first.
    int filmsCalled = stored(keys::introFilms);
    const bool online = isOnline();
    if (filmsCalled <= 0 && online && !isOwed) {
        store().setValue(keys::introFilms, filmsCalled + 1);
    } else {
        store().setValue(keys::showsGameCentre, 0);
        SoundManager::playBackgroundMusicUI();
    }
    isOwed ? SceneManager::showGameOverLayer() : SceneManager::showMainMenu();
    textureCache().remove("Splash.png");  // shown once
    if (filmsCalled <= 0 && !online) analytics().logEvent("VideoNotPlayerDueToNoInternet");
    unscheduleAll();
}
