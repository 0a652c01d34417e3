// The power-up that runs: its clock, what it does beside the fight, and how it leaves the hero.
#pragma once

#include "App/GameTypes.h"
#include "Fight/Holds.h"
#include "Gameplay/Show/StageClock.h"
#include "graphics/Sprite.h"
#include "sound/Audio.h"

class Display;
class Game;
class GearHints;

class PowerUpRun {
public:
    PowerUpRun(Game& game, Display& display, GearHints& hints);

    // The steps of its scene, in their order.
    void prepare(PowerUpType type);
    void putGearOn(PowerUpType gear);
    void attractCoins(PowerUpType type);
    void start(PowerUpType type);

    // At once and without a show: the hero dies.
    void stop();

private:
    void swingGlows();
    void hideGlows(float seconds);
    void tick(int left);
    void end();
    void takeGearOff();
    void showPunchOff();
    void stopAttracting();
    void stopSounds();
    void burnBackdrop();

    Game& game_;
    Display& display_;
    GearHints& hints_;
    StageClock clock_;
    PowerUpType type_ = PowerUpType::NoPunch;
    SoundHandle loopSound_{};
    SoundHandle warning_{};
    Ref<Sprite> headMagnet_;
    Hold specials_, multiplier_;                         // while it runs
    Hold spawning_, touches_, hero_, enemies_, freeze_;  // while it leaves
};
