// Jitters a node around its place: hits, roars and breaking things shake what they touch. Only the
// shake's own offset is ever added and taken away, so the node may be moved meanwhile.
#pragma once

#include "scene/Action.h"

enum class ShakeFade { Damped, Steady };

class ShakeAction : public TimedAction {
public:
    // The shake of nearly all occasions: it fades out, with a new offset every tick.
    //     node->runAction(ShakeAction::actionWithDuration(0.3f, {12, 16}));
    static Ref<Action> actionWithDuration(float seconds, Point strength) {
        return std::make_shared<ShakeAction>(seconds, strength);
    }
    // `strength` is the farthest that the node gets from its place on each axis. It jumps to a new offset
    // that many `shakes` times, or every tick when 0.
    ShakeAction(float seconds, Point strength, ShakeFade fade = ShakeFade::Damped, int shakes = 0)
        : TimedAction(seconds), strength_(strength), fade_(fade), shakes_(shakes) {}

    Ref<Action> clone() const override;
    Ref<Action> reversed() const override { return clone(); }

protected:
    void onStart() override;
    void step(float progress) override;
    void onStop() override { moveTo({0, 0}); }

private:
    void moveTo(Point offset);

    Point strength_;
    ShakeFade fade_;
    int shakes_;
    int shakesDone_ = 0;
    Point offset_{0, 0};  // of the node's position, ours
};
