// Turns hits on the hero into lost hearts, and into what he and the scene show for it. What follows his
// last heart, or a shock that he survived, begins with the events told here.
#pragma once

#include "Effects/VisualEffects.h"
#include "Fight/HeroFigure.h"
#include "Fight/Holds.h"

class Bimzo;
class Fight;

class HeroDamage {
public:
    HeroDamage(Fight& fight, Bimzo& hero);

    void bimShowHurt(BimzoAnimationType hurt, bool fallsMirrored);
    void bimzoHitByFrontPuppet(int place, bool weaponLeft);

    void addMoreHealthToBimzo(int hearts);

private:
    void touchShield(BimzoAnimationType hurt);
    void strike(BimzoAnimationType hurt, bool fallsMirrored);
    void showShock(Side glove);
    void reduceBimzoHealth(int hearts);
    void tire(float seconds);
    void dieSoon(float seconds, bool byShield);
    template <class Event>
    void handOver(const Event& event);

    Fight& fight_;
    Bimzo& hero_;
    VisualEffects effects_;
    Hold touches_;  // until the show of what happened has taken them over
    Hold mercy_;
};
