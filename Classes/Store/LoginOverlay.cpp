/*
 * Covers the screen, starts a login attempt and polls it each tick until it ends, then closes. The
 * outcome is kept in a flag, because reward and callback wait for handBack. The back key gives the
 * attempt up and leaves the flag false.
 */
#include "Store/LoginOverlay.h"

#include "App/Layout.h"
#include "Store/Rewards.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

bool LoginOverlay::init() {
    if (!ModalPopup::init()) return false;
    const Layout layout{stage().windowSize()};
    putText(*this, makeLabel("TRYING TO LOG IN...", headingFont, 600), layout.center(), 1, {900, 120});
    put(*this, makeLoadingCog(), layout.centered(512, 500), 0.6f);
    attempt_.start();
    scheduleUpdate();
    return true;
}

void LoginOverlay::update(float dt) {
    // Once the popup is leaving, the attempt mustn't be judged again.
    if (isLeaving()) return;
    const LoginAttempt::Outcome outcome = attempt_.update(dt);
    if (outcome == LoginAttempt::Outcome::Waiting) return;
    hasSucceeded_ = outcome == LoginAttempt::Outcome::Succeeded;
    close();
}

void LoginOverlay::backKeyPressed() {
    attempt_.giveUp();
    ModalPopup::backKeyPressed();
}

void LoginOverlay::handBack() {
    // Worked out once, so the callback hears the same answer that decided on the reward popup.
    const bool isRewarded = hasSucceeded_ && isFirstLoginRewardDue();
    // Before the opener wakes up: a map that hears input tells of the reward itself.
    if (isRewarded) popups().openReward(RewardKind::FirstLogin, firstLoginCoins, opener());
    ModalPopup::handBack();
    if (hasSucceeded_ && loggedIn_) loggedIn_(isRewarded);
}
