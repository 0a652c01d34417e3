// Throws a node in an arc, tumbling as it goes: what breaks off somebody flies like this.
#pragma once

#include "scene/Action.h"

class TumbleAway : public TimedAction {
public:
    // The velocity at first, in a second, and how far it has fallen below the straight way by then.
    TumbleAway(float seconds, Point velocity, float fall)
        : TimedAction(seconds), velocity_(velocity), fall_(fall) {}
    Ref<Action> clone() const override { return std::make_shared<TumbleAway>(duration(), velocity_, fall_); }

protected:
    void onStart() override;
    void step(float progress) override;

private:
    Point velocity_;
    float fall_;
    Point start_{0, 0};
    float rotation_ = 0;
};
