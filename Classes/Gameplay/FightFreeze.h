// Stops the fight. A freeze is the scene's own: while it shows something the enemies stand still, and
// boards, hero and all that is tagged to play on go on moving. A standstill is the player's: nothing of
// the game moves until he is back. Either may come during the other.
#pragma once

#include "base/Ref.h"

class Arena;
class Bimzo;
class Fight;
class GameSheets;
class Node;

class FightFreeze {
public:
    FightFreeze(Node& screen, Fight& fight, const GameSheets& sheets, Arena& arena, Bimzo& hero)
        : screen_(screen), fight_(fight), sheets_(sheets), arena_(arena), hero_(hero) {}

    // A freeze within a freeze is the same one. Its end lets the game play.
    void inGamePause();
    void inGameResume();

    void standStill();
    void moveOn();

private:
    Node& screen_;
    Fight& fight_;
    const GameSheets& sheets_;
    Arena& arena_;
    Bimzo& hero_;
    bool standsStill_ = false;
};
