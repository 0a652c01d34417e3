// Something that flies: a picture with a trail behind it and a hit box. It lives in a pool and has pictures
// only while it flies. Thrown weapons and the head gears' shots are made of it.
#pragma once

#include <string_view>

#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "graphics/Sprite.h"
#include "scene/Object.h"

class Throwable : public Object {
public:
    ~Throwable() override { land(); }

    bool isFlying() const { return sprite_ != nullptr; }
    Point position() const { return sprite_ ? sprite_->position() : offStage; }
    const PhysicsShapeObject& shape() const { return shape_; }

    virtual void step() = 0;
    // Back to the pool, without a sound.
    void land();

protected:
    static constexpr Point offStage{-2000, -2000};

    // Shows the picture and gives the box its size times that factor.
    void show(std::string_view frame, Node& sheet, int z, float boxFactor);
    // The animation runs over and over, or once.
    void trail(std::string_view frame, std::string_view animation, Node& sheet, int z, bool flip, float scale,
               bool once = false);
    void moveTo(Point position);
    // Turns picture, trail and box to where it flies.
    void turnTo(Radians heading);

    Ref<Sprite> sprite_;
    Ref<Sprite> trail_;
    PhysicsShapeObject shape_;
};
