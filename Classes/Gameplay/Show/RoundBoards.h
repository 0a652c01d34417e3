// Announces each round on the hanging board, and celebrates when it is won.
#pragma once

#include <functional>
#include <string>

#include "text/BitmapLabel.h"

class Game;
class HangingBoard;

class RoundBoards {
public:
    // Whoever comes after the board is called once play has begun.
    RoundBoards(Game& game, HangingBoard& board) : game_(game), board_(board) {}

    void showFirstRound(std::function<void()> playBegins);
    void showNextRound(std::function<void()> playBegins);
    void showRoundWon(int round);

private:
    Ref<BitmapLabel> makeText(const std::string& text, float scale);
    std::string announcement() const;

    Game& game_;
    HangingBoard& board_;
};
