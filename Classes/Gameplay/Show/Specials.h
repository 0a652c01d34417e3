// The player's own specials at hand: the aura's button on the left, the blast's on the right. They are away
// while one of them runs and while the scene has other things to show.
#pragma once

#include "Gameplay/Show/SpecialButton.h"

class Specials {
public:
    Specials(Game& game, std::function<void()> fireAura, std::function<void()> fireBlast)
        : aura(game, Special::Aura, std::move(fireAura)),
          blast(game, Special::Blast, std::move(fireBlast)),
          game_(game) {}

    void bringOnScreen();
    void removeOffScreen();

    // Meanwhile they are away, and the aura's time stands still.
    void setHeld(bool held);
    bool isHeld() const { return held_; }

    // Whether nothing that the hero wears or does forbids a special now.
    bool mayFire(const SpecialButton& button) const;

    SpecialButton aura;
    SpecialButton blast;

private:
    Game& game_;
    bool held_ = false;
};
