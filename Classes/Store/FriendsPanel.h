// The friends' scores, or the way to log in and see them. Two screens show them, each on a board of its own.
#pragma once

#include <functional>

#include "App/GameTypes.h"
#include "scene/Layer.h"

class FriendsPanel : public Layer {
public:
    // Tells the player's place among how many, each time that the friends' scores have arrived.
    using ScoresArrived = std::function<void(int place, int players)>;
    struct Look;
    static const Look onGameOver;
    static const Look inHub;

    FriendsPanel(const Look& look, ScoresArrived arrived);

    void update(float dt) override;

private:
    void clear(const char* heading);
    void showStatus(const char* text, bool isWaiting);
    void showLogin();
    void startLogin();
    void endLogin(bool isLoggedIn);
    void askForScores();
    void showScores();
    void showInvitation();

    const Look& look_;
    Ref<Node> content_;  // made anew with each change
    ScoresArrived arrived_;
    bool hasScores_ = false;
};
