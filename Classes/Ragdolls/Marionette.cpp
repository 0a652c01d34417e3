/*
 * Builds a puppet out of Box2D bodies and hangs it on springs. Each part that the plan has gets
 * two bodies of the same shape, and mouse joints tie only the jointed set to the world's ground
 * body. hangAt puts that set into the world, straight and at rest; moveBy shifts the springs'
 * targets, and the bodies follow as the world steps. breakApart hands the pose over to the loose
 * set, and place reads whichever set isBroken_ points to, until hangAt starts afresh.
 */
#include "Ragdolls/Marionette.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_mouse_joint.h>
#include <box2d/b2_polygon_shape.h>
#include <box2d/b2_revolute_joint.h>

#include "Ragdolls/Metres.h"
#include "Ragdolls/RagdollWorld.h"

Marionette::Marionette(RagdollWorld& world, const BodyPlan& plan, Facing facing) : world_(world) {
    build(plan, facing);
    for (Part part : {Part::Torso, Part::LtArm, Part::RtArm, Part::LtForearm, Part::RtForearm}) holdBy(part);
    park();
}

Marionette::~Marionette() {
    // Joints go with their bodies.
    for (const Limb& limb : limbs_) {
        for (b2Body* body : {limb.whole, limb.loose}) {
            if (body) world_.world().DestroyBody(body);
        }
    }
}

// Everything is laid out downwards from the head's centre at {0, 0}. Sizes are scaled by the unit,
// gaps are pixels already: with unit 0.425, head 45 and neckGap 2.5 the neck lies at -(19.125 +
// 2.5) = -21.625, and a torso of half height 70 puts the waist at -21.625 - 59.5 = -81.125.
void Marionette::build(const BodyPlan& plan, Facing facing) {
    const float unit = plan.unit;
    auto scaled = [&](Size half) { return Size{half.width * unit, half.height * unit}; };
    const Size torso = scaled(plan.torso), skirt = scaled(plan.skirt);
    const Size upperArm = scaled({plan.upperArm, plan.armHeight});
    const Size forearm = scaled({plan.forearm, plan.armHeight});

    b2CircleShape head;
    head.m_radius = plan.head * unit / pixelsPerMetre;
    add(Part::Head, {0, 0}, head, 0.3f);
    // As if a string held it upright: it would lean on its shoulder.
    limb(Part::Head).whole->SetGravityScale(-1);

    const float neck = -(plan.head * unit + plan.neckGap);
    const float waist = neck - 2 * torso.height;
    addBox(Part::Torso, {0, neck - torso.height}, torso);
    join(Part::Torso, Part::Head, {0, neck}, Degrees(-10), Degrees(10));
    if (plan.skirt == Size{}) {
        buildLegs(plan, waist);
    } else {
        addBox(Part::Skirt, {0, waist - plan.waistGap - skirt.height}, skirt);
        join(Part::Torso, Part::Skirt, {0, waist}, Degrees(-5), Degrees(5));
    }

    const float armRow = neck - plan.armDrop - upperArm.height;
    const float upperX = torso.width - plan.shoulderOverlap + upperArm.width;
    const float forearmX = upperX + upperArm.width + forearm.width - plan.elbowOverlap;
    const float shoulderX = torso.width + plan.shoulderJoint;
    const float elbowX = upperX + upperArm.width - plan.elbowOverlap / 2;
    for (bool left : {false, true}) {
        // A front puppet looks at the viewer, so its own left arm lies at positive x. A side
        // puppet has both arms in the same place, which works because parts of one negative group
        // never collide.
        const bool pointsRight = facing == Facing::Front ? left : facing == Facing::Right;
        auto at = [&](float x) { return Point(pointsRight ? x : -x, armRow); };
        const Part upper = left ? Part::LtArm : Part::RtArm;
        const Part lower = left ? Part::LtForearm : Part::RtForearm;
        addBox(upper, at(upperX), upperArm);
        addBox(lower, at(forearmX), forearm);

        // Arms that point right hardly turn in the shoulder of a side puppet: only its elbows swing.
        const bool stiff = facing == Facing::Right;
        // Box2D counts angles anticlockwise. The two ranges of a front puppet mirror each other:
        // either arm can rise by 85 degrees and drop by 130.
        const float back = stiff ? -1 : left ? -130 : -85, forth = stiff ? 1 : left ? 85 : 130;
        join(Part::Torso, upper, at(shoulderX), Degrees(back), Degrees(forth));
        const bool bendsUp = left || stiff;
        join(upper, lower, at(elbowX), Degrees(bendsUp ? -10 : -130), Degrees(bendsUp ? 130 : 10));
    }
}

void Marionette::buildLegs(const BodyPlan& plan, float hipHeight) {
    const float unit = plan.unit;
    constexpr Size thigh{25, 45}, shin{22, 44};
    constexpr float hip = 29, knee = 26, kneeGap = 2;
    const float kneeHeight = hipHeight - 2 * thigh.height * unit;
    for (int side : {-1, 1}) {
        const Part upper = side < 0 ? Part::RtThigh : Part::LtThigh;
        const Part lower = side < 0 ? Part::RtShin : Part::LtShin;
        addBox(upper, {side * hip * unit, hipHeight - thigh.height * unit},
               {thigh.width * unit, thigh.height * unit});
        addBox(lower, {side * knee * unit, kneeHeight - kneeGap - shin.height * unit},
               {shin.width * unit, shin.height * unit});
        join(Part::Torso, upper, {side * hip * unit, hipHeight}, Degrees(-10), Degrees(10));
        join(upper, lower, {side * knee * unit, kneeHeight}, Degrees(-1), Degrees(1));
    }
}

void Marionette::addBox(Part part, Point offset, Size half) {
    b2PolygonShape box;
    box.SetAsBox(half.width / pixelsPerMetre, half.height / pixelsPerMetre);
    add(part, offset, box);
}

void Marionette::add(Part part, Point offset, const b2Shape& shape, float restitution) {
    b2BodyDef place;
    place.type = b2_dynamicBody;
    place.position = metres(offset);
    place.linearDamping = 1;
    b2FixtureDef fixture;
    fixture.shape = &shape;
    fixture.density = 10;
    fixture.friction = 0.4f;
    fixture.restitution = restitution;
    fixture.filter.groupIndex = partGroup;

    auto makeBody = [&] {
        b2Body* body = world_.world().CreateBody(&place);
        body->CreateFixture(&fixture);
        return body;
    };
    limb(part) = {makeBody(), makeBody(), offset};
}

// The anchor is a place in the pose of build, so this works only before the bodies have moved.
// That pose also counts as angle 0 for the limits.
void Marionette::join(Part from, Part to, Point anchor, Degrees lower, Degrees upper) {
    auto pin = [&](b2Body* a, b2Body* b) {
        b2RevoluteJointDef joint;
        joint.Initialize(a, b, metres(anchor));
        joint.enableLimit = true;
        joint.lowerAngle = radians(lower.value);
        joint.upperAngle = radians(upper.value);
        world_.world().CreateJoint(&joint);
    };
    pin(limb(from).whole, limb(to).whole);
    // Arms break off as a whole.
    if (isArm(from)) pin(limb(from).loose, limb(to).loose);
}

void Marionette::holdBy(Part part) {
    b2Body* body = limb(part).whole;
    b2MouseJointDef hand;
    hand.bodyA = &world_.ground();
    hand.bodyB = body;
    // The joint grips the body at this point, so later targets are places for the body's own
    // position.
    hand.target = body->GetPosition();
    hand.maxForce = 1000 * limb(Part::Head).whole->GetMass();
    // 5 Hz with a damping ratio of 0.7: the body trails its target a little and swings slightly
    // past it.
    b2LinearStiffness(hand.stiffness, hand.damping, 5, 0.7f, hand.bodyA, hand.bodyB);
    hands_.push_back(static_cast<b2MouseJoint*>(world_.world().CreateJoint(&hand)));
}

void Marionette::hangAt(Point head) {
    isBroken_ = false;
    for (const Limb& limb : limbs_) {
        if (!limb.whole) continue;
        limb.loose->SetEnabled(false);
        limb.whole->SetEnabled(true);
        limb.whole->SetTransform(metres(head + limb.offset), 0);
        limb.whole->SetLinearVelocity({0, 0});
        limb.whole->SetAngularVelocity(0);
    }
    // Only after the bodies have been set: the old targets would drag them back to where the last
    // life ended.
    for (b2MouseJoint* hand : hands_) hand->SetTarget(hand->GetBodyB()->GetPosition());
}

void Marionette::moveBy(Point way) {
    for (b2MouseJoint* hand : hands_) hand->SetTarget(hand->GetTarget() + metres(way));
}

// The loose set starts at rest in the pose of the jointed one. Only the jointed head has its
// gravity reversed, so the loose one falls. Box2D forbids switching bodies on or off while the
// world steps, so this must not be called from a contact callback.
void Marionette::breakApart(const Burst& burst) {
    isBroken_ = true;
    for (const Limb& limb : limbs_) {
        if (!limb.whole) continue;
        limb.loose->SetEnabled(true);
        limb.loose->SetTransform(limb.whole->GetPosition(), limb.whole->GetAngle());
        limb.loose->SetLinearVelocity({0, 0});
        limb.loose->SetAngularVelocity(0);
        limb.whole->SetEnabled(false);
    }
    auto fling = [&](Part part, Point impulse) {
        b2Body* body = limb(part).loose;
        if (!body) return;
        body->ApplyLinearImpulseToCenter({impulse.x, impulse.y}, true);
        body->ApplyAngularImpulse(burst.spin, true);
    };
    fling(Part::Skirt, burst.skirt);
    fling(Part::Torso, burst.torso);
    fling(Part::Head, burst.head);
    fling(Part::LtArm, burst.leftArm);
    fling(Part::RtForearm, burst.rightArm);
    // Loose legs have no joint at the knee, so thigh and shin each need a push of their own.
    for (Part part : {Part::LtThigh, Part::LtShin}) fling(part, burst.leftLegs);
    for (Part part : {Part::RtThigh, Part::RtShin}) {
        fling(part, {-burst.leftLegs.x, burst.leftLegs.y});
    }
}

void Marionette::park() {
    for (const Limb& limb : limbs_) {
        if (!limb.whole) continue;
        limb.whole->SetEnabled(false);
        limb.loose->SetEnabled(false);
    }
}

// Reckoned from the torso, which build makes for every plan and a spring holds, and not from the
// head, which may tilt by 10 degrees. It reads the jointed set even when the puppet is broken.
Point Marionette::hangingPoint() const {
    const Limb& torso = limbs_[static_cast<size_t>(Part::Torso)];
    return pixels(torso.whole->GetPosition()) - torso.offset;
}

// Only for parts that the plan has: others have no body. Box2D's anticlockwise angle is negated
// into a clockwise one.
Marionette::Place Marionette::place(Part part) const {
    const Limb& limb = limbs_[static_cast<size_t>(part)];
    const b2Body& body = isBroken_ ? *limb.loose : *limb.whole;
    return {pixels(body.GetPosition()), Radians(-body.GetAngle())};
}
