/*
 * Looks up tilt and offset of the helmet for a pose and a frame of it. Poses to one side are
 * worked out from their mirror images, so that a change to a row of Idle2 also changes Idle4.
 */
#include "HeadGear/HelmetSeat.h"

using Pose = BimzoAnimationType;

namespace {

struct Row {
    Pose pose;
    int first, last;  // frames
    float tilt;
    Point offset;
};

// Both ends of a frame range belong to it, and the first row that fits wins. A frame between or
// beyond the rows, such as GearAimCenter 3, has no seat, which is not the same as a seat of zeros.
constexpr Row rows[] = {
    {Pose::Idle1, 0, 0, 0, {0, 0}},           {Pose::Idle1, 1, 1, 0, {0, 10}},
    {Pose::Idle1, 2, 13, 0, {0, 15}},         {Pose::Idle1, 14, 14, 0, {0, 10}},
    {Pose::Idle1, 15, 16, 0, {0, 0}},         {Pose::Idle2, 0, 0, 0, {0, 0}},
    {Pose::Idle2, 1, 18, -3, {-5, 15}},       {Pose::Idle2, 19, 19, 0, {0, 10}},
    {Pose::Idle3, 0, 0, 0, {0, 10}},          {Pose::Idle3, 1, 11, 3, {8, 15}},
    {Pose::Idle3, 12, 12, 0, {0, 10}},        {Pose::GearHurt, 0, 1, 0, {0, 0}},
    {Pose::GearHurt, 2, 2, 0, {0, 15}},       {Pose::GearHurt, 3, 3, 0, {0, 20}},
    {Pose::GearHurt, 4, 4, 0, {0, 0}},        {Pose::GearHurt, 5, 5, 0, {0, -20}},
    {Pose::GearHurt, 6, 7, 0, {0, -25}},      {Pose::GearHurt, 8, 9, 0, {0, 0}},
    {Pose::GearAimCenter, 0, 0, 0, {0, 0}},   {Pose::GearAimCenter, 1, 2, 0, {0, 5}},
    {Pose::GearAimRight, 0, 3, 0, {0, 0}},    {Pose::GearHoldCenter, 0, 0, 0, {0, 10}},
    {Pose::GearHoldCenter, 1, 1, 3, {0, 10}}, {Pose::GearHoldRight, 0, 0, 0, {0, 0}},
    {Pose::GearHoldRight, 1, 1, 2, {0, 0}},   {Pose::GearCoin, 0, 1000, 0, {0, 5}},
};

constexpr struct {
    Pose pose, as;
} mirrored[] = {
    {Pose::Idle4, Pose::Idle2},
    {Pose::Idle5, Pose::Idle3},
    {Pose::GearAimLeft, Pose::GearAimRight},
    {Pose::GearHoldLeft, Pose::GearHoldRight},
};

}  // namespace

std::optional<HelmetSeat> helmetSeat(Pose pose, int frame) {
    if (pose == Pose::GearHurtSilently) return helmetSeat(Pose::GearHurt, frame);
    for (const auto& mirror : mirrored) {
        if (mirror.pose != pose) continue;
        // Idle4 at frame 5 finds Idle2's {-3, {-5, 15}} and becomes {3, {5, 15}}: the height
        // stays. No pose in the right column may stand in the left one too, or this would go on to
        // mirror it again.
        const auto seat = helmetSeat(mirror.as, frame);
        if (!seat) return seat;
        return HelmetSeat{-seat->tilt, {-seat->offset.x, seat->offset.y}};
    }
    for (const Row& row : rows) {
        if (row.pose == pose && row.first <= frame && frame <= row.last)
            return HelmetSeat{Degrees(row.tilt), row.offset};
    }
    return std::nullopt;
}
