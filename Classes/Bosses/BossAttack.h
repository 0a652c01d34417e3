// How a boss fights: which head or arm strikes or throws next, when that reaches the hero, and what it holds
// in its arms.
#pragma once

#include "Bosses/BossBody.h"
#include "Bosses/Limb.h"
#include "Effects/VisualEffects.h"

class Fight;

// Voices that share one silence.
class BossVoices {
public:
    // None while it has to be silent.
    SoundHandle speak(const Voice& voice);

private:
    int told_ = 0;
};

class BossAttack {
public:
    BossAttack(Fight& fight, const BossPlan& plan, BossBody& body, const Limbs& limbs, BossVoices& voices);
    ~BossAttack();

    // A tick of the fight. True while it is about to strike and wants to stand still for that.
    bool update(float dt);
    // Throws that were begun go on in every state.
    void moveWeapons();
    // A strike or throw that is due in this frame waits in it as long as nothing can hurt the hero.
    bool isHeld(const Limb& limb) const;

    void beginRetreat(BossPlace from);
    // All that fly and all that it holds burst.
    void killAllThrowables();
    void playEvent(Limb& limb, std::string_view event);

private:
    WeaponId weapon() const;
    const PaceRow& paceRow() const;
    bool strike(float dt);
    void checkBimHit();
    const LimbBlow* blowOf(const Limb& limb) const;
    void hurtBimzo(const Limb& limb);
    void askForThrow(float dt);
    void moveWeapon(Limb& limb);
    void launch(Limb& limb);
    void throwFrom(Limb& limb);
    Point weaponPlace(const Limb& limb) const;

    Fight& fight_;
    const BossPlan& plan_;
    BossBody& body_;
    const Limbs& limbs_;
    BossVoices& voices_;
    BossVoices throwVoices_;
    VisualEffects effects_;

    BossPace pace_{};
    float strikeTimer_ = 0;
    float throwTimer_ = 0;
    int retreatThrows_ = 0;
};
