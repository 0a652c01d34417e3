// What the others on stage may know and want of the hero. Bimzo implements it.
#pragma once

#include "App/GameTypes.h"
#include "base/Geometry.h"

class PhysicsShapeObject;

// His whole-body animations. Hits on him are told by the animation that answers them.
enum class BimzoAnimationType {
    None = 0,
    Idle1 = 1,
    Idle2 = 2,
    Idle3 = 3,
    Idle4 = 4,
    Idle5 = 5,
    LeanFarLeft = 6,  // of the screen
    LeanLeft = 7,
    LeanNearLeft = 8,
    PunchBoth = 9,
    LeanNearRight = 10,
    LeanRight = 11,
    LeanFarRight = 12,
    HurtCenter = 13,
    HurtLeft = 14,
    HurtRight = 15,
    HurtRightMirrored = 16,
    HurtLeftMirrored = 17,
    PowerUp = 18,
    Coin = 19,
    Die = 21,
    LeftGloveOnShield = 23,
    RightGloveOnShield = 24,
    DieEnd = 25,
    HeartGained = 26,
    Fear = 27,
    NoFear = 28,  // takes a fear back that he has not shown yet
    Tired = 29,
    Victory = 30,
    GearHurt = 31,
    GearAimCenter = 32,
    GearAimRight = 33,
    GearAimLeft = 34,
    GearRest = 35,
    GearHoldCenter = 36,
    GearHoldRight = 37,
    GearHoldLeft = 38,
    GearCoin = 39,
    GearHurtSilently = 40,
    Revive = 41,
    ShieldDie = 42,
};

class HeroFigure {
public:
    virtual ~HeroFigure() = default;

    // A glove's place in the scene, and its picture's rotation.
    virtual Point glovePosition(Side side) const = 0;
    virtual Degrees gloveRotation(Side side) const = 0;
    // Where the worn head gear shoots from and pulls its catch to.
    virtual Point gearEmitter() const = 0;
    virtual Degrees gearRotation() const = 0;

    virtual bool isHeadTouchedBy(const PhysicsShapeObject& shape) const = 0;
    // Whether voices may comment the fight now.
    virtual bool hasVoice() const = 0;
    // He plays it when what he does allows it.
    virtual void setBimzoAnimationType(BimzoAnimationType type) = 0;
};
