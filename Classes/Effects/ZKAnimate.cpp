/*
 * Picks the frame from the time elapsed and hands back what is left of the tick at the end.
 */
#include "Effects/ZKAnimate.h"

#include <algorithm>

#include "graphics/Sprite.h"

Ref<Action> ZKAnimate::clone() const {
    auto copy = std::make_shared<ZKAnimate>(animation_);
    copy->setTime(startTime_);
    return copy;
}

float ZKAnimate::run(float seconds) {
    if (!animation_ || animation_->frames.empty()) return seconds;
    elapsed_ += seconds;
    int count = static_cast<int>(animation_->frames.size());
    float duration = animation_->secondsPerFrame * static_cast<float>(count);
    float progress = elapsed_ < duration ? elapsed_ / duration : 1;
    // At progress 1 the product equals count, one past the last frame.
    frameIndex_ = std::min(static_cast<int>(progress * static_cast<float>(count)), count - 1);
    const auto& frame = animation_->frames[static_cast<size_t>(frameIndex_)];
    if (auto* sprite = dynamic_cast<Sprite*>(&target()); sprite && sprite->frame() != frame) {
        sprite->setFrame(frame);
    }
    // A 1 second animation that reaches 1.1 gives back 0.1; the cap matters when startTime_ lies
    // beyond the end.
    return progress < 1 ? stillRunning : std::min(elapsed_ - duration, seconds);
}
