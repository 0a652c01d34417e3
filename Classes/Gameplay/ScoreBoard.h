// What a game has won so far. Every point and coin passes through here, where the multiplier, the round
// and the player's prizes make more of it. The display and the missions hear of it by events.
#pragma once

#include "Fight/Referee.h"

class Fight;

class ScoreBoard {
public:
    explicit ScoreBoard(Fight& fight);

    int gameScore() const;
    int coinCount() const;

    void addScore(int points);
    void addCoinCount(int coins);

    // Floating labels of what was just won.
    void showScorePop(int points, Point place, PopTimes times);
    void popCoinCount(Point place, int coins);
    void popText(const std::string& text, Point place, float scale, PopTimes times);

private:
    Fight& fight_;
    const int prizeFactor_;  // won at the spin box, added to the multiplier
};
