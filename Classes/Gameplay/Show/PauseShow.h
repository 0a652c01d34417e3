// The player's pause: everything stands still under the pause menu, and a countdown leads back into the
// fight.
#pragma once

#include "App/GameTypes.h"

class Display;
class Game;

class PauseShow {
public:
    PauseShow(Game& game, Display& display) : game_(game), display_(display) {}

    // Not before the hero comes, nor while he lies on the floor.
    void setAllowed(bool allowed);
    bool isAllowed() const { return allowed_; }

    void showPauseMenu();
    // The menu has closed: the player wants to go on.
    void resumeDelay();

private:
    void count(int left);
    void resumeGame();

    Game& game_;
    Display& display_;
    bool allowed_ = false;
};
