/*
 * Starts a login in one of two ways: a rewarded one under an overlay, a later one with a cog that
 * polls its attempt each tick and reports how it ended.
 */
#include "Store/Login.h"

#include "Store/LoginOverlay.h"
#include "Store/Rewards.h"
#include "Widgets/Makers.h"

static constexpr int cogTag = 7001;

LoginCog::LoginCog(LoginEnded ended) : ended_(std::move(ended)) {
    addChild(makeLoadingCog());
    attempt_.start();
    scheduleUpdate();
}

void LoginCog::update(float dt) {
    const LoginAttempt::Outcome outcome = attempt_.update(dt);
    if (outcome == LoginAttempt::Outcome::Waiting) return;
    removeFromParent();
    ended_(outcome == LoginAttempt::Outcome::Succeeded);
}

void logIn(ScreenId screen, const CogPlace& cog, LoginEnded ended) {
    if (isFirstLoginRewardDue()) {
        // The overlay calls back after a win alone, hence the fixed true.
        openPopup(LoginOverlay::create(screen, [ended](bool) { ended(true); }));
    } else if (!cog.parent.childByTag(cogTag)) {
        put(cog.parent, std::make_shared<LoginCog>(std::move(ended)), cog.place, cog.scale, 10)
            ->setTag(cogTag);
    }
}
