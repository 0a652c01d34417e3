// The boss that ends every round. It comes down from above, strikes and throws from three places, flees up
// behind a shield after ten hits and comes back, until its health is gone and it falls apart. All bosses
// fight like this; what makes one the octopus or the hydra stands in its plan.
#pragma once

#include "Bosses/BossAttack.h"
#include "Bosses/BossDeath.h"
#include "Bosses/BossHealth.h"
#include "Bosses/BossShield.h"
#include "Fight/Referee.h"
#include "Fight/Troupe.h"

class MonsterPuppet : public Troupe {
public:
    enum class State { Waiting, Entry, Descent, Attack, Hurt, Dead };

    // With the sheets and animations loaded. It takes all along that it brought on stage.
    explicit MonsterPuppet(Fight& fight);
    ~MonsterPuppet() override;

    void enter();
    State state() const { return state_; }
    int getMonHealth() const { return health_.left(); }
    const BossBody& body() const { return body_; }
    const Limbs& limbs() const { return limbs_; }
    const BossShield& shield() const { return shield_; }

    void update(float dt) override;
    Contact checkCollision(const PhysicsShapeObject& shape) override;
    // It feels no other death than a blast.
    void killAll(Death death) override;
    // Strikes and throws are broken off.
    void pausePupsWithoutGamePause() override;
    std::vector<Mark> marks() const override;

private:
    // What happens to it after a while.
    enum class Fate { None, Flee, Recoil, Die };

    void comeDown(float height);
    void roar();
    void beginFight();
    void fight(float dt);
    void recover();
    void meetFate(float dt);
    void choosePlace(float dt);
    void moveTo(BossPlace place);
    bool isFighting() const { return state_ == State::Attack || state_ == State::Hurt; }
    bool isFleeing() const { return fate_ == Fate::Flee; }
    void moveLimbs(float dt);
    void placeParts();

    void takeHit(Side hand);
    void loseHealth();
    void hurtLimb(Limb& limb);
    void throwBack(float fleesAfter);
    void expect(Fate fate, float seconds);
    void payDeath();
    void pay(int points, Point place, PopTimes times);
    void die();

    void playAll(Limb::Act act, float framesPerSecond = 24);
    void showFace(bool hurt);

    Fight& fight_;
    const BossPlan& plan_;
    Hold touches_;  // while it comes down
    BossBody body_;
    Limbs limbs_;
    BossHealth health_;
    BossVoices voices_;
    BossAttack attack_;
    BossShield shield_;
    Ref<Node> pieces_ = Node::create();
    VisualEffects effects_;
    PhysicsShapeObject box_;
    std::optional<BossDeath> death_;

    State state_ = State::Waiting;
    bool hasRoared_ = false;
    float placeSeconds_ = 0;
    float faceSeconds_ = 0;  // that it still pulls a face
    Fate fate_ = Fate::None;
    float fateSeconds_ = 0;

    bool isUnhurt_ = true;
    int hits_ = 0;                 // since it fled last
    int lastTouches_[2] = {0, 0};  // that hit it, by hand: one hits once
    bool hitByLeftHand_ = false;
    bool isDazed_ = false;  // by a blast, until it is back
};
