/*
 * Moves an animation on by one update each tick: time makes the next frame due, the frame is
 * shown, then the delegate hears of its events, its progress and, on the last frame, the end of
 * the round. Each start and stop raises changes_. During an update the code compares it after
 * calls to the delegate, which may have started another animation, stopped this one or dropped the
 * character.
 */
#include "SkeletonAnimation/SkeletonPlayer.h"

#include <algorithm>

#include "base/Log.h"

void SkeletonPlayer::playAnimation(std::string_view name, bool loop, bool queue) {
    playAnimation(name, loop ? forever : 1, queue);
}

void SkeletonPlayer::playAnimation(std::string_view name, int times, bool queue) {
    if (destroyed_) return;
    const SkeletonAnimation* animation = data_->findAnimation(name);
    if (!animation || animation->frameCount == 0) {
        logWarning("no skeleton animation %.*s", static_cast<int>(name.size()), name.data());
    } else if (queue && playing_) {
        // There is one place in the queue, so a later name takes over from one that still waits.
        next_ = {animation, times};
    } else {
        start({animation, times});
    }
}

void SkeletonPlayer::start(Turn turn) {
    ++changes_;
    current_ = turn;
    next_ = {};
    time_ = 0;
    // Frame 0 is shown at once, but its events are told on the first update, which steps from -1
    // to 0.
    frame_ = -1;
    playing_ = true;
    retracting_ = false;
    showFrame(*turn.animation, 0);
    if (auto delegate = delegate_.lock()) delegate->characterAnimationStarted(turn.animation->name);
}

void SkeletonPlayer::stopAnimation() {
    if (!playing_) return;
    ++changes_;
    playing_ = false;
    retracting_ = false;
    if (auto delegate = delegate_.lock()) delegate->characterAnimationStopped();
}

const std::string& SkeletonPlayer::getCurrentAnimation() const {
    static const std::string none;
    return current_.animation ? current_.animation->name : none;
}

int SkeletonPlayer::getcurrentframe() const { return std::max(frame_, 0); }

void SkeletonPlayer::updateAnimation(float dt) {
    if (!playing_ || paused_ || !takeStep(dt)) return;
    Ref<Object> self = ref();  // whoever hears of the frame may drop the character
    const int change = changes_;
    showFrame(*current_.animation, frame_);
    tellOfFrame();
    if (!playsOn(change)) return;
    if (retracting_) {
        if (frame_ == 0) stopAnimation();
    } else if (frame_ == current_.animation->frameCount - 1) {
        endTurn();
    }
}

// Callbacks may start another animation, stop this one or leave nobody who holds the character.
bool SkeletonPlayer::playsOn(int change) const {
    // The update holds one reference itself, so a count of 1 means that nobody else is left.
    return change == changes_ && weak_from_this().use_count() > 1;
}

// True when another frame is to be shown.
bool SkeletonPlayer::takeStep(float dt) {
    if (retracting_) {
        frame_ = std::max(frame_ - 1, 0);
        return true;
    }
    constexpr float tolerance = 1e-3f;  // sums of 1/60 s miss whole frames by a hair
    time_ += dt * framesPerSecond_;
    // At 24 frames a second a tick of 1/60 s adds 0.4, so frame 1 is due on the third tick, at
    // 1.2. Time beyond the one step is kept, and later ticks catch up.
    if (time_ + tolerance < static_cast<float>(frame_ + 1)) return false;
    if (++frame_ == current_.animation->frameCount) {
        // What is over counts for the next round: with 10 frames, 10.2 becomes 0.2.
        time_ -= static_cast<float>(frame_);
        frame_ = 0;
    }
    return true;
}

void SkeletonPlayer::tellOfFrame() {
    auto delegate = delegate_.lock();
    if (!delegate) return;
    const SkeletonAnimation& animation = *current_.animation;
    const int frame = frame_;
    const int change = changes_;
    for (const SkeletonEvent& event : animation.events) {
        if (event.frame == frame) delegate->executeEvent(event.type, event.info);
        if (!playsOn(change)) return;
    }
    delegate->characterFrameChanged(static_cast<float>(frame) / static_cast<float>(animation.frameCount));
}

void SkeletonPlayer::endTurn() {
    const int change = changes_;
    if (auto delegate = delegate_.lock()) delegate->characterAnimationLooped(current_.animation->name);
    if (!playsOn(change)) return;
    if (next_.animation) {
        // A queued animation takes over after this round, however many rounds were left.
        start(next_);
    } else if (current_.times != forever && --current_.times <= 0) {
        stopAnimation();
    }
}
