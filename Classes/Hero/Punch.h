// How an arm punches, tick by tick: it turns toward its aim in small steps, stops at whoever its glove meets,
// stretches its wrist on to the aim or the first obstacle, strikes once, waits a little and comes back. Plain
// geometry in the arm's own frame (ArmKinematics.h); whoever stands in the way is asked through ArmContacts.
#pragma once

#include "Hero/ArmKinematics.h"

struct ArmBuild {
    float upper;
    float lower;
    float glove;

    float length() const { return lower + glove; }  // from the elbow to the tip of the fist
};

// An arm as it stands: along these points, both pieces at their angles.
struct ArmLine {
    Point elbow;
    Point wrist;
    Point gloveBack;
    Point tip;
    float upperAngle;
    float lowerAngle;
};

class ArmContacts {
public:
    virtual ~ArmContacts() = default;

    // Whether the wrist or the glove is at an enemy. That alone hurts nobody.
    virtual bool wristTouches(const ArmLine& arm) = 0;
    virtual bool gloveTouches(const ArmLine& arm) = 0;
    // Whether an enemy or the hero's own head is in the way of a wrist stretched from here to there.
    virtual bool isBlocked(Point from, Point to) = 0;
    // Thrown weapons in the way of the glove, or of the stretched wrist too, are punched out of the air.
    virtual void punchWeapons(const ArmLine& arm, bool withWrist) = 0;
    // True when somebody takes the blow.
    virtual bool strike(const ArmLine& arm) = 0;
};

class Punch {
public:
    static constexpr float maxStretch = 400;  // from the elbow
    static constexpr int waitTicks = 5;

    Punch(ArmBuild build, Point rest);

    void aim(Point target);
    // Until then the arm drops further taps.
    bool isReady() const { return wait_ == 0; }
    // The arm's place while it has nothing to do. It goes there at once.
    void setRest(Point rest);
    bool isAtRest() const;
    bool isAway() const { return target_ != rest_; }

    void update(ArmContacts& contacts);
    ArmLine line() const;
    // The upper arm's way to the aim, without its limit.
    float aimAngle() const { return aimAngles().shoulder; }

    // How far the wrist has to reach for a target that it can't get to at once: the first obstacle on the
    // way, found by halving, or the wanted length. All lengths are from the same point; `free` is known to
    // be.
    template <class IsBlocked>
    static float findReach(float free, float wanted, IsBlocked isBlocked) {
        constexpr float tolerance = 10;
        if (!isBlocked(wanted)) return wanted;
        float blocked = wanted;
        while ((blocked - free) / 2 >= tolerance) {
            const float middle = (free + blocked) / 2;
            (isBlocked(middle) ? blocked : free) = middle;
        }
        return blocked;
    }

private:
    ArmAngles aimAngles() const { return anglesFor(target_, {build_.upper, build_.length()}); }
    bool sweep(ArmAngles aim, float distance, ArmContacts& contacts);
    void settleReach(float wanted, bool hasArrived, ArmContacts& contacts);

    ArmBuild build_;
    Point rest_;
    Point target_;
    ArmAngles angles_;  // as it stands
    float reach_;       // from the elbow to the tip
    int wait_ = 0;      // ticks, once it has got there
    bool isPunching_ = false;
    bool hasBlow_ = false;  // still to be dealt
};
