/*
 * Plays written rows of finger events and ticks into an EventLoop and compares what a touch
 * listener in the shown scene hears. Each row gets its own loop, scene and listener, so no finger
 * outlasts its row. A second test puts the loop into the background and checks from another thread
 * that lasting work still wakes it while ordinary work stays undone. Both tests bring up SDL's
 * events first and reset the shared instances before they shut them down.
 */
#include "window/EventLoop.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <cmath>
#include <future>
#include <sstream>
#include <thread>

#include "base/MainThread.h"
#include "scene/Layer.h"
#include "scene/Stage.h"

namespace {

struct Program : Application {
    bool launched() override { return true; }
    void enteredBackground() override {}
    void enteredForeground() override {}
};

class Listener : public Layer {
public:
    bool touchBegan(Touch& touch) override { return tell('+', touch); }
    void touchMoved(Touch& touch) override { tell('>', touch); }
    void touchEnded(Touch& touch) override { tell('-', touch); }
    std::string heard;

private:
    bool tell(char what, const Touch& touch) {
        // Rounds because the place went through a division by 1024 and the viewport; 110 may come
        // back as 109.9999.
        heard += what + std::to_string(std::lround(touch.position().x)) + ' ';
        return true;
    }
};

// "+" pressed, ">" moved, "-" released, each with its place; "|" a tick.
TEST(EventLoop, TellsOneMoveAFingerATick) {
    struct Case {
        const char* what;
        std::string happens;
        std::string heard;
    };
    // The third and fourth row differ in one empty tick. Right after a tick with motion, >121 is
    // dropped when the finger lifts in the same tick; after a tick without motion it is told
    // before the release.
    const Case cases[] = {
        {"many moves are one", "+100 >101 >102 >110 | >111 >120 | -120 ", "+100 >110 >120 -120 "},
        {"a flick within a tick", "+100 >110 >150 -150 | ", "+100 >150 -150 "},
        {"a part of a tick tells no speed", "+100 >110 | >120 | >121 -121 | ", "+100 >110 >120 -121 "},
        {"a finger that had stopped", "+100 >120 | | >121 -121 | ", "+100 >120 >121 -121 "},
        {"none is left for the next finger", ">90 | >95 +100 >101 -101 >110 | ", "+100 >101 -101 "},
    };
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    for (const Case& test : cases) {
        auto listener = std::make_shared<Listener>();
        listener->listenToTouches(0, true);
        stage().showScene(Scene::with(listener));
        stage().tick();

        Program program;
        EventLoop loop(program);
        const Viewport viewport = Viewport::fit({1024, 768}, {1024, 768});
        std::istringstream words(test.happens);
        for (std::string word; words >> word;) {
            if (word == "|") {
                loop.nextTicks(viewport);
                continue;
            }
            SDL_Event event{};
            event.type = word[0] == '+' ? SDL_FINGERDOWN : word[0] == '-' ? SDL_FINGERUP : SDL_FINGERMOTION;
            // SDL gives a finger's place as a fraction of the window, so 100 goes in as 100/1024.
            event.tfinger.x = std::stof(word.substr(1)) / 1024;
            loop.handle(event, viewport);
        }
        EXPECT_EQ(listener->heard, test.heard) << test.what;
    }
    sharedInstances::reset();
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

TEST(EventLoop, WakesWhileHiddenForWorkThatMustNotBeLost) {
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    {
        Program program;
        EventLoop loop(program);
        const Viewport viewport = Viewport::fit({1024, 768}, {1024, 768});
        SDL_Event hidden{.type = SDL_APP_WILLENTERBACKGROUND};
        loop.handle(hidden, viewport);
        bool isDone = false;
        std::jthread outside([&] {
            const auto close = [] {
                SDL_Event event{.type = SDL_QUIT};
                SDL_PushEvent(&event);
            };
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            std::promise<void> done;
            mainThread::post([] { ADD_FAILURE() << "no tick comes"; });
            mainThread::postLasting([&] {
                isDone = true;
                done.set_value();
            });
            done.get_future().wait_for(std::chrono::seconds(10));
            // Pushed only after the lasting work is done or ten seconds are over, so nextTicks
            // returns in either case.
            close();
        });
        // Blocks here while hidden; false comes from the SDL_QUIT that the other thread pushes.
        EXPECT_FALSE(loop.nextTicks(viewport));
        outside.join();
        EXPECT_TRUE(isDone);
    }
    sharedInstances::reset();
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
}

}  // namespace
