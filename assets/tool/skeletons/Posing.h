// Puts a skeleton's parts where an animation wants them.
#pragma once

#include "skeletons/SkeletonBook.h"

namespace kit {

// Where a part's picture is drawn, seen from the character's own point.
struct Placement {
    Point middle;
    double angle = 0;
    Point scale = {1, 1};

    // The picture's upper left corner, about which the game turns it.
    Point corner(double width, double height) const;
};

// For every frame, a placement for each part.
std::vector<std::vector<Placement>> poseFrames(const Skeleton& skeleton, const Animation& animation);

}  // namespace kit
