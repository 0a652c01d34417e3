#include "Gameplay/Show/Specials.h"

#include "Gameplay/Game.h"

void Specials::bringOnScreen() {
    const Worn& worn = game_.fight.state.worn;
    if (held_ || worn.aura || worn.blast) return;
    for (SpecialButton* button : {&aura, &blast}) {
        if (button->isUnlocked()) button->bringOnScreen();
    }
}

void Specials::setHeld(bool held) {
    held_ = held;
    if (held)
        removeOffScreen();
    else
        bringOnScreen();
}

void Specials::removeOffScreen() {
    aura.removeOffScreen();
    blast.removeOffScreen();
}

bool Specials::mayFire(const SpecialButton& button) const {
    const Worn& worn = game_.fight.state.worn;
    return worn.special == PowerUpType::NoSpecial && !worn.hasGear() && !worn.hasPunch() && !worn.aura &&
           !worn.blast && button.isReady() && button.count() > 0;
}
