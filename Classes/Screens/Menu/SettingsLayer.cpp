/*
 * Shows the options popup and builds its contents anew after each change. init makes the board
 * once and reads the login and the games service into two flags; showOptions draws from those
 * flags, the sound manager and the current language. The switches, the login and updateGPGS change
 * their value first and call showOptions after it, since the drawing only reads. Progress is saved
 * when the popup hands back.
 */
#include "Screens/Menu/SettingsLayer.h"

#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "App/WebPages.h"
#include "JavaBridge.h"
#include "Screens/Menu/CreditsLayer.h"
#include "Screens/Menu/LanguageLayer.h"
#include "Store/FaceBookController.h"
#include "Store/Login.h"
#include "Store/ParseController.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"

// Shared by the login button and by logIn, which is given this place together with the board.
static constexpr Point networkPlace{468, 340};

bool SettingsLayer::init() {
    if (!ModalPopup::init()) return false;
    openAs(ScreenId::Settings);
    board_ = showBoard("PopUpBG.png", {512, 370}, {.from = 1, .to = 1, .seconds = 0});
    addCloseButton(*board_);
    closeOnTapOutside({120, 100, 805, 535});
    // Both flags have to be set before showOptions reads them. Later logInOrOut and updateGPGS
    // keep them up to date.
    isLoggedIn_ = ParseController::isLoggedIn() == LoginState::LoggedIn;
    isSignedIn_ = isGooglePlayGamesSignedIn() == 1;
    showOptions();
    return true;
}

void SettingsLayer::showOptions() {
    // Null on the first call. Later the whole node goes, menu and captions with it, while the
    // board and its close button stay.
    if (options_) options_->removeFromParent();
    options_ = Node::create();
    menu_ = Menu::create();
    board_->addChild(options_);
    options_->addChild(menu_);
    putText(*options_, makeLabel("OPTIONS"), {390, 462}, 1, {440, 60});

    constexpr PressedLook look{.scale = 0.85f, .color = greyWhenPressed.color};
    const auto button = [&](const char* frame, auto pressed) { return makeButton(frame, pressed, look); };
    const bool hasMusic = SoundManager::isMusicOn();
    const bool hasEffects = SoundManager::isSoundFXOn();
    // For music and effects, picture and caption name the present state, not what a press brings.
    // The login button below does the opposite and names the action.
    addOption(button(hasMusic ? "MusicOn.png" : "MusicOff.png", [this] { switchMusic(); }),
              hasMusic ? "Music On" : "Music Off", {168, 340});
    addOption(button(hasEffects ? "SoundOn.png" : "SoundOff.png", [this] { switchEffects(); }),
              hasEffects ? "SFX On" : "SFX Off", {318, 340});
    addOption(button(isLoggedIn_ ? "LogoutFB.png" : "FbButton.png", [this] { logInOrOut(); }),
              isLoggedIn_ ? logoutText_ : "Login", networkPlace);
    addOption(button("CreditsIcon.png", [] { openPopup(CreditsLayer::create()); }), "Credits", {168, 160});
    auto rate = [] {
        if (isOnlineFor(ScreenId::Settings)) openWebPage(storePage);
    };
    addOption(button("RateTheApp.png", rate), "Rate App", {318, 160});
    auto join = [] {
        if (isOnlineFor(ScreenId::Settings)) signIn();
    };
    addOption(makePictureButton("GooglePlus.png", join, look), isSignedIn_ ? "Sign Out" : "Sign In",
              {468, 160});
    auto chooseLanguage = [] { openPopup(LanguageLayer::create()); };
    // The flag of the language in use is the picture, so this button needs no caption and bypasses
    // addOption.
    put(*menu_, button(languageRow(getCurrentLanguage()).flag, chooseLanguage), {618, 140});
}

void SettingsLayer::addOption(const Ref<MenuItem>& button, const char* caption, Point place) {
    // The button goes into the menu, which handles presses, and the caption beside the menu, 70
    // lower: a button at {168, 340} has its caption at {168, 270}.
    put(*menu_, button, place, 1.2f);
    putText(*options_, makeLabel(caption, brownFont), place - Point(0, 70), 1, {142, 30});
}

void SettingsLayer::languageChanged() {
    logoutText_ = "LogOut";
    showOptions();
}

void SettingsLayer::switchMusic() {
    // The new value isn't kept here: showOptions asks the manager again, so the button shows what
    // is really set.
    SoundManager::switchMusic(!SoundManager::isMusicOn());
    showOptions();
}

void SettingsLayer::switchEffects() {
    SoundManager::switchSoundFX(!SoundManager::isSoundFXOn());
    showOptions();
}

void SettingsLayer::logInOrOut() {
    // Both directions need the network, so offline neither the flag nor the button changes.
    if (!isOnlineFor(ScreenId::Settings)) return;
    if (isLoggedIn_) {
        FaceBookController::sharedFaceBookController().logout();
        openPopup(MessagePopup::create(ScreenId::Settings, "You have successfully Logged Out of Facebook"));
        isLoggedIn_ = false;
        return showOptions();
    }
    // The result arrives through the callback, and only there does the flag change; a false result
    // leaves the button at "Login".
    logIn(ScreenId::Settings, {*board_, networkPlace}, [this](bool isLoggedIn) {
        isLoggedIn_ = isLoggedIn;
        logoutText_ = "FB LOGOUT";
        showOptions();
    });
}

void SettingsLayer::updateGPGS(bool isSignedIn) {
    isSignedIn_ = isSignedIn;
    showOptions();
}

void SettingsLayer::handBack() {
    // The switches above don't call SaveData themselves; one save on the way out covers the visit.
    store().SaveData();
    ModalPopup::handBack();
}
