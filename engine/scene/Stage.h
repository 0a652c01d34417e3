// Runs the show: the scene on stage and what leads to the next, time for timers and actions, touches
// for layers. One tick is one step of the game; drawing follows and changes nothing.
#pragma once

#include <functional>
#include <vector>

#include "base/Shared.h"
#include "scene/ActionRunner.h"
#include "scene/Scene.h"
#include "scene/Scheduler.h"
#include "scene/TouchDispatcher.h"

class Stage {
public:
    Stage();
    ~Stage();

    // What the game sees: 768 units high and as wide as the window's shape asks for, at least 1024.
    Size windowSize() const { return windowSize_; }
    void setWindowSize(Size size) { windowSize_ = size; }

    // Takes effect at the tick's end, the first scene too; of several in one tick the last wins.
    // The scene that already runs just goes on.
    void showScene(const Ref<Scene>& scene, Transition transition = {});
    // Lets go of every scene, timer and action. An application does so at its end, while all that they take
    // leave of still stands: shared instances are dropped latest first, and the stage is the earliest.
    void clear();
    Scene* runningScene() const { return scene_.get(); }
    bool isInTransition() const { return oldScene_ != nullptr; }

    // The topmost layer that listens gets it.
    void pressBackKey();
    // For what each press brings along, whoever gets it.
    void whenBackKeyPressed(std::function<void()> told) { backKeyTold_ = std::move(told); }

    // One step: work handed over by other threads, input, actions, timers, updates, scene change, release.
    void tick();
    void draw(Renderer& renderer);

    // Seconds from tick to tick, and how much game time a second is worth.
    double frameInterval() const { return frameInterval_; }
    void setFrameInterval(double seconds) { frameInterval_ = seconds; }
    float timeScale() const { return timeScale_; }
    void setTimeScale(float scale) { timeScale_ = scale; }

    // While paused a tick only takes over other threads' work; nothing on stage moves or hears input.
    void pause();
    void resume();
    bool isPaused() const { return paused_; }

    // Keeps what was removed alive until the tick's end: its own code may still be running.
    void releaseLater(Ref<Object> object) { removed_.push_back(std::move(object)); }

    Scheduler& scheduler() { return scheduler_; }
    ActionRunner& actions() { return actions_; }
    TouchDispatcher& touches() { return touches_; }

private:
    void changeScene();
    void advanceTransition(float seconds);
    void finishTransition();
    void releaseRemoved();
    void updateInput();

    Size windowSize_{1024, 768};
    double frameInterval_ = 1.0 / 60;
    float timeScale_ = 1;
    bool paused_ = false;

    std::function<void()> backKeyTold_;

    Scheduler scheduler_;
    ActionRunner actions_;
    TouchDispatcher touches_;
    std::vector<Ref<Object>> removed_;

    Ref<Scene> scene_;
    Ref<Scene> nextScene_;
    Transition nextTransition_;
    Ref<Scene> oldScene_;  // still playing while a transition runs
    Transition transition_;
    float transitionTime_ = 0;
};

inline Stage& stage() { return shared<Stage>(); }
