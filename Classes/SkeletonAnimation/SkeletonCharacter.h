// A cut-out character made of a cached skeleton: puppets, the limbs of bosses, the hero's arms. Its owner
// holds it, places it and lets time pass by updateAnimation. It is no node itself: its parts stand in the
// sheets of the running fight, all in the scene's own units, and leave them when the character goes.
#pragma once

#include "SkeletonAnimation/SkeletonEffects.h"
#include "SkeletonAnimation/SkeletonKinds.h"
#include "SkeletonAnimation/SkeletonPlayer.h"

enum class SkeletonColor { Grey = 0, Normal = 1 };

class SkeletonCharacter : public SkeletonPlayer, public SkeletonEffects {
public:
    // Without a stage it is posed and hit, and not seen.
    static Ref<SkeletonCharacter> characterOfType(std::string_view name, Point position,
                                                  FightStage* stage = nullptr);
    SkeletonCharacter(std::string_view name, Ref<const SkeletonData> data, Point position,
                      FightStage* stage = nullptr);
    ~SkeletonCharacter() override;

    // Place.
    Point getPosition() const { return base_; }
    // While an animation plays, the parts follow with its next frame.
    void setPosition(Point position);
    // Sends the parts flying by that much, whatever pose they take meanwhile. Once they are there, the next
    // pose brings them back.
    void moveSkeleton(Point offset);
    // Mirrors the character, once and for all.
    void setXFlip();
    // Poses it as its marionette hangs. From then on getRagdollPoint tells the way from the marionette's
    // head to the character's own position.
    void setDefaultFrame();
    Point getRagdollPoint() const { return ragdollPoint_; }

    // The middle of a part; (0, 0) when there is none. The three tell where strings are tied.
    Point getPositionSkeletonPart(std::string_view name) const;
    Point getPositionLeftThread() const { return getPositionSkeletonPart("lt_forearm"); }
    Point getPositionRightThread() const { return getPositionSkeletonPart("rt_forearm"); }
    Point getPositionHeadThread() const { return getPositionSkeletonPart("head"); }

    // Look. Parts that are broken off stay out of all this.
    void setSkeletonOpacity(uint8_t opacity);
    void setSkeletonPartOpacity(std::string_view name, uint8_t opacity);
    void hideSkeletonPart(std::string_view name) { setSkeletonPartOpacity(name, 0); }
    void showSkeletonPart(std::string_view name) { setSkeletonPartOpacity(name, 255); }
    void setSkeletonColor(SkeletonColor color);
    // Hue in degrees, saturation and value 0..1. Some parts keep their colour.
    void changeHue(float hue, float saturation, float value);
    void changeWeaponSprite(const std::string& imageFile);
    void shake(float seconds, Point strength);
    // The actions of the parts and of what plays on them; not the skeleton's own animation.
    void pauseSkeletalAnimation(PauseReason reason);
    void resumeSkeletalAnimation(PauseReason reason);

    // A part that breaks off is neither seen nor hit; a destroyed character has lost them all and plays
    // nothing. resetSkeleton makes it whole, in its "default" pose if it plays nothing.
    void breakPart(std::string_view name);
    void destroy();
    void resetSkeleton();

    // Hits. Answers how many parts the shape overlaps, and tells the delegate of each that a fist strikes.
    int checkCollision(const PhysicsShapeObject& shape) const;
    void setPhysicsShapesDelegate(const WeakRef<PhysicsCollision_Delegate>& delegate);
    // Breaks the part off for good, or "All": made whole again, it still tells nobody of hits.
    void deletePhysicsShapesDelegate(std::string_view part);

private:
    SkeletonSpriteElement* findPart(std::string_view name) const override;
    void showFrame(const SkeletonAnimation& animation, int frame) override;
    void showDefaultPose();
    void addPart(const SkeletonSpriteInfo& info, std::string_view skeletonName);
    Point anchorOf(const SkeletonSpriteElement& part) const;

    const SkeletonKind& kind_;
    std::vector<Ref<SkeletonSpriteElement>> parts_;  // in the skeleton's order
    Point base_;
    Point ragdollPoint_{0, 0};
};
