/*
 * Answers one blow on an enemy with sounds, effects, score and coins. `react` builds a short-lived
 * `Reaction`, which looks up the plan of the power-up that caused the outcome; without one it was
 * a fist. `play` then goes through tables of signs, shows those that fit the outcome, the kind of
 * enemy and the circumstances, and pays through the referee. A fist's signs mix with those of the
 * worn trimming, which may also add coins and sparks.
 */
#include "Fight/Reactions.h"

#include <algorithm>

#include "App/SoundManager.h"
#include "Effects/EffectTable.h"
#include "Fight/Fight.h"
#include "PowerUps/PowerUpPlan.h"
#include "base/Random.h"
#include "graphics/ParticleSystem.h"

namespace {

using enum PowerUpType;
using namespace signs;

// Of a fist, and of whom it has beaten. What its gloves add comes between.
constexpr Sign ofFist[] = {
    sound(Hurt, All, Always, Sound::PunchHit1, 2),
    sound(Dead, All, Bare, Sound::PunchHit1, 2),
    effect(Hurt, Puppets, Always, "NORMAL_HITFX", Body, {0, -70}, Turn::Fist),
    effect(Hurt, Masks, Always, "NORMAL_HITFX", Body, {0, -50}),
    effect(Dead, Puppets, Always, "NORMAL_DIEFX", Body, {-20, -50}, Turn::Fist),
    effect(Dead, Puppets, Always, "NORMAL_HITFX", Body, {0, -70}, Turn::Fist),
};
constexpr Sign ofBeaten[] = {
    sound(Dead, Puppets, Always, Sound::PuppetDie1, 3),
    sound(Dead, Masks, Always, Sound::MaskDie),
    effect(Dead, Masks, Always, "NORMAL_HITFX"),
    effect(Dead, Masks, Always, "NORMAL_DIEFX"),
};

using Scores = GameSettings;
// Under a bare fist, by the kind of enemy.
constexpr PowerUpPlan::Points plainPoints[] = {
    {Scores::getscoreForFrontFacePuppetHit_(), Scores::getscoreForFrontFacePuppetDie_()},
    {Scores::getscoreForSidePuppetHit_(), Scores::getscoreForSidePuppetDie_()},
    {Scores::getscoreForMaskHit_(), Scores::getscoreForMaskDie_()},
};

// What the hero may say to a kill, by the kind of enemy.
constexpr int voices[][4] = {
    {Sound::VoiceAttack0, Sound::VoiceAttack6, Sound::VoiceAttack4A, Sound::VoiceAttack5B},
    {Sound::VoiceAttack1A, Sound::VoiceAttack1B, Sound::VoiceAttack5A, Sound::VoiceAttack4B},
    {Sound::VoiceAttack1A, Sound::VoiceAttack2B, Sound::VoiceAttack6, Sound::VoiceAttack4B},
};

class Reaction {
public:
    // A blow names what hurts and what kills separately, so the outcome picks the cause. In the
    // power-up scene the worn special is ignored and the trimming of `NoSpecial` counts.
    Reaction(Fight& fight, Outcome outcome, const Blow& blow, const Struck& struck)
        : fight_(fight),
          outcome_(outcome),
          blow_(blow),
          struck_(struck),
          cause_(outcome == Dead ? blow.killedBy : blow.hurtBy),
          plan_(findPlan(cause_)),
          inPlay_(!fight.state.inPowerUpScene),
          trimming_(trimmingOf(inPlay_ ? fight.state.worn.special : NoSpecial)) {}

    void play() const {
        if (outcome_ == Dead) speak();
        if (plan_) {
            show(plan_->commonSigns);
            show(plan_->ownSigns);
        } else {
            show(trimming_.openingSigns);
            show(ofFist);
            show(trimming_.signs);
            show(ofBeaten);
            payExtra();
        }
        pay();
    }

private:
    bool applies(When when) const {
        switch (when) {
            case Always:
                return true;
            case InPlay:
                return inPlay_;
            case InShow:
                return !inPlay_;
            case Bare:
                // The fist's own kill sound is marked `Bare`, so a trimming with opening signs
                // silences it.
                return trimming_.openingSigns.empty();
            case Held:
                return blow_.place.has_value();
            case NotHeld:
                // An enemy out of reach, hit without a place, is neither `Held` nor `NotHeld`, so
                // signs of both sorts stay away.
                return !blow_.place && !struck_.isOutOfReach;
        }
        return false;
    }

    void speak() const {
        const Worn& worn = fight_.state.worn;
        const bool bare = worn.punch == NoPunch && !worn.hasGear();
        // The roll is also the index of the line: 4 of 8 rolls can speak for a bare hero, 4 of 25
        // for an equipped one. `voices` must keep its rows in the order of `EnemyKind`.
        const int roll = randomSource().below(bare ? 8 : 25);
        const auto& lines = voices[static_cast<int>(struck_.kind)];
        if (roll < static_cast<int>(std::size(lines)) && fight_.hero().hasVoice())
            SoundManager::playSoundEffect(lines[roll]);
    }

    void show(std::span<const Sign> signs) const {
        for (const Sign& sign : signs) {
            if (sign.outcome == outcome_ && sign.kinds & kind(struck_.kind) && applies(sign.when)) show(sign);
        }
    }

    // Sounds picked at random must have consecutive numbers: `PunchHit1` with 2 choices plays it
    // or the next one. A sign with a `leftSound` goes by the glove's side instead and ignores its
    // choices.
    void show(const Sign& sign) const {
        if (sign.leftSound)
            SoundManager::playSoundEffect(blow_.side == Side::Left ? sign.leftSound : sign.sound);
        else if (sign.sound)
            SoundManager::playSoundEffect(sign.sound + randomSource().below(sign.choices));
        if (sign.effect.empty()) return;
        assert(findEffect(sign.effect));
        if (sign.after == 0) {
            struck_.effects.playVFX(sign.effect, place(sign), turn(sign.turn));
            return;
        }
        // This object is gone when the timer fires, so it takes copies, except for `effects`,
        // which must live as long as the timer. The body is asked for its place only then, so the
        // effect appears where the enemy is by that time; `at` and `turn` do not count here.
        struck_.owner.scheduleOnce("lateReaction", sign.after,
                                   [name = sign.effect, offset = sign.offset, &effects = struck_.effects,
                                    body = struck_.body] { effects.playVFX(name, body() + offset); });
    }

    // Glove, Grip and Knuckles need a blow that has a place, which is what `Held` tests; Body does
    // not.
    Point place(const Sign& sign) const {
        const Point offset = sign.offset;
        switch (sign.at) {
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

    // With the glove at 30, a left fist gives 120 for `Fist` and -60 for `FistBack`, a right one
    // the reverse; `FistLeft` gives -60 for both.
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

    void payExtra() const {
        if (const int coins = outcome_ == Dead ? trimming_.coinsForDead : trimming_.coinsForHurt) {
            // A puppet whose death is a `Hit` pays double: 5 coins are added twice, while the
            // label shows 5.
            const bool paysTwice =
                outcome_ == Dead && struck_.kind != EnemyKind::Mask && blow_.death == Death::Hit;
            if (paysTwice) fight_.referee.addCoinCount(coins);
            fight_.referee.addCoinCount(coins);
            fight_.referee.popCoinCount(struck_.body(), coins);
        }
        if (!trimming_.sparks.empty()) {
            const auto sparks = ParticleSystem::create(std::string(trimming_.sparks));
            sparks->setPosition(struck_.body());
            fight_.stage.scene().addChild(sparks, 11);
        }
    }

    // For a fist's kill, `heartsLost` of 0 adds the points of two hits, 1 those of one, and 2
    // none.
    int points() const {
        const auto& plain = plainPoints[codeOf(struck_.kind)];
        if (!plan_) {
            if (outcome_ == Hurt) return plain.hurt;
            // A kill pays for the hits that it saved.
            return plain.dead + (2 - struck_.heartsLost) * plain.hurt;
        }
        const auto& points = plan_->points;
        if (outcome_ == Dead) return points.dead;
        const bool isShotMask = struck_.kind == EnemyKind::Mask && isHeadGear(cause_);
        // A mask hurt by a head gear pays at most what a fist's hit on it would.
        return isShotMask ? std::min(points.hurt, plain.hurt) : points.hurt;
    }

    void pay() const {
        const int points = this->points();
        if (points > 0) fight_.referee.addScore(points);
        // A hit scores without a label; a kill shows one even for 0 points.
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
    // Members are initialised in the order declared here: `cause_` must stand before `plan_`, and
    // `inPlay_` before `trimming_`, which read them.
    const PowerUpType cause_;
    const PowerUpPlan* const plan_;  // none: a fist
    const bool inPlay_;
    const Trimming& trimming_;
};

}  // namespace

void react(Fight& fight, Outcome outcome, const Blow& blow, const Struck& struck) {
    Reaction(fight, outcome, blow, struck).play();
}
