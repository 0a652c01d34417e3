// The score's multiplier on the display. Power-ups and specials raise it while they run.
#pragma once

#include "Fight/Holds.h"
#include "text/BitmapLabel.h"

struct DisplayPlaces;
class Fight;
class ParticleSystem;

class Multiplier {
public:
    Multiplier(Fight& fight, const DisplayPlaces& places);

    // By that much while the answer is held. The label may pulse meanwhile, in a few stars or many.
    enum class Sparkle { None, Once, Always };
    [[nodiscard]] Hold raise(int bonus, Sparkle sparkle = Sparkle::None);

private:
    void change(int bonus);
    void pulse(Sparkle sparkle);
    void rest();

    Fight& fight_;
    Point sparklePlace_;
    Ref<BitmapLabel> label_;
    Ref<ParticleSystem> sparkle_;
    Holds pulses_;
    int raised_ = 0;
};
