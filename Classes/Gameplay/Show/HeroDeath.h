// What follows a shock and a last heart: the fight slows down; then play goes on, or the player is offered
// another life, or the game is over.
#pragma once

#include "Fight/Holds.h"
#include "Gameplay/Show/ReviveOffer.h"

class AuraShow;
class Game;
class PauseShow;
class PowerUpRun;
class Specials;

class HeroDeath {
public:
    // Those who have to stop when he dies.
    struct Company {
        AuraShow& aura;
        PowerUpRun& powerUp;
        Specials& specials;
        PauseShow& pause;
    };
    HeroDeath(Game& game, const Company& company);

private:
    void holdFight();
    void startShieldScene();
    void startBimDie(bool byShield);

    void performReviveScene();
    void pay(const ReviveTerms& terms);
    void playTheVideo();
    void reviveBimzo(const ReviveTerms& terms);
    void standUp();
    void goOn();

    void giveUp(const ReviveTerms& terms);
    void endOffer();
    void gameOver();

    Game& game_;
    Company company_;
    // Of a shock or a death.
    Hold spawning_, touches_, mercy_, enemies_, specials_;
    ReviveOffers offers_;
    Ref<ReviveOffer> offer_;
    int revives_ = 0;
};
