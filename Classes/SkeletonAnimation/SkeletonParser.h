// Reads skeleton files: "IndianSide_1.xml" for the skeleton of that name.
#pragma once

#include <string>

#include "SkeletonAnimation/SkeletonData.h"

class SkeletonParser {
public:
    // Lengths come out in pixels of the window. Without a readable file there are no parts.
    static SkeletonData parseSkeleton(const std::string& name);
};
