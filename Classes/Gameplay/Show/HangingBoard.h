// The board that comes down on two chains with a message, sways a little and goes up again. There is one for
// a whole game; what hangs on it is made for each message.
#pragma once

#include <vector>

#include "graphics/Sprite.h"

class Game;

class HangingBoard {
public:
    explicit HangingBoard(Game& game);

    enum class Motion { Still, Sways };
    // The pieces stand on the resting board as they shall be seen; they come and go with it.
    void bringIn(std::vector<Ref<Node>> pieces, Motion motion);
    void takeOut();

    // Where the middle of a board at rest is.
    static constexpr Point rest{512, 550};

private:
    struct Part {
        Ref<Node> node;
        Point rest;  // in the window
    };
    void sway();
    void forgetPieces();

    Game& game_;
    std::vector<Part> frame_;  // the board, the left chain, the right one, and the room that they take
    std::vector<Ref<Node>> pieces_;
};
