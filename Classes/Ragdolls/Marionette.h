// The bodies of a ragdoll. It has two sets of them: one is jointed, held up at torso and arms, and lives;
// the other waits in the same pose until the puppet falls apart. All places are pixels of the stage.
#pragma once

#include <array>
#include <vector>

#include "base/Geometry.h"

class RagdollWorld;
class b2Body;
class b2MouseJoint;
class b2Shape;

// Right and left are the puppet's own. A side puppet's right arm is the far one.
enum class Part { Head, Torso, Skirt, RtArm, LtArm, RtForearm, LtForearm, RtThigh, LtThigh, RtShin, LtShin };
inline constexpr int partCount = 11;
constexpr bool isArm(Part part) { return part >= Part::RtArm && part <= Part::LtForearm; }

// Where the arms point: one to each side, or both the way that the puppet faces.
enum class Facing { Front, Left, Right };

// How a puppet is put together. Half the sizes of its bodies, in units of its own, and how far they stand
// apart, in pixels.
struct BodyPlan {
    float unit = 0.425f;
    float head;
    Size torso;
    Size skirt{0, 0};  // none: it has legs
    float upperArm;
    float forearm;
    float armHeight;

    float neckGap = 0;
    float waistGap = 0;
    float armDrop = 0;
    float shoulderOverlap = 0;
    float shoulderJoint = 0;  // outside of the torso
    float elbowOverlap = 0;
};

// How its parts fly when it breaks. Arms are thrown by the left upper and the right lower one.
struct Burst {
    Point skirt{0, 0};
    Point torso;
    Point head;
    Point leftArm;
    Point rightArm;
    Point leftLegs{0, 0};  // the right ones go the other way
    float spin = 200;
};

class Marionette {
public:
    Marionette(RagdollWorld& world, const BodyPlan& plan, Facing facing);
    ~Marionette();
    Marionette(const Marionette&) = delete;

    // Whole and straight, with its head there.
    void hangAt(Point head);
    void moveBy(Point way);
    void breakApart(const Burst& burst);
    // Takes no part in the world until it hangs again.
    void park();

    // Where the head of its straight pose is by now: the bodies follow what moves them a little later.
    Point hangingPoint() const;
    struct Place {
        Point position;
        Degrees rotation;
    };
    Place place(Part part) const;

private:
    struct Limb {
        b2Body* whole = nullptr;
        b2Body* loose = nullptr;
        Point offset;  // from the head
    };

    void build(const BodyPlan& plan, Facing facing);
    void buildLegs(const BodyPlan& plan, float hipHeight);
    void addBox(Part part, Point offset, Size half);
    void add(Part part, Point offset, const b2Shape& shape, float restitution = 0.1f);
    void join(Part from, Part to, Point anchor, Degrees lower, Degrees upper);
    void holdBy(Part part);
    Limb& limb(Part part) { return limbs_[static_cast<size_t>(part)]; }

    RagdollWorld& world_;
    std::array<Limb, partCount> limbs_;
    std::vector<b2MouseJoint*> hands_;  // of the player who moves it
    bool isBroken_ = false;
};
