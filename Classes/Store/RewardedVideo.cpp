/*
 * Keeps the latest film request in one shared RunningVideo. showVideo opens the reward, stores the
 * callback, starts a timer and pauses the music; then videoEnded or the timer gives the answer. A
 * refusal or a timeout keeps the callback, so that a film watched later can still call it with
 * true.
 */
#include "Store/RewardedVideo.h"

#include <utility>

#include "App/Analytics.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "JavaBridge.h"
#include "Missions/Ranks.h"
#include "base/MainThread.h"
#include "base/Shared.h"
#include "scene/Object.h"

struct RunningVideo {
    std::function<void(bool)> ended;
    Ref<Object> patience;    // with a Java side that may never answer; none when it has run out
    bool isRefused = false;  // an earlier one may still run: nobody tells which film an answer belongs to
};

// Of the game's own time, which stands still under most films.
static constexpr float longestFilmSeconds = 120;

bool isVideoReady() { return isOnline() && canShowFuseAdjni() == 1; }

static void stopWaiting() {
    RunningVideo& video = shared<RunningVideo>();
    // Marks the wait as over: videoEnded calls this function only while patience is set, so a late
    // refusal isn't told a second time.
    video.patience = nullptr;
    SoundManager::resumeMusic();
    // A copy, because the callback may start another film, which replaces video.ended while it
    // runs.
    const auto ended = video.ended;
    ended(false);
}

void showVideo(const FilmReward& reward, std::function<void(bool)> ended) {
    filmRewards::open(reward);
    RunningVideo& video = shared<RunningVideo>();
    video.ended = std::move(ended);
    video.isRefused = false;
    video.patience = std::make_shared<Object>();
    video.patience->scheduleOnce("giveUp", longestFilmSeconds, stopWaiting);
    SoundManager::pauseMusic();
    showFuseBoxxAdjni();
}

bool isVideoAwaited() {
    const RunningVideo& video = shared<RunningVideo>();
    // Stays true when the time has run out, as only a refusal sets the flag: the answer may still
    // come.
    return video.ended && !video.isRefused;
}

void videoEnded(bool isWatched) {
    // Done at once on the calling thread, before the rest is posted, so the reward is earned by
    // the time the callback hears of it.
    if (isWatched) filmRewards::earn();
    mainThread::post([isWatched] {
        RunningVideo& video = shared<RunningVideo>();
        if (!isWatched) {
            video.isRefused = true;
            if (video.patience) stopWaiting();
            return;
        }
        // Empties the shared state before the callback runs, so that a film started from there
        // isn't wiped out afterwards.
        const auto [ended, patience, isRefused] = std::exchange(video, {});
        // Without patience the wait had run out, and stopWaiting has resumed the music already.
        if (patience) SoundManager::resumeMusic();
        if (ended) ended(true);
    });
}

void reportWatchedVideo(const char* screen) {
    const int zonts = balance(CurrencyKind::Zonts);
    analytics().logEvent("VideoFinishForReward", {{"VideoFinishZontCount", zonts},
                                                  {"VideoFinishRank", getPlayerLevel()},
                                                  {"VideoFinishLayer", screen}});
}
