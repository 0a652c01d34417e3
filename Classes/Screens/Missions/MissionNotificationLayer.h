// The banner that tells of a completed mission: it drops in, stays to be read and goes by itself, and the
// screen below plays on. Where missions can be claimed at once, it opens them too.
#pragma once

#include "Widgets/UILayer.h"

class MissionNotificationLayer : public UILayer {
public:
    MissionNotificationLayer(int mission, ScreenId opener) : mission_(mission), opener_(opener) {}
    // Over its opener and all that lies there. Nothing comes without the opener.
    static void show(int mission, ScreenId opener);

    bool init() override;

private:
    int mission_;
    ScreenId opener_;
};
