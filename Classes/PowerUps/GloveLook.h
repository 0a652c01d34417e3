// What a power-up makes of the hero's gloves: their pictures, how large they hit and what a blow sets off.
#pragma once

#include <optional>
#include <string_view>

#include "App/GameTypes.h"
#include "graphics/Sprite.h"

struct GloveLook {
    // A glove that stands upright in its picture while it strikes, and draws a long tail.
    struct Upright {
        std::string_view animation;
        Point anchor;
        Point tail;
    };

    std::string_view sheet = "Punch";
    std::string_view frame;
    std::string_view animation;
    // Of the left glove, on the tip of the fist.
    Point anchor;
    // Where the right glove has a picture of its own, and isn't the left one in a mirror.
    std::string_view rightFrame = {};
    std::string_view rightAnimation = {};
    Point rightAnchor{0, 0};
    std::optional<Upright> upright = {};
    // Of the plain glove's outline.
    float leftGrowth = 1.5f;
    float rightGrowth = 1.7f;
    // Where it meets a thrown weapon.
    std::string_view weaponHit = {};
    std::optional<int> weaponHitSound = {};

    bool mirrors(Side side) const { return side == Side::Right && rightFrame.empty(); }
    std::string_view frameOf(Side side) const {
        return side == Side::Left || rightFrame.empty() ? frame : rightFrame;
    }
    std::string_view animationOf(Side side) const {
        return side == Side::Left || rightFrame.empty() ? animation : rightAnimation;
    }
    Point anchorOf(Side side) const {
        if (side == Side::Left) return anchor;
        return rightFrame.empty() ? Point(1 - anchor.x, anchor.y) : rightAnchor;
    }
    // As it stands still.
    Ref<Sprite> makeSprite(Side side) const;
};
