// One mission of the set, as the mission screen lists it: what is asked for, how far it is, its reward, and
// the buttons to claim or to skip it.
#pragma once

#include <functional>

#include "scene/Node.h"

enum class ScreenId;

class MissionRow : public Node {
public:
    // Without them a row only tells.
    struct Buttons {
        std::function<void()> claim = nullptr;
        std::function<void()> skip = nullptr;
    };
    MissionRow(int slot, ScreenId opener, Buttons buttons);

    // Anew, as the mission stands now.
    void show();
    // Where its reward was won, in the window.
    Point rewardPlace() const;

private:
    void addText();
    void addReward();
    void addBar();
    void addClaimButton();
    void addSkipButton();
    void addTick(Point place);

    int slot_;
    ScreenId opener_;
    Buttons buttons_;
    int mission_;
};
