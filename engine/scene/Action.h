// What changes a node over time. An action belongs to one node while it runs; it can be copied for
// others. Most actions are TimedActions: they only say what a progress from 0 to 1 means.
#pragma once

#include <algorithm>

#include "scene/Node.h"

class Action : public Object {
public:
    // A fresh copy that has not started.
    virtual Ref<Action> clone() const = 0;
    // The same way back, where there is one.
    virtual Ref<Action> reversed() const;

    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    bool isRunning() const { return target_ != nullptr; }

    // The runner, and actions that hold others, take each through these three.
    void begin(Node& target);
    // Lets time pass. Answers what is left of it when the action is done, or stillRunning.
    float advance(float seconds);
    // Ends the action, finished or not; a callback that has not come yet never does.
    void end();

    static constexpr float stillRunning = -1;

protected:
    Node& target() const { return *target_; }
    // Just before the first step, so an action starts from where its node is by then.
    virtual void onStart() {}
    virtual float run(float seconds) = 0;
    virtual void onStop() {}

private:
    friend class ActionRunner;
    Node* target_ = nullptr;  // held by the runner while it calls
    int tag_ = 0;
    bool started_ = false;
};

class TimedAction : public Action {
public:
    explicit TimedAction(float seconds) : duration_(std::max(seconds, 0.0f)) {}
    float duration() const { return duration_; }

protected:
    // Whoever overrides this calls it first.
    void onStart() override { elapsed_ = 0; }
    float run(float seconds) final;
    // 0 < progress <= 1; the last step has exactly 1, also when the duration is 0.
    virtual void step(float progress) = 0;

private:
    float duration_;
    double elapsed_ = 0;
};
