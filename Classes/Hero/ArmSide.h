// What differs between the hero's two arms; all else is one arm and its mirror image.
#pragma once

#include <array>
#include <string_view>

#include "Fight/HeroFigure.h"

struct ArmSide {
    Side side;
    float outward;  // of x: 1 to the screen's right
    Point shoulder;
    BodyPart wrist;
    BodyPart glove;
    std::string_view wristSheet;
    std::string_view wristPicture;
    // The head's frames 0 to 6 lean from far left to far right: for a punch far out, higher, steep, and
    // across the middle.
    std::array<int, 4> leans;

    Point outwardPoint(Point own) const { return {own.x * outward, own.y}; }
};

inline constexpr ArmSide armSides[] = {
    {.side = Side::Left,
     .outward = 1,
     .shoulder = {541, 36},
     .wrist = BodyPart::LeftWrist,
     .glove = BodyPart::LeftGlove,
     .wristSheet = "BimzoWristL",
     .wristPicture = "Bimzo_WristL-hd.png",
     .leans = {6, 5, 4, 2}},
    {.side = Side::Right,
     .outward = -1,
     .shoulder = {483, 36},
     .wrist = BodyPart::RightWrist,
     .glove = BodyPart::RightGlove,
     .wristSheet = "BimzoWristR",
     .wristPicture = "Bimzo_WristR-hd.png",
     .leans = {0, 1, 2, 2}},
};
