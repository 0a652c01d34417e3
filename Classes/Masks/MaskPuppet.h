// A mask on a rocket. It flies in to the left, the middle or the right of the stage and hovers there between
// its attacks: the outer ones swoop down and bite, the middle one throws as it crosses above the hero. It has
// three hearts, at times a shield, and falls to pieces.
#pragma once

#include "Fight/Fight.h"
#include "Fight/Hearts.h"
#include "Fight/PunchHold.h"
#include "Fight/Reactions.h"
#include "Fight/Shield.h"
#include "Fight/Wounds.h"
#include "Masks/MaskFace.h"
#include "Masks/MaskFlight.h"
#include "Masks/MaskLooks.h"
#include "Masks/MaskThrow.h"
#include "sound/Audio.h"

class MaskPuppet : public Sprite, public BeamTarget {
public:
    enum class State { Pooled, Flying, Hurt, Abducted, Breaking };

    // Theatre's and common sheets and animations are loaded by then.
    static Ref<MaskPuppet> create(Fight& fight, const MaskLook& look);
    MaskPuppet(Fight& fight, const MaskLook& look);
    // For good, with all that it brought on stage.
    void leave();

    State state() const { return state_; }
    bool isPooled() const { return state_ == State::Pooled; }
    bool isBiting() const;
    const Shield& shield() const { return shield_; }

    void appear(MaskPlace place, Hold lane);
    // Who can be hit.
    bool isInPlay() const { return !isDead() && !life_.isOnWayIn; }
    // Until it has fallen apart.
    bool isOnStage() const { return life_.lane != nullptr; }
    // Once a tick. Few may bite at once.
    void step(float dt, bool mayBite);
    // Above 0: it was touched.
    int checkCollision(const PhysicsShapeObject& shape);
    // Without a blow: falls apart, whatever it does.
    void kill(Death death);

    // The hero presents something: no bites now.
    void standBack();
    // The power that held it is gone.
    void endHold();
    void resetPupColor();

    Point getRagdollPosForHeadGear() const override {
        return state_ == State::Abducted ? Point(0, 0) : life_.grip;
    }
    void resetRagdollPosForHeadGear() override { life_.grip = {0, 0}; }
    bool isDead() const override { return isPooled() || state_ == State::Breaking; }
    // A worn gear breaks every shield.
    void setCanCollide(bool body) override { beamHurts_ = body; }

private:
    // Flight.
    void startLeg(LegKind kind, bool comesIn = false);
    // From where it is, as after every interruption.
    void flyOn();
    void fly(bool mayBite);
    void raiseShield();
    void throwWeapon();
    void launchWeapon();
    void standStill(float seconds);
    void holdItself(bool still);
    void placeParts();

    // Hits.
    void touchBody(const PhysicsShapeObject& shape);
    int touchShield(const PhysicsShapeObject& shape);
    void bite();
    void takeBlow(BodyPart part);
    void takeBeam(BodyPart part);
    void holdByPunch(PowerUpType punch);
    void interrupt();
    void recover();
    void loseBeam();
    void abduct(const Blow& blow);
    void tint(float seconds, Color color);
    std::optional<Point> grip() const;

    void react(Outcome outcome, const Blow& blow);
    void die(const Blow& blow);
    void fallApart(Point from, PowerUpType killedBy);
    void pool();

    // All that one life changes.
    struct Life {
        MaskPlace place;
        Hold lane;  // until it has fallen apart

        bool isOnWayIn = false;  // in the wings yet
        LegKind leg = LegKind::Entry;
        int attacks = 0;  // in a row
        int shieldRoll = 0;
        bool mayRaiseShield = false;
        bool hasGrowled = false;  // in this swoop
        bool mayBite = true;      // once in a swoop; the middle one once in its life
        bool hasBitten = false;
        MaskThrow toss = {};

        int timesHurt = 0;
        Point grip{0, 0};  // of a beam
    };

    Fight& fight_;
    const MaskLook& look_;
    State state_ = State::Pooled;
    float stateSeconds_ = 0;
    float stillSeconds_ = 0;  // that it still holds itself
    bool holdsItself_ = false;
    Life life_{};
    Wounds wounds_{*this, {.restSeconds = 0.6f, .burnSeconds = 0.25f}};
    bool beamHurts_ = false;

    Ref<Sprite> rocket_ = Sprite::fromFrame("maskrocket.png");
    Ref<Action> flight_;
    Point lastPosition_{0, 0};
    MaskFace face_;
    Hearts hearts_;
    Shield shield_;
    PunchHold hold_;
    PhysicsShapeObject shape_;
    VisualEffects effects_{fight_.stage};
    SoundHandle thrust_{};
};
