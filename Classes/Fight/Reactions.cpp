#include "Fight/Reactions.h"

#include <algorithm>

#include "App/GameSettings.h"
#include "App/SoundManager.h"
#include "Effects/EffectTable.h"
#include "Fight/Fight.h"
#include "base/Random.h"
#include "graphics/ParticleSystem.h"

namespace {

using enum Outcome;
using enum PowerUpType;

// Sets of causes and enemies.
using Set = unsigned;
constexpr Set set(PowerUpType cause) { return 1u << codeOf(cause); }
template <class... More>
constexpr Set set(PowerUpType cause, More... more) {
    return set(cause) | set(more...);
}
constexpr Set Plain = set(NoPunch), Fire = set(FirePunch), Bee = set(BeePunch), Ice = set(FreezePunch),
              Spider = set(SpiderPunch), Poison = set(PoisonPunch), Electric = set(ElectricPunch);
constexpr Set Elements = Fire | Bee | Ice | Spider | Poison | Electric;
constexpr Set Laser = set(LaserGear), Dna = set(DnaGear), Alien = set(AlienGear), Missile = set(MissileGear),
              Bomb = set(AngryBombGear), Arcade = set(ArcadeGear);
constexpr Set Beams = Laser | Dna | Alien, Shots = Missile | Bomb | Arcade;

constexpr Set kind(EnemyKind kind) { return 1u << static_cast<int>(kind); }
constexpr Set Fronts = kind(EnemyKind::FrontPuppet), Sides = kind(EnemyKind::SidePuppet),
              Masks = kind(EnemyKind::Mask), Puppets = Fronts | Sides, All = Puppets | Masks;

enum class When {
    Always,
    InPlay,  // not while a power-up is presented or taken away
    InShow,
    Golden,  // the golden punch runs, in play
    NotGolden,
    Double,  // the double score runs, in play
    Held,    // a beam holds the enemy
    NotHeld,
};
using enum When;

enum class At {
    Body,
    Glove,
    Knuckles,  // of the glove, a little lower
    Grip,      // where a beam holds the enemy
};
using enum At;

enum class Turn {
    None,
    Fist,  // as the glove strikes
    FistBack,
    FistLeft,  // the same way round for both
    Gear,
};

struct Cue {
    Set causes;
    Outcome outcome;
    Set kinds;
    When when;

    int sound = 0;
    int choices = 1;  // of sounds that follow each other

    std::string_view effect = {};
    At at = Body;
    Point offset{0, 0};
    Turn turn = Turn::None;
    float after = 0;  // seconds
};
constexpr int leftIsNext = 0;  // in place of the choices: the left fist has a sound of its own

// clang-format off
constexpr Cue sound(Set causes, Outcome outcome, Set kinds, When when, int id, int choices = 1) {
    return {causes, outcome, kinds, when, id, choices};
}
constexpr Cue effect(Set causes, Outcome outcome, Set kinds, When when, std::string_view name, At at = Body,
                     Point offset = {0, 0}, Turn turn = Turn::None, float after = 0) {
    return {causes, outcome, kinds, when, 0, 1, name, at, offset, turn, after};
}

constexpr Cue cues[] = {
    // A bare fist, or one in golden or double-score gloves.
    sound(Plain, Hurt, All, Golden, Sound::CoinBagBurst1, 2),
    sound(Plain, Hurt, All, Always, Sound::PunchHit1, 2),
    sound(Plain, Dead, All, Golden, Sound::CoinBagBurst1, 2),
    sound(Plain, Dead, All, NotGolden, Sound::PunchHit1, 2),
    effect(Plain, Hurt, Puppets, Always, "NORMAL_HITFX", Body, {0, -70}, Turn::Fist),
    effect(Plain, Hurt, Masks, Always, "NORMAL_HITFX", Body, {0, -50}),
    effect(Plain, Dead, Puppets, Always, "NORMAL_DIEFX", Body, {-20, -50}, Turn::Fist),
    effect(Plain, Dead, Puppets, Always, "NORMAL_HITFX", Body, {0, -70}, Turn::Fist),
    effect(Plain, Hurt, All, Golden, "Coin_FX"),
    effect(Plain, Hurt, All, Golden, "CoinBag_Burst"),
    effect(Plain, Dead, All, Golden, "Coin_FX"),
    effect(Plain, Dead, All, Golden, "CoinBag_Burst"),
    sound(Plain, Hurt, All, Double, Sound::HealthBagBurst),
    sound(Plain, Dead, All, Double, Sound::HealthBagBurst),

    // Elements. Fire and poison kill at once.
    effect(Elements & ~Fire, Dead, Puppets, InShow, "NORMAL_DIEFX", Body, {-20, -50}, Turn::Fist),
    effect(Fire, Dead, Puppets, InShow, "NORMAL_DIEFX", Body, {-20, -50}),
    effect(Elements & ~Fire, Dead, Masks, InShow, "NORMAL_DIEFX"),

    sound(Fire, Dead, Puppets, InPlay, Sound::FirePunchHit),
    sound(Fire, Dead, Puppets, InPlay, Sound::FirePunchBurn),
    effect(Fire, Dead, Puppets, InPlay, "Fire Punch Hit", Body, {0, -100}),
    effect(Fire, Dead, Puppets, InPlay, "Fire Punch PuppetBurn"),
    sound(Fire, Dead, Masks, Always, Sound::FirePunchHit),
    sound(Fire, Dead, Masks, Always, Sound::FirePunchBurn),
    effect(Fire, Dead, Masks, Always, "Fire Punch Hit", Body, {0, -100}),
    effect(Fire, Dead, Masks, Always, "Fire Punch PuppetBurn"),

    sound(Poison, Dead, All, Always, Sound::PoisonHit),
    effect(Poison, Dead, All, InPlay, "Poison Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Poison, Dead, Fronts, InPlay, "Poison Punch PuppetDie", Body, {0, 0}, Turn::None, 0.25f),
    effect(Poison, Dead, Sides, InPlay, "Poison Punch PuppetDie", Body, {0, 0}, Turn::None, 0.2f),
    effect(Poison, Dead, Masks, InPlay, "Poison Punch PuppetDie", Body, {0, 30}, Turn::None, 0.15f),

    sound(Bee, Hurt, Puppets, InPlay, Sound::BeePunchHit),
    sound(Bee, Hurt, Masks, Always, Sound::BeePunchHit),
    effect(Bee, Hurt, Puppets, InPlay, "Bee Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    sound(Bee, Dead, All, InPlay, Sound::BeePunchHit),
    sound(Bee, Dead, Fronts, InPlay, Sound::BeePunchDie),
    sound(Bee, Dead, Sides | Masks, Always, Sound::BeePunchDie),
    effect(Bee, Dead, All, InPlay, "Bee Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    effect(Bee, Dead, All, InPlay, "Bee Punch PuppetDie"),

    sound(Ice, Hurt, Puppets, InPlay, Sound::IceHit),
    sound(Ice, Hurt, Masks, Always, Sound::IceHit),
    effect(Ice, Hurt, Fronts | Masks, InPlay, "Ice Punch Hit", Glove, {-10, 0}, Turn::Fist),
    effect(Ice, Hurt, Sides, InPlay, "Ice Punch Hit", Glove, {0, 0}, Turn::Fist),
    sound(Ice, Dead, All, InPlay, Sound::IceHit),
    sound(Ice, Dead, All, Always, Sound::IceDie),
    sound(Ice, Dead, All, Always, Sound::PuppetDie1, 3),
    effect(Ice, Dead, Fronts, InPlay, "Ice Punch Hit", Glove, {-10, 0}, Turn::Fist),
    effect(Ice, Dead, Sides | Masks, InPlay, "Ice Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Ice, Dead, Puppets, InPlay, "Ice Punch PuppetDie", Body, {0, -28}),
    effect(Ice, Dead, Masks, InPlay, "Ice Punch PuppetDie", Body, {0, 0}, Turn::Fist),

    sound(Spider, Hurt, All, InPlay, Sound::SpiderHit),
    effect(Spider, Hurt, All, InPlay, "Spider Punch Hit", Glove, {0, 0}, Turn::FistBack),
    sound(Spider, Dead, All, InPlay, Sound::SpiderHit),
    sound(Spider, Dead, All, Always, Sound::SpiderDie),
    sound(Spider, Dead, Fronts, Always, Sound::PuppetDie1, leftIsNext),
    sound(Spider, Dead, Sides | Masks, Always, Sound::PuppetDie1),
    effect(Spider, Dead, Fronts, InPlay, "Spider Punch Hit", Glove, {-10, 0}, Turn::FistLeft),
    effect(Spider, Dead, Sides | Masks, InPlay, "Spider Punch Hit", Glove, {0, 0}, Turn::FistLeft),
    effect(Spider, Dead, Puppets, InPlay, "Spider Punch PuppetDie", Body, {0, -28}),
    effect(Spider, Dead, Masks, InPlay, "Spider Punch PuppetDie"),

    sound(Electric, Hurt, Puppets, InPlay, Sound::ElectricHit),
    sound(Electric, Hurt, Masks, Always, Sound::ElectricHit),
    effect(Electric, Hurt, Fronts, InPlay, "Electric Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Electric, Hurt, Sides, InPlay, "Electric Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    effect(Electric, Hurt, Masks, InPlay, "Electric Punch Hit", Glove, {-10, 0}, Turn::Fist),
    sound(Electric, Dead, All, InPlay, Sound::ElectricHit),
    sound(Electric, Dead, Fronts, InPlay, Sound::ElectricDie),
    sound(Electric, Dead, Fronts, InPlay, Sound::PuppetDie1, 3),
    sound(Electric, Dead, Sides | Masks, Always, Sound::ElectricDie),
    sound(Electric, Dead, Sides | Masks, Always, Sound::PuppetDie1, 3),
    effect(Electric, Dead, Fronts, InPlay, "Electric Punch Hit", Knuckles, {0, 0}, Turn::Fist),
    effect(Electric, Dead, Sides | Masks, InPlay, "Electric Punch Hit", Glove, {0, 0}, Turn::Fist),
    effect(Electric, Dead, All, InPlay, "Electric Punch PuppetDie", Glove, {0, 0}, Turn::Fist),

    // Beams hurt without a sign; whom they don't hold dies as under a fist.
    sound(Laser, Dead, All, Held, Sound::LaserDie),
    effect(Laser, Dead, All, Held, "Laser_Die", Grip),
    sound(Dna, Dead, All, Held, Sound::DnaDie),
    effect(Dna, Dead, All, Held, "Dna_Die", Grip),
    sound(Alien, Dead, All, Held, Sound::AlienDie),
    effect(Alien, Dead, All, Held, "Alien_Die", Grip, {0, 0}, Turn::Gear),
    sound(Beams, Dead, All, NotHeld, Sound::PunchHit1, 2),
    effect(Beams, Dead, Puppets, NotHeld, "NORMAL_HITFX", Body, {0, -70}),
    effect(Beams, Dead, Puppets, NotHeld, "NORMAL_DIEFX", Body, {-20, -50}),

    // Shots.
    sound(Shots, Hurt, Masks, Always, Sound::PunchHit1, 2),
    sound(Missile, Hurt, Puppets, Always, Sound::MissileHit),
    sound(Missile, Hurt, Masks, InPlay, Sound::MissileHit),
    effect(Missile, Hurt, Puppets, InPlay, "Missile_Hit"),
    effect(Missile, Hurt, Masks, InPlay, "Missile_Hit", Body, {0, -50}),
    sound(Missile, Dead, All, Always, Sound::MissileDie),
    effect(Missile, Dead, Puppets, Always, "Missile_Die", Body, {-20, -50}),
    effect(Missile, Dead, Masks, Always, "Missile_Die"),

    sound(Bomb, Hurt, Puppets, Always, Sound::AngryBombHit),
    sound(Bomb, Hurt, Masks, InPlay, Sound::AngryBombHit),
    effect(Bomb, Hurt, Puppets, InPlay, "AngryBomb_Hit"),
    effect(Bomb, Hurt, Masks, InPlay, "AngryBomb_Hit", Body, {0, 20}),
    sound(Bomb, Dead, All, Always, Sound::AngryBombDie),
    sound(Bomb, Dead, All, Always, Sound::AngryBombHit),
    effect(Bomb, Dead, Puppets, Always, "AngryBomb_Die", Body, {-20, -50}),
    effect(Bomb, Dead, Masks, Always, "AngryBomb_Die"),

    effect(Arcade, Hurt, All, InPlay, "Arcade_Hit", Body, {0, 0}, Turn::Gear),
    sound(Arcade, Dead, All, Always, Sound::ArcadeDie),
    effect(Arcade, Dead, Puppets, Always, "Arcade_Die", Body, {-20, -50}),
    effect(Arcade, Dead, Masks, Always, "Arcade_Die"),

    // The body comes down.
    sound(Plain | Shots, Dead, Puppets, Always, Sound::PuppetDie1, 3),
    sound(Laser | Dna, Dead, Puppets, Held, Sound::PuppetDie1, 3),
    sound(Beams, Dead, Puppets, NotHeld, Sound::PuppetDie1, 3),
    sound(Plain | Shots, Dead, Masks, Always, Sound::MaskDie),
    sound(Laser | Dna, Dead, Masks, Held, Sound::MaskDie),
    sound(Beams, Dead, Masks, NotHeld, Sound::MaskDie),
    effect(Plain, Dead, Masks, Always, "NORMAL_HITFX"),
    effect(Plain, Dead, Masks, Always, "NORMAL_DIEFX"),
    effect(Beams, Dead, Masks, NotHeld, "NORMAL_HITFX"),
    effect(Beams, Dead, Masks, NotHeld, "NORMAL_DIEFX"),
};

using S = GameSettings;
struct Pay {
    PowerUpType cause;
    int (S::*hurt)() const;  // none for beams, and for what kills at once
    int (S::*dead)() const;
};
constexpr Pay pays[] = {
    {FirePunch, nullptr, &S::getscoreForFirePunchDie_},
    {BeePunch, &S::getscoreForBeePunchHit_, &S::getscoreForBeePunchDie_},
    {FreezePunch, &S::getscoreForFreezePunchHit_, &S::getscoreForFreezePunchDie_},
    {SpiderPunch, &S::getscoreForSpiderPunchHit_, &S::getscoreForSpiderPunchDie_},
    {PoisonPunch, nullptr, &S::getscoreForPoisonPunchDie_},
    {ElectricPunch, &S::getscoreForElectricPunchHit_, &S::getscoreForElectricPunchDie_},
    {LaserGear, nullptr, &S::getscoreForLaserDie_},
    {DnaGear, nullptr, &S::getscoreForLaserDie_},
    {AlienGear, nullptr, &S::getscoreForAlienDie_},
    {MissileGear, &S::getscoreForMissileHit_, &S::getscoreForMissileDie_},
    {AngryBombGear, &S::getscoreForAngryHit_, &S::getscoreForAngryDie_},
    {ArcadeGear, &S::getscoreForArcadeHit_, &S::getscoreForArcadeDie_},
};
// Under a bare fist, by the kind of enemy.
constexpr Pay plainPays[] = {
    {NoPunch, &S::getscoreForFrontFacePuppetHit_, &S::getscoreForFrontFacePuppetDie_},
    {NoPunch, &S::getscoreForSidePuppetHit_, &S::getscoreForSidePuppetDie_},
    {NoPunch, &S::getscoreForMaskHit_, &S::getscoreForMaskDie_},
};

// What the hero may say to a kill, by the kind of enemy.
constexpr int voices[][4] = {
    {Sound::VoiceAttack0, Sound::VoiceAttack6, Sound::VoiceAttack4A, Sound::VoiceAttack5B},
    {Sound::VoiceAttack1A, Sound::VoiceAttack1B, Sound::VoiceAttack5A, Sound::VoiceAttack4B},
    {Sound::VoiceAttack1A, Sound::VoiceAttack2B, Sound::VoiceAttack6, Sound::VoiceAttack4B},
};
// clang-format on

class Reaction {
public:
    Reaction(Fight& fight, Outcome outcome, const Blow& blow, const Struck& struck)
        : fight_(fight),
          outcome_(outcome),
          blow_(blow),
          struck_(struck),
          cause_(outcome == Dead ? blow.killedBy : blow.hurtBy),
          inPlay_(!fight.state.inPowerUpScene) {}

    void play() const {
        if (outcome_ == Dead) speak();
        for (const Cue& cue : cues) {
            if (cue.causes & set(cause_) && cue.outcome == outcome_ && cue.kinds & kind(struck_.kind) &&
                applies(cue.when)) {
                show(cue);
            }
        }
        if (cause_ == NoPunch) payExtra();
        pay();
    }

private:
    bool runs(PowerUpType special) const { return inPlay_ && fight_.state.worn.special == special; }

    bool applies(When when) const {
        switch (when) {
            case Always:
                return true;
            case InPlay:
                return inPlay_;
            case InShow:
                return !inPlay_;
            case Golden:
                return runs(GoldenPunch);
            case NotGolden:
                return !runs(GoldenPunch);
            case Double:
                return runs(DoubleScore);
            case Held:
                return blow_.place.has_value();
            case NotHeld:
                return !blow_.place && !struck_.isOutOfReach;
        }
        return false;
    }

    void speak() const {
        const Worn& worn = fight_.state.worn;
        const bool bare = worn.punch == NoPunch && !worn.hasGear();
        const int roll = randomSource().below(bare ? 8 : 25);
        const auto& lines = voices[static_cast<int>(struck_.kind)];
        if (roll < static_cast<int>(std::size(lines)) && fight_.hero().hasVoice())
            SoundManager::playSoundEffect(lines[roll]);
    }

    void show(const Cue& cue) const {
        if (cue.sound) {
            const int further =
                cue.choices == leftIsNext ? blow_.side == Side::Left : randomSource().below(cue.choices);
            SoundManager::playSoundEffect(cue.sound + further);
        }
        if (cue.effect.empty()) return;
        assert(findEffect(cue.effect));
        if (cue.after == 0) {
            struck_.effects.playVFX(cue.effect, place(cue), turn(cue.turn));
            return;
        }
        struck_.owner.scheduleOnce("lateReaction", cue.after,
                                   [name = cue.effect, offset = cue.offset, &effects = struck_.effects,
                                    body = struck_.body] { effects.playVFX(name, body() + offset); });
    }

    Point place(const Cue& cue) const {
        const Point offset = cue.offset;
        switch (cue.at) {
            case Body:
                break;
            case Glove:
            case Grip:
                return *blow_.place + offset;
            case Knuckles:
                return *blow_.place + Point(blow_.side == Side::Left ? 0 : 10, -20);
        }
        return struck_.body() + offset;
    }

    Degrees turn(Turn turn) const {
        const float glove = fight_.hero().gloveRotation(blow_.side).value;
        const float quarter = blow_.side == Side::Left ? 90 : -90;
        switch (turn) {
            case Turn::None:
                break;
            case Turn::Fist:
                return Degrees(glove + quarter);
            case Turn::FistBack:
                return Degrees(glove - quarter);
            case Turn::FistLeft:
                return Degrees(glove - 90);
            case Turn::Gear:
                return fight_.hero().gearRotation();
        }
        return Degrees(0);
    }

    // Golden gloves bring coins, the double score stars.
    void payExtra() const {
        if (runs(GoldenPunch)) {
            const int coins = outcome_ == Dead ? 4 : 3;
            // A puppet that they beat pays them twice.
            const bool paysTwice =
                outcome_ == Dead && struck_.kind != EnemyKind::Mask && blow_.death == Death::Hit;
            if (paysTwice) fight_.referee.addCoinCount(coins);
            fight_.referee.addCoinCount(coins);
            fight_.referee.popCoinCount(struck_.body(), coins);
        }
        if (runs(DoubleScore)) {
            const auto stars = ParticleSystem::create("2X.plist");
            stars->setPosition(struck_.body());
            fight_.stage.scene().addChild(stars, 11);
        }
    }

    int points() const {
        const GameSettings& settings = GameSettings::sharedGameSettings();
        const Pay& plain = plainPays[static_cast<int>(struck_.kind)];
        if (cause_ == NoPunch) {
            const int hurt = (settings.*plain.hurt)();
            if (outcome_ == Hurt) return hurt;
            // A kill pays for the hits that it saved.
            return (settings.*plain.dead)() + (2 - struck_.heartsLost) * hurt;
        }
        const auto* row = std::ranges::find(pays, cause_, &Pay::cause);
        assert(row != std::end(pays));
        const Pay& pay = *row;
        if (outcome_ == Dead) return (settings.*pay.dead)();
        if (!pay.hurt) return 0;
        const bool isShotMask = struck_.kind == EnemyKind::Mask && isHeadGear(cause_);
        return (settings.*(isShotMask ? plain.hurt : pay.hurt))();
    }

    void pay() const {
        const int points = this->points();
        if (points > 0) fight_.referee.addScore(points);
        if (outcome_ == Hurt) return;
        const bool isMask = struck_.kind == EnemyKind::Mask;
        // The alien gear has pulled a puppet to the hero's head by then.
        const bool isPulledIn = cause_ == AlienGear && !isMask;
        const Point place = isPulledIn ? Point(512, 260) : struck_.body();
        const bool isFront = struck_.kind == EnemyKind::FrontPuppet;
        fight_.referee.showScorePop(
            points, place, {.wait = isMask ? 0.2f : 0, .stay = 0.2f, .fadeIn = isFront ? 0.5f : 0.05f});
    }

    Fight& fight_;
    const Outcome outcome_;
    const Blow& blow_;
    const Struck& struck_;
    const PowerUpType cause_;
    const bool inPlay_;
};

}  // namespace

void react(Fight& fight, Outcome outcome, const Blow& blow, const Struck& struck) {
    Reaction(fight, outcome, blow, struck).play();
}
