// The bullet bamm: it shoots wherever the finger leads it.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// No sound is listed for Hurt, because the hit effect below brings its own. One row does for
// puppets and masks when hurt, whereas a death needs two, for the picture is shifted for puppets
// alone.
constexpr Sign ownSigns[] = {
    effect(Hurt, All, InPlay, "Arcade_Hit", Body, {0, 0}, Turn::Gear),
    sound(Dead, All, Always, Sound::ArcadeDie),
    effect(Dead, Puppets, Always, "Arcade_Die", Body, {-20, -50}),
    effect(Dead, Masks, Always, "Arcade_Die"),
};

// Here it is the bullets that are marked as outliving, and not the death.
constexpr AnimationRow animations[] = {
    outliving({"Arcade_Bullets", "Bullet/Bullet_%d.png", 0, 2, 0.05f}),
    {"Arcade_BulletMover", "Bullet_Mover/BulletMover_%d.png", 0, 4, 0.05f},
    {"Arcade_Die", "Die/Die_%d.png", 0, 5, 0.05f},
    {"Arcade_GunFlash", "GunFlash/GunFlash_%d.png", 0, 4, 0.01f},
    {"Arcade_Hit", "Hit/Hit_%d.png", 0, 6, 0.05f},
    {"Arcade_Shells", "Shells/Shells_%d.png", 0, 4, 0.04f},
    {"Arcade_Trigun", "Trigun/Trigun_%d.png", 0, 6, 0.015f},
};

// The hit names two sounds with the cue EveryCall; the death has none here, as its sound is among
// the signs. Turning is switched off for the death and left at its default for the hit.
constexpr Effect effects[] = {
    {"Arcade_Hit",
     4,
     onHeadGear,
     {.pool = Effect::Pool::GearHits,
      .scale = 2,
      .anchor = blastCenter,
      .sounds = {Effect::Cue::EveryCall, Sound::ArcadeBulletHit, Sound::ArcadePuppetHit}}},
    {"Arcade_Die", 4, onHeadGear, {.pool = Effect::Pool::GearDeaths, .anchor = blastCenter, .turns = false}},
};

}  // namespace

// The blows aren't set, so the default of PowerUpPlan holds; a change there reaches this gear too.
// The hint combines three flags: it ends with a shot, holds enemies and spares masks.
constexpr PowerUpPlan planOfArcadeGear{
    .board = {{{330, 550}, 0.68f},
              "* BULLET BAMM! *",
              {{568, 574}, 0.78f},
              "SWIPE TO SHOOT",
              {{558, 519}, 0.5f},
              {0.65f, 0.7f, 0.78f},
              {0.65f, 0.7f, 0.78f}},
    .hint = GearHint{.countKey = Key("ArcadeCollected_Count"),
                     .delay = 3,
                     .endsWithShot = true,
                     .holdsEnemies = true,
                     .sparesMasks = true},
    .points = {.hurt = GameSettings::getscoreForArcadeHit_(), .dead = GameSettings::getscoreForArcadeDie_()},
    .hurtTint = scorched,
    .commonSigns = ofShots,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
