/*
 * Searches the animations from the last to the first, which makes a later duplicate win; a miss
 * gives null.
 */
#include "SkeletonAnimation/SkeletonData.h"

#include <algorithm>

const SkeletonAnimation* SkeletonData::findAnimation(std::string_view name) const {
    auto found = std::find_if(animations.rbegin(), animations.rend(),
                              [name](const SkeletonAnimation& animation) { return animation.name == name; });
    return found == animations.rend() ? nullptr : &*found;
}
