// The electric shield around an enemy. It blinks in, stands, and comes down on its own or breaks under a
// slaying blow, which then goes on through it. While one breaks, nobody new comes on stage.
#pragma once

#include <functional>
#include <span>
#include <string_view>

#include "Fight/Holds.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "graphics/Sprite.h"

class Fight;

struct ShieldLook {
    std::string_view frame;
    std::string_view animation;  // while it stands
    int riseSound;               // 0: none
    // Its convex outline, or a circle.
    std::span<const Point> outline;
    float radius;
    float scale;
    // Of the broken one, from the middle.
    Point splinterPlace;
    Point splinterScale;
    float brokenHangsSeconds;
};

class Shield {
public:
    enum class State { Down, Rising, Up };

    // The common sheets are loaded by then. Some broken shields hang in the air for a moment.
    Shield(Fight& fight, float scale, float brokenHangsSeconds = 0);
    Shield(Fight& fight, const ShieldLook& look);
    ~Shield();

    State state() const { return state_; }
    bool isDown() const { return state_ == State::Down; }
    bool isTouchedBy(const PhysicsShapeObject& shape) const { return shape_.isColliding(shape); }

    // Whether the fight has a place for one more.
    bool mayRise() const;
    void raise(float blinkSeconds);
    void drop();

    // The blow lands a moment later, when the shield is gone. It breaks once: no while it does already.
    bool breakUnder(BodyPart striker, std::function<void()> blow);
    bool isBreaking() const { return splinters_ != nullptr; }
    // Who breaks it.
    BodyPart striker() const { return striker_; }

    // Once a tick: with its owner, or where nobody sees and touches it.
    void placeAt(Point center);
    void park();
    // The owner's life ends, and a break with it.
    void reset();

private:
    void endBreak();

    Fight& fight_;
    Ref<Sprite> sprite_;
    PhysicsShapeObject shape_;
    State state_ = State::Down;
    Hold shown_;

    const ShieldLook look_;
    Ref<Sprite> splinters_;
    Hold spawning_;
    BodyPart striker_{};
};
