// Shows on the experience meter what an award brought: stars fly there, the bar grows and the numbers count
// up. A rank-up fills the bar and starts the next one with what is left.
#pragma once

#include <functional>
#include <vector>

#include "Missions/Ranks.h"
#include "Widgets/XpMeter.h"

struct ClimbStep {
    int rank;
    int from;
    int to;
    bool operator==(const ClimbStep&) const = default;
};
// None when the award brought nothing.
std::vector<ClimbStep> stepsOf(const XpAward& award);

class XpClimb : public Node {
public:
    explicit XpClimb(Ref<XpMeter> meter) : meter_(std::move(meter)) {}

    // From the point of the window that the stars come from.
    void run(const XpAward& award, Point source, std::function<void()> arrived);
    void update(float dt) override;

private:
    void startStep();
    void tellGain(int xp);

    Ref<XpMeter> meter_;
    XpAward award_;
    std::vector<ClimbStep> steps_;  // the first is running
    float elapsed_ = 0;
    Point source_{0, 0};
    std::function<void()> arrived_;
};
