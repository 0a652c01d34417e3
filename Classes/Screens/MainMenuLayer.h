// The first screen with something to press: the title, the hero and the way into a game.
#pragma once

#include "Widgets/UILayer.h"

class MainMenuLayer : public UILayer {
public:
    static Ref<MainMenuLayer> create() { return makeScreen<MainMenuLayer>(); }
    bool init() override;
};
