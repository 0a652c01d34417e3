// The marionette that a puppet is seen as: pictures on physical bodies that hang on strings, swing when they
// are hit, burn, freeze and fall apart. One class serves all looks; what differs stands in RagdollLooks.
// It is only a body: what a hit does to it is its puppet's word.
#pragma once

#include <functional>
#include <string_view>

#include "Effects/VRope.h"
#include "Fight/PunchHold.h"
#include "PowerUps/PowerUpPlan.h"
#include "Ragdolls/RagdollPictures.h"
#include "Ragdolls/RagdollSimulator.h"
#include "SkeletonAnimation/SkeletonCharacter.h"

class Fight;
class RagdollWorld;

// The puppet, as its ragdoll knows it.
class RagdollOwner {
public:
    virtual ~RagdollOwner() = default;

    virtual void takeBlow(BodyPart part) = 0;
    // Nothing of him is left to see: he goes back to his pool, and the ragdoll is reset with him.
    virtual void removePuppet() = 0;
};

class Ragdoll : public Object {
public:
    // World and owner outlive it.
    Ragdoll(Fight& fight, RagdollWorld& world, PuppetLook look, RagdollOwner& owner);
    ~Ragdoll() override;

    // Life. It enters with its head at that place; punches push it along the direction.
    void enterPlay(Point head, Point punchDirection);
    // Ends all that this life has left behind, and waits out of sight for the next one.
    void resetRagdoll();

    // Hanging. Once a tick while the puppet lives: up by that much, and along with its swing.
    void moveBy(float up);
    void setPosition(Point head);
    // Once a tick one of the two: its own strings, or those of the skeleton that is shown in its place.
    void updateThread();
    void updateThreadSkeleton(const SkeletonCharacter& skeleton);

    // Look.
    void showRagdoll();
    void hideRagdoll();
    // Into the hand on the puppet's own left or right. For front looks.
    void setWeaponPos(Side hand) { pictures_.giveWeapon(hand); }
    void playFaceAnimInRagdoll(std::string_view animation) { pictures_.playFace(animation); }
    void stopFaceAnimInRagdoll() { pictures_.stopFace(); }
    void tint(Color color) { pictures_.tint(color); }
    // As by that punch or gear.
    void burnRagdoll(PowerUpType cause) { pictures_.burn(cause); }
    void resetPuppColor() { pictures_.restoreColor(); }

    // Places on stage. The first is the one that heights are told by.
    Point getRPosition() const;
    // Where the puppet's skeleton stands exactly over it, to take over and to give back.
    Point getSkeletonPosition(const SkeletonCharacter& skeleton) const;
    Point getShieldPosition() const;                            // also where a gear's beam holds it
    Point getFrontShieldPosition() const;                       // of a front puppet's shield
    Point getWeaponPosition() const;                            // where a thrown weapon starts
    WeaponId getWeapon() const { return look_.weapon.thrown; }  // of a side look

    // Hits.
    void simulatePunch(float force, float damping);
    bool isPuppetUnderPhysicalForces() const;
    // For whoever has only the ragdoll: the puppet takes the hit.
    void validateCollision(BodyPart part) { owner_.takeBlow(part); }
    // It jerks on its strings in an element's hold.
    void holdByPunch(PowerUpType punch);
    void stopDancing();
    void removeLoopFX();
    // The ice melts away instead.
    void playReverseFreeze();
    // The end: what is left is coloured by that punch or gear.
    void fallApart(const Fall& fall, PowerUpType cause);

    // The alien gear pulls the puppet in, as a picture that flies on its own.
    void abduct(std::function<void()> arrived);
    bool isAbducted() const { return dummy_ != nullptr; }
    Point getDummyPuppetpos() const { return dummy_ ? dummy_->position() : place_; }
    void removeDummyPup();

    // Its timers, and whatever moves on it.
    void pauseAllActions(PauseReason reason);
    void resumeAllActions(PauseReason reason);

private:
    void hideThreads();
    void update(float dt) override;
    void updateSpritePosition();
    void after(float seconds, std::string_view step, std::function<void()> act);
    void resizeRagdoll() { pictures_.shrink(); }
    void breakBody();

    Fight& fight_;
    RagdollWorld& world_;
    const PuppetLook name_;
    const RagdollLook& look_;
    RagdollOwner& owner_;
    // To both hands of a front puppet, to the near hand and the head of a side puppet.
    Ref<VRope> threads_[2];
    Marionette marionette_;
    RagdollPictures pictures_;
    PunchHold hold_;
    Ref<RagdollSimulator> swing_;  // while it is in play
    Ref<Sprite> dummy_;

    Point place_;  // of its head, as it hangs
    Point punchDirection_{1, 1};
    bool isBroken_ = false;
    int ticksBroken_ = 0;
};
