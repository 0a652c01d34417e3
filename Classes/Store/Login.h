// How screens let the player log in to the social network. The first login ever, which is rewarded, darkens
// the screen (LoginOverlay.h). Later ones leave it awake and show no more than a turning cog.
#pragma once

#include <functional>

#include "App/GameTypes.h"
#include "Store/LoginAttempt.h"
#include "scene/Node.h"

using LoginEnded = std::function<void(bool isLoggedIn)>;

// Where the cog turns: in a node, which also ends the wait when it goes.
struct CogPlace {
    Node& parent;
    Point place;
    float scale = 0.3f;
};

// Starts a login, unless one is under way there. `ended` tells how it went; a first login that was lost only
// hands the screen back. After one that was won, the reward lies over the screen by then.
void logIn(ScreenId screen, const CogPlace& cog, LoginEnded ended);

class LoginCog : public Node {
public:
    explicit LoginCog(LoginEnded ended);
    void update(float dt) override;

private:
    LoginAttempt attempt_;
    LoginEnded ended_;
};
