#include "Hero/ArmKinematics.h"

#include <algorithm>
#include <numbers>

#include <glm/geometric.hpp>

ArmAngles anglesFor(Point target, ArmBones bones) {
    const float square = glm::dot(target, target);
    const float product = 2 * bones.upper * bones.lower;
    float bend = 1;  // the cosine of the elbow's angle
    if (product > 0.0001f) {
        bend = (square - bones.upper * bones.upper - bones.lower * bones.lower) / product;
        bend = std::clamp(bend, -1.0f, 1.0f);
    }
    const float elbow = std::acos(bend);
    // The triangle of both bones, turned until its tip lies on the way to the target.
    const Point tip(bones.upper + bones.lower * bend, bones.lower * std::sin(elbow));
    const float shoulder =
        std::atan2(target.y * tip.x - target.x * tip.y, target.x * tip.x + target.y * tip.y);
    return {shoulder, elbow};
}

ArmAngles withShoulderLimit(ArmAngles angles, Point target, float upperLength, float limit) {
    if (angles.shoulder < limit) return angles;
    constexpr float wholeTurn = 2 * std::numbers::pi_v<float>;
    const float forearm = angleOf(target - upperLength * direction(limit));
    const float elbow = std::remainder(forearm - limit, wholeTurn);
    // It never bends backward: what lies behind is reached over the top.
    constexpr float tolerance = 0.001f;
    return {limit, elbow < -tolerance ? elbow + wholeTurn : elbow};
}
