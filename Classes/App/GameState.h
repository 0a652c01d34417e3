// Chooses the theatre of each stage of a game and remembers how many theatres the game has played.
// A player meets the theatres one by one: the European first, then the Oriental, then the Indian.
#pragma once

#include "App/GameTypes.h"
#include "base/Random.h"
#include "base/Shared.h"

class GameState {
public:
    static GameState& sharedGameState() { return shared<GameState>(); }

    // The coming stage's theatre, which becomes the current one. A game after a death starts where the
    // player died; later stages never repeat the theatre before them.
    TheaterId getRandomTheater(RandomSource& random = randomSource());

    TheaterId getgameTheater_() const { return gameTheater_; }
    void setgameTheater_(TheaterId theater) { gameTheater_ = theater; }
    // Counts the current theatre; the fight sets it before each draw.
    int getnumGameTheater_() const { return numGameTheater_; }
    void setnumGameTheater_(int count) { numGameTheater_ = count; }

    // The next game starts afresh.
    static void onGameUnloaded() { sharedGameState() = {}; }

private:
    TheaterId gameTheater_{-1};  // none yet
    int numGameTheater_ = 0;
};
