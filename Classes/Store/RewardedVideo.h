// Films that players watch for a reward. The app's Java side has and plays them.
#pragma once

#include <functional>

#include "Store/FilmRewards.h"

bool isVideoReady();
// The music waits meanwhile. The answer is whether the film was watched to its end; by then the reward is
// saved. A film that is refused, or that nothing is heard of for long, counts as not watched, until one is
// watched after all.
void showVideo(const FilmReward& reward, std::function<void(bool isWatched)> ended);
// Whether the latest film's answer is still to come.
bool isVideoAwaited();
// For the Java side. What was asked for latest is paid once, whichever film was watched.
void videoEnded(bool isWatched);

// For the statistics, under the name of the screen that pays.
void reportWatchedVideo(const char* screen);
