// The six masks, two a theatre, one row each: how they throw and what is special about them.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "App/GameTypes.h"
#include "Fight/WeaponTable.h"

struct MaskLook {
    TheaterId theater;
    int number;
    WeaponId weapon;
    Point weaponStart;  // from the mask's middle
    int glowDepth;      // of the mouth below it
    // Seconds after a throw began.
    float appearAt, launchAt, flyOnAt;
    // On the stage's left half it throws that much farther right.
    float leftShift = 0;
    bool isFemale = false;

    bool isIndian() const { return theater == TheaterId::Indian; }
    // Names of pictures and animations.
    std::string face(int index) const;
    std::string piece(int index) const;
    std::string animation(std::string_view name) const;  // "Idle", "Attack" or "Throw"
    std::string effect(std::string_view name) const;     // "APPEAR" or "MOUTH GLOW"
};

std::span<const MaskLook, 2> masksOf(TheaterId theater);
