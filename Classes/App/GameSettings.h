// The score table: the points that every event of a fight is worth, before the multiplier. It also knows
// where the pause button stands.
#pragma once

#include "base/Geometry.h"
#include "base/Shared.h"

// Such as getscoreForMaskHit_().
#define SCORE(event, points) \
    static constexpr int getscoreFor##event##_() { return points; }

class GameSettings {
public:
    static GameSettings& sharedGameSettings() { return shared<GameSettings>(); }

    static Point pauseButtonPlace(Size window);
    Point getpasuseMenuPostion_() const;

    // The overlay that darkens the stage, were lighting on.
    bool getisLightingEnabled_() const { return false; }
    float getlightingOverlayRed_() const { return 0.28f; }
    float getlightingOverlayGreen_() const { return 0.28f; }
    float getlightingOverlayBlue_() const { return 0.28f; }

    SCORE(SideWeapon, 5)
    SCORE(FrontFacePuppetHit, 5)
    SCORE(FrontFacePuppetDie, 10)
    SCORE(SidePuppetHit, 5)
    SCORE(SidePuppetDie, 10)
    SCORE(MonsterHit, 5)
    SCORE(MonsterDie, 150)
    SCORE(MaskHit, 5)
    SCORE(MaskDie, 10)
    SCORE(MaskThrowable, 5)
    SCORE(MonsterThrowable, 5)
    SCORE(PowerUpCollection, 100)
    SCORE(CoinCollection, 5)

    SCORE(PunchHit, 20)
    SCORE(HeadgearHit, 20)
    SCORE(FirePunchDie, 30)
    SCORE(BeePunchHit, 10)
    SCORE(BeePunchDie, 20)
    SCORE(PoisonPunchDie, 30)
    SCORE(FreezePunchHit, 10)
    SCORE(FreezePunchDie, 20)
    SCORE(ElectricPunchHit, 10)
    SCORE(ElectricPunchDie, 20)
    SCORE(SpiderPunchHit, 10)
    SCORE(SpiderPunchDie, 20)
    SCORE(LaserHit, 10)
    SCORE(LaserDie, 30)
    SCORE(MissileHit, 10)
    SCORE(MissileDie, 20)
    SCORE(AlienHit, 5)
    SCORE(AlienDie, 20)
    SCORE(ArcadeHit, 5)
    SCORE(ArcadeDie, 20)
    SCORE(AngryHit, 10)
    SCORE(AngryDie, 20)
};

#undef SCORE
