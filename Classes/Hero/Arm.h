// One of the hero's two gloved arms. It punches where the player taps (Punch.h), drawn in pieces with a
// stretched wrist, and moves along with his whole body otherwise (PosedArm.h).
#pragma once

#include "Effects/VRope.h"
#include "Effects/VisualEffects.h"
#include "Fight/Fight.h"
#include "Hero/ArmSide.h"
#include "Hero/GloveDressing.h"
#include "Hero/PosedArm.h"
#include "Hero/Punch.h"

class Arm : public Object, public PhysicsCollision_Delegate, private ArmContacts {
public:
    static Ref<Arm> create(Fight& fight, Side side);
    Arm(Fight& fight, const ArmSide& side);
    ~Arm() override;

    // Punching. A busy arm drops the tap.
    bool canTouch() const { return punch_.isReady(); }
    void addTouch(Point place);
    void update(float dt) override;
    void pauseBimIK() { isHeld_ = true; }
    void resumeBimIK() { isHeld_ = false; }
    bool isAtRest() const { return punch_.isAtRest(); }
    // The head's frame that leans with the punch; none without one.
    std::optional<int> bimzoFrameForPunch() const;
    // Under a head gear it waits below the stage.
    void restUnderGear(bool underGear);

    // The pose that goes with what the head shows.
    void playSkeletalAnimation(const HeroAnimation& animation);
    void stopSkeletalAnimation();
    // Some poses wait until the arm is back; `isFree` tells that nobody wants it to punch again.
    void setSkeletalInDie(bool isFree);

    void setCurrentPunchPowerUp(const GloveLook* look);
    void createPunchAura();
    void removeAuraPunch();
    void createPunchMagnatize();
    void removeMagnetEffect();

    Point glovePosition() const {
        return glove_->parent()->toOther(fight_.stage.scene(), glove_->position());
    }
    Degrees gloveRotation() const { return Degrees(glove_->rotation()); }

    // A thrown weapon is punched out of the air.
    void bodyCollided(BodyPart part, const std::string& weapon, Point place, Radians heading,
                      bool flip) override;

private:
    void draw();
    void showPunching(bool punching);
    void alterShapeGloveSize();
    void burst(const WeaponRow& weapon, Point place, Radians heading, bool flip);

    // From the arm's own frame.
    Point inLayer(Point own) const { return shoulder_ + side_.outwardPoint(own); }
    Point inScene(Point own) const { return layerPlace() + inLayer(own); }
    Point layerPlace() const;
    void placeGlove(const ArmLine& arm, float force);
    void placeWrist(Point from, Point to);

    bool wristTouches(const ArmLine& arm) override;
    bool gloveTouches(const ArmLine& arm) override;
    bool isBlocked(Point from, Point to) override;
    void punchWeapons(const ArmLine& arm, bool withWrist) override;
    bool strike(const ArmLine& arm) override;

    Fight& fight_;
    const ArmSide& side_;
    Point shoulder_;
    Ref<Sprite> lower_;
    Ref<Sprite> upper_;
    Ref<Sprite> glove_;
    Ref<VRope> wrist_;
    PhysicsShapeObject gloveShape_;
    PhysicsShapeObject wristShape_;
    float wristHalfHeight_;

    Punch punch_;
    bool isHeld_ = false;
    bool isPunchShown_ = true;
    GloveDressing dressing_;
    PosedArm pose_;
    VisualEffects effects_{fight_.stage};
};
