// Shows how a head gear is used, each time that one is put on: first the gesture, then, for those that hold
// an enemy in a beam, the first enemy that comes. The gear's time does not run before the player knows.
#pragma once

#include <vector>

#include "App/GameTypes.h"
#include "Fight/Holds.h"
#include "scene/Node.h"

class Game;

class GearHints {
public:
    explicit GearHints(Game& game);

    void start(PowerUpType gear);
    // Once a tick.
    void update();
    void stop();

    bool holdClock() const { return holdsClock_; }

private:
    enum class Step { None, Gesture, Waits, Target, Held };

    void showGesture();
    void showSwipe();
    void showFlick();
    void showPull();
    void gestureSeen();
    void showTarget();
    void holdTarget();

    Ref<Node> add(const Ref<Node>& node, Point place, int z = 14);
    void addText(std::string_view text, Point place, float small, float large);
    void clear();

    Game& game_;
    Step step_ = Step::None;
    PowerUpType gear_{};
    bool holdsClock_ = false;
    Hold spawning_;
    std::vector<Ref<Node>> nodes_;
};
