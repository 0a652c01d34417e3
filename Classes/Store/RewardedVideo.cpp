#include "Store/RewardedVideo.h"

#include <utility>

#include "App/Analytics.h"
#include "App/SoundManager.h"
#include "App/StatisticsManager.h"
#include "JavaBridge.h"
#include "Missions/Ranks.h"
#include "base/Shared.h"

struct RunningVideo {
    std::function<void(bool)> ended;
};

bool isVideoReady() { return hasInternetConnectivityJNI() == 1 && canShowFuseAdjni() == 1; }

void showVideo(std::function<void(bool)> ended) {
    shared<RunningVideo>().ended = std::move(ended);
    SoundManager::pauseMusic();
    showFuseBoxxAdjni();
}

void videoEnded(bool isWatched) {
    auto ended = std::exchange(shared<RunningVideo>().ended, nullptr);
    if (!ended) return;
    SoundManager::resumeMusic();
    ended(isWatched);
}

void reportWatchedVideo(const char* screen) {
    const int zonts = StatisticsManager::sharedStatisticsManager().getInt("Zont_Count");
    analytics().logEvent("VideoFinishForReward", {{"VideoFinishZontCount", zonts},
                                                  {"VideoFinishRank", getPlayerLevel()},
                                                  {"VideoFinishLayer", screen}});
}
