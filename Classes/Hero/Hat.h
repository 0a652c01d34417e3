// The hat of the hero's costume, if it has one. It comes down from above the stage and rides on his head.
#pragma once

#include "Fight/Fight.h"
#include "graphics/Sprite.h"

class Hat {
public:
    explicit Hat(Fight& fight);
    ~Hat();

    void enter();
    void exit(bool fast);
    // On his head; it stays off while it comes and goes.
    void place(Point place, float rotation);

private:
    void fly(float wait, float seconds, Point place, bool arrivesOn);

    Fight& fight_;
    Ref<Sprite> sprite_;
    bool isOn_ = false;
};
