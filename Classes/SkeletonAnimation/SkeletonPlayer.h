// Plays a skeleton's animations: which frame is due, what happens on it and what comes next. It knows
// nothing of pictures; a character shows the frames. Its owner lets time pass, once a tick.
#pragma once

#include <string>
#include <string_view>

#include "SkeletonAnimation/SkeletonCharacter_Delegate.h"
#include "SkeletonAnimation/SkeletonData.h"
#include "scene/Object.h"

class SkeletonPlayer : public Object {
public:
    // Starts at frame 0, now or when the one that plays has shown its last. A name that the skeleton has
    // no frames for changes nothing.
    void playAnimation(std::string_view name, bool loop, bool queue = false);
    void playAnimation(std::string_view name, int times, bool queue = false);
    void stopAnimation();
    bool isPlayingAniamtion() const { return playing_; }
    const std::string& getCurrentAnimation() const;
    int getcurrentframe() const;

    // Shows at most one frame more, so that none is left out with what happens on it.
    void updateAnimation(float dt);
    void pauseAnimation() { paused_ = true; }
    void resumeAnimation() { paused_ = false; }
    void setFPS(float framesPerSecond) { framesPerSecond_ = framesPerSecond; }

    // Plays back to frame 0, a frame each update, and stops there. Whatever else stops or starts an
    // animation ends it too.
    void enableRetractAnimation() { retracting_ = playing_; }
    void disableRetractAnimation() { retracting_ = false; }
    bool getRetractStatus() const { return retracting_; }

    void setdelegate_(WeakRef<SkeletonCharacter_Delegate> delegate) { delegate_ = std::move(delegate); }

protected:
    explicit SkeletonPlayer(Ref<const SkeletonData> data) : data_(std::move(data)) {}
    const SkeletonData& data() const { return *data_; }
    virtual void showFrame(const SkeletonAnimation& animation, int frame) = 0;

    bool destroyed_ = false;  // such a character plays nothing

private:
    struct Turn {
        const SkeletonAnimation* animation = nullptr;
        int times = 0;
    };
    static constexpr int forever = -1;

    void start(Turn turn);
    bool takeStep(float dt);
    void tellOfFrame();
    bool playsOn(int change) const;
    void endTurn();

    Ref<const SkeletonData> data_;
    WeakRef<SkeletonCharacter_Delegate> delegate_;
    Turn current_;
    Turn next_;
    float framesPerSecond_ = 24;
    float time_ = 0;   // since the animation's start, in frames
    int frame_ = -1;   // -1: the first is still to come
    int changes_ = 0;  // of what plays
    bool playing_ = false;
    bool paused_ = false;
    bool retracting_ = false;
};
