// The head gear that the hero wears: it gets the finger that aims, follows his head, and is kept a little
// longer than it is worn, for what it shows as it comes off.
#pragma once

#include "Fight/Fight.h"
#include "Fight/HeadGear.h"
#include "scene/Touch.h"

class WornGear {
public:
    explicit WornGear(Fight& fight) : fight_(fight) {}

    void putOn(PowerUpType type, Ref<HeadGear> gear);
    void takeOff();
    // Without a puff, when the game is left.
    void drop();

    // Answers true when it is worn no longer and its pictures may go.
    bool update(BimzoAnimationType pose, int frame, float dt);
    void addTouch(const Ref<Touch>& touch) { touch_ = touch; }
    void endTouch();

    // None while nothing is worn.
    HeadGear* worn() const { return fight_.state.worn.hasGear() ? gear_.get() : nullptr; }
    // Also one that is coming off.
    HeadGear* gear() const { return gear_.get(); }

private:
    Fight& fight_;
    Ref<HeadGear> gear_;
    PowerUpType type_ = PowerUpType::NoHeadGear;
    Ref<Touch> touch_;
    float secondsOff_ = 0;
};
