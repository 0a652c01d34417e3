// A look at animations without the game.
#pragma once

#include "common/Surface.h"
#include "skeletons/KitFrames.h"
#include "skeletons/SkeletonBook.h"

namespace kit {

// A row of poses for every animation whose "skeleton/animation" holds one of the words. A cross marks the
// character's own point; a red number is a frame with events.
Surface drawStrips(const std::vector<Skeleton>& skeletons, const std::vector<std::string>& words,
                   KitFrames& frames);

}  // namespace kit
