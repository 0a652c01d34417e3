// The application itself: what happens at its launch, when it goes to the background and comes back,
// and at its end.
#pragma once

#include "window/Application.h"

class GameApplication : public Application {
public:
    bool launched() override;
    void enteredBackground() override;
    void enteredForeground() override;
    void becameActive() override;
    void losesFocus() override;
    void terminates() override;
    void memoryWarning() override;
    void clockChanged() override;
};
