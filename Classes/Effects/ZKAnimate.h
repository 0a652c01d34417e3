// A frame animation that can begin part-way through and tells how far it is. Nothing runs one yet.
#pragma once

#include "graphics/AnimationCache.h"
#include "scene/Action.h"

class ZKAnimate : public Action {
public:
    explicit ZKAnimate(Ref<const Animation> animation) : animation_(std::move(animation)) {}
    Ref<Action> clone() const override;

    // Where it begins when it is run.
    void setTime(float seconds) { startTime_ = seconds; }
    float getTimeDuration() const { return elapsed_; }
    // The frame shown last.
    int getFrameIndex() const { return frameIndex_; }

protected:
    void onStart() override { elapsed_ = startTime_; }
    float run(float seconds) override;

private:
    Ref<const Animation> animation_;
    float startTime_ = 0;
    float elapsed_ = 0;
    int frameIndex_ = 0;
};
