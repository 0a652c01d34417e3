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

static Point windowFraction(uint32_t windowId, int x, int y) {
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(windowId), &width, &height);
    return {static_cast<float>(x) / static_cast<float>(width),
            static_cast<float>(y) / static_cast<float>(height)};
}

EventLoop::EventLoop(Application& application) : application_(application) {
    mainThread::setWaker([] {
        SDL_Event nothing{.type = SDL_USEREVENT};
        SDL_PushEvent(&nothing);
    });
}

bool EventLoop::nextTicks(const Viewport& viewport) {
    int ticks = 0;
    while (!closed_ && ticks == 0) {
        double interval = stage().frameInterval();
        if (hidden_) {
            SDL_WaitEvent(nullptr);
        } else {
            SDL_WaitEventTimeout(nullptr, static_cast<int>(std::ceil(ticks_.secondsToNext(interval) * 1000)));
        }
        for (SDL_Event event; SDL_PollEvent(&event);) handle(event, viewport);
        if (hidden_) mainThread::runLasting();
        watchWallClock();
        auto now = Clock::now();
        std::chrono::duration<double> passed = now - std::exchange(lastTime_, now);
        if (!hidden_) ticks = ticks_.ticksAfter(passed.count(), interval);
    }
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
    auto mouse = [&](int x, int y) { return viewport.toPoints(windowFraction(event.button.windowID, x, y)); };
    auto finger = [&] { return viewport.toPoints({event.tfinger.x, event.tfinger.y}); };
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) {
                press(mouseFinger, mouse(event.button.x, event.button.y));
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
            press(touchFinger(event.tfinger.fingerId), finger());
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
            setHidden(true);
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            setHidden(false);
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

void EventLoop::press(int finger, Point place) {
    moves_.erase(finger);
    lastMoves_.erase(finger);
    stage().touches().press(finger, place);
}

// What a finger in full swing moved since the last tick is left to the release: a part of a tick's way would
// look like a slow finger.
void EventLoop::release(int finger, Point place) {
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
            setHidden(true);
            break;
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_SHOWN:
            setHidden(false);
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            application_.becameActive();
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            application_.losesFocus();
            break;
        default:
            break;
    }
}

void EventLoop::setHidden(bool hidden) {
    if (hidden == hidden_) return;
    hidden_ = hidden;
    if (hidden) {
        stage().touches().cancelAll();
        application_.enteredBackground();
    } else {
        lastTime_ = Clock::now();  // nothing is owed for the time away
        application_.enteredForeground();
    }
}

std::chrono::system_clock::duration EventLoop::wallClockLead() {
    return std::chrono::system_clock::now().time_since_epoch() -
           std::chrono::duration_cast<std::chrono::system_clock::duration>(Clock::now().time_since_epoch());
}

// Somebody set the clock, or the machine slept.
void EventLoop::watchWallClock() {
    auto lead = wallClockLead();
    if (std::chrono::abs(lead - std::exchange(wallClockLead_, lead)) > std::chrono::seconds(1)) {
        application_.clockChanged();
    }
}
