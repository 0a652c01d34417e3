/*
 * Owns the two buttons and moves them with the hold on the specials: a hold sends both away, its
 * end brings back those that are unlocked.
 */
#include "Gameplay/Show/Specials.h"

#include "Gameplay/Game.h"

Specials::Specials(Game& game, std::function<void()> fireAura, std::function<void()> fireBlast)
    : aura(game, Special::Aura, std::move(fireAura)),
      blast(game, Special::Blast, std::move(fireBlast)),
      game_(game) {
    game.fight.holds.specials.watch([this](bool held) {
        for (SpecialButton* button : {&aura, &blast}) {
            if (held)
                button->removeOffScreen();
            else if (button->isUnlocked())
                button->bringOnScreen();
        }
    });
}

// The watcher refers to this object and its buttons, so it must go before they do.
Specials::~Specials() { game_.fight.holds.specials.watch(nullptr); }

bool Specials::mayFire(const SpecialButton& button) const {
    const Worn& worn = game_.fight.state.worn;
    return worn.special == PowerUpType::NoSpecial && !worn.hasGear() && !worn.hasPunch() && !worn.aura &&
           !worn.blast && button.isReady() && button.count() > 0;
}
