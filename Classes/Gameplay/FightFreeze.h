// Stops and slows the fight. A freeze is the scene's own, and lasts while anybody holds it (FightHolds): the
// enemies stand still, and boards, hero and all that is tagged to play on go on moving. A standstill is the
// player's: nothing of the game moves until he is back, and the menus keep the normal pace. Either may come
// during the other; each ends only what it has held itself.
#pragma once

#include "Fight/Holds.h"

class Arena;
class Bimzo;
class Fight;
class GameSheets;
class Node;

struct Tempo {
    double frameInterval = 1.0 / 60;  // seconds
    float timeScale = 1;
};

class FightFreeze {
public:
    FightFreeze(Node& screen, Fight& fight, const GameSheets& sheets, Arena& arena, Bimzo& hero);
    ~FightFreeze();

    // From a game's opening until play begins.
    void inGamePause();
    void inGameResume() { opening_.reset(); }

    void standStill();
    void moveOn();

    // Slow motion, until it is set back.
    void setTempo(Tempo tempo);

private:
    void freeze();
    void thaw();

    Node& screen_;
    Fight& fight_;
    const GameSheets& sheets_;
    Arena& arena_;
    Bimzo& hero_;
    Hold opening_;
    Hold standstill_;
    Tempo tempo_;
};
