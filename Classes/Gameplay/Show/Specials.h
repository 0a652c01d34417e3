// The player's own specials at hand: the aura's button on the left, the blast's on the right. They are away
// while anybody holds them (FightHolds): one of them runs, or the scene has other things to show.
#pragma once

#include "Gameplay/Show/SpecialButton.h"

class Specials {
public:
    Specials(Game& game, std::function<void()> fireAura, std::function<void()> fireBlast);
    ~Specials();

    // Whether nothing that the hero wears or does forbids a special now.
    bool mayFire(const SpecialButton& button) const;

    SpecialButton aura;
    SpecialButton blast;

private:
    Game& game_;
};
