// Leads a game from round to round: brings each theatre's sheets in, opens play, and ends the round when
// its boss dies.
#pragma once

#include "App/TextureSteps.h"

class Game;

class Rounds {
public:
    explicit Rounds(Game& game) : game_(game) {}

    // A round begins in the theatre that was drawn. RoundReady follows when all is loaded.
    void begin();
    // Once a tick, also while the fight stands still.
    void update();
    // Whoever opened the round lets play begin: from now on enemies come.
    void startPlay();

private:
    void sheetsAreIn();

    Game& game_;
    Ref<TextureSteps> theaterTextures_;
};
