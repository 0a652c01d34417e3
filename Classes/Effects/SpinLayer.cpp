/*
 * Turns a wheel by chasing an angle: dragging, taps and autospin move target_, and update() lets
 * the shown rotation catch up bit by bit. Angles are clockwise degrees. target_ is not wrapped, so
 * several turns by finger add up, while spinToRotation adds at most half a turn to reach a
 * division.
 */
#include "Effects/SpinLayer.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

// Clockwise, as rotations are.
static float angleOf(Point direction) { return -degrees(std::atan2(direction.y, direction.x)); }
// The shorter way round.
static float halfTurn(float angle) { return std::remainder(angle, 360.0f); }

SpinLayer::SpinLayer(Size size, int divisions)
    : divisions_(std::max(divisions, 1)), outerRadius_(std::min(size.width, size.height) / 2) {
    setContentSize(size);
    content_->setAnchor({0.5f, 0.5f});
    content_->setPosition({size.width / 2, size.height / 2});
    addChild(content_);
}

void SpinLayer::onEnterStage() {
    Layer::onEnterStage();
    constexpr int priority = -2;
    listenToTouches(priority, true);
    scheduleUpdate();
}

void SpinLayer::setTouchRadii(float inner, float outer) {
    innerRadius_ = inner;
    outerRadius_ = outer;
}

float SpinLayer::rotationForDivision(int division) const {
    return spinOffset_ - static_cast<float>(division) * 360 / static_cast<float>(divisions_);
}

// The inverse of rotationForDivision. With 4 divisions and no offset, a rotation of 90 gives turns
// of -0.25, and 0.75 * 4 is division 3; the added whole turn keeps the number from being negative
// before the %.
int SpinLayer::divisionForRotation(float degrees) const {
    float turns = halfTurn(spinOffset_ - degrees) / 360;
    return static_cast<int>(std::lround((turns + 1) * static_cast<float>(divisions_))) % divisions_;
}

void SpinLayer::spinToRotation(float degrees) {
    int division = nearestAllowed(divisionForRotation(degrees));
    float way = halfTurn(rotationForDivision(division) - target_);
    target_ += way;
    if (way != 0) turning_ = true;
}

// Looks outward on both sides, the higher neighbour first; when mayStopOn refuses them all, the
// division asked for is taken after all.
int SpinLayer::nearestAllowed(int division) {
    for (int distance = 0; distance <= divisions_ / 2; ++distance) {
        for (int candidate : {division + distance, division - distance + divisions_}) {
            if (mayStopOn(candidate % divisions_)) return candidate % divisions_;
        }
    }
    return division;
}

Point SpinLayer::fromCenter(const Touch& touch) const {
    return toLocal(touch.position()) - content_->position();
}

bool SpinLayer::touchBegan(Touch& touch) {
    Point place = fromCenter(touch);
    float distance = glm::length(place);
    if (finger_ || !visible() || distance < innerRadius_ || distance > outerRadius_) return false;
    autospin_ = false;
    finger_ = &touch;
    fingerAngle_ = angleOf(place);
    dragged_ = false;
    return true;
}

void SpinLayer::touchMoved(Touch& touch) {
    if (!dragged_) playClick();
    dragged_ = true;
    turning_ = true;
    float angle = angleOf(fromCenter(touch));
    target_ += halfTurn(angle - fingerAngle_);
    fingerAngle_ = angle;
}

void SpinLayer::touchEnded(Touch& touch) {
    finger_ = nullptr;
    // A tap brings the place it hit to the mark.
    spinToRotation(dragged_ ? content_->rotation() : target_ + spinOffset_ - angleOf(fromCenter(touch)));
}

void SpinLayer::update(float dt) {
    if (autospin_) {
        constexpr float rest = 9;
        restingTime_ += dt;
        if (restingTime_ > rest) spinOn();
    }
    if (turning_) turn();
}

void SpinLayer::spinOn() {
    restingTime_ = 0;
    int next = currentDivision_;
    // Ends after one round at the latest, so a wheel with no other allowed division doesn't loop
    // forever.
    do {
        next = (next + 1) % divisions_;
    } while (next != currentDivision_ && !mayStopOn(next));
    spinToSegment(next);
}

void SpinLayer::turn() {
    float way = target_ - content_->rotation();
    bool arrived = std::abs(way) < 1;
    // Covers a tenth of the remaining way per update: 50 degrees off, it moves 5, then 4.5. That
    // alone would hardly ever arrive, so under 1 degree it jumps to the target.
    content_->setRotation(arrived ? target_ : content_->rotation() + way * 0.1f);
    int division = divisionForRotation(content_->rotation());
    bool clicks = arrived ? !finger_ : division != currentDivision_;
    currentDivision_ = division;
    turning_ = !arrived;
    if (clicks) playClick();
}
