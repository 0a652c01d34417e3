// A video that the player may watch to its end for a reward. Where nobody has videos, none is ever ready.
#pragma once

#include <functional>

#include "base/Shared.h"

struct RewardedVideo {
    std::function<bool()> isReady = [] { return false; };
    // Tells once how it ended: true when the player has watched it all.
    std::function<void(std::function<void(bool)> ended)> play;
};

inline RewardedVideo& rewardedVideo() { return shared<RewardedVideo>(); }
