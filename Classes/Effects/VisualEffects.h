// Plays the fight's short effects: punches, bursts, blasts, deaths. Each fighting object has a player of
// its own, which shows only so many effects of a kind at once and drops the rest. EffectTable.cpp tells
// them all.
//     effects_.playVFX("NORMAL_HITFX", place, Degrees(glove.rotation() + 90));
//     effects_.playVFX("ORIEN3_PHW", place, heading, flip);  // Radians
#pragma once

#include <string_view>
#include <vector>

#include "scene/Node.h"

class FightStage;
struct Effect;

class VisualEffects {
public:
    explicit VisualEffects(FightStage& stage) : stage_(stage) {}

    // Shows the effect once at a point of the scene; it removes itself. It turns clockwise by the rotation;
    // some effects don't turn or flip. Without its sheet or animation, nothing shows.
    void playVFX(std::string_view name, Point point, Degrees rotation = Degrees(0), bool flip = false);

private:
    struct Playing {
        const Effect* effect;
        WeakRef<Node> sprite;
    };
    bool hasPlaceFor(const Effect& effect);

    FightStage& stage_;
    std::vector<Playing> playing_;
};
