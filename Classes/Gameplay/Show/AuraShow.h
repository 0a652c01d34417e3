// The aura: a glow around the hero that nothing gets through. It bursts over the whole stage when it begins
// and when its time is over.
#pragma once

#include "App/Designs.h"
#include "Gameplay/Show/StageClock.h"

class Game;
class Multiplier;
class ParticleSystem;
class Specials;

class AuraShow {
public:
    AuraShow(Game& game, Specials& specials, Multiplier& multiplier);

    // A free one is a present to the revived.
    enum class Price { One, Free };
    // Nothing happens while something forbids it.
    void load(Price price);
    // At once and without a show: the hero dies.
    void stop();

private:
    void burst();
    void startClock();
    void tick(int left);
    void blink(bool bright);
    void fade();
    void end();
    void unload();

    Game& game_;
    Specials& specials_;
    Multiplier& multiplier_;
    StageClock clock_;
    const Booster* design_ = nullptr;  // of the running one
    Ref<ParticleSystem> nebula_;
    Ref<Action> ending_;
};
