// Flies a node along a smooth curve: from where it is, through two points, to the end. It passes them at
// 0.33 and 0.66 of the time.
//     mask->runAction(act::sequence(LagrangeMoveTo::create(1.2f, first, second, end), act::call(landed)));
#pragma once

#include <array>

#include "scene/Action.h"

class LagrangeMoveTo : public TimedAction {
public:
    static Ref<Action> create(float seconds, Point first, Point second, Point end) {
        return std::make_shared<LagrangeMoveTo>(seconds, first, second, end);
    }
    LagrangeMoveTo(float seconds, Point first, Point second, Point end)
        : TimedAction(seconds), points_{Point(0, 0), first, second, end} {}

    Ref<Action> clone() const override { return create(duration(), points_[1], points_[2], points_[3]); }

protected:
    void onStart() override;
    void step(float progress) override;

private:
    std::array<Point, 4> points_;  // the first is the node's place at the start
};
