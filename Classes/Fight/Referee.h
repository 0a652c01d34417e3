// The rules' side of a fight: whoever hits, catches or is hit reports here and is paid or hurt. The gameplay
// scene implements it.
#pragma once

#include <string>

#include "Fight/HeroFigure.h"

// Seconds that a floating label waits, is seen in full, and takes to appear.
struct PopTimes {
    float wait = 0;
    float stay = 0.1f;
    float fadeIn = 0.08f;
};

class Referee {
public:
    virtual ~Referee() = default;

    // Points and coins before multipliers and round factors.
    virtual void addScore(int points) = 0;
    virtual void addCoinCount(int coins) = 0;
    // Floating labels of what was won.
    virtual void showScorePop(int points, Point place, PopTimes times = {}) = 0;
    // A coin bag's, unless told otherwise; the round multiplies them.
    virtual void popCoinCount(Point place, int coins = 10) = 0;
    virtual void popText(const std::string& text, Point place, float scale, PopTimes times) = 0;

    // The hero loses hearts, unless a show protects him: HurtCenter to HurtLeftMirrored for blows, bites and
    // weapons, the gloves on a shield. The flag tells which way he falls if this was his last heart.
    virtual void bimShowHurt(BimzoAnimationType hurt, bool fallsMirrored = false) = 0;
    // A front puppet's swing from its place (1 to 3); the aura protects him.
    virtual void bimzoHitByFrontPuppet(int place, bool weaponLeft) = 0;

    // What the hero shows in answer; fear also takes the specials' buttons away until it is over.
    virtual void setBimAnim(BimzoAnimationType type) = 0;
};
