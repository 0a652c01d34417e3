/*
 * Drives a login by polling the state shared through ParseController, and turns that state and the
 * time waited into an outcome.
 */
#include "Store/LoginAttempt.h"

#include "Store/ParseController.h"

void LoginAttempt::start() {
    waited_ = 0;
    // No request is needed then, and the first update reports success.
    if (ParseController::isLoggedIn() == LoginState::LoggedIn) return;
    ParseController::setLoginState(LoginState::LoggedOut);  // an earlier failure isn't this one's
    ParseController::Login();
}

LoginAttempt::Outcome LoginAttempt::update(float dt) {
    const LoginState state = ParseController::isLoggedIn();
    if (state == LoginState::LoggedIn) return Outcome::Succeeded;
    waited_ += dt;
    if (state != LoginState::Refused && state != LoginState::Failed && waited_ < longestWaitSeconds)
        return Outcome::Waiting;
    // Clears a refusal or failure from the shared state.
    giveUp();
    return Outcome::Failed;
}

void LoginAttempt::giveUp() { ParseController::setLoginState(LoginState::LoggedOut); }
