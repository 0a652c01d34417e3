#include "scene/Stage.h"

#include <algorithm>

#include "base/MainThread.h"
#include "render/Renderer.h"

Stage::Stage() = default;

Stage::~Stage() { clear(); }

void Stage::clear() {
    // The nodes go first: they still take leave of the scheduler and the touches.
    oldScene_ = nullptr;
    nextScene_ = nullptr;
    scene_ = nullptr;
    // What timers and actions hold may own others, and these may remove more as they go.
    while (!removed_.empty() || scheduler_.timerCount() + actions_.actionCount() > 0) {
        releaseRemoved();
        scheduler_.clear();
        actions_.clear();
    }
}

void Stage::tick() {
    mainThread::runPosted();
    if (!paused_) {
        auto dt = static_cast<float>(frameInterval_ * timeScale_);
        // What an action's callback schedules waits from the next tick on.
        scheduler_.passTime(dt);
        actions_.tick(dt);
        scheduler_.runDue(dt);
        advanceTransition(static_cast<float>(frameInterval_));
        changeScene();
    }
    releaseRemoved();
}

void Stage::releaseRemoved() {
    // What goes may remove more as it goes.
    while (!removed_.empty()) {
        Ref<Object> last = std::move(removed_.back());
        removed_.pop_back();
    }
}

void Stage::pause() {
    paused_ = true;
    updateInput();
}

void Stage::resume() {
    paused_ = false;
    updateInput();
}

void Stage::updateInput() { touches_.setBlocked(paused_ || isInTransition()); }

void Stage::showScene(const Ref<Scene>& scene, Transition transition) {
    nextScene_ = scene;
    nextTransition_ = transition;
}

void Stage::changeScene() {
    if (nextScene_ == scene_) nextScene_ = nullptr;
    if (!nextScene_) return;
    // The scene that is fading out may be called back: then it just plays on.
    if (nextScene_ != oldScene_) finishTransition();
    oldScene_ = std::exchange(scene_, std::exchange(nextScene_, nullptr));
    transition_ = nextTransition_;
    transitionTime_ = 0;
    if (transition_.kind == TransitionKind::None || transition_.seconds <= 0) finishTransition();
    updateInput();
    scene_->enterStage();
}

void Stage::advanceTransition(float seconds) {
    if (!oldScene_) return;
    transitionTime_ += seconds;
    if (transitionTime_ >= transition_.seconds) finishTransition();
}

void Stage::finishTransition() {
    if (!oldScene_) return;
    Ref<Scene> old = std::exchange(oldScene_, nullptr);
    updateInput();
    old->exitStage();
    old->cleanUpTree();
    releaseLater(std::move(old));
}

void Stage::pressBackKey() {
    if (scene_ && !paused_ && !isInTransition()) TouchDispatcher::pressBackKey(*scene_);
    if (backKeyTold_) backKeyTold_();
}

void Stage::draw(Renderer& renderer) {
    if (!scene_) return;
    if (!oldScene_) {
        scene_->drawTree(renderer, {});
        return;
    }
    float progress = std::min(transitionTime_ / transition_.seconds, 1.0f);
    if (transition_.kind == TransitionKind::MoveInFromTop) {
        oldScene_->drawTree(renderer, {});
        Transform above;
        above.m[2].y = windowSize_.height * (1 - progress);
        scene_->drawTree(renderer, above);
    } else {
        // Out in the first half, in again in the second.
        float darkness = 1 - std::abs(2 * progress - 1);
        (progress < 0.5f ? oldScene_ : scene_)->drawTree(renderer, {});
        renderer.fillRect(windowSize_, {}, Tint::of({0, 0, 0}, static_cast<uint8_t>(255 * darkness)));
    }
}
