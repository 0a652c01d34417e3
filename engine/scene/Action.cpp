/*
 * Takes an action through its life: `begin` binds the node, the first `advance` calls `onStart`,
 * and `end` calls `onStop` only if that start took place. For timed actions, `run` turns the
 * summed seconds into progress.
 */
#include "scene/Action.h"

#include "base/Log.h"

Ref<Action> Action::reversed() const {
    expect(false, "this action has no way back");
    return clone();
}

void Action::begin(Node& target) {
    target_ = &target;
    started_ = false;
}

float Action::advance(float seconds) {
    if (!started_) {
        started_ = true;
        onStart();
    }
    return run(seconds);
}

void Action::end() {
    if (!target_) return;
    if (started_) onStop();
    target_ = nullptr;
}

float TimedAction::run(float seconds) {
    // Sums of 1/60 s miss round numbers by a hair.
    constexpr double tolerance = 1e-5;
    elapsed_ += seconds;
    if (elapsed_ < duration_ - tolerance) {
        step(static_cast<float>(elapsed_ / duration_));
        return stillRunning;
    }
    step(1);
    // An action of 0.5 s given 0.75 s answers 0.25. The clamp keeps an end reached within the
    // tolerance from answering a negative rest.
    return static_cast<float>(std::max(0.0, elapsed_ - duration_));
}
