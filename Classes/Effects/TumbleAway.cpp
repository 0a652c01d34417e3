/*
 * Works out each position afresh from the start, so other moves of the node meanwhile are
 * overwritten.
 */
#include "Effects/TumbleAway.h"

void TumbleAway::onStart() {
    TimedAction::onStart();
    start_ = target().position();
    rotation_ = target().rotation();
}

void TumbleAway::step(float progress) {
    constexpr float degreesASecond = 600;
    const float seconds = progress * duration();
    // With a fall of 100, the drop is 25 after half a second.
    target().setPosition(start_ + velocity_ * seconds - Point(0, fall_ * seconds * seconds));
    target().setRotation(rotation_ + degreesASecond * seconds);
}
