// Plays without sense or aim: random touches all over, which find what nobody thinks of trying.
#pragma once

#include <vector>

#include "base/Geometry.h"
#include "base/Random.h"

class PlayDriver;

class Monkey {
public:
    explicit Monkey(PlayDriver& driver) : driver_(driver) {}
    void seed(uint32_t seed) { random_ = SeededRandom(seed); }

    // Taps, drags and back keys all over the window and on its buttons, with several fingers; some frames are
    // drawn.
    void play(double seconds);
    // The same on the stage of a running fight, with some fair play so that it goes on; ends with the game.
    void fight(double seconds);
    // To the main menu with nothing over it, from wherever the game is. Fails when there is no way by back
    // key and buttons in that time.
    void goHome(double seconds);

private:
    Point anywhere();
    Point onSomeButton();
    void touch(Point place, int finger);
    void releaseAll();

    PlayDriver& driver_;
    SeededRandom random_{1};
};
