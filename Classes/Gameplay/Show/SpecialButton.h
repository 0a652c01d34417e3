// A button at the screen's edge that fires one of the player's specials: the aura or the blast. It comes in
// when he may use it, and has to recharge after each use.
#pragma once

#include <functional>

#include "input/Menu.h"
#include "text/BitmapLabel.h"

class Game;
struct SpecialRow;

enum class Special { Aura, Blast };

class SpecialButton {
public:
    SpecialButton(Game& game, Special special, std::function<void()> fire);

    // Whether the player owns one and has learned how to use it.
    bool isUnlocked() const;
    void bringOnScreen();
    void removeOffScreen();
    void setEnabled(bool enabled) { button_->setEnabled(enabled); }

    // How many are left; one may be spent.
    int count() const;
    void spend();

    bool isReady() const { return recharge_ == 0; }
    void startRecharge(int ticks);
    void endRecharge();

private:
    Point placeAt(float x) const;
    void slideTo(float x);
    void rechargeTick();

    Game& game_;
    const SpecialRow& row_;
    Ref<MenuItem> button_;
    Ref<BitmapLabel> count_;
    int recharge_ = 0;  // ticks
};
