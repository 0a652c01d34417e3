// One part of a skeleton character: a picture that is posed about the character's point, with the shape
// that it is hit in. A part that is broken off is neither posed nor hit until it is made whole again.
#pragma once

#include <span>
#include <string>

#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "SkeletonAnimation/SkeletonData.h"
#include "graphics/Sprite.h"

class SkeletonSpriteElement : public Sprite {
public:
    explicit SkeletonSpriteElement(const SkeletonSpriteInfo& info);

    const std::string& name() const { return name_; }
    bool isWeapon() const { return isWeapon_; }
    bool isHead() const { return isHead_; }
    bool isActive() const { return isActive_; }
    // Off, it is not seen either, whatever opacity it is given; on, it is.
    void setActive(bool active);
    void setOpacity(uint8_t opacity) override {
        if (isActive_) Sprite::setOpacity(opacity);
    }

    // Without frames it keeps its pose; beyond their end it hides, until somebody shows it. What running
    // actions add to the place, such as a shake, stays added; what ended ones have left of it is gone.
    void playFrame(std::span<const SkeletonAnimFrameInfo> frames, int index, Point base);
    // The same pose about another point.
    void setCurrentPosition(Point base);
    // In the units of the sheet's node, as the part's position is.
    Point getCenterPoint() const { return localTransform().apply(center_); }

    PhysicsShapeObject& shape() { return shape_; }

    void setHue(Color color);
    void setGrey(bool grey);

private:
    std::string name_;
    bool isWeapon_;
    bool isHead_;
    bool isHueLocked_;
    bool isActive_ = true;

    Point center_;  // of the first picture: others that the part shows later don't change its shape
    Point offset_{0, 0};
    Point posed_{0, 0};
    PhysicsShapeObject shape_;

    Color hue_;
    bool isGrey_ = false;
};
