// One puppet of the pool, whatever its kind: it comes down on its strings, attacks, goes up again, and is
// hurt until it dies. While it attacks a skeleton plays it; else its ragdoll hangs there. All that a life
// leaves behind ends with it, so a pooled puppet is always as new.
#pragma once

#include <optional>

#include "Effects/VisualEffects.h"
#include "Fight/Fight.h"
#include "Fight/Hearts.h"
#include "Fight/Reactions.h"
#include "Fight/Shield.h"
#include "Fight/Wounds.h"
#include "Puppets/PuppetDifficulty.h"
#include "Ragdolls/Ragdoll.h"
#include "SkeletonAnimation/SkeletonCharacter.h"
#include "sound/Audio.h"

struct PuppetRow;

class Puppet : public Object,
               public BeamTarget,
               public RagdollOwner,
               public SkeletonCharacter_Delegate,
               public PhysicsCollision_Delegate {
public:
    bool isPooled() const { return state_ == PuppetState::Pooled; }
    bool isAlive() const { return !isPooled() && !isDead(); }
    bool isDead() const override { return state_ == PuppetState::Die; }
    // The height of it is what all rules mean.
    Point getRagdollPos() const { return ragdoll_->getRPosition(); }

    // Once a tick.
    void update(float dt) final;
    // Above 0: a fist stops here, a beam rests.
    int checkCollision(const PhysicsShapeObject& shape);
    // Without a hit.
    void kill(Death death);

    // The enemies hold still for a show; the revived hero lets them move on.
    void pupsPauseWithoutGamePause();
    void afterBimRevive();
    void pauseAllActions(PauseReason reason);
    void resumeAllActions(PauseReason reason);

    void resetPupColor();
    // The punch that holds it goes.
    void resetStuffFor2PupHit();

    const Shield& shield() const { return shield_; }
    Point getRagdollPosForHeadGear() const override {
        return ragdoll_->isAbducted() ? Point(0, 0) : heldAt_.value_or(Point(0, 0));
    }
    void resetRagdollPosForHeadGear() override { heldAt_.reset(); }
    void setCanCollide(bool body) override { isHurtByBeam_ = body; }

protected:
    Puppet(Fight& fight, RagdollWorld& world, const PuppetRow& row, PuppetLook look);
    // What it plays tells it from now on.
    void join();
    // A life begins above the stage, at a place of the lanes. Punches push it along the direction.
    void enterPlay(int place, Point position, Point punchDirection);

    // Ways in which the kinds differ.
    virtual PuppetPace pace() const = 0;
    virtual int lowest() const = 0;
    virtual const Hearts::Places& heartPlaces() const = 0;
    virtual Point shieldCenter() const = 0;
    virtual Point gearHold() const = 0;  // from the ragdoll's shield
    virtual void comeDown() = 0;
    virtual void goUp() = 0;
    virtual void startAttack() = 0;
    virtual void attackOn() = 0;
    virtual PuppetState wayAfterAttack() const = 0;
    // None: it stays as it is, for the lesson.
    virtual std::optional<PuppetState> afterHurt();
    virtual void tellLesson(Outcome outcome) = 0;
    // When its shield is the lesson.
    virtual std::optional<LessonCue> shieldLesson() const = 0;

    void enter(PuppetState state);
    float height() const { return getRagdollPos().y; }
    bool isAtLowest() const { return height() <= static_cast<float>(lowest()) + reached; }
    bool isAtTop() const { return height() >= idleHeight - reached; }
    // Where shields rise on the way down.
    bool isInShieldZone() const { return height() > 650 && height() < idleHeight + 10; }
    bool isFront() const { return ::isFront(look_); }
    // Turns a place of the plain look into that of a mirrored one.
    Point facing() const { return {isMirrored(look_) ? -1 : 1, 1}; }
    // It swings where it is until it may move on.
    void freeze();
    // While the hero dies: once it is there, at half height, it waits.
    void gather(bool isThere);

    // A shield that is up as a state begins is kept or dropped; another may rise. One roll decides both.
    void keepOrDropShield();
    void raiseShieldPerhaps();
    bool mayDropShield() const { return !shield_.isDown() && sinceHit_ > recovery; }

    void tell(LessonCue cue) const { fight_.events.tell(LessonStep{cue, getRagdollPos()}); }
    void playAttackSound(int sound);

    static constexpr float idleHeight = 700;
    static constexpr float gatheringHeight = 500;
    static constexpr float reached = 0.5f;
    static constexpr float recovery = 1.2f;  // seconds after a hit in which it does not move

    Fight& fight_;
    const PuppetRow& row_;
    const PuppetLook look_;
    Ref<SkeletonCharacter> skeleton_;
    Ref<Ragdoll> ragdoll_;
    Shield shield_;
    PuppetPace pace_{};
    Wounds wounds_{*this, {.restSeconds = 0.1f, .burnSeconds = 0.2f}};
    LessonRole lessonRole_ = LessonRole::None;
    bool isFrozen_ = false;

private:
    // Its ragdoll's word.
    void takeBlow(BodyPart part) override;
    void removePuppet() override;
    // A fist met a part of its skeleton.
    void bodyCollided(BodyPart /*fist*/, const std::string& /*part*/) override { isBoneStruck_ = true; }

    bool mayMove() const;
    bool attacksAgain() const;
    void moveBy(float up);
    void placeCompanions();
    void hurt(const Blow& blow);
    void hurtOn();
    void die(const Blow& blow);
    void abduct(const Blow& blow);
    void showSkeleton(bool shown);
    void show(Outcome outcome, const Blow& blow);
    void recover();

    int touchBody(const PhysicsShapeObject& shape);
    void touchShield(const PhysicsShapeObject& shape);
    void strike(BodyPart part, float damping);
    void missByBeam();
    // Neither beams nor shots reach that high. Whom a beam holds may swing up a little without slipping out.
    bool isAboveGears() const { return height() >= (isFront() ? 730 : 700) + (heldAt_ ? 40 : 0); }
    // Where a beam holds it, as is seen.
    std::optional<Point> grip() const;

    VisualEffects effects_{fight_.stage};
    Hearts hearts_;
    PhysicsShapeObject hitBox_;
    Hold place_;
    SoundHandle attackSound_{};

    PuppetState state_ = PuppetState::Pooled;
    float inState_ = 0;  // seconds
    float sinceHit_ = 0;
    int timesHurt_ = 0;
    int roll_ = 0;  // 1 to 10, for shields
    bool isShieldDecided_ = false;
    bool isHeldByPunch_ = false;  // of an element, until the hurt is over
    bool hasWarned_ = false;      // that the hold ends

    bool isBoneStruck_ = false;
    std::optional<Point> heldAt_;  // by a beam
    bool isHurtByBeam_ = false;
    std::optional<int> beamMisses_;  // tests since a beam rested on it
};
