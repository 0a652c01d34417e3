// All that is presented of a game: its display, entry, boards and power-ups, death and revive, pause and
// lessons. Its parts reach the game by `Game`, and hear by the fight's events what there is to show.
#pragma once

class Game;

class GameShow {
public:
    explicit GameShow(Game& game);

    // Once a tick, before the hero moves, also while the fight stands still.
    void update(float dt);

    void backKeyPressed();
    // Whether a game that goes to the background comes back with its pause menu open.
    bool getbringPauseMenuBackground_() const { return false; }
    void showPauseMenu() {}

private:
    Game& game_;
};
