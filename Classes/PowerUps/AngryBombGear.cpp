// The angry bomb: thrown from a spring.
#include "PowerUps/PowerUpPlan.h"

namespace {

using namespace signs;

// The hit sound comes for puppets under Always but for masks under InPlay, while the hit picture
// needs InPlay for both. A death sounds twice, with its own sound and that of a hit. Its picture
// is shifted for puppets and left in place for masks, hence the two rows.
constexpr Sign ownSigns[] = {
    sound(Hurt, Puppets, Always, Sound::AngryBombHit),
    sound(Hurt, Masks, InPlay, Sound::AngryBombHit),
    effect(Hurt, Puppets, InPlay, "AngryBomb_Hit"),
    effect(Hurt, Masks, InPlay, "AngryBomb_Hit", Body, {0, 20}),
    sound(Dead, All, Always, Sound::AngryBombDie),
    sound(Dead, All, Always, Sound::AngryBombHit),
    effect(Dead, Puppets, Always, "AngryBomb_Die", Body, {-20, -50}),
    effect(Dead, Masks, Always, "AngryBomb_Die"),
};

// The holder is the one row here marked as outliving.
constexpr AnimationRow animations[] = {
    {"AngryBomb_Spark", "BombSpark/BombSpark_%d.png", 0, 3, 0.04f},
    {"AngryBomb_Die", "Die/Die_%d.png", 0, 8, 0.04f},
    {"AngryBomb_Hit", "Hit/Hit_%d.png", 0, 6, 0.04f},
    outliving({"AngryBomb_Holder", "Holder/Holder_%d.png", 0, 9, 0.04f}),
    {"AngryBomb_Thread", "Thread/Thread_%d.png", 0, 1, 0.04f},
    {"AngryBomb_Trail", "Trail/Trail_%d.png", 0, 3, 0.04f},
};

// Hit and death are set up alike, with the same anchor, offset and no turning, but draw on
// separate pools.
constexpr Effect effects[] = {
    {"AngryBomb_Hit",
     4,
     onHeadGear,
     {.pool = Effect::Pool::GearHits, .anchor = blastCenter, .offset = {0, -40}, .turns = false}},
    {"AngryBomb_Die",
     4,
     onHeadGear,
     {.pool = Effect::Pool::GearDeaths, .anchor = blastCenter, .offset = {0, -40}, .turns = false}},
};

}  // namespace

// The blows are set to 2, and hurting and killing have points of their own. The hint asks for a
// pull and ends with the shot. Members have to stay in the order in which their struct declares
// them, as designated initializers demand.
constexpr PowerUpPlan planOfAngryBombGear{
    .board = {{{320, 550}, 0.78f},
              "* ANGRY BOMB! *",
              {{548, 574}, 0.8f},
              "PULL THE SPRING",
              {{545, 519}, 0.6f},
              {0.65f, 0.7f, 0.78f},
              {0.55f, 0.6f, 0.68f}},
    .hint = GearHint{.countKey = Key("AngryBombCollected_Count"),
                     .delay = 3,
                     .gesture = GearHint::Gesture::Pull,
                     .endsWithShot = true},
    .blows = 2,
    .points = {.hurt = GameSettings::getscoreForAngryHit_(), .dead = GameSettings::getscoreForAngryDie_()},
    .hurtTint = scorched,
    .commonSigns = ofShots,
    .ownSigns = ownSigns,
    .animations = animations,
    .effects = effects,
};
