/*
 * Computes a list's position from a state that drag, release, travel and stop set and step
 * advances. Releasing leads to gliding, or to walking back when the list has slack and lies at or
 * past an end. Only Free without velocity counts as resting, so a journey calls stop on arrival.
 */
#include "Widgets/ScrollMotion.h"

#include <algorithm>
#include <cmath>

static float approach(float value, float target, float step) {
    return value < target ? std::min(value + step, target) : std::max(value - step, target);
}

// A low end above the high one is pulled down to it: 50 and 0 become 0 and 0, and the list cannot
// scroll.
ScrollMotion::ScrollMotion(Range range, const Feel& feel)
    : range_{std::min(range.low, range.high), range.high}, feel_(feel) {}

bool ScrollMotion::isAtEnd(float slack) const {
    return position_ <= range_.low - slack || position_ >= range_.high + slack;
}

void ScrollMotion::stop() {
    state_ = State::Free;
    velocity_ = 0;
}

void ScrollMotion::drag(float way, float velocity) {
    state_ = State::Dragged;
    position_ = std::clamp(position_ + way, range_.low - feel_.slack, range_.high + feel_.slack);
    velocity_ = isAtEnd(feel_.slack) ? 0 : velocity;
}

void ScrollMotion::release() {
    state_ = feel_.slack > 0 && isAtEnd() ? State::WalkingBack : State::Free;
    if (isAtEnd()) velocity_ = 0;
}

void ScrollMotion::travel(float target, float speed) {
    state_ = State::Travelling;
    target_ = std::clamp(target, range_.low, range_.high);
    velocity_ = std::copysign(speed, target_ - position_);
    // A journey at 1400 never brakes below 700, so it cannot stall before its target.
    slowest_ = speed / 2;
}

void ScrollMotion::step(float dt) {
    switch (state_) {
        case State::Free:
            return glide(dt);
        case State::Travelling:
            return journeyOn(dt);
        case State::WalkingBack:
            return walkBack();
        case State::Dragged:
            return;
    }
}

void ScrollMotion::glide(float dt) {
    velocity_ = approach(velocity_, 0, feel_.deceleration * dt);
    position_ = std::clamp(position_ + velocity_ * dt, range_.low, range_.high);
    if (isAtEnd()) velocity_ = 0;
}

void ScrollMotion::journeyOn(float dt) {
    const float speed = std::max(std::abs(velocity_) - feel_.deceleration / 10 * dt, slowest_);
    velocity_ = std::copysign(speed, velocity_);
    position_ = approach(position_, target_, speed * dt);
    if (position_ == target_) stop();
}

// Settles a step inside the high end, and less than a step inside the low one.
void ScrollMotion::walkBack() {
    // Counted per tick, not by time. With a range of 0 to 300, a list at 312 goes to 307, 302, 297
    // and stays at 295.
    constexpr float stepLength = 5;
    const float from = position_;
    if (from <= range_.high) position_ = std::min(position_ + stepLength, range_.high);
    if (from >= range_.low) position_ = std::max(position_ - stepLength, range_.low);
}
