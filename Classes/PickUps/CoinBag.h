// A bag of coins. It is let down on a rope and pulled up again, or thrown in from the side; whatever of the
// hero touches it bursts it and pays. Magnets draw it to him, and the alien gear sucks it in. It lives in a
// pool and has pictures only while it is out.
#pragma once

#include "Fight/HeroFigure.h"
#include "Fight/Lanes.h"
#include "Fight/Wings.h"
#include "SkeletonAnimation/PhysicsShapeObject.h"
#include "graphics/Sprite.h"

class Fight;
class VRope;

class CoinBag : public Object {
public:
    explicit CoinBag(Fight& fight) : fight_(fight) {}
    ~CoinBag() override { takeDown(); }

    bool isOut() const { return course_ != Course::None; }
    // Before, it can't be touched.
    bool hasComeIn() const { return flightTime_ >= 0; }
    Point position() const { return sprite_->position(); }

    // At a place of Lanes::coins. The holds end when the bag leaves, that on its rest a little later.
    void launch(int place, Hold taken, Hold rest);
    void step(float dt);
    void checkCollision(const PhysicsShapeObject& shape);
    // From afar.
    void burst(bool pays);
    void pauseAllActions(PauseReason reason);
    void resumeAllActions(PauseReason reason);

private:
    enum class Course { None, Down, Up, Thrown, ToGlove, ToHead, IntoGear };

    bool hangs() const { return place_ < Lanes::hanging; }
    float haste() const;
    float stopHeight() const;
    void comeDown(float dt);
    void goUp(float dt);
    void fly();
    void followGlove(float dt);
    // True when a magnet has it now.
    bool isDrawn();
    void flyToHead();
    void miss();

    void pullIntoGear(BodyPart part);
    void collect(BodyPart part);
    void showBurst();
    void leave();
    void takeDown();
    void moveTo(Point position);

    Fight& fight_;
    Course course_ = Course::None;
    int place_ = 0;
    Hold taken_;
    Hold rest_;
    Ref<Sprite> sprite_;
    Ref<VRope> rope_;
    PhysicsShapeObject shape_;

    // Of a throw; its flight's time is below 0 on the way in.
    float flightTime_ = 0;
    Point start_{0, 0};
    WayIn wayIn_;
    // Where magnets on the gloves begin to reach it.
    float attractHeight_ = 0;
    float attractLeft_ = 0;
    float attractRight_ = 0;
    bool lessonShown_ = false;
};
