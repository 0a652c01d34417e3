/*
 * Draws a random offset on both axes for each jump and puts it in place of the last one.
 */
#include "Effects/ShakeAction.h"

#include "base/Random.h"

Ref<Action> ShakeAction::clone() const {
    return std::make_shared<ShakeAction>(duration(), strength_, fade_, shakes_);
}

void ShakeAction::onStart() {
    TimedAction::onStart();
    shakesDone_ = 0;
    offset_ = {0, 0};
}

void ShakeAction::step(float progress) {
    if (shakes_ > 0) {
        // With 4 shakes, jumps fall due at progress 0, 0.25, 0.5 and so on; a tick makes one jump
        // at most.
        if (progress * static_cast<float>(shakes_) < static_cast<float>(shakesDone_)) return;
        ++shakesDone_;
    }
    Point reach = fade_ == ShakeFade::Damped ? strength_ * (1 - progress) : strength_;
    float x = 2 * randomSource().fraction() - 1;
    float y = 2 * randomSource().fraction() - 1;
    moveTo({reach.x * x, reach.y * y});
}

void ShakeAction::moveTo(Point offset) {
    target().setPosition(target().position() - offset_ + offset);
    offset_ = offset;
}
