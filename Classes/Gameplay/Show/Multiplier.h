// The score's multiplier on the display. Power-ups and specials raise it while they run.
#pragma once

#include "text/BitmapLabel.h"

struct DisplayPlaces;
class Fight;
class ParticleSystem;

class Multiplier {
public:
    Multiplier(Fight& fight, const DisplayPlaces& places);

    void raise(int bonus);
    // The label pulses until it falls back.
    enum class Sparkle { Once, Always };
    void raise(int bonus, Sparkle sparkle);
    // To what the player brought into the game, unless it is lower already.
    void fallBack();

private:
    void show();

    Fight& fight_;
    Point sparklePlace_;
    Ref<BitmapLabel> label_;
    Ref<ParticleSystem> sparkle_;
};
