// What all head gears have in common: they build up on the hero's head part by part, follow it, meet what
// touches them, and come off again. What the finger does with one is each gear's own.
#pragma once

#include <vector>

#include "Effects/VisualEffects.h"
#include "Fight/Fight.h"
#include "Fight/HeadGear.h"
#include "HeadGear/GearBuild.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "graphics/Sprite.h"

class BuiltGear : public HeadGear, public PhysicsCollision_Delegate {
public:
    ~BuiltGear() override { takeAway(); }
    // Once it is owned: it starts to build up.
    virtual void putTogether();

    void update(float /*dt*/) override {}
    void updateGearPos(BimzoAnimationType pose, int frame) final;
    void updateTouch(Point touch, float dt) final {
        if (isReady_) aim(touch, dt);
    }
    void endTouch() final {
        if (!isReady_) return;
        restHead();
        release();
    }
    void checkCollisionWithGear() final;
    void headGearDie() final;
    void cleanupSprites() final;
    void pauseAllActions() final { pause(); }
    void resumeAllActions() final { resume(); }
    BimzoAnimationType getPose() const final { return pose_; }

    // A thrown weapon hit it.
    void bodyCollided(BodyPart part, const std::string& weapon, Point place, Radians heading,
                      bool flip) override;

protected:
    BuiltGear(Fight& fight, const GearBuild& build)
        : fight_(fight), build_(build), touches_(fight.holds.touches.take()) {}

    // The last part has arrived.
    virtual void start() {}
    virtual void aim(Point finger, float dt) = 0;
    virtual void release() = 0;
    // It comes off: whatever it does ends, and nothing more begins.
    virtual void stop() = 0;

    // The head turns where the gear begins to aim, and stays so until it rests.
    void turnHead(float direction);
    void restHead() { pose_ = BimzoAnimationType::GearRest; }

    bool isReady() const { return isReady_; }
    Sprite& part(int number) const { return *parts_[number]; }
    Node& sheet() const { return *helmet_->parent(); }
    float tilt() const { return helmet_->rotation(); }
    // A place on the helmet or one of its parts, in the scene.
    Point inScene(const Node& picture, Point place) const;
    Point onHelmet(Point inScene) const { return fight_.stage.scene().toOther(*helmet_, inScene); }
    Point pivotOf(int part) const { return inScene(*parts_[part]->parent(), parts_[part]->position()); }

    void spark(const Weld& weld);

    Fight& fight_;
    const GearBuild& build_;
    VisualEffects effects_{fight_.stage};

private:
    void addPart(const GearPart& row);
    void beReady();
    void duckHero();
    void letHeroRise();
    void takeAway();
    void puff();
    void flash(std::string_view frame, std::string_view animation, Point place, float scale, float rotation);

    Hold touches_;  // until it is ready
    Ref<Sprite> helmet_;
    std::vector<Ref<Sprite>> parts_;
    PhysicsShapeObject helmetShape_;
    PhysicsShapeObject weaponShape_;
    int arrived_ = 0;  // of the welded parts
    bool isReady_ = false;
    BimzoAnimationType pose_ = BimzoAnimationType::GearRest;
    WeakRef<Node> heroLayer_;  // while he ducks under it
    Point heroStood_{0, 0};
};
