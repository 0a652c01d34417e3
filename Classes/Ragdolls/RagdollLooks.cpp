/*
 * Holds the fixed data that turns one ragdoll class into eighteen looks: the plan of the bodies,
 * the pictures that go with them, the weapon, the burst and the places measured from head or
 * torso. Front looks are written straight into the table; a side look is a constant first, and
 * mirrored() derives its twin at the left edge from it. ragdollLook() picks an entry by the number
 * of its PuppetLook, so the table must keep the order of that enum. Limbs and plan belong
 * together: a picture needs a part that Marionette builds for that plan.
 */
#include "Ragdolls/RagdollLooks.h"

#include <iterator>

namespace {

using enum Part;

constexpr Seat middle(float x, float y) { return {{0.5f, 0.5f}, 0, {x, y}}; }
constexpr Seat top(float x, float y) { return {{0.5f, 1}, 0, {x, y}}; }
constexpr Seat foot(float x, float y) { return {{0.5f, 0}, 0, {x, y}}; }
// Beside a forearm's end.
constexpr Seat leftOf(float x, float y) { return {{0, 0.5f}, -0.5f, {x, y}}; }
// The mirror image of leftOf, for a forearm that points right. In front looks leftOf goes with the
// right forearm, which lies at negative x, and rightOf with the left one. Side looks use leftOf
// for both wrists, since both arms point the same way; the twins at the left edge share these
// tables unchanged.
constexpr Seat rightOf(float x, float y) { return {{1, 0.5f}, 0.5f, {x, y}}; }

// clang-format off

constexpr LimbPicture indianFront1Limbs[] = {
    {RtArm, "rt_arm"}, {RtForearm, "rt_forearm"}, {LtArm, "lt_arm"}, {LtForearm, "lt_forearm"},
    {Skirt, "Skirt"}, {Torso, "Body"}, {Head, "", {0, -10}}};
constexpr AttachedPicture indianFront1Attached[] = {
    {RtForearm, "rt_wrist", leftOf(4, 2), -1}, {LtForearm, "lt_wrist", rightOf(-4, 2), -1},
    {Skirt, "SkirtTop", middle(0, 0)}, {Head, "Helmet", top(0, 20), -1}, {Head, "Beard", foot(0, -4)}};

constexpr LimbPicture indianFront2Limbs[] = {
    {RtArm, "rt_arm", {-8, 8}}, {RtForearm, "rt_forearm", {-8, 8}},
    {LtArm, "lt_arm", {8, 7}}, {LtForearm, "lt_forearm", {8, 7}},
    {Skirt, "Skirt", {0, 10}}, {Torso, "Body"}, {Head, "", {0, 2}}};
constexpr AttachedPicture indianFront2Attached[] = {
    {RtForearm, "rt_wrist", leftOf(4, 2), -1}, {LtForearm, "lt_wrist", rightOf(-4, 2), -1},
    {Skirt, "SkirtTop", middle(0, 0)}, {Head, "Helmet", top(0, 30), -1}};

// The offsets of the two arms mirror each other, 11 against -11 and 5 against -5 at equal heights,
// because the arm bodies of a front puppet are laid out evenly on both sides of the head.
constexpr LimbPicture orienFront1Limbs[] = {
    {RtForearm, "rt hand2", {11, -3}}, {RtArm, "rt hand1", {5, 0}},
    {LtForearm, "lt hand2", {-11, -3}}, {LtArm, "lt hand1", {-5, 0}},
    {Skirt, "skirt", {0, 15}}, {Torso, "body", {0, -23}}, {Head, "", {0, -34}}};

constexpr LimbPicture orienFront2Limbs[] = {
    {RtArm, "rt hand1"}, {RtForearm, "rt hand2"}, {LtArm, "lt hand1"}, {LtForearm, "lt hand2"},
    {Skirt, "skirt", {0, -13}}, {Torso, "body", {0, -3}}, {Head, "", {0, -10}}};
constexpr AttachedPicture orienFront2Attached[] = {
    {RtForearm, "rt palm_up", leftOf(4, 2), -1}, {LtForearm, "lt palm_up", rightOf(-4, 2), -1},
    {Head, "crown", top(0, 10), -1}};

// The one look with legs. Its plan names no skirt, so build() calls buildLegs() and there are ten
// bodies. Naming Skirt here, or a thigh or shin in another look, would mean a part without a body,
// which Marionette::place cannot serve. The neck lies at -(19.125 + 5) = -24.125 and the torso is
// 54.4 high, so the hips are at -78.525 and the knees 38.25 lower, at -116.775.
constexpr LimbPicture euroFront1Limbs[] = {
    {RtForearm, "rt_forearm", {3, -5}}, {RtArm, "rt_arm", {3, -5}},
    {LtForearm, "lt_forearm", {-3, -5}}, {LtArm, "lt_arm", {-3, -5}},
    {LtShin, "lt_leg2", {8, -8}}, {LtThigh, "lt_leg1", {0, -10}},
    {RtShin, "rt_leg2", {-8, -8}}, {RtThigh, "rt_leg1", {0, -10}},
    {Torso, "body", {0, 5}}, {Head, ""}};
constexpr AttachedPicture euroFront1Attached[] = {
    {RtForearm, "rt_palm", leftOf(9, 0), -1}, {LtForearm, "lt_palm", rightOf(-9, 0), -1},
    {Torso, "pelvic", middle(-2, -40), -1}};

constexpr LimbPicture euroFront2Limbs[] = {
    {RtArm, "rt_arm", {10, -3}}, {RtForearm, "rt_forearm", {18, -5}},
    {LtArm, "lt_arm", {-10, -3}}, {LtForearm, "lt_forearm", {-15, -5}},
    {Skirt, "skirt"}, {Torso, "body", {-3, -15}}, {Head, ""}};
constexpr AttachedPicture euroFront2Attached[] = {
    {RtForearm, "rt_palm", leftOf(12, 0), -1}, {LtForearm, "lt_palm", rightOf(-11, 0), -1}};

// In each side table the right arm, which is the far one, comes before the torso and the left arm
// after it. Both arms start in the same place, so keep to this order from far to near in a new
// table.
constexpr LimbPicture indianSide1Limbs[] = {
    {RtArm, "rt_arm"}, {RtForearm, "rt_forearm"}, {Skirt, "Skirt", {0, 3}}, {Torso, "Body", {0, 3}},
    {Head, "", {0, -28}}, {LtArm, "lt_arm", {0, -2}}, {LtForearm, "lt_forearm", {0, -5}}};
constexpr AttachedPicture indianSide1Attached[] = {
    {RtForearm, "rt_wrist", leftOf(4, 2), -1}, {LtForearm, "lt_wrist", leftOf(4, 2), -1},
    {Head, "Helmet", top(-10, 15)}};

constexpr LimbPicture indianSide2Limbs[] = {
    {RtForearm, "rt_forearm", {5, 2}}, {RtArm, "rt_arm", {0, 5}}, {Torso, "Body"}, {Skirt, "Skirt", {3, 5}},
    {Head, "", {0, -10}}, {LtForearm, "lt_forearm", {5, -5}}, {LtArm, "lt_arm", {0, -2}}};
constexpr AttachedPicture indianSide2Attached[] = {
    {RtForearm, "rt_wrist", leftOf(4, 2), -1}, {LtForearm, "lt_wrist", leftOf(4, 2), -1},
    {Skirt, "SkirtTop", middle(0, 25)}};

constexpr LimbPicture orienSide1Limbs[] = {
    {RtForearm, "rt_forearm", {5, -3}}, {RtArm, "rt_arm"}, {Skirt, "skirt", {20, -13}}, {Head, "", {-11, -10}},
    {Torso, "body"}, {LtForearm, "lt_forearm", {5, -3}}, {LtArm, "lt_arm"}};
constexpr AttachedPicture orienSide1Attached[] = {
    {RtForearm, "rt_wrist", leftOf(-4, 10), -1}, {LtForearm, "lt_wrist", leftOf(4, 10), -1},
    {Skirt, "skirttop", middle(-15, 35)}};

constexpr LimbPicture orienSide2Limbs[] = {
    {RtForearm, "rt_forearm", {10, -3}}, {RtArm, "rt_arm"}, {Skirt, "skirt", {-5, 0}}, {Head, "", {-5, -10}},
    {Torso, "body", {0, 5}}, {LtArm, "lt_arm"}, {LtForearm, "lt_forearm", {5, -3}}};
constexpr AttachedPicture orienSide2Attached[] = {
    {RtForearm, "rt_wrist", leftOf(-4, 10), -1}, {LtForearm, "lt_wrist", leftOf(4, 10), -1},
    {Skirt, "skirttop", middle(3, 20)}};

constexpr LimbPicture euroSide1Limbs[] = {
    {RtArm, "rt_arm"}, {RtForearm, "rt_forearm", {8, -3}}, {Head, "", {-15, -5}}, {Torso, "body"},
    {LtArm, "lt_arm"}, {LtForearm, "lt_forearm", {8, -3}}, {Skirt, "lowerbody", {8, 25}}};
// The plan has a skirt, so there are no bodies for thighs and shins. The four leg pictures go with
// the skirt instead and cannot bend at the knee. The lower pieces sit 35 below the upper ones, at
// -60 against -25, and the right leg 10 to the left of the left one.
constexpr AttachedPicture euroSide1Attached[] = {
    {RtForearm, "rt_wrist", leftOf(-1, 0), -1}, {LtForearm, "lt_wrist", leftOf(4, 0), -1},
    {Skirt, "rt_leg2", middle(-15, -60), -1}, {Skirt, "rt_leg1", middle(-13, -25), -1},
    {Skirt, "lt_leg2", middle(-5, -60), -1}, {Skirt, "lt_leg1", middle(-3, -25), -1}};

// For this look .parts is only a folder, so the names carry the EuroSide_2_ that other looks have
// at the end of .parts. The bow in the next table has no such prefix, which is why it cannot move
// into .parts.
constexpr LimbPicture euroSide2Limbs[] = {
    {RtArm, "EuroSide_2_rt_arm", {-6, 0}}, {RtForearm, "EuroSide_2_rt_forearm", {-3, 0}}, {Skirt, "EuroSide_2_skirt", {10, 3}},
    {Head, "", {-30, 2}}, {Torso, "EuroSide_2_body", {10, -5}}, {LtArm, "EuroSide_2_lt_arm"}, {LtForearm, "EuroSide_2_lt_forearm", {3, 0}}};
constexpr AttachedPicture euroSide2Attached[] = {
    {RtForearm, "EuroSide_2_rt_wrist", leftOf(4, 2), -1}, {RtForearm, "bow", leftOf(39, 0), -1},
    {LtForearm, "EuroSide_2_lt_wrist", leftOf(4, 2), -1}};

// clang-format on

constexpr BodyPlan indianSide1Plan{.head = 45,
                                   .torso = {50, 70},
                                   .skirt = {50, 80},
                                   .upperArm = 51.5f,
                                   .forearm = 55,
                                   .armHeight = 27,
                                   .neckGap = 2.5f,
                                   .waistGap = -2,
                                   .armDrop = 5.5f,
                                   .shoulderOverlap = 40,
                                   .shoulderJoint = 3,
                                   .elbowOverlap = 8};
// Sizes are halves, scaled by 0.425; gaps are pixels. The torso ends at -24.125 - 59.5 = -83.625,
// and waistGap 3 starts the skirt at -86.625. With no elbowOverlap, upper arm and forearm meet end
// to end at 21.25 - 35 + 43.775 = 30.025 from the middle, which is just where the elbow joint
// sits.
constexpr BodyPlan indianSide2Plan{.head = 45,
                                   .torso = {50, 70},
                                   .skirt = {60, 95},
                                   .upperArm = 51.5f,
                                   .forearm = 65,
                                   .armHeight = 27,
                                   .neckGap = 5,
                                   .waistGap = 3,
                                   .armDrop = 13,
                                   .shoulderOverlap = 35,
                                   .shoulderJoint = 3};
// One plan for both Oriental side looks, which differ only in the height of their arms. The middle
// of the arms lies at -35.5 - armDrop - 6.375: that is -54.875 for 13 and -49.875 for 8, so the
// second look has them 5 pixels higher.
constexpr BodyPlan orienSidePlan(float armDrop) {
    return {.head = 60,
            .torso = {30, 70},
            .skirt = {60, 80},
            .upperArm = 51.5f,
            .forearm = 65,
            .armHeight = 15,
            .neckGap = 10,
            .armDrop = armDrop,
            .shoulderOverlap = 20,
            .shoulderJoint = 3};
}
// Without a neckGap the neck joint lies right on the edge of the head, at -60 * 0.425 = -25.5, and
// the torso starts there. It ends at -85, and waistGap 2 starts the skirt at -87.
constexpr BodyPlan euroSide1Plan{.head = 60,
                                 .torso = {30, 70},
                                 .skirt = {40, 80},
                                 .upperArm = 51.5f,
                                 .forearm = 65,
                                 .armHeight = 15,
                                 .waistGap = 2,
                                 .armDrop = 13,
                                 .shoulderOverlap = 25,
                                 .shoulderJoint = 3};
// A waistGap of -2 pushes the skirt up into the torso: the waist lies at -81.125, the skirt starts
// at -79.125. They may overlap, because parts of partGroup never collide. Compared with
// indianSide1Plan, torso and skirt are wider, 55 against 50, and the arms drop by 20 instead of
// 5.5, so they hang 14.5 pixels lower.
constexpr BodyPlan euroSide2Plan{.head = 45,
                                 .torso = {55, 70},
                                 .skirt = {55, 80},
                                 .upperArm = 51.5f,
                                 .forearm = 55,
                                 .armHeight = 27,
                                 .neckGap = 2.5f,
                                 .waistGap = -2,
                                 .armDrop = 20,
                                 .shoulderOverlap = 40,
                                 .shoulderJoint = 3,
                                 .elbowOverlap = 8};

// The looks at the left edge. They hang in exactly the mirrored pose, as their skeletons do, but fall apart
// and carry their shield in their own ways.
constexpr RagdollLook mirrored(RagdollLook look, Point shield, const Burst& burst) {
    // The parameter is a copy, so the look at the right edge stays as it is. Shield and burst are
    // replaced whole, and a twin must name its impulses itself: what it leaves out gets the
    // defaults of Burst, no push for the legs and a spin of 200.
    look.shield = shield;
    look.burst = burst;
    // Both are measured from the head, so changing the sign of x is enough: a weaponStart of
    // {-120, -40} becomes {120, -40}. The plan needs no such change, as the marionette lays out
    // the arms by its Facing.
    look.reference.x *= -1;
    look.weaponStart.x *= -1;
    return look;
}

constexpr RagdollLook indianSide1{.parts = "IndianSide_1/Parts/IndianSide_1_",
                                  .face = "IndianSide_1_0.png",
                                  .dummy = "IndianS1.png",
                                  .plan = indianSide1Plan,
                                  .limbs = indianSide1Limbs,
                                  .attached = indianSide1Attached,
                                  .weapon = {.frame = "IndianSide_1/Parts/SpikeBall.png",
                                             .z = 1,
                                             .seat = leftOf(-1, 25),
                                             .thrown = WeaponId::SpikeBall},
                                  .glow = {.animation = "IndianSide_1_Tint"},
                                  .burst = {{500, -500}, {500, 500}, {100, 600}, {1200, 70}, {1200, 70}},
                                  .reference = {3, -40},
                                  .shield = {-5, -4},
                                  .weaponStart = {0, 70}};
// The arms get 600 here, half of the 1200 in indianSide1, so this burst is no plain mirror image.
// reference turns from {3, -40} into {-3, -40}, while a weaponStart with x = 0 stays right above
// the head.
constexpr RagdollLook indianSideMirrored1 =
    mirrored(indianSide1, {7, -10}, {{-500, -500}, {-500, 500}, {-100, 600}, {-600, 70}, {-600, 70}});

// Like the other side looks with a 2, it names the right forearm, the far one, for its weapon;
// those with a 1 keep the default of .arm. getWeaponPosition adds weaponStart to the head's place,
// so the mace starts 100 pixels above it.
constexpr RagdollLook indianSide2{.parts = "IndianSide_2/Parts/IndianSide_2_",
                                  .face = "IndianSide_2_0.png",
                                  .dummy = "IndianS2.png",
                                  .plan = indianSide2Plan,
                                  .limbs = indianSide2Limbs,
                                  .attached = indianSide2Attached,
                                  .weapon = {.frame = "IndianSide_2/Parts/gada.png",
                                             .arm = RtForearm,
                                             .seat = leftOf(19, 43),
                                             .thrown = WeaponId::Mace},
                                  .glow = {.animation = "IndianSide_2_Tint"},
                                  .burst = {{500, -750}, {500, 500}, {100, 600}, {600, 70}, {600, 70}},
                                  .reference = {0, -11},
                                  .shield = {-3, -18},
                                  .weaponStart = {0, 100}};
constexpr RagdollLook indianSideMirrored2 =
    mirrored(indianSide2, {5, -18}, {{-500, -750}, {-500, 500}, {-100, 600}, {-600, 70}, {-600, 70}});

constexpr RagdollLook orienSide1{.parts = "OrienSide_1/Parts/OrientalSide_1_",
                                 .face = "OrientalSide_1_0.png",
                                 .dummy = "OrienS1.png",
                                 .plan = orienSidePlan(13),
                                 .limbs = orienSide1Limbs,
                                 .attached = orienSide1Attached,
                                 .weapon = {.frame = "OrienSide_1/Parts/orien_fireball.png",
                                            .z = 1,
                                            .seat = leftOf(-1, 2),
                                            .thrown = WeaponId::FireBall},
                                 .glow = {.animation = "OrienSide_1_Tint"},
                                 .burst = {{500, -750}, {500, -500}, {100, 600}, {600, 70}, {600, 70}},
                                 .reference = {-7, -13},
                                 .shield = {0, -10},
                                 .weaponStart = {-120, -40}};
constexpr RagdollLook orienSideMirrored1 =
    mirrored(orienSide1, {0, -20}, {{-500, -750}, {-500, -500}, {-100, 600}, {-600, 70}, {-600, 70}});

// getRPosition adds reference to the head's place. With the head at {900, 700} this puppet counts
// as being at {893, 687}, and its twin, whose x is turned round, would count as being at {907,
// 687}.
constexpr RagdollLook orienSide2{.parts = "OrienSide_2/Parts/OrientalSide_2_",
                                 .face = "OrientalSide_2_0.png",
                                 .dummy = "OrienS2.png",
                                 .plan = orienSidePlan(8),
                                 .limbs = orienSide2Limbs,
                                 .attached = orienSide2Attached,
                                 .weapon = {.frame = "OrienSide_2/Parts/OrientalSide_2_smalldagger.png",
                                            .arm = RtForearm,
                                            .seat = leftOf(4, 55),
                                            .thrown = WeaponId::Dagger},
                                 .glow = {.animation = "OrienSide_2_Tint"},
                                 .burst = {{500, -750}, {500, -500}, {100, 600}, {600, 70}, {600, 70}},
                                 .reference = {-7, -13},
                                 .shield = {7, -20},
                                 .weaponStart = {-50, 100}};
// Not a mere mirror image: the torso goes up with 500, where orienSide2 sends it down with -500.
constexpr RagdollLook orienSideMirrored2 =
    mirrored(orienSide2, {12, -24}, {{-500, -750}, {-500, 500}, {-100, 600}, {-600, 70}, {-600, 70}});

// The shield is measured from the torso's picture and not from the head: getShieldPosition adds
// {2, -15} to wherever the torso is drawn, so the shield follows the body. weaponStart is added to
// place_ instead, which the bodies trail.
constexpr RagdollLook euroSide1{
    .parts = "EuroSide_1/Parts/EuroSide_1_",
    .face = "EuropeanSide_1_0.png",
    .dummy = "EuroS1.png",
    .plan = euroSide1Plan,
    .limbs = euroSide1Limbs,
    .attached = euroSide1Attached,
    .weapon = {.frame = "EuroSide_1/Parts/ring.png", .seat = leftOf(-1, 2), .thrown = WeaponId::Ring},
    .glow = {.animation = "EuroSide_1_Tint"},
    .burst = {{500, -500}, {500, 500}, {100, 600}, {600, 70}, {650, 70}},
    .reference = {-18, -13},
    .shield = {2, -15},
    .weaponStart = {-50, 100}};
constexpr RagdollLook euroSideMirrored1 =
    mirrored(euroSide1, {7, -15}, {{-500, -500}, {-550, 500}, {-100, 600}, {-600, 70}, {-650, 70}});

// The arrow's seat is written out, since leftOf would put -0.5 where this one has 0. The arrow is
// named by the side it comes from, so the twin has to change .thrown; the other side looks throw
// the same weapon from both edges.
constexpr RagdollLook euroSide2{.parts = "EuroSide_2/Parts/",
                                .face = "EuropeanSide_2_0.png",
                                .dummy = "EuroS2.png",
                                .plan = euroSide2Plan,
                                .limbs = euroSide2Limbs,
                                .attached = euroSide2Attached,
                                .weapon = {.frame = "EuroSide_2/Parts/arrow.png",
                                           .arm = RtForearm,
                                           .seat = {{0, 0.5f}, 0, {14, 0}},
                                           .thrown = WeaponId::ArrowFromRight},
                                .glow = {.animation = "EuroSide_2_Tint"},
                                .burst = {{500, -500}, {500, 500}, {100, 600}, {600, 70}, {600, 70}},
                                .reference = {-20, 0},
                                .shield = {-10, 0},
                                .weaponStart = {-75, 30}};
// Made by a lambda that is called on the spot: mirrored() has no parameter for the weapon, and a
// constexpr constant cannot be changed once it exists.
constexpr RagdollLook euroSideMirrored2 = [] {
    RagdollLook look =
        mirrored(euroSide2, {12, 0}, {{-500, -500}, {-520, 500}, {-100, 600}, {-600, 70}, {-650, 70}});
    look.weapon.thrown = WeaponId::ArrowFromLeft;
    // Replaces what mirrored() has made of it: turning {-75, 30} round gives {75, 30}, and this
    // start lies 20 pixels further from the head.
    look.weaponStart = {95, 30};
    return look;
}();

// In the order of PuppetLook.
constexpr RagdollLook looks[] = {
    {.parts = "IndianFront1/Parts/IndianFrontFace_1_",
     .face = "IndianFront_1_0.png",
     .dummy = "IndianF1.png",
     .plan = {.head = 45,
              .torso = {55, 64},
              .skirt = {69, 86},
              .upperArm = 36.5f,
              .forearm = 36,
              .armHeight = 15.5f,
              .neckGap = 2.5f,
              .waistGap = -2,
              .armDrop = -1.5f,
              .shoulderOverlap = 3,
              .shoulderJoint = 3,
              .elbowOverlap = 8},
     .limbs = indianFront1Limbs,
     .attached = indianFront1Attached,
     .weapon = {.frame = "IndianFront1/Parts/IndianFrontFace_1_Weapon.png", .z = 0},
     .glow = {.animation = "IndianFront_1_Tint", .offset = {3, 85}, .atBothEnds = true},
     .burst = {.skirt = {4000, 4000},
               .torso = {-2500, 2500},
               .head = {100, 600},
               .leftArm = {1800, 70},
               .rightArm = {-1800, 70},
               .spin = 150},
     .reference = {0, -15},
     .shield = {0, 23},
     .frontShield = {6, -5},
     .loopFX = {0, 30},
     .brokenHeadDrop = 0,
     .shrinkStep = 0.15f,
     .shotBurn = 1},
    {.parts = "IndianFront2/Parts/IndianFrontFace_2_",
     .face = "IndianFront_2_0.png",
     .dummy = "IndianF2.png",
     .plan = {.head = 52,
              .torso = {48, 56},
              .skirt = {48, 50},
              .upperArm = 37,
              .forearm = 47,
              .armHeight = 19,
              .neckGap = 2,
              .waistGap = 5,
              .armDrop = 16.5f,
              .shoulderOverlap = 15,
              .elbowOverlap = 8},
     .limbs = indianFront2Limbs,
     .attached = indianFront2Attached,
     .weapon = {.frame = "IndianFront2/Parts/IndianFrontFace_2_Weapon.png",
                .grip = {5, 75},
                .turnedOverIn = Side::Right},
     .glow = {.animation = "IndianFront_2_Tint", .offset = {-5, 15}},
     .burst = {.skirt = {4000, 4000},
               .torso = {-2500, 2500},
               .head = {100, 1200},
               .leftArm = {1800, 70},
               .rightArm = {-1800, 70}},
     .reference = {10, 0},
     .shield = {0, 65},
     .frontShield = {5, 30},
     .loopFX = {0, 50},
     .brokenHeadDrop = 0},
    {.parts = "OrienFront1/Parts/OrientalFrontFacing_1_",
     .face = "OrientalFront_1_0.png",
     .dummy = "OreinF1.png",
     .plan = {.unit = 0.4f,
              .head = 50,
              .torso = {70, 110},
              .skirt = {70, 70},
              .upperArm = 50,
              .forearm = 50,
              .armHeight = 19,
              .neckGap = 4,
              .armDrop = 12.5f,
              .shoulderOverlap = 3},
     .limbs = orienFront1Limbs,
     .attached = {},
     .weapon = {.frame = "OrienFront1/Parts/OrientalFrontFacing_1_weapon1right.png",
                .grip = {25, 20},
                .turnedOverIn = Side::Left},
     .glow = {.animation = "OrienFront_1_Tint", .offset = {-5, 0}, .scale = 0.8f},
     .burst = {.skirt = {4000, 5000},
               .torso = {-2500, 5000},
               .head = {500, 3000},
               .leftArm = {3000, 70},
               .rightArm = {-3000, 70}},
     .reference = {0, -30},
     .shield = {4, 55},
     .brokenHeadDrop = 0},
    {.parts = "OrienFront2/Parts/OrientalFrontFacing_2_",
     .face = "OrientalFront_2_0.png",
     .dummy = "OrienF2.png",
     .plan = {.unit = 0.4f,
              .head = 52,
              .torso = {80, 60},
              .skirt = {90, 90},
              .upperArm = 50,
              .forearm = 47,
              .armHeight = 19,
              .neckGap = 2,
              .shoulderOverlap = 5,
              .elbowOverlap = 5},
     .limbs = orienFront2Limbs,
     .attached = orienFront2Attached,
     .weapon = {.frame = "OrienFront2/Parts/OrientalFrontFacing_2_weapon.png", .grip = {0, 35}},
     .glow = {.animation = "OrienFront_2_Tint", .offset = {0, 40}, .scale = 0.75f},
     .burst = {.skirt = {4000, 4000},
               .torso = {-2500, 2500},
               .head = {100, 600},
               .leftArm = {1800, 70},
               .rightArm = {-1800, 70}},
     .reference = {0, -20},
     .shield = {7, 60},
     .frontShield = {3, -15},
     .brokenHeadDrop = 0},
    {.parts = "EuroFront1/Parts/EuroFrontFacing_1_",
     .face = "EuropeanFront_1_0.png",
     .dummy = "EuroF1.png",
     .plan = {.head = 45,
              .torso = {55, 64},
              .upperArm = 36.5f,
              .forearm = 36,
              .armHeight = 15.5f,
              .neckGap = 5,
              .armDrop = 5,
              .shoulderOverlap = -3,
              .shoulderJoint = 3,
              .elbowOverlap = 5},
     .limbs = euroFront1Limbs,
     .attached = euroFront1Attached,
     .weapon = {.frame = "EuroFront1/Parts/EuroFrontFacing_1_Weapon_ragdoll.png",
                .grip = {15, 50},
                .turnedOverIn = Side::Right},
     .glow = {.animation = "EuroFront_1_Tint", .offset = {0, 30}, .scale = 0.78f},
     .burst = {.torso = {500, 5000},
               .head = {100, 600},
               .leftArm = {-1800, 70},
               .rightArm = {1800, 70},
               .leftLegs = {-2500, 500}},
     .reference = {0, -10},
     .shield = {0, 20},
     .frontShield = {5, -15},
     .loopFX = {0, -40},
     .shotBurn = 1,
     .onlyHeadBurnsAway = true},
    {.parts = "EuroFront2/Parts/EuroFrontFacing_2_",
     .face = "EuropeanFront_2_0.png",
     .dummy = "EuroF2.png",
     .plan = {.head = 52,
              .torso = {65, 90},
              .skirt = {90, 85},
              .upperArm = 50,
              .forearm = 47,
              .armHeight = 19,
              .neckGap = 2,
              .armDrop = 10,
              .shoulderOverlap = 3,
              .elbowOverlap = 3},
     .limbs = euroFront2Limbs,
     .attached = euroFront2Attached,
     .weapon = {.frame = "EuroFront2/Parts/EuroFrontFacing_2_weapon.png", .scale = 0.85f, .grip = {3, 50}},
     .glow = {.animation = "EuroFront_2_Tint", .offset = {0, 60}, .scale = 0.78f},
     .burst = {.skirt = {4000, 5000},
               .torso = {-1500, 5000},
               .head = {100, 3000},
               .leftArm = {3000, 70},
               .rightArm = {-3000, 70}},
     .reference = {0, -15},
     .shield = {0, 50},
     .frontShield = {10, 5},
     .loopFX = {0, 30},
     .brokenHeadDrop = 0},

    indianSide1,
    indianSideMirrored1,
    indianSide2,
    indianSideMirrored2,
    orienSide1,
    orienSideMirrored1,
    orienSide2,
    orienSideMirrored2,
    euroSide1,
    euroSideMirrored1,
    euroSide2,
    euroSideMirrored2,
};
// Eighteen entries against 17 + 1. This catches a look added in only one of the two places, as
// long as EuroSideMirrored2 stays the last of the enum, but not two entries in the wrong order.
static_assert(std::size(looks) == static_cast<size_t>(PuppetLook::EuroSideMirrored2) + 1);

}  // namespace

// The range is not checked: look must be one of the enum's named values. The table lives as long
// as the program, and Ragdoll relies on that by keeping the reference in look_.
const RagdollLook& ragdollLook(PuppetLook look) { return looks[static_cast<size_t>(look)]; }
