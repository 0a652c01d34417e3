// What each power-up makes of the hero's gloves: their pictures, how large they hit and what a blow sets off.
#pragma once

#include <optional>
#include <string_view>

#include "App/GameTypes.h"
#include "Fight/HeroFigure.h"
#include "graphics/Sprite.h"

struct GloveLook {
    PowerUpType punch;
    std::string_view sheet;
    std::string_view frame;
    std::string_view animation;
    // Of the left glove, on the tip of the fist.
    Point anchor;
    // Where the right glove has a picture of its own, and isn't the left one in a mirror.
    std::string_view rightFrame = {};
    std::string_view rightAnimation = {};
    Point rightAnchor{0, 0};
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

// None for what the gloves don't wear.
const GloveLook* findGloveLook(PowerUpType punch);
