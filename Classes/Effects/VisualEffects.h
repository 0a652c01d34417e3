// Plays the fight's short effects: punches, bursts, blasts, deaths. Each fighting object has a player of
// its own, which shows only so many effects of a kind at once and drops the rest. EffectTable.inc tells
// them all.
#pragma once

#include <string_view>
#include <vector>

#include "scene/Node.h"

class VisualEffects {
public:
    // Shows the effect once at a point of the scene; it removes itself. The angle is in degrees clockwise;
    // some effects don't turn or flip. Outside a fight, or without its sheet or animation, nothing shows.
    void playVFX(std::string_view name, Point point, float angle = 0, bool flip = false);
    // The same, for thrown weapons that burst, and for power-up gloves and head gears.
    void playSideWeaponVFX(std::string_view name, Point point, float angle = 0, bool flip = false) {
        playVFX(name, point, angle, flip);
    }
    void playBimzoPowerUpVFX(std::string_view name, Point point, float angle = 0, bool flip = false) {
        playVFX(name, point, angle, flip);
    }

private:
    struct Effect;
    struct Playing {
        const Effect* effect;
        WeakRef<Node> sprite;
    };
    static const Effect* find(std::string_view name);
    bool hasPlaceFor(const Effect& effect);

    std::vector<Playing> playing_;
};
