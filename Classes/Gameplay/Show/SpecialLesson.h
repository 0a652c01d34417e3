// Points at the aura's or the blast's button in the first game in which the player has it. Enemies wait until
// he has tried it.
#pragma once

#include "Fight/Holds.h"
#include "Gameplay/Show/Prompt.h"

class Game;
class Specials;

class SpecialLesson {
public:
    SpecialLesson(Game& game, Specials& specials);

    // As play begins. It waits until the buttons are there.
    void expect();
    // Once a tick.
    void update();

private:
    void showIfDue();
    void end();

    Game& game_;
    Specials& specials_;
    Prompt prompt_;
    Hold spawning_;
    bool isExpected_ = false;
};
