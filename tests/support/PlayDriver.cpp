/*
 * Runs the whole application in an offscreen window, with a set clock, seed and save folder, and
 * steps it by hand. Settings come before start(), which builds window and application; kill()
 * takes them down, and start() may follow again. Touches, keys and waiting all end in tick(), the
 * one place where time passes. Progress can be read and written while the application is stopped,
 * too, through the same save folder.
 */
#include "PlayDriver.h"

#include <GLES2/gl2.h>
#include <cxxabi.h>
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <fstream>

#include "App/Layout.h"
#include "App/StatisticsManager.h"
#include "DesktopFolders.h"
#include "JavaSide.h"
#include "Ragdolls/RagdollWorld.h"
#include "Signs.h"
#include "base/MainThread.h"
#include "files/Files.h"
#include "files/PropertyList.h"
#include "graphics/TextureCache.h"
#include "scene/Stage.h"
#include "sound/Audio.h"
#include "window/EventLoop.h"

using namespace std::chrono;

// Weak, so the program links without a sanitizer as well; the address is then null, which
// allocatedBytes() tests.
extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();

namespace {

constexpr const char* storeFile = "bimn.plist";

// Measures elapsed time, unlike workMilliseconds(), so waiting for the graphics in draw() counts.
double millisecondsOf(auto work) {
    auto start = steady_clock::now();
    work();
    return duration<double, std::milli>(steady_clock::now() - start).count();
}

// What this thread has worked so far: the machine's other programs don't count.
double workMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double median(std::vector<double>& values) {
    if (values.empty()) return 0;
    // Of an even count this is the upper of the two middle values: of four, the third smallest.
    // The search reorders the caller's vector.
    auto middle = values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2);
    std::nth_element(values.begin(), middle, values.end());
    return *middle;
}

std::string className(const Node& node) {
    int status = 0;
    // The demangled name is allocated with malloc, so it has to go back through free. If
    // demangling fails, the raw name serves.
    std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, &status), &std::free);
    return status == 0 ? name.get() : typeid(node).name();
}

// The sanitizers count for themselves.
size_t allocatedBytes() {
    if (__sanitizer_get_current_allocated_bytes) return __sanitizer_get_current_allocated_bytes();
    const auto info = mallinfo2();
    // Large blocks that malloc maps on their own are missing from the first number, so the second
    // is added.
    return info.uordblks + info.hblkhd;
}

double residentMegabytes() {
    size_t total = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> total >> resident;
    // The file counts in pages, hence the page size.
    return static_cast<double>(resident * static_cast<size_t>(sysconf(_SC_PAGESIZE))) / (1 << 20);
}

size_t countNodes(const Node& node) {
    size_t count = 1;
    for (const auto& child : node.children()) count += countNodes(*child);
    return count;
}

}  // namespace

// A fixed start, so that what depends on the date doesn't change with the day a test runs.
PlayDriver::PlayDriver() : clock_(local_days(2026y / January / 1) + 12h) {}

PlayDriver::~PlayDriver() {
    if (isRunning()) quit();
    javaSide::leave();
    std::error_code error;
    // Deletes just a folder made here; one given by setSaveFolder() stays. The error code keeps a
    // failed removal from throwing out of the destructor.
    if (ownsSaveFolder_) std::filesystem::remove_all(saveFolder_, error);
}

void PlayDriver::requireRunning() const {
    if (!isRunning()) throw PlayError("the application has not been started");
}

void PlayDriver::requireStopped() const {
    if (isRunning()) throw PlayError("this can be set only before start");
}

void PlayDriver::setWindow(int width, int height) {
    requireStopped();
    width_ = width;
    height_ = height;
}

void PlayDriver::setSeed(uint32_t seed) {
    requireStopped();
    seed_ = seed;
}

void PlayDriver::setSaveFolder(std::filesystem::path folder) {
    requireStopped();
    saveFolder_ = std::move(folder);
    ownsSaveFolder_ = false;
}

void PlayDriver::setClock(LocalTime time) {
    clock_ = time;
    if (isRunning()) wallClock().setManual(time);
}

void PlayDriver::setOnline(bool online) { javaSide::setOnline(online); }

// Folders, sound, seeds and clock are set before the application is made, so that its launch
// already finds them. The monkey shares the game's seed, and one number fixes both.
void PlayDriver::start() {
    requireStopped();
    auto kit = findAssetKit();
    if (!kit) throw PlayError("the asset kit is missing");
    useSaveFolder();
    files().setAssetRoots({*kit});
    Audio::setSilent(true);
    seedRandomSource(seed_);
    monkey_.seed(seed_);
    wallClock().setManual(clock_);
    window_ = std::make_unique<Window>(
        WindowOptions{.title = "Bimzo", .width = width_, .height = height_, .offscreen = true});
    application_ = std::make_unique<GameApplication>();
    application_->launched();
}

void PlayDriver::useSaveFolder() {
    // Makes a temporary folder just the first time. store() before start() and each later start()
    // then use the same one, so progress outlives quit() and kill().
    if (saveFolder_.empty()) {
        std::string pattern = std::filesystem::temp_directory_path() / "bimzo-XXXXXX";
        // Replaces the X's in the string itself, which is why the pattern is not const.
        if (!mkdtemp(pattern.data())) throw PlayError("no temporary folder can be made");
        saveFolder_ = pattern;
        ownsSaveFolder_ = true;
    }
    files().setWritableFolder(saveFolder_);
}

void PlayDriver::quit() {
    requireRunning();
    // This call is the whole difference from kill(), which ends the application without a word to
    // it.
    application_->terminates();
    kill();
}

void PlayDriver::kill() {
    requireRunning();
    // Read before the reset below, so that the next start() goes on from the time reached here.
    clock_ = wallClock().now();
    background_ = false;
    tickTimes_.clear();
    // The application goes first and the window last, so what the shared instances hold is let go
    // while the window still exists.
    application_ = nullptr;
    sharedInstances::reset();
    window_ = nullptr;
}

void PlayDriver::enterBackground() {
    requireRunning();
    // Passes on a change only: entering the background twice tells the application once.
    if (!std::exchange(background_, true)) application_->enteredBackground();
}

void PlayDriver::enterForeground() {
    requireRunning();
    if (std::exchange(background_, false)) application_->enteredForeground();
}

void PlayDriver::store(const std::string& key, int value) {
    if (isRunning()) {
        StatisticsManager::sharedStatisticsManager().setValue(key, value);
        return;
    }
    // While stopped, the progress is loaded, changed and saved at once. The reset then drops the
    // loaded instance, so that start() reads the folder anew.
    openSavedProgress().setValue(key, value);
    StatisticsManager::sharedStatisticsManager().SaveData();
    sharedInstances::reset();
}

int PlayDriver::stored(const std::string& key) {
    if (isRunning()) return StatisticsManager::sharedStatisticsManager().getInt(key);
    int value = openSavedProgress().getInt(key);
    sharedInstances::reset();
    return value;
}

// Leaves shared instances behind that the caller has to reset, as store() and stored() do.
StatisticsManager& PlayDriver::openSavedProgress() {
    useSaveFolder();
    auto& store = StatisticsManager::sharedStatisticsManager();
    store.LoadData();
    return store;
}

void PlayDriver::tick() {
    textureCache().finishLoading();
    javaSide::pass(stage().frameInterval());
    // Played time runs on in the background too, so time limits measured by it still end.
    playedSeconds_ += stage().frameInterval();
    if (background_) {  // where no ticks come
        wallClock().advance(duration<double>(stage().frameInterval()));
        return mainThread::runLasting();
    }
    // The measure covers the event loop alone, not the loading of textures or the Java side before
    // it.
    const double start = workMilliseconds();
    EventLoop::tick();
    tickTimes_.push_back(workMilliseconds() - start);
}

void PlayDriver::run(double seconds) {
    requireRunning();
    constexpr double tolerance = 1e-6;
    // Repeated subtraction leaves tiny remainders: a second less sixty times 1/60 may not be
    // exactly 0, and without the tolerance that would cost an extra tick.
    while (seconds > tolerance) {
        seconds -= stage().frameInterval();
        tick();
    }
}

void PlayDriver::runUntil(const std::string& name, double seconds) {
    requireRunning();
    for (double left = seconds; screen() != name; left -= stage().frameInterval()) {
        if (left <= 0) throw PlayError(name + " did not come; " + screen() + " is on stage");
        tick();
    }
}

std::string PlayDriver::screen() const {
    requireRunning();
    Scene* scene = stage().runningScene();
    // A screen is known by the class of the scene's first child, so the order of children matters
    // here.
    return scene && !scene->children().empty() ? className(*scene->children().front()) : "none";
}

Point PlayDriver::inWindow(Point point) const {
    return Layout{stage().windowSize()}.centered(point.x, point.y);
}

void PlayDriver::press(Point point, int finger) {
    requireRunning();
    // Remembered per finger, because release() takes no place and lifts the finger where it last
    // was.
    fingers_[finger] = inWindow(point);
    stage().touches().press(finger, fingers_[finger]);
    tick();
}

void PlayDriver::move(Point point, int finger) {
    requireRunning();
    fingers_[finger] = inWindow(point);
    stage().touches().move(finger, fingers_[finger]);
    tick();
}

void PlayDriver::release(int finger) {
    requireRunning();
    stage().touches().release(finger, fingers_[finger]);
    tick();
}

void PlayDriver::tap(Point point, int finger) {
    press(point, finger);
    release(finger);
}

void PlayDriver::drag(Point from, Point to, double seconds, int finger) {
    press(from, finger);
    // At 60 frames a second, 0.15 s makes 9 moves with a tick each. There is at least one, so that
    // even a drag of 0 s arrives at its end.
    int steps = std::max(1, static_cast<int>(std::lround(seconds / stage().frameInterval())));
    for (int step = 1; step <= steps; ++step) {
        move(from + (to - from) * (static_cast<float>(step) / static_cast<float>(steps)), finger);
    }
    release(finger);
}

void PlayDriver::tapOn(const std::string& name, double seconds) {
    constexpr double reactionSeconds = 0.4;  // in which boards come to rest, too
    requireRunning();
    for (; !findSign(name); seconds -= stage().frameInterval()) {
        if (seconds <= 0) throw PlayError(describeMissingSign(name));
        tick();
    }
    run(reactionSeconds);
    // Searched again, as the sign may have moved or gone while time passed.
    const auto sign = findSign(name);
    if (!sign) throw PlayError(describeMissingSign(name));
    // Goes to the touches directly: a sign's place is already in the window's frame, and press()
    // would convert it once more.
    stage().touches().press(0, sign->place);
    tick();
    stage().touches().release(0, sign->place);
    tick();
}

void PlayDriver::makeWayTo(const std::string& sign) {
    constexpr int mostPopups = 15;
    for (int i = 0; !findSign(sign); ++i) {
        if (i == mostPopups) throw PlayError(describeMissingSign(sign));
        // One button per round, the first of this list that is there, since a tap can change what
        // is on stage. Rounds that find none count as well, so the search ends after 15.
        for (const char* button : {"COLLECT", "CLAIM ALL", "OK", "COOL!", "CANCEL", "CloseButton.png"}) {
            if (!findSign(button)) continue;
            tapOn(button);
            break;
        }
        run(1);
    }
}

void PlayDriver::pressBackKey() {
    requireRunning();
    stage().pressBackKey();
    tick();
}

void PlayDriver::draw() {
    requireRunning();
    window_->draw();
    glFinish();  // a software driver holds the memory of dropped textures until then
}

Image PlayDriver::screenshot() {
    requireRunning();
    return window_->screenshot();
}

PlayDriver::Stats PlayDriver::stats() {
    requireRunning();
    std::vector<double> drawTimes;
    // Drawing comes before the memory is read below, so that dropped textures are no longer
    // counted as held by the driver.
    for (int i = 0; i < 15; ++i) {
        drawTimes.push_back(millisecondsOf([this] { draw(); }));
    }
    Scene* scene = stage().runningScene();
    const double slowest = tickTimes_.empty() ? 0 : *std::ranges::max_element(tickTimes_);
    Stats stats{median(tickTimes_),
                median(drawTimes),
                scene ? countNodes(*scene) : 0,
                Texture::count(),
                stage().scheduler().timerCount(),
                stage().actions().actionCount(),
                slowest,
                window_->drawCalls(),
                static_cast<double>(Texture::bytesHeld()) / (1 << 20),
                static_cast<double>(allocatedBytes()) / (1 << 20),
                RagdollWorld::bodyCount(),
                residentMegabytes()};
    // Each call reports the ticks since the one before; kill() empties the list as well.
    tickTimes_.clear();
    return stats;
}
