// The banner that tells of a completed mission: it drops in, stays to be read and goes by itself, and the
// screen below plays on. Where missions can be claimed at once, it opens them too.
#pragma once

#include <deque>
#include <string>

#include "Widgets/UILayer.h"

class MissionNotificationLayer : public UILayer {
public:
    // Over its opener and all that lies there; several missions have their banners one after the other.
    // Nothing comes without the opener.
    static void show(int mission, ScreenId opener);

    bool init() override;

private:
    void drop();

    std::deque<std::string> texts_;  // the first is being shown
};
