// The title screen, the first with something to press. A tap in its middle starts a game; a slider unfolds
// the ways to the map and to the options; above are the social network, a film and the offer wall.
#pragma once

#include "Screens/Menu/MenuSlider.h"
#include "Widgets/UILayer.h"
#include "text/BitmapLabel.h"

class MainMenuLayer : public UILayer {
public:
    static Ref<MainMenuLayer> create() { return makeScreen<MainMenuLayer>(); }

    bool init() override;
    void backKeyPressed() override;
    void languageChanged() override { writeTexts(); }

    // The play band hears what no button takes.
    bool touchBegan(Touch& /*touch*/) override { return true; }
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch& /*touch*/) override {}

private:
    void addTitle();
    void addMachinery(Node& theatre);
    void addButtons();
    void writeTexts();
    void showHero(int pose);
    void offerLogin();
    void logInOrInvite();
    void startLogin();

    Ref<BitmapLabel> prompt_;
    Ref<MenuSlider> slider_;
};
