// The social half of the game-over screen: the friends' scores, or the way to log in and see them.
#pragma once

#include <functional>

#include "graphics/Sprite.h"
#include "scene/Layer.h"

class FriendsPanel : public Layer {
public:
    // Tells the player's place each time that the friends' scores have arrived.
    using ScoresArrived = std::function<void(int place)>;
    explicit FriendsPanel(ScoresArrived arrived);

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

    Ref<Node> content_;  // all but the board, made anew with each change
    ScoresArrived arrived_;
    bool hasScores_ = false;
};
