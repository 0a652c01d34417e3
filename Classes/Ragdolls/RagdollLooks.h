// What a puppet's ragdoll is made of, one row for each look. All lengths are pixels. The kit's skeletons
// (assets/skeletons) stand in the same pose, so that nothing jumps when one of them takes over for an attack.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "Fight/HeroFigure.h"
#include "Fight/WeaponTable.h"
#include "Ragdolls/Marionette.h"
#include "Ragdolls/PuppetLook.h"

// A picture that a body carries. It keeps its distance however the body turns.
struct LimbPicture {
    Part part;
    std::string_view frame;  // after the look's own beginning
    Point offset{0, 0};      // from the body's middle
};

// Where a picture sits on another one: at a fraction of its size, moved by a part of its own width.
struct Seat {
    Point on;
    float ownWidth = 0;
    Point offset{0, 0};

    constexpr Seat mirrored() const { return {{1 - on.x, on.y}, -ownWidth, {-offset.x, offset.y}}; }
    Point place(Size carrier, Size own) const {
        return Point(carrier.width * on.x + own.width * ownWidth, carrier.height * on.y) + offset;
    }
};

struct AttachedPicture {
    Part carrier;
    std::string_view frame;
    Seat seat;
    int z = 0;
};

// What it holds: a side puppet on a forearm, a front puppet in the hand that the fight gives it to.
struct WeaponPicture {
    std::string_view frame;  // whole name
    int z = -1;
    float scale = 1;

    Part arm = Part::LtForearm;
    Seat seat{};
    WeaponId thrown{};

    Point grip{0, 0};  // from the middle of the left hand, and mirrored in the right one
    std::optional<Side> turnedOverIn{};
};

struct GlowPicture {
    std::string_view animation;
    Point offset{0, 0};  // from the weapon's middle
    float scale = 1;
    bool atBothEnds = false;
};

struct RagdollLook {
    std::string_view parts;  // what the names of its frames begin with
    std::string_view face;
    std::string_view dummy;  // the whole puppet, as the alien gear pulls it in
    BodyPlan plan;
    std::span<const LimbPicture> limbs;  // from back to front
    std::span<const AttachedPicture> attached;
    WeaponPicture weapon;
    GlowPicture glow;
    Burst burst;

    Point reference;  // getRPosition, from the head's place
    // From the torso's picture.
    Point shield;
    Point frontShield{0, 0};
    Point loopFX{0, 0};
    Point weaponStart{0, 0};  // from the head's place

    float brokenHeadDrop = 10;
    float shrinkStep = 0.25f;  // seconds, of four
    float shotBurn = 0.8f;     // seconds
    bool onlyHeadBurnsAway = false;
};

const RagdollLook& ragdollLook(PuppetLook look);
