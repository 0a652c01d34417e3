// The base of every screen and popup. A screen can be frozen while something lies over it, is told when a
// popup over it has closed, and leaves once, however often it is asked to.
#pragma once

#include <functional>

#include "App/GameTypes.h"
#include "scene/Layer.h"

enum class PopupKind {
    Message,
    Item,
    Bank,
    PurchaseWait,
    PurchaseSuccess,
    Reward,
    DailyRewards,
    Missions,
    Achievements,
    Leaderboard,
    RankUp,
    MinimumXp,
    SpinBox,
    Settings,
    Language,
    Credits,
    Login,
};

class UILayer : public Layer {
public:
    UILayer() { setInput(Input::On); }
    // Builds the screen, right after its construction. False gives it up.
    virtual bool init() { return true; }

    // The open screen of that number, by which popups and the app's Java side know it; or none. Some screens
    // have a second number, which tells how they were entered.
    static Ref<UILayer> find(ScreenId id);

    // A frozen screen hears neither touches nor the back key; popups over it do. Freezes count: each
    // takes an unfreeze of its own.
    void freeze();
    void unfreeze();
    // A popup lies over this screen.
    bool isCovered() const { return popups_ > 0; }

    // A popup that lay over this screen has closed and is gone.
    virtual void popupClosed(PopupKind /*kind*/) {}
    // The player has chosen another language while the screen is open.
    virtual void languageChanged() {}

protected:
    // From now on this is the screen of that number. To be called in `init`.
    void openAs(ScreenId id);

    // Freezes the screen for good and goes on after the delay. Only the first request counts.
    void leave(float delaySeconds, std::function<void()> goOn);
    bool isLeaving() const { return leaving_; }

private:
    friend class ModalPopup;
    int popups_ = 0;  // each has frozen the screen once
    int freezes_ = 0;
    bool leaving_ = false;
};

// Makes a screen and builds it; none when that fails.
template <class Screen, class... Arguments>
Ref<Screen> makeScreen(Arguments&&... arguments) {
    auto screen = std::make_shared<Screen>(std::forward<Arguments>(arguments)...);
    return screen->init() ? screen : nullptr;
}
