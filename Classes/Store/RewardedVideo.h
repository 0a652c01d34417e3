// Films that players watch for a reward. The app's Java side has and plays them.
#pragma once

#include <functional>

bool isVideoReady();
// The music waits meanwhile. The answer comes once: whether the film was watched to its end.
void showVideo(std::function<void(bool isWatched)> ended);
// For the Java side. An answer that nobody waits for does nothing.
void videoEnded(bool isWatched);

// For the statistics, under the name of the screen that pays.
void reportWatchedVideo(const char* screen);
