// The heads-up display: walls around the stage, counters, hearts, and the pause button.
#pragma once

#include <functional>

#include "Fight/DisplayPlaces.h"
#include "Gameplay/Show/HeartRow.h"
#include "Gameplay/Show/Multiplier.h"
#include "input/Menu.h"

class Game;

class Display {
public:
    Display(Game& game, std::function<void()> pause);

    // GameShow hands the multiplier reference to its aura and blast shows, so the display has to
    // outlive both of them.
    HeartRow& hearts() { return hearts_; }
    Multiplier& multiplier() { return multiplier_; }
    void setPauseEnabled(bool enabled) { pauseButton_->setEnabled(enabled); }

private:
    void addWalls();
    Ref<BitmapLabel> addCounter(Point place, float widest);
    void listen();
    void showRound(int round);

    Game& game_;
    // HeartRow's constructor reads a DisplayPlaces. Members are built in the order declared here,
    // so the places stand above the hearts.
    const DisplayPlaces places_;
    Ref<Node> sheet_;
    HeartRow hearts_;
    Multiplier multiplier_;
    Ref<BitmapLabel> score_;
    Ref<BitmapLabel> coins_;
    Ref<Sprite> coinIcon_;
    Ref<Node> round_;
    Ref<MenuItem> pauseButton_;
};
