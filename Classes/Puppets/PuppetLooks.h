// What tells the puppets apart beside their ragdolls: how each look hangs, hits and is hit. Lengths are those
// of the reference frame.
#pragma once

#include <array>
#include <optional>

#include "Fight/Hearts.h"
#include "Fight/WeaponTable.h"
#include "Ragdolls/PuppetLook.h"

// What all puppets have. Places are told from where the puppet's skeleton stands; those of side puppets for
// the right edge.
struct PuppetRow {
    PuppetLook look;
    std::string_view skeleton;
    std::string_view faceAnimation;
    std::string_view facePart;
    Size hitBox;
    Point hitBoxCenter;
    float shieldScale;
    std::string_view trailPart;
};

// A flash on a part of the skeleton.
struct Flash {
    std::string_view part;
    Point offset;
    Degrees rotation{0};
    float scale = 1;
    std::optional<Point> offsetAtGear = {};  // where the hero's gear is in the way
};

struct FrontPuppetRow {
    PuppetRow puppet;
    float framesPerSecond;
    struct Lane {
        float x, xAtMissileGear, xAtGear;
    };
    std::array<Lane, 3> lanes;  // left, middle, right
    Point gearHold;             // of a beam, from the middle of its shield
    int lowestAside;
    int lowestInMiddle;

    // The frame in which a swing lands, and its sounds.
    int hitFrameAside;
    int hitFrameInMiddle;
    int swingAside;
    int swingInMiddle;
    int swingHits;

    // Of a swing from the left, from the middle to the left, from the right, from the middle to the right.
    std::array<Flash, 4> trails;
    std::array<Flash, 4> hits;
    bool flipsHits = false;  // from the right
};

// From the right edge. The weapon leaves in that frame of the attack.
struct PuppetThrow {
    int frame;
    float speed;
    float gravity;
};
struct SidePuppetRow {
    PuppetRow puppet;
    // At the left and at the right edge. A missile launcher needs more room.
    struct Edge {
        float x, xAtMissileGear;
        Point gearHold;
    };
    Edge left, right;
    int lowest;
    bool shootsFlat;  // from higher up, and no lower because of a gear

    int attackSound;     // 0: its skeleton tells when it sounds
    Degrees throwAngle;  // counterclockwise
    float trailDistance;
    PuppetThrow attackBoth;
    std::array<PuppetThrow, 2> attackAlternate;  // none: no such attack
};

const FrontPuppetRow& frontPuppetRow(PuppetLook look);
// Both forms of a look share a row.
const SidePuppetRow& sidePuppetRow(PuppetLook look);

// Beside the ragdoll; its own left is the screen's right.
const Hearts::Places& frontHearts(bool onScreenLeft);
const Hearts::Places& sideHearts(PuppetLook look);
