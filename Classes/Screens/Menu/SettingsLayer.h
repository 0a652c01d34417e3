// The options: music and effects, language, credits, the store page, the social network and the games
// service. What it shows is made anew with every change, of the language too.
#pragma once

#include "Widgets/ModalPopup.h"
#include "input/Menu.h"

class SettingsLayer : public ModalPopup {
public:
    static Ref<SettingsLayer> create() { return makeScreen<SettingsLayer>(); }
    SettingsLayer() : ModalPopup(PopupKind::Settings, ScreenId::MainMenu) {}

    bool init() override;
    void languageChanged() override;

    // The app's Java side tells that the player came to the games service or left it.
    void updateGPGS(bool isSignedIn);

private:
    void handBack() override;
    void showOptions();
    void addOption(const Ref<MenuItem>& button, const char* caption, Point place);
    void switchMusic();
    void switchEffects();
    void logInOrOut();

    Ref<Sprite> board_;
    Ref<Node> options_;
    Ref<Menu> menu_;
    bool isLoggedIn_ = false;
    bool isSignedIn_ = false;
    const char* logoutText_ = "Logout";
};
