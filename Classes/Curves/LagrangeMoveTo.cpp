/*
 * Fills in the first control point only when the flight starts, as create leaves it at (0, 0).
 */
#include "Curves/LagrangeMoveTo.h"

#include "Curves/Curve.h"

void LagrangeMoveTo::onStart() {
    TimedAction::onStart();
    points_[0] = target().position();
}

void LagrangeMoveTo::step(float progress) { target().setPosition(lagrangePoint(points_, progress)); }
