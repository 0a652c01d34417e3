// Decides every hit of the game: a circle, box or polygon at a place of the stage, asked whether it
// overlaps another one. It belongs to no physics world; it carries what the hit means to the fight: whose
// body part it is, how hard that strikes and who wants to know.
#pragma once

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_polygon_shape.h>

#include <span>
#include <variant>
#include <vector>

#include "SkeletonAnimation/PhysicsCollision_Delegate.h"
#include "base/Ref.h"

// The parts that punch.
constexpr bool isFist(BodyPart part) { return part >= BodyPart::LeftWrist && part <= BodyPart::RightGlove; }

class PhysicsShapeObject {
public:
    // Lengths are pixels. Each of these replaces what the shape was before; the place stays.
    void createCircleShape(float radius);
    // A box without width or height can't be hit.
    void createPolygoneShapeFrom(Size size);
    void createPolygoneShapeWithWidth(float halfWidth, float halfHeight);
    // Convex, with 3 to 8 corners, told from the shape's place.
    void createPolygoneShape(std::span<const Point> corners);

    // Angles are radians, counterclockwise.
    void setPosition(Point position) { setPosition(position, angle_); }
    void setPosition(Point position, float angle);
    void setTransform(float angle) { setPosition(position_, angle); }
    // Out of play until it is placed again, as a new shape is: parked shapes don't hit each other.
    void park() { isPlaced_ = false; }

    bool isColliding(const PhysicsShapeObject& other) const;

    BodyPart getbodyPart_() const { return bodyPart_; }
    void setbodyPart_(BodyPart part) { bodyPart_ = part; }
    // Above 0 while a punch travels.
    float getforce_() const { return force_; }
    void setforce_(float force) { force_ = force; }
    Ref<PhysicsCollision_Delegate> getdelegate_() const { return delegate_.lock(); }
    void setdelegate_(WeakRef<PhysicsCollision_Delegate> delegate) { delegate_ = std::move(delegate); }

    // Finer outlines of what the shape stands for. Hits are decided without them.
    void addMoreShapes(std::span<const Point> corners);
    const std::vector<b2PolygonShape>& moreShapes() const { return moreShapes_; }

private:
    std::variant<std::monostate, b2CircleShape, b2PolygonShape> geometry_;  // in metres
    b2Transform transform_;
    bool isPlaced_ = false;
    Point position_{0, 0};
    float angle_ = 0;

    BodyPart bodyPart_{};
    float force_ = 0;
    WeakRef<PhysicsCollision_Delegate> delegate_;
    std::vector<b2PolygonShape> moreShapes_;
};
