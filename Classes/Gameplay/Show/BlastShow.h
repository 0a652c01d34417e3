// The blast: for a moment the stage stands still under a burst of energy, then all enemies die, or their boss
// is hurt, and every coin bag pays.
#pragma once

#include "Fight/Holds.h"

class Game;
class Multiplier;
class Specials;

class BlastShow {
public:
    BlastShow(Game& game, Specials& specials, Multiplier& multiplier)
        : game_(game), specials_(specials), multiplier_(multiplier) {}

    // Nothing happens while something forbids it.
    void loadBlaster();

private:
    void showReward();
    void showDesign();
    void showCrack();
    void blastAll();
    void unloadBlaster();

    Game& game_;
    Specials& specials_;
    Multiplier& multiplier_;
    Hold spawning_, touches_, freeze_, away_, raised_;
};
