// The program that runs on the engine: what happens at its launch and when the system sends it to the
// background or ends it. The window calls these on the main thread. On the desktop a program that loses the
// focus goes to the background: enteredBackground follows losesFocus.
#pragma once

class Application {
public:
    virtual ~Application() = default;

    // The window and its drawing surface exist. False ends the program.
    virtual bool launched() = 0;
    virtual void enteredBackground() = 0;
    virtual void enteredForeground() = 0;
    virtual void becameActive() {}
    virtual void losesFocus() {}
    virtual void terminates() {}
    virtual void memoryWarning() {}
    virtual void clockChanged() {}
};
