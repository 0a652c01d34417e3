// Plays the real application without a visible window, as fast as the machine can: taps where a player
// would, lets game time pass, looks at the screen and the stored progress. Two runs with the same seed,
// clock and taps are the same game.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "FightPlayer.h"
#include "GameApplication.h"
#include "Monkey.h"
#include "base/Geometry.h"
#include "base/WallClock.h"
#include "window/Window.h"

class StatisticsManager;

// What went wrong, in one line for whoever wrote the script.
struct PlayError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class PlayDriver {
public:
    PlayDriver();
    ~PlayDriver();  // quits, and removes a temporary save folder

    // Before start; the progress is the saved file's.
    void setWindow(int width, int height);
    void setSeed(uint32_t seed);
    void setSaveFolder(std::filesystem::path folder);

    // At any time.
    void setClock(LocalTime time);
    void setOnline(bool online);
    void store(const std::string& key, int value);
    int stored(const std::string& key);

    void start();
    void quit();
    void kill();  // without a last word: what wasn't saved is lost
    bool isRunning() const { return application_ != nullptr; }
    void enterBackground();
    void enterForeground();

    void run(double seconds);
    void runUntil(const std::string& screen, double seconds = 60);
    // The class name of the running scene's screen.
    std::string screen() const;

    // Points of the 1024 x 768 reference frame, y up, which stands in the window's middle.
    void press(Point point, int finger = 0);
    void move(Point point, int finger = 0);
    void release(int finger = 0);
    void tap(Point point, int finger = 0);
    void drag(Point from, Point to, double seconds, int finger = 0);
    // Waits until a text or a picture of that name can be reached, and taps its middle (Signs.h).
    void tapOn(const std::string& sign, double seconds = 20);
    // Takes and closes whatever lies over the screen, until the sign can be reached.
    void makeWayTo(const std::string& sign);
    void pressBackKey();

    // Who plays the fights, and who touches everything.
    FightPlayer& fighter() { return fighter_; }
    Monkey& monkey() { return monkey_; }

    // Game time since the driver was made.
    double playedSeconds() const { return playedSeconds_; }

    void draw();

    Image screenshot();

    struct Stats {
        double tickMilliseconds;  // medians since the last call
        double drawMilliseconds;
        size_t nodes, textures, timers, actions;
        double slowestTickMilliseconds;  // since the last call
        size_t drawCalls;
        double textureMegabytes;
        double memoryMegabytes;    // what the program has allocated
        size_t bodies;             // of the physics
        double residentMegabytes;  // held by the process, with what it may use again
    };
    Stats stats();

private:
    void requireRunning() const;
    void requireStopped() const;
    void useSaveFolder();
    StatisticsManager& openSavedProgress();
    void tick();
    Point inWindow(Point point) const;

    int width_ = 1024;
    int height_ = 768;
    uint32_t seed_ = 1;
    LocalTime clock_;
    std::filesystem::path saveFolder_;
    bool ownsSaveFolder_ = false;
    bool background_ = false;
    std::map<int, Point> fingers_;  // where each was last
    std::vector<double> tickTimes_;

    double playedSeconds_ = 0;

    FightPlayer fighter_{*this};
    Monkey monkey_{*this};

    std::unique_ptr<Window> window_;
    std::unique_ptr<GameApplication> application_;
};
