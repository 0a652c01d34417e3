// Power-up gloves on their way: down onto the hero's hands when he gets them, up and away when their time is
// over.
#pragma once

#include "Fight/Fight.h"
#include "PowerUps/GloveLook.h"

class FlyingGloves {
public:
    explicit FlyingGloves(Fight& fight) : fight_(fight) {}
    ~FlyingGloves() { remove(); }

    // They stay on the hands until they are removed.
    void flyIn(const GloveLook& look);
    void flyAway(const GloveLook& look);
    void remove();

private:
    void make(const GloveLook& look);
    void land(Side side);
    void puff(Side side);

    Fight& fight_;
    Ref<Sprite> gloves_[2];
};
