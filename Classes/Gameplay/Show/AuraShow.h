// The aura: a glow around the hero that nothing gets through. It bursts over the whole stage when it begins
// and when its time is over.
#pragma once

#include "App/Designs.h"
#include "Fight/Holds.h"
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
    // Its time stands still.
    [[nodiscard]] Hold holdTime() { return time_.take(); }
    // At once and without a show: the hero dies.
    void stop();

private:
    void burst();
    void startClock();
    void tick(int left);
    void blink(bool bright);
    void fade();
    void end();
    void letGo();
    void unload();

    Game& game_;
    Specials& specials_;
    Multiplier& multiplier_;
    StageClock clock_;
    Holds time_;
    Hold away_, raised_;               // specials and multiplier, while it runs
    Hold touches_, hero_, freeze_;     // while it begins or ends
    const Booster* design_ = nullptr;  // of the running one
    Ref<ParticleSystem> nebula_;
    Ref<Action> ending_;
};
