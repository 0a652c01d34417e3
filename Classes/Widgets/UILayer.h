// The base of every screen and popup.
#pragma once

#include "scene/Layer.h"

class UILayer : public Layer {
public:
    // Builds the screen, right after its construction. False gives it up.
    virtual bool init() { return true; }
};

// Makes a screen and builds it; none when that fails.
template <class Screen, class... Arguments>
Ref<Screen> makeScreen(Arguments&&... arguments) {
    auto screen = std::make_shared<Screen>(std::forward<Arguments>(arguments)...);
    return screen->init() ? screen : nullptr;
}
