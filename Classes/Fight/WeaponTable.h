// Everything that is thrown at the hero, one row each: its pictures, how large it is to hit and how it
// bursts. Throwers name a row; hands, head and gears find it by the picture that hit them.
#pragma once

#include <string_view>

#include "App/SoundTable.h"
#include "base/Geometry.h"

enum class WeaponId {
    SpikeBall,
    Mace,
    FireBall,
    Dagger,
    Ring,
    ArrowFromRight,
    ArrowFromLeft,
    IndianMask1,
    IndianMask2,
    OrienMask1,
    OrienMask2,
    EuroMask1,
    EuroMask2,
    HydraFire,
};

enum class WeaponFamily { Side, Mask, Hydra };

// Where a mask's or the hydra's weapon bursts on the hero's head, from where it hit.
struct Splash {
    Point fromSide{0, 0};  // toward the middle, and up
    float fromTop = 0;
};

struct WeaponRow {
    WeaponId id;
    WeaponFamily family;
    std::string_view frame;
    std::string_view trailFrame;
    std::string_view trailAnimation;
    bool seenAsTrail = true;     // its own picture is hidden
    bool trailRunsOnce = false;  // of a puppet's throw
    float scale = 1;             // of a puppet's throw
    float trailScale = 1;
    // The hit box beside the picture, thrown by an enemy and in a barrage.
    float box = 1.3f;
    float barrageBox = 1.5f;

    std::string_view burst;        // effect
    bool burstsBackwards = false;  // turned against the heading
    bool burstsMirrored = false;   // always; others as they flew
    Point onHead{0, 0};            // of a side weapon's burst there, from where it hit
    Point onHeadFlipped{0, 0};
    Splash splash = {};
    bool thuds = false;    // the sound of a punch comes first
    int punchedSound = 0;  // when it is punched, shot or cleared away
    int hitSound = 0;      // when it hits the hero

    std::string_view sheet() const;
    Degrees burstRotation(Radians heading) const { return burstsBackwards ? -heading : heading; }
    bool burstFlip(bool flip) const { return burstsMirrored || flip; }
};

const WeaponRow& weaponRow(WeaponId id);
// None for a picture that is no weapon's.
const WeaponRow* findWeapon(std::string_view frame);
