#include "Store/RewardedVideo.h"

#include <utility>

#include "App/Analytics.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "JavaBridge.h"
#include "Missions/Ranks.h"
#include "base/Shared.h"
#include "scene/Object.h"

struct RunningVideo {
    std::function<void(bool)> ended;
    Ref<Object> patience;  // with a Java side that may never answer
};

// Of the game's own time, which stands still under most films.
static constexpr float longestFilmSeconds = 120;

bool isVideoReady() { return isOnline() && canShowFuseAdjni() == 1; }

void showVideo(std::function<void(bool)> ended) {
    RunningVideo& video = shared<RunningVideo>();
    video.ended = std::move(ended);
    video.patience = std::make_shared<Object>();
    video.patience->scheduleOnce("giveUp", longestFilmSeconds, [] { videoEnded(false); });
    SoundManager::pauseMusic();
    showFuseBoxxAdjni();
}

void videoEnded(bool isWatched) {
    auto [ended, patience] = std::exchange(shared<RunningVideo>(), {});
    if (!ended) return;
    SoundManager::resumeMusic();
    ended(isWatched);
}

void reportWatchedVideo(const char* screen) {
    const int zonts = balance(CurrencyKind::Zonts);
    analytics().logEvent("VideoFinishForReward", {{"VideoFinishZontCount", zonts},
                                                  {"VideoFinishRank", getPlayerLevel()},
                                                  {"VideoFinishLayer", screen}});
}
