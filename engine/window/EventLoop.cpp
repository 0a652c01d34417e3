/*
 * Drives the program from SDL's event queue. nextTicks sleeps until a tick is due or an event
 * comes, passes the events through handle, gives the gathered finger moves to the stage and then
 * runs the ticks. Presses and releases go to the stage at once, while moves wait in moves_ for
 * deliverMoves. setAway merges two reasons, isHidden_ and isElsewhere_, into isAway_, which stops
 * the ticks and lets the loop wait without a time limit.
 */
#include "window/EventLoop.h"

#include <SDL.h>

#include <cmath>

#include "base/MainThread.h"
#include "base/WallClock.h"
#include "scene/Stage.h"
#include "sound/Audio.h"

static constexpr int mouseFinger = 0;

// The system's finger numbers start at 0, too.
static int touchFinger(SDL_FingerID id) { return static_cast<int>(id) + 1; }

// As fractions of the window, mouse places match what SDL's finger events carry, so both can go
// through viewport.toPoints. The sizes start at 1 so that nothing is divided by zero if SDL writes
// none.
static Point windowFraction(uint32_t windowId, int x, int y) {
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(windowId), &width, &height);
    return {static_cast<float>(x) / static_cast<float>(width),
            static_cast<float>(y) / static_cast<float>(height)};
}

EventLoop::EventLoop(Application& application) : application_(application) {
    // The empty event ends a wait in nextTicks, so that work for the main thread is not left
    // lying; handle passes over it.
    mainThread::setWaker([] {
        SDL_Event nothing{.type = SDL_USEREVENT};
        SDL_PushEvent(&nothing);
    });
}

bool EventLoop::nextTicks(const Viewport& viewport) {
    int ticks = 0;
    pictureIsOld_ = false;
    while (!closed_ && ticks == 0 && !pictureIsOld_) {
        double interval = stage().frameInterval();
        if (isAway_) {
            // With nullptr the event stays in the queue for the loop below to fetch.
            SDL_WaitEvent(nullptr);
        } else {
            double seconds = ticks_.secondsToNext(now(), interval);
            // Rounded up: 8.3 ms become 9. Rounded down, the last part of a millisecond would be
            // spent in rounds that do not wait at all.
            SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(seconds * 1000)));
        }
        for (SDL_Event event; SDL_PollEvent(&event);) handle(event, viewport);
        if (isAway_) mainThread::runLasting();
        watchWallClock();
        if (!isAway_) ticks = ticks_.ticksAt(now(), interval);
    }
    // Moves are delivered before the ticks, and once even when several ticks are due.
    deliverMoves();
    for (int i = 0; i < ticks && !closed_; ++i) tick();
    return !closed_;
}

void EventLoop::tick() {
    double interval = stage().frameInterval();
    wallClock().advance(std::chrono::duration<double>(interval));
    audio().tick(static_cast<float>(interval));
    stage().tick();
}

void EventLoop::handle(const SDL_Event& event, const Viewport& viewport) {
    // The motion event has its windowID at the same place in the union as the button event, so
    // this serves both.
    auto mouse = [&](int x, int y) { return viewport.toPoints(windowFraction(event.button.windowID, x, y)); };
    auto finger = [&] { return viewport.toPoints({event.tfinger.x, event.tfinger.y}); };
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) {
                press(mouseFinger, mouse(event.button.x, event.button.y), viewport);
            }
            break;
        case SDL_MOUSEMOTION:
            moves_[mouseFinger] = mouse(event.motion.x, event.motion.y);
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) {
                release(mouseFinger, mouse(event.button.x, event.button.y));
            }
            break;
        case SDL_FINGERDOWN:
            press(touchFinger(event.tfinger.fingerId), finger(), viewport);
            break;
        case SDL_FINGERMOTION:
            moves_[touchFinger(event.tfinger.fingerId)] = finger();
            break;
        case SDL_FINGERUP:
            release(touchFinger(event.tfinger.fingerId), finger());
            break;
        case SDL_KEYDOWN: {
            SDL_Keycode key = event.key.keysym.sym;
            if ((key == SDLK_ESCAPE || key == SDLK_AC_BACK) && !event.key.repeat) stage().pressBackKey();
            break;
        }
        case SDL_WINDOWEVENT:
            handleWindowEvent(static_cast<SDL_WindowEventID>(event.window.event));
            break;
        case SDL_APP_WILLENTERBACKGROUND:
            setAway(isHidden_, true);
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            setAway(isHidden_, false);
            break;
        case SDL_APP_LOWMEMORY:
            application_.memoryWarning();
            break;
        case SDL_APP_TERMINATING:
        case SDL_QUIT:
            closed_ = true;
            break;
        default:
            break;
    }
}

void EventLoop::press(int finger, Point place, const Viewport& viewport) {
    // What an earlier press of the same finger left behind must not count for this one: release
    // would take an entry in lastMoves_ for a swing under way.
    moves_.erase(finger);
    lastMoves_.erase(finger);
    // What lies behind the black bars is out of sight.
    if (!Rect{0, 0, viewport.points.width, viewport.points.height}.contains(place)) return;
    stage().touches().press(finger, place);
}

// What a finger in full swing moved since the last tick is left to the release: a part of a tick's way would
// look like a slow finger.
void EventLoop::release(int finger, Point place) {
    // Taking the move out keeps deliverMoves from sending it after the release. A finger that went
    // down, moved and rose between two ticks has no entry in lastMoves_, so its move is still
    // told.
    auto move = moves_.extract(finger);
    if (move && !lastMoves_.contains(finger)) stage().touches().move(finger, move.mapped());
    stage().touches().release(finger, place);
}

void EventLoop::deliverMoves() {
    lastMoves_ = std::exchange(moves_, {});
    for (auto [finger, place] : lastMoves_) stage().touches().move(finger, place);
}

void EventLoop::handleWindowEvent(SDL_WindowEventID event) {
    switch (event) {
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN:
            setAway(isHidden_, true);
            break;
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_SHOWN:
            setAway(isHidden_, false);
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            setAway(isElsewhere_, false);
            application_.becameActive();
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            application_.losesFocus();
            setAway(isElsewhere_, true);
            break;
        case SDL_WINDOWEVENT_EXPOSED:
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            // While ticks run, a picture follows them anyway. Away, this ends the loop in
            // nextTicks so that one is drawn.
            pictureIsOld_ = isAway_;
            break;
        default:
            break;
    }
}

// reason is one of the two flags, and the application hears when both together change the outcome.
// A window that is minimised and then loses the focus enters the background once; regaining the
// focus does not bring it back while it is still hidden.
void EventLoop::setAway(bool& reason, bool holds) {
    reason = holds;
    const bool isAway = isHidden_ || isElsewhere_;
    if (isAway == std::exchange(isAway_, isAway)) return;
    if (isAway) {
        stage().touches().cancelAll();
        application_.enteredBackground();
        pictureIsOld_ = true;  // a paused game shows that it is
    } else {
        // Otherwise the time away would be owed in ticks.
        ticks_.skipTo(now());
        application_.enteredForeground();
    }
}

double EventLoop::now() { return std::chrono::duration<double>(Clock::now().time_since_epoch()).count(); }

std::chrono::system_clock::duration EventLoop::wallClockLead() {
    return std::chrono::system_clock::now().time_since_epoch() -
           std::chrono::duration_cast<std::chrono::system_clock::duration>(Clock::now().time_since_epoch());
}

// Somebody set the clock, or the machine slept.
void EventLoop::watchWallClock() {
    // The lead stays nearly the same while both clocks run alike. If the wall clock is set ahead
    // by an hour, the lead jumps by 3600 s; that is reported once, as the new lead is what the
    // next round compares with.
    auto lead = wallClockLead();
    if (std::chrono::abs(lead - std::exchange(wallClockLead_, lead)) > std::chrono::seconds(1)) {
        application_.clockChanged();
    }
}
