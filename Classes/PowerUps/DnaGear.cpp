// The DNA mutator: a beam in which enemies change their colours.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// These rows cover only deaths in the beam. The ones in ofBeams ask for NotHeld, so no death fits
// both lists. Nothing is listed for Hurt, as the beam strikes no blows.
constexpr Sign ownSigns[] = {
    sound(Dead, All, Held, Sound::DnaDie),
    effect(Dead, All, Held, "Dna_Die", Grip),
    sound(Dead, Puppets, Held, Sound::PuppetDie1, 3),
    sound(Dead, Masks, Held, Sound::MaskDie),
};

constexpr AnimationRow animations[] = {
    outliving({"DNA_StaticHelixL1", "Static Helix/L1_StaticHelix_%d.png", 0, 3, 0.05f}),
    outliving({"DNA_StaticHelixL2", "Static Helix/L2_StaticHelix_%d.png", 0, 3, 0.05f}),
    {"DNA_Boil", "Boil/Boil_%d.png", 0, 9, 0.05f},
    outliving({"Dna_Glow", "StaticGlow/HeadGear_Dna_Glow_%d.png", 0, 4, 0.2f}),
    {"Dna_Dynamic", "DNA Dynamic/Dna_Dynamic_%d.png", 0, 3, 0.041f},
    {"Dna_EndPiece", "EndPiece/DNAEndPiece_%d.png", 0, 1, 0.041f},
    {"Dna_Burn", "Hit/HeadGear_DNA_Burn_%d.png", 0, 2, 0.04f},
    outliving({"Dna_Die", "Die/HeadGear_Dna_Die_%d.png", 0, 4, 0.03f}),
};

constexpr Effect effects[] = {
    {"Dna_Die",
     4,
     onHeadGear,
     {.pool = Effect::Pool::GearDeaths, .anchor = blastCenter, .turns = false, .delay = 0.12f}},
};

// The plan keeps only a span of this array, which works because the array lives as long as the
// program. The five colours replace the default, which is soot alone.
constexpr Color mutations[] = {{247, 56, 56}, {12, 60, 217}, {8, 178, 20}, {232, 240, 9}, {252, 99, 7}};

}  // namespace

// With blows at 0 only a death has points, and they come from the same setting as the laser's, so
// changing that one moves both. The hint keeps the default Swipe and doesn't spare masks.
constexpr PowerUpPlan planOfDnaGear{
    .board = {{{322, 550}, 0.78f},
              "* DNA MUTATOR! *",
              {{545, 564}, 0.8f},
              "SWIPE & HOLD",
              {{528, 514}, 0.6f},
              {0.65f, 0.6f, 0.6f},
              {0.55f, 0.5f, 0.5f}},
    .hint = GearHint{.countKey = Key("DNACollected_Count"),
                     .delay = 3,
                     .holdsEnemies = true,
                     .target = "Hold to destroy"},
    .blows = 0,
    .points = {.dead = GameSettings::getscoreForLaserDie_()},
    .deathTints = mutations,
    .commonSigns = ofBeams,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
