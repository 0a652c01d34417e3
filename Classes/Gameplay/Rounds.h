// Leads a game from round to round: brings each theatre's sheets in, opens play, and ends the round when
// its boss dies.
#pragma once

#include "App/TextureSteps.h"
#include "Fight/Holds.h"
#include "Gameplay/RoundPlan.h"

class Game;

class Rounds {
public:
    explicit Rounds(Game& game);

    // In the theatre that was drawn. RoundReady follows when all is loaded.
    void begin();
    // Once a tick, also while the fight stands still.
    void update();
    // Whoever opened the round lets play begin: from now on enemies come.
    void startPlay();

private:
    void sheetsAreIn();
    void bossDies(MonsterType boss);
    // The steps of a round's end, in their order.
    void countRound();
    void celebrate();
    void drawTheater();
    void showBonus();
    void loadTheater();
    void resumeHero();

    Game& game_;
    RoundPlan plan_{};
    Ref<TextureSteps> theaterTextures_;
    Hold opening_;  // until a new game plays
    Hold touches_;  // between rounds
    Hold hero_;     // while the theatre changes
};
