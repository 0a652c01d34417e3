// What the system tells the window, led on to the stage and the application, and the stage's ticks in
// real time.
#pragma once

#include <SDL_events.h>

#include <chrono>
#include <map>

#include "render/Viewport.h"
#include "window/Application.h"
#include "window/TickClock.h"

class EventLoop {
public:
    explicit EventLoop(Application& application);

    // Waits for the next tick's time, hears the system and runs the ticks that are due. False when the
    // player has closed the window. While it is hidden or the player is in another one, the application is in
    // the background and this sleeps until the picture has to be drawn anew or work comes that must not be
    // lost.
    bool nextTicks(const Viewport& viewport);
    // One tick of the whole: the wall clock, where it is set by hand, sounds and the stage.
    static void tick();
    void handle(const SDL_Event& event, const Viewport& viewport);

private:
    using Clock = std::chrono::steady_clock;

    void press(int finger, Point place, const Viewport& viewport);
    void release(int finger, Point place);
    void deliverMoves();
    void handleWindowEvent(SDL_WindowEventID event);
    void setAway(bool& reason, bool holds);
    void watchWallClock();

    Application& application_;
    // A mouse reports many small moves in a tick and a touch screen one. They wait here for the tick, which
    // hears of one move a finger, so that the game may judge a finger's speed by its last move.
    std::map<int, Point> moves_;
    std::map<int, Point> lastMoves_;  // the last tick's
    TickClock ticks_{now()};
    std::chrono::system_clock::duration wallClockLead_ = wallClockLead();  // before the steady clock
    bool isHidden_ = false;
    bool isElsewhere_ = false;  // the player, in another window
    bool isAway_ = false;       // either of them, and the application knows
    bool pictureIsOld_ = false;
    bool closed_ = false;

    static double now();  // seconds
    static std::chrono::system_clock::duration wallClockLead();
};
