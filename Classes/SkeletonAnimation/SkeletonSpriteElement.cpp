/*
 * Poses one part from its frame, with scale, rotation and offset about the character's point, and
 * then moves the hit shape after the picture. posed_ remembers where the pose alone put the part,
 * so that what an action has added can be told apart and carried over. A part that is not active
 * skips posing and greying.
 */
#include "SkeletonAnimation/SkeletonSpriteElement.h"

#include "actions/Actions.h"

static constexpr int greyActionTag = 12;

SkeletonSpriteElement::SkeletonSpriteElement(const SkeletonSpriteInfo& info)
    : name_(info.name),
      isWeapon_(info.isWeapon),
      isHead_(info.isHead || info.name == "head"),
      isHueLocked_(info.isHueLocked) {
    setFrame(info.fileName);
    center_ = {contentSize().width / 2, contentSize().height / 2};
}

void SkeletonSpriteElement::setActive(bool active) {
    // Sprite's own method, since the override here does nothing while the part is not active.
    Sprite::setOpacity(active ? 255 : 0);
    isActive_ = active;
}

void SkeletonSpriteElement::playFrame(std::span<const SkeletonAnimFrameInfo> frames, int index, Point base) {
    if (!isActive_) return;
    if (index < static_cast<int>(frames.size())) {
        const SkeletonAnimFrameInfo& frame = frames[index];
        setScale(frame.scaleX, frame.scaleY);
        setRotation(flipX() ? -frame.rotation : frame.rotation);
        offset_ = frame.offset;
    } else if (!frames.empty()) {
        setOpacity(0);
    }
    if (position() != posed_ && runningActions() == 0) setPosition(posed_);
    setCurrentPosition(base);
}

void SkeletonSpriteElement::setCurrentPosition(Point base) {
    if (!isActive_) return;
    // If the pose was at 100 and a shake has moved the part to 103, a new pose at 110 puts it at
    // 113.
    Point added = position() - posed_;
    posed_ = base + Point(flipX() ? -offset_.x : offset_.x, -offset_.y);
    setPosition(posed_ + added);
    shape_.setPosition(getCenterPoint(), -radians(rotation()));
}

void SkeletonSpriteElement::setHue(Color color) {
    if (isHueLocked_) return;
    hue_ = color;
    if (!isGrey_) setColor(color);
}

void SkeletonSpriteElement::setGrey(bool grey) {
    if (grey == isGrey_ || !isActive_) return;
    isGrey_ = grey;
    // A tint still running would go on colouring over the hue.
    stopAction(greyActionTag);
    if (grey) {
        runAction(act::tintTo(0.05f, {175, 175, 175}), greyActionTag);
    } else {
        setColor(hue_);
    }
}
