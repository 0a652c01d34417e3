// The wings of the stage, where things come in from and leave. A wide window shows more of them, but the way
// in takes as long in every window, and nothing plays there: nobody can be hit before he has come in or after
// he has left.
#pragma once

#include "Fight/StageView.h"
#include "base/Ref.h"

class Action;
class Sprite;

// From beyond the window's edge to where a flight begins, ever more at the flight's own speed.
class WayIn {
public:
    static constexpr float seconds = 0.5f;

    // Who starts higher comes out from behind the beam over the stage.
    static constexpr bool isNeeded(Point start) { return start.y < 700; }

    WayIn() = default;
    WayIn(const StageView& view, Point start, Point speed);

    // Where it is, so long before its flight begins.
    Point before(float secondsLeft) const;

private:
    Point start_{0, 0};
    Point speed_{0, 0};
    Point turn_{0, 0};
};

// For who flies by actions.
Ref<Action> comeIn(const WayIn& wayIn);

// Shows how a picture that has played its part flies on until the window ends.
void flyOut(const Ref<Sprite>& picture, Point speed, const StageView& view);
