// The three hearts that float beside an enemy, two small ones and a big one. They burst one after another as
// it is hurt.
#pragma once

#include <array>

#include "graphics/Sprite.h"

class Fight;

class Hearts {
public:
    static constexpr int count = 3;  // the last one is the big one
    // From their owner, in the reference frame.
    struct Place {
        Point offset;
        Degrees rotation;
    };
    using Places = std::array<Place, count>;

    // The common sheets are loaded by then.
    Hearts(Fight& fight, float smallScale, float bigScale);
    ~Hearts();

    // All are whole and beat.
    void pump();
    // So many are lost by now: those that are still whole burst.
    void lose(int lost);
    // What was lost comes back, also out of its burst.
    void restore();
    void hide();

    void placeAt(Point owner, const Places& places);

private:
    struct Heart {
        Ref<Sprite> sprite;
        bool isWhole = false;
    };
    void pump(int index);

    Fight& fight_;
    std::array<Heart, count> hearts_;
};
