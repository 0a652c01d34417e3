// Darkens its opener while the player logs in to the social network. It goes when the login is won or lost,
// when nothing is heard for too long, and on the back key. The first login ever is rewarded.
#pragma once

#include <functional>

#include "Store/LoginAttempt.h"
#include "Widgets/ModalPopup.h"

class LoginOverlay : public ModalPopup {
public:
    // `loggedIn` comes after a login that was won, once the overlay is gone and the opener awake; with it,
    // whether the popup of the first login's reward has just opened.
    using LoggedIn = std::function<void(bool isRewarded)>;
    static Ref<LoginOverlay> create(ScreenId opener, LoggedIn loggedIn) {
        return makeScreen<LoginOverlay>(opener, std::move(loggedIn));
    }
    LoginOverlay(ScreenId opener, LoggedIn loggedIn)
        : ModalPopup(PopupKind::Login, opener, 0), loggedIn_(std::move(loggedIn)) {}

    bool init() override;
    void update(float dt) override;
    void backKeyPressed() override;

private:
    void handBack() override;

    LoginAttempt attempt_;
    LoggedIn loggedIn_;
    bool hasSucceeded_ = false;
};
