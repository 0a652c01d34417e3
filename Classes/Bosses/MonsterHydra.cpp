// The hydra: five heads that hang from above the stage. The middle and the inner ones bite, all but the
// middle one spit fire.
#include "App/SoundTable.h"
#include "Bosses/BossPlan.h"

namespace {

constexpr BossFace sideFace{"HydraSFaceAnimation", "HydraHurtAnimationS"};
// An empty bones is skipped when makeLimbs() caches the skeletons. With no toss either, this head
// must stay out of the three lists of throwers below.
constexpr LimbKind middle{.skeleton = "Hydra_C",
                          .bones = {},
                          .rest = "hydra1_idle",
                          .strike = "hydra1_attack",
                          .toss = {},
                          .thrownBack = "hydra1_ultra",
                          .tip = "head",
                          .face = {"HydraCFaceAnimation", "HydraHurtAnimationC"},
                          .hit = {0.15f, {5, 5}}};
constexpr LimbKind inner{.skeleton = "Hydra_S",
                         .bones = {},
                         .rest = "hydra2_idle",
                         .strike = "hydra2_attack",
                         .toss = "hydra2_throw",
                         .thrownBack = "hydra2_ultra",
                         .tip = "head",
                         .face = sideFace,
                         .hit = {0.15f, {5, 5}}};
// It can't bite; it only roars with the others.
constexpr LimbKind outer{.skeleton = "Hydra_S2",
                         .bones = {},
                         .rest = "hydra2_idle",
                         .strike = "hydra2_throw",
                         .toss = "hydra2_throw",
                         .thrownBack = "hydra2_ultra",
                         .tip = "head",
                         .face = sideFace,
                         .hit = {0.15f, {5, 5}}};

// The first name is the part that hurtLimb() breaks off the skeleton, the second the picture that
// flies away; bossName() makes the latter fit the theater.
constexpr LimbPlan::Piece neckEnd{"b5", "*Hyd_S5.png"}, neck{"b3", "*Hyd_S3.png"};

// Its left heads are on the screen's right.
enum Head { L2, L, R2, R, C };
// In the order of Head, for makeLimbs() keeps it and hitOrder, healthLimb and the tables below use
// these numbers as indexes: limbs_[C] is limbs_[4], the middle head. The pieces come off in their
// order, so L loses neckEnd first and the others neck. recover() passes over a head with
// bringsBossBack false, so a blow to an outer head doesn't by itself bring the boss back to
// Attack.
constexpr LimbPlan heads[] = {
    {.kind = outer,
     .mirrored = false,
     .place = {230, 150},
     .tucked = {230, 150},
     .pieces = {{neck, neckEnd}},
     .throwSpeed = 350,
     .bringsBossBack = false},
    {.kind = inner,
     .mirrored = false,
     .place = {120, 100},
     .tucked = {120, 100},
     .pieces = {{neckEnd, neck}},
     .lunge = Lunge::RightFirst,
     .throwSpeed = 350},
    {.kind = outer,
     .mirrored = true,
     .place = {-230, 150},
     .tucked = {-230, 150},
     .pieces = {{neck, neckEnd}},
     .throwSpeed = 350,
     .bringsBossBack = false},
    {.kind = inner,
     .mirrored = true,
     .place = {-120, 100},
     .tucked = {-120, 100},
     .pieces = {{neck, neckEnd}},
     .throwSpeed = 350},
    {.kind = middle,
     .mirrored = false,
     .place = {0, 0},
     .tucked = {0, 0},
     .pieces = {{neck, neckEnd}},
     .lunge = Lunge::LeftFirst},
};
// checkCollision() gives the blow to the first head in this order that the fist touches and that
// can take it: a fist on both L and C hurts L. The middle head is left for when no other can.
constexpr int hitOrder[] = {L, R, L2, R2, C};

// By place: from the right just L bites, from the left just R, and the outer heads never do.
constexpr Strike fromCenter[] = {{L}, {C}, {R}}, fromRight[] = {{L}}, fromLeft[] = {{R}};
// On either side the throwers are the two heads nearer to the middle of the stage: at Right, with
// the body at x 605, R2 and R hang at 375 and 485.
constexpr int centerThrowers[] = {L2, R2}, rightThrowers[] = {R2, R}, leftThrowers[] = {L, L2};
constexpr LimbBlow blows[] = {
    {L, BossPlace::Center, 22, {515, 240}},
    {L, BossPlace::Right, 22, {540, 240}, Degrees(-90)},
    {L, {}, 22, {530, 230}},
    {R, BossPlace::Center, 22, {510, 240}},
    {R, BossPlace::Left, 22, {480, 230}, Degrees(90)},
    {R, {}, 22, {530, 230}},
    {C, {}, 17, {530, 230}},
};
constexpr StrikeEvent events[] = {
    {"PlayTrail_HydC", "Hydra_Trail_C_1"},
    {"PlayTrail_HydS", "Hydra_Trail_S_L"},
};

constexpr std::array<PaceRow, 3> pace{{
    {{0, 2}, 0.8f, {0.5f, 0.3f}, 0.05f, 2, 24},
    {{2, 4}, 0.8f, {0.3f, 0.3f}, 0.05f, 4, 24},
    {{4, 6}, 0.5f, {0.2f, 0.2f}, 0.05f, 10, 24},
}};

constexpr float headPieceDegrees[] = {70, 0, 180, 150};
// The second is shorter but stronger; it comes with the blast of the middle head, the last to go.
constexpr BossShake quake{0.2f, {2, 6}}, lastQuake{0.05f, {8, 12}};
constexpr Point up{0, 500};
constexpr DeathStep death[] = {
    {0.2f, DeathStep::Blast, L2, {0, 0}, Sound::DeathBlast2, quake},
    {0.4f, DeathStep::TearOff, L2, up},
    {0.4f, DeathStep::Burst, L2},
    {0.6f, DeathStep::Blast, R2, {0, 0}, Sound::DeathBlast1, quake},
    {0.8f, DeathStep::TearOff, R2, up},
    {0.8f, DeathStep::Burst, R2},
    {1.0f, DeathStep::Blast, L, {0, 0}, Sound::DeathBlast2, quake},
    {1.2f, DeathStep::TearOff, L, up},
    {1.2f, DeathStep::Burst, L},
    {1.3f, DeathStep::Blast, R, {0, 0}, Sound::DeathBlast1, quake},
    {1.6f, DeathStep::TearOff, R, up},
    {1.6f, DeathStep::Burst, R},
    {1.6f, DeathStep::Blast, C, {0, 0}, Sound::DeathBlast4, lastQuake},
    {1.8f, DeathStep::TearOff, C, up},
    {1.8f, DeathStep::Burst, C},
    {2.0f, DeathStep::Vanish},
    {2.0f, DeathStep::Killed},
};

}  // namespace

// Outside the namespace, since planFor() in MonsterPuppet.cpp hands it out; the puppet and its
// limbs keep references into it. entryHeight has to lie above the first place: the hydra roars at
// 720 and then sinks 170 more, 34 updates of 5, to 550. With healthLimb C the health hangs at the
// middle head's tip, and the empty face makes showFace() leave the body alone.
constexpr BossPlan monsterHydra{
    .sheet = "Hydra",
    .skins = "*Hyd_",
    .skeletons = "Hydra",
    .body = "*Hyd_FaceC1.png",
    .bodyZ = -100,
    .bodyOpacity = 0,
    .face = {},
    .entrySound = Sound::HydraEntry,

    .limbs = heads,
    .places = {{{515, 550}, {605, 500}, {425, 500}, {515, 740}, {515, 630}}},
    .entryHeight = 720,
    .moveSeconds = 0.8f,
    .healthLimb = C,
    .healthPlace = {70, 45},

    .box = {530, 230},
    .boxPlace = {0, -80},
    .alwaysStopsFists = false,
    .hitOrder = hitOrder,
    .hitsPerPiece = {2, 4},
    .hurtVoice = {Sound::HydraHurt1, Sound::HydraHurt2, 4},

    .pace = pace,
    .strikes = {.from = {{fromCenter, fromRight, fromLeft}},
                .pairs = {},
                .swaysOut = false,
                .blows = blows,
                .effect = "MASKBITE_FX",
                .events = events,
                .voice = {Sound::HydraAttack1, Sound::HydraAttack2, 2}},
    .throws = {.from = {{centerThrowers, rightThrowers, leftThrowers}},
               .sides = {{{L, L2}, {R2, R}}},
               .weapons = {WeaponId::HydraFire, WeaponId::HydraFire, WeaponId::HydraFire},
               .frame = 19,
               .weaponPlace = {0, -50},
               .holdsWeapons = false,
               .restsAfterCenter = true,
               .voice = {Sound::HydraThrow, Sound::HydraThrow, 0, 6}},
    .shield = {.bodyHeight = 710, .below = {{{70, 90}, {70, 110}, {70, 120}}}, .returns = false},
    .thrownBack = {.fleesFromHits = 1,
                   .fleesFromBlast = 1,
                   .fleesFromDrop = 0.7f,
                   .dropSeconds = 0.45f,
                   .speed = 22,
                   .shakeDelay = 0.2f,
                   .shake = {0.5f, {10, 10}},
                   .sound = Sound::HydraUltraHurt,
                   .cheer = 0},
    .death = {.sound = Sound::HydraDeathYell,
              .scoreWait = 0,
              .headPieces = "BreakPart_?/BreakPart#.png",
              .headPieceDegrees = headPieceDegrees,
              .headPieceSpeed = 1500,
              .steps = death,
              .lastLimb = C,
              .lastFrame = 12},
};
