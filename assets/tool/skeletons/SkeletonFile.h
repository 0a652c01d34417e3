// A skeleton as the game reads it: for every frame of every animation the place of each picture's upper
// left corner, y down, in lengths that the game multiplies with the skeleton's factor.
#pragma once

#include <set>

#include "skeletons/KitFrames.h"
#include "skeletons/SkeletonBook.h"

namespace kit {

// What would show only in play, each with its place in the data.
std::set<std::string> findFaults(const Skeleton& skeleton, const KitFrames& frames);

std::string skeletonFile(const Skeleton& skeleton, const KitFrames& frames);

}  // namespace kit
