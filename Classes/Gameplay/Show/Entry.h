// The hero comes on stage: through the doors in the floor, with smoke, coloured pots and fireworks. Once a
// game; play begins when he tells that he is there.
#pragma once

#include <functional>

#include "graphics/Sprite.h"

class Game;

class Entry {
public:
    // Brings its sheets and hides the hero.
    explicit Entry(Game& game);

    struct Guests {
        std::function<void()> announced;  // he is coming
        std::function<void()> arrived;
    };
    void play(Guests guests);

private:
    void openDoors();
    void showHero(std::function<void()> arrived);
    void hideChange();
    Ref<Sprite> add(std::string_view sheet, std::string_view frame, Point place, bool flip = false);

    Game& game_;
};
