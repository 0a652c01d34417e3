/*
 * Holds the constant tables that describe each puppet look and hands out references to their rows.
 * Front and side looks have separate tables, both searched by the look stored in the row, so the
 * order of rows doesn't matter. A mirrored side look has no row of its own: it is first mapped to
 * its plain look, and the caller keeps the mirrored one to know its edge. The places of the hearts
 * are chosen apart from the rows, by the side of the screen or by the look. Nothing here changes
 * while the game runs.
 */
#include "Puppets/PuppetLooks.h"

#include <algorithm>
#include <cassert>

#include "App/SoundTable.h"

namespace {

using enum PuppetLook;

// clang-format off
const FrontPuppetRow fronts[] = {
    {.puppet = {.look = IndianFront1, .skeleton = "IndianFrontFacing_1", .faceAnimation = "IndianFront_1_1",
      .facePart = "head", .hitBox = {180, 210}, .hitBoxCenter = {90, -105}, .shieldScale = 0.93f,
      .trailPart = "body"},
     .framesPerSecond = 28, .lanes = {{{252, 237, 257}, {417, 417, 417}, {582, 597, 577}}},
     .gearHold = {0, -40}, .lowestAside = 380, .lowestInMiddle = 385,
     .hitFrameAside = 13, .hitFrameInMiddle = 13, .swingAside = Sound::IndianFront1Bottom,
     .swingInMiddle = Sound::IndianFront1Center, .swingHits = Sound::IndianFront1Hit,
     .trails = {{{"body", {40, 30}}, {"body", {40, 40}}, {"body", {-30, 45}}, {"body", {-30, 40}}}},
     .hits = {{{"trishul2", {90, -170}, Degrees(0), 1, Point(150, -190)}, {"trishul2", {-95, -205}},
               {"trishul2", {-60, -190}, Degrees(0), 1, Point(-110, -210)}, {"trishul2", {95, -205}}}}},
    {.puppet = {.look = IndianFront2, .skeleton = "IndianFrontFacing_2", .faceAnimation = "IndianFront_2_1",
      .facePart = "face", .hitBox = {180, 210}, .hitBoxCenter = {0, -20}, .shieldScale = 0.98f,
      .trailPart = "body"},
     .framesPerSecond = 36, .lanes = {{{302, 237, 257}, {512, 512, 512}, {712, 777, 757}}},
     .gearHold = {0, -70}, .lowestAside = 380, .lowestInMiddle = 375,
     .hitFrameAside = 13, .hitFrameInMiddle = 13, .swingAside = Sound::IndianFront2Bottom,
     .swingInMiddle = Sound::IndianFront2Center, .swingHits = Sound::IndianFront2Hit,
     .trails = {{{"body", {115, 60}}, {"body", {110, 40}, Degrees(0), 0.8f}, {"body", {-100, 80}},
                 {"body", {-60, 20}, Degrees(0), 0.8f}}},
     .hits = {{{"weapon", {-20, 0}, Degrees(0), 1, Point(25, -15)}, {"weapon", {40, 130}, Degrees(40)},
               {"weapon", {-215, -115}, Degrees(0), 1, Point(-250, -130)},
               {"weapon", {-80, -160}, Degrees(-40)}}}},
    {.puppet = {.look = OrienFront1, .skeleton = "OrientalFrontFacing_1", .faceAnimation = "OrientalFront_1_1",
      .facePart = "head", .hitBox = {250, 235}, .hitBoxCenter = {0, 0}, .shieldScale = 0.95f,
      .trailPart = "costume"},
     .framesPerSecond = 28, .lanes = {{{362, 302, 322}, {512, 512, 512}, {662, 722, 702}}},
     .gearHold = {-5, -50}, .lowestAside = 360, .lowestInMiddle = 395,
     .hitFrameAside = 11, .hitFrameInMiddle = 13, .swingAside = Sound::OrientalFront1Bottom,
     .swingInMiddle = Sound::OrientalFront1Center, .swingHits = Sound::OrientalFront1Hit,
     .trails = {{{"costume", {70, 45}}, {"costume", {35, 60}}, {"costume", {-60, 30}}, {"costume", {0, 70}}}},
     .hits = {{{"weapon_left", {45, -200}}, {"weapon_left", {-135, -120}}, {"weapon_right", {-45, -180}},
               {"weapon_right", {150, -95}}}}},
    {.puppet = {.look = OrienFront2, .skeleton = "OrientalFrontFacing_2", .faceAnimation = "OrientalFront_2_2",
      .facePart = "face", .hitBox = {250, 235}, .hitBoxCenter = {0, -40}, .shieldScale = 0.97f,
      .trailPart = "body"},
     .framesPerSecond = 30, .lanes = {{{312, 242, 262}, {512, 512, 512}, {712, 782, 762}}},
     .gearHold = {0, -50}, .lowestAside = 380, .lowestInMiddle = 420,
     .hitFrameAside = 14, .hitFrameInMiddle = 14, .swingAside = Sound::OrientalFront2Bottom,
     .swingInMiddle = Sound::OrientalFront2Center, .swingHits = Sound::OrientalFront2Hit,
     .trails = {{{"body", {90, 20}}, {"body", {95, -10}}, {"body", {-90, 35}}, {"body", {-95, -10}}}},
     .hits = {{{"hammer", {45, 0}}, {"hammer", {45, 35}}, {"hammer", {-30, 30}}, {"hammer", {-45, 35}}}}},
    {.puppet = {.look = EuroFront1, .skeleton = "EuropeanFrontFacing_1", .faceAnimation = "EuropeanFront_1_1",
      .facePart = "head", .hitBox = {200, 210}, .hitBoxCenter = {0, 0}, .shieldScale = 1.03f,
      .trailPart = "body"},
     .framesPerSecond = 40, .lanes = {{{362, 272, 292}, {512, 512, 512}, {662, 762, 742}}},
     .gearHold = {0, -60}, .lowestAside = 380, .lowestInMiddle = 418,
     .hitFrameAside = 22, .hitFrameInMiddle = 23, .swingAside = Sound::EuropeanFront1Bottom,
     .swingInMiddle = Sound::EuropeanFront1Center, .swingHits = Sound::EuropeanFront1Hit,
     .trails = {{{"body", {110, 50}}, {"body", {65, 35}}, {"body", {-110, 50}}, {"body", {-65, 30}}}},
     .hits = {{{"weapon", {-20, 60}}, {"weapon", {20, 35}, Degrees(40)}, {"weapon_flip", {15, 90}},
               {"weapon_flip", {-45, 60}, Degrees(-45)}}},
     .flipsHits = true},
    {.puppet = {.look = EuroFront2, .skeleton = "EuropeanFrontFacing_2", .faceAnimation = "EuropeanFront_2_1",
      .facePart = "head", .hitBox = {200, 235}, .hitBoxCenter = {0, 20}, .shieldScale = 1.03f,
      .trailPart = "body"},
     .framesPerSecond = 36, .lanes = {{{282, 222, 242}, {512, 512, 512}, {732, 802, 782}}},
     .gearHold = {0, -60}, .lowestAside = 380, .lowestInMiddle = 418,
     .hitFrameAside = 15, .hitFrameInMiddle = 15, .swingAside = Sound::EuropeanFront2Bottom,
     .swingInMiddle = Sound::EuropeanFront2Center, .swingHits = Sound::EuropeanFront2Hit,
     .trails = {{{"body", {140, 100}}, {"body", {125, 60}}, {"body", {-120, 80}}, {"body", {-145, 60}}}},
     .hits = {{{"weapon", {10, -20}}, {"weapon", {10, 35}, Degrees(50)}, {"weapon", {-20, 45}},
               {"weapon", {-50, 40}, Degrees(-50)}}},
     .flipsHits = true},
};

// Both throws are zeroed, so their frame is 0. SidePuppet::startAttack() takes a first frame above
// 0 as the sign that a look has the alternate attack; a real one must therefore have a frame of at
// least 1.
constexpr std::array<PuppetThrow, 2> never{};
// Being 0, it makes SidePuppet::startAttack() skip the sound. The sound then comes from
// SidePuppet::executeEvent(), when the skeleton's animation reports the matching event. A look
// marked so needs its event handled there, or its attack stays silent.
constexpr int byEvent = 0;
// One row serves both edges. Angles are those of the right edge, and SidePuppet::throwObject()
// turns them for the left one: 110 degrees becomes 180 - 110 = 70. Throws are the base to which
// the pace adds its share: the {19, 330, 400} of IndianSide1 means frame 19, speed 330 and gravity
// 400, and in round 2 of a first session, without power, it flies at 330 + 15 = 345 with gravity
// 400 + 50 = 450. Frames belong to the attack animations, so a retimed animation needs new frames
// here.
const SidePuppetRow sides[] = {
    {.puppet = {.look = IndianSide1, .skeleton = "IndianSide_1", .faceAnimation = "IndianSide_1_1", .facePart = "head",
      .hitBox = {150, 210}, .hitBoxCenter = {75, -105}, .shieldScale = 0.92f, .trailPart = "spikeball1"},
     .left = {95, 45, {-20, -30}}, .right = {755, 795, {30, -30}}, .lowest = 360, .shootsFlat = false,
     .attackSound = Sound::IndianSide1Toss, .throwAngle = Degrees(110), .trailDistance = 75,
     .attackBoth = {19, 330, 400}, .attackAlternate = {{{21, 300, 410}, {24, 340, 390}}}},
    {.puppet = {.look = IndianSide2, .skeleton = "IndianSide_2", .faceAnimation = "IndianSide_2_1", .facePart = "head",
      .hitBox = {150, 225}, .hitBoxCenter = {5, 17.5f}, .shieldScale = 0.92f, .trailPart = "gada1"},
     .left = {160, 160, {-10, -40}}, .right = {810, 850, {25, -40}}, .lowest = 410, .shootsFlat = false,
     .attackSound = Sound::IndianSide2Toss, .throwAngle = Degrees(110), .trailDistance = 0,
     .attackBoth = {16, 330, 400}, .attackAlternate = {{{19, 300, 410}, {23, 340, 390}}}},
    {.puppet = {.look = OrienSide1, .skeleton = "OrientalSide_1", .faceAnimation = "OrienSide_1_1", .facePart = "head",
      .hitBox = {190, 225}, .hitBoxCenter = {45, -112.5f}, .shieldScale = 0.92f, .trailPart = "fireball1"},
     .left = {80, 30, {-20, -30}}, .right = {760, 800, {40, -30}}, .lowest = 460, .shootsFlat = true,
     .attackSound = byEvent, .throwAngle = Degrees(150), .trailDistance = 10,
     .attackBoth = {20, 140, 300}, .attackAlternate = {{{24, 140, 310}, {28, 150, 290}}}},
    {.puppet = {.look = OrienSide2, .skeleton = "OrientalSide_2", .faceAnimation = "OrientalSide_2_1", .facePart = "head",
      .hitBox = {190, 225}, .hitBoxCenter = {-35, -2.5f}, .shieldScale = 0.95f, .trailPart = "body"},
     .left = {160, 110, {0, -40}}, .right = {825, 865, {15, -40}}, .lowest = 430, .shootsFlat = false,
     .attackSound = byEvent, .throwAngle = Degrees(110), .trailDistance = 10,
     .attackBoth = {15, 270, 400}, .attackAlternate = {{{16, 240, 410}, {20, 280, 390}}}},
    {.puppet = {.look = EuroSide1, .skeleton = "EuroSide_1", .faceAnimation = "EuropeanSide_1_1", .facePart = "head",
      .hitBox = {190, 225}, .hitBoxCenter = {-35, -2.5f}, .shieldScale = 0.935f, .trailPart = "upper_body"},
     .left = {150, 110, {-20, -30}}, .right = {845, 885, {40, -30}}, .lowest = 410, .shootsFlat = false,
     .attackSound = byEvent, .throwAngle = Degrees(110), .trailDistance = 0,
     .attackBoth = {14, 300, 400}, .attackAlternate = {{{15, 270, 410}, {20, 310, 390}}}},
    {.puppet = {.look = EuroSide2, .skeleton = "EuroSide_2", .faceAnimation = "EuropeanSide_2_1", .facePart = "head",
      .hitBox = {190, 225}, .hitBoxCenter = {-35, -2.5f}, .shieldScale = 0.92f, .trailPart = ""},
     .left = {175, 125, {-20, -30}}, .right = {870, 910, {30, -30}}, .lowest = 410, .shootsFlat = true,
     .attackSound = Sound::EuropeanSide2Toss, .throwAngle = Degrees(130), .trailDistance = 0,
     .attackBoth = {11, 200, 400}, .attackAlternate = never},
};

// The hearts lean by the same angle to either side, so a set on the left takes the negative one
// throughout.
constexpr Degrees toLeft(-30), toRight(30);
// The front sets are exact mirror images: only the signs of x and of the angle differ. A change to
// one needs the same change in the other to keep them so.
const Hearts::Places frontLeft{{{{-65, 72}, toLeft}, {{-100, 52}, toLeft}, {{-67, 34}, toLeft}}};
const Hearts::Places frontRight{{{{65, 72}, toRight}, {{100, 52}, toRight}, {{67, 34}, toRight}}};
// The edge sets are not exact mirrors of each other. The left hearts stand 5 farther out than the
// right ones, and the middle one is at 42 here but at 32 on the right, so each set has to be
// adjusted by itself.
const Hearts::Places atLeftEdge{{{{-50, 52}, toLeft}, {{-85, 42}, toLeft}, {{-52, 14}, toLeft}}};
const Hearts::Places atRightEdge{{{{45, 52}, toRight}, {{80, 32}, toRight}, {{47, 14}, toRight}}};
// These keep the x of the edge sets and only lift the hearts: by 15, except for the middle one on
// the left, which rises by 5 from 42 to 47.
const Hearts::Places byHelmetLeft{{{{-50, 67}, toLeft}, {{-85, 47}, toLeft}, {{-52, 29}, toLeft}}};
const Hearts::Places byHelmetRight{{{{45, 67}, toRight}, {{80, 47}, toRight}, {{47, 29}, toRight}}};
// clang-format on

template <class Rows>
const auto& find(const Rows& rows, PuppetLook look) {
    // The projection reads the look inside the nested puppet part, which lets one search serve
    // both tables although their row types differ. It walks the table from the start, which is
    // cheap for six rows.
    const auto* row = std::ranges::find(rows, look, [](const auto& row) { return row.puppet.look; });
    // A look must have a row in the table it is asked from: a front look in fronts, a plain side
    // look in sides. A new look without one stops here in builds with asserts.
    assert(row != std::end(rows));
    // The row lives in a table that lasts as long as the program, so callers may hold on to the
    // reference.
    return *row;
}

// The row of a mirrored look is that of the one before it.
PuppetLook plain(PuppetLook look) { return isMirrored(look) ? PuppetLook(static_cast<int>(look) - 1) : look; }

}  // namespace

const FrontPuppetRow& frontPuppetRow(PuppetLook look) { return find(fronts, look); }
// The mapping by plain() relies on each mirrored look coming directly after its plain one in the
// enum. The row found still names the plain look, so whoever needs to know the edge must keep the
// look it asked with, as SidePuppet does by passing both to its base.
const SidePuppetRow& sidePuppetRow(PuppetLook look) { return find(sides, plain(look)); }

// The argument means the side of the screen, not the puppet's own left; the left sets have
// negative x.
const Hearts::Places& frontHearts(bool onScreenLeft) { return onScreenLeft ? frontLeft : frontRight; }
const Hearts::Places& sideHearts(PuppetLook look) {
    // Comparing the plain look catches both forms of IndianSide1 at once. The mirrored form then
    // picks the left set, since mirrored looks are the ones cast for the left edge.
    if (plain(look) == IndianSide1) return isMirrored(look) ? byHelmetLeft : byHelmetRight;
    return isMirrored(look) ? atLeftEdge : atRightEdge;
}
