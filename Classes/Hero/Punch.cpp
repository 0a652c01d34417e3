#include "Hero/Punch.h"

#include <algorithm>
#include <glm/geometric.hpp>

static constexpr float inRadians(float degrees) { return degrees * 0.0174533f; }

static constexpr float shoulderLimit = inRadians(80);
static constexpr float speed = 0.5f;  // the part of what is left that a tick covers
static constexpr float coarseStep = inRadians(5);
static constexpr float creepStep = inRadians(1);
static constexpr float closeBy = inRadians(10);  // is covered at once
static constexpr int maxSteps = 200;             // of a tick; a half turn takes 36

namespace {

// One of the two joints on its way through a tick.
struct Joint {
    Joint(float from, float to, bool atOnce)
        : angle(from), free(from), goal(atOnce ? to : from + (to - from) * speed), step((to - from) * speed) {
        creep = std::copysign(creepStep, to - from);
        if (std::abs(step) >= coarseStep) step = std::copysign(coarseStep, step);
    }
    float left() const { return goal - angle; }
    void keepGoing() {
        free = angle;
        if (std::abs(left()) < inRadians(6)) step = left();
    }
    // Back to where nothing was in the way, and carefully up to here.
    void creepUp() {
        goal = angle;
        angle = free;
        step = creep;
    }
    bool stopsAtGoal() {
        if (std::abs(left()) >= inRadians(2)) return false;
        step = creep = 0;
        return true;
    }

    float angle, free, goal, step, creep;
};

}  // namespace

Punch::Punch(ArmBuild build, Point rest) : build_(build), rest_(rest), target_(rest), reach_(build.length()) {
    angles_ = aimAngles();
}

void Punch::aim(Point target) {
    target_ = target;
    isPunching_ = hasBlow_ = true;
    wait_ = waitTicks;
}

void Punch::setRest(Point rest) {
    rest_ = target_ = rest;
    isPunching_ = hasBlow_ = false;
    wait_ = 0;
}

bool Punch::isAtRest() const {
    constexpr float tolerance = 2;
    const Point way = glm::abs(line().tip - rest_);
    return way.x <= tolerance && way.y <= tolerance;
}

ArmLine Punch::line() const {
    const float lower = angles_.shoulder + angles_.elbow;
    const Point elbow = build_.upper * direction(angles_.shoulder);
    const Point along = direction(lower);
    return {.elbow = elbow,
            .wrist = elbow + build_.lower * along,
            .gloveBack = elbow + (reach_ - build_.glove) * along,
            .tip = elbow + reach_ * along,
            .upperAngle = angles_.shoulder,
            .lowerAngle = lower};
}

void Punch::update(ArmContacts& contacts) {
    const ArmAngles aim = withShoulderLimit(aimAngles(), target_, build_.upper, shoulderLimit);
    const float distance = glm::distance(target_, build_.upper * direction(aim.shoulder));
    const bool hasArrived = sweep(aim, distance, contacts);
    settleReach(std::min(distance, maxStretch), hasArrived, contacts);

    if (hasBlow_) contacts.punchWeapons(line(), true);
    if (hasBlow_ && contacts.strike(line())) {
        hasBlow_ = false;
        target_ = line().tip;
    }
    if (!hasArrived) return;
    if (wait_ > 0) {
        --wait_;
    } else {
        target_ = rest_;
        isPunching_ = hasBlow_ = false;
    }
}

// Turns both joints toward the aim, a few degrees at a time, so that nobody is passed unseen. True when they
// have got there or something holds them.
bool Punch::sweep(ArmAngles aim, float distance, ArmContacts& contacts) {
    const float shoulderWay = std::abs(aim.shoulder - angles_.shoulder);
    const float elbowWay = std::abs(aim.elbow - angles_.elbow);
    const bool atOnce = shoulderWay < closeBy && elbowWay < closeBy;
    Joint shoulder(angles_.shoulder, aim.shoulder, atOnce);
    Joint elbow(angles_.elbow, aim.elbow, atOnce);
    reach_ = std::min(reach_, distance);

    bool isHeld = false;
    for (int step = 0; step < maxSteps; ++step) {
        shoulder.angle += shoulder.step;
        elbow.angle += elbow.step;
        angles_ = {shoulder.angle, elbow.angle};
        const ArmLine arm = line();
        const bool wristTouches = contacts.wristTouches(arm);
        if (contacts.gloveTouches(arm) && isPunching_) return true;
        if (hasBlow_) contacts.punchWeapons(arm, false);
        if (isPunching_ && wristTouches) {
            shoulder.creepUp();
            elbow.creepUp();
            isHeld = true;
        } else {
            shoulder.keepGoing();
            elbow.keepGoing();
        }
        const bool shoulderStops = shoulder.stopsAtGoal();
        if (elbow.stopsAtGoal() && shoulderStops) break;
    }
    angles_ = {shoulder.angle, elbow.angle};
    return isHeld || (std::abs(aim.shoulder - angles_.shoulder) < closeBy &&
                      std::abs(aim.elbow - angles_.elbow) < closeBy);
}

// A glove pulls back at once. It flies on only from where it has arrived, and not through whom it struck.
void Punch::settleReach(float wanted, bool hasArrived, ArmContacts& contacts) {
    constexpr float tolerance = 0.5f;
    if (wanted <= reach_ + tolerance) {
        reach_ = wanted;
    } else if (hasArrived && (hasBlow_ || !isPunching_)) {
        const ArmLine arm = line();
        const Point along = direction(arm.lowerAngle);
        reach_ = findReach(reach_, wanted, [&](float reach) {
            return contacts.isBlocked(arm.wrist, arm.elbow + reach * along);
        });
    }
}
