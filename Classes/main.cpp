// The desktop program: reads its options, opens the window and runs the game in it.
#include <SDL_events.h>
#include <SDL_main.h>
#include <SDL_misc.h>

#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <string_view>

#include "App/Localisation.h"
#include "DesktopFolders.h"
#include "GameApplication.h"
#include "JavaBridge.h"
#include "base/Log.h"
#include "files/Files.h"
#include "window/Window.h"

namespace {

constexpr const char* usage = R"(usage: bimzo [options]

  --assets DIR    look here first for pictures, sounds and texts
  --save DIR      keep the progress here
  --window WxH    the window's size, such as 1280x720
  --full-screen   fill the screen
  --verbose       write the debug log
  --help          this text
)";

// What holds when no option says otherwise. The asset folder stays empty unless it is given, and
// `setFolders` takes emptiness as "none".
struct Options {
    std::filesystem::path ownAssets;
    std::filesystem::path saveFolder = defaultSaveFolder();
    WindowOptions window{.title = "Bimzo"};
    bool help = false;
};

// Reads the width, an 'x' and the height straight into `window`, and insists that nothing is left
// over: "1280x720" passes, "1280x" and "1280x720p" don't. On an error `window` may already be
// changed, which does no harm as the exception ends the start.
void parseSize(std::string_view text, WindowOptions& window) {
    const char* end = text.data() + text.size();
    auto [cross, widthError] = std::from_chars(text.data(), end, window.width);
    // The text is a view, so `cross` may be looked at only after it is known not to be the end.
    bool good = widthError == std::errc() && cross != end && *cross == 'x';
    if (good) {
        auto [stop, heightError] = std::from_chars(cross + 1, end, window.height);
        good = heightError == std::errc() && stop == end;
    }
    constexpr int smallest = 100;
    constexpr int largest = 16384;
    // `from_chars` takes a minus sign too, so this range also turns away negative lengths.
    auto fits = [](int length) { return length >= smallest && length <= largest; };
    if (!good || !fits(window.width) || !fits(window.height)) {
        throw std::runtime_error("--window takes a size such as 1280x720");
    }
}

Options parseOptions(int count, char** words) {
    Options options;
    for (int i = 1; i < count; ++i) {
        std::string_view option = words[i];
        // Moves the loop's own `i` on, so that the value isn't read as the next option. `option`
        // still names the word before it, for the message.
        auto value = [&] {
            if (++i >= count) throw std::runtime_error(std::string(option) + " needs a value");
            return words[i];
        };
        if (option == "--assets") {
            options.ownAssets = value();
            if (!std::filesystem::is_directory(options.ownAssets)) {
                throw std::runtime_error("there is no folder " + options.ownAssets.string());
            }
        } else if (option == "--save") {
            options.saveFolder = value();
            if (options.saveFolder.empty()) throw std::runtime_error("--save needs a folder");
        } else if (option == "--window") {
            parseSize(value(), options.window);
        } else if (option == "--full-screen") {
            options.window.fullScreen = true;
        } else if (option == "--verbose") {
            setLogLevel(LogLevel::Debug);
        } else if (option == "--help") {
            // Parsing goes on, so a wrong option after `--help` still ends in an error instead of
            // the help text.
            options.help = true;
        } else {
            throw std::runtime_error("unknown option " + std::string(option) + "; --help lists them all");
        }
    }
    return options;
}

// The order of the roots counts: the folder from the command line goes before the kit, as the
// usage text promises. Either one alone is enough to start.
void setFolders(const Options& options) {
    std::vector<std::filesystem::path> roots;
    if (!options.ownAssets.empty()) roots.push_back(options.ownAssets);
    if (auto kit = findAssetKit()) roots.push_back(*kit);
    if (roots.empty()) throw std::runtime_error("the asset kit is missing; ./play makes it");
    files().setAssetRoots(std::move(roots));
    files().setWritableFolder(options.saveFolder);
}

// Only a folder in use stops the program. One that can't be written costs a warning, and the game
// runs on without saving.
void openSaveFolder(const std::filesystem::path& folder) {
    switch (takeSaveFolder(folder)) {
        case SaveFolder::Ours:
            return;
        case SaveFolder::InUse:
            throw std::runtime_error("the game is already running");
        case SaveFolder::ReadOnly:
            std::fprintf(stderr, "bimzo: %s can't be written, so no progress will be saved\n",
                         folder.c_str());
    }
}

// The first variable that is set decides, as for every program's messages.
std::string_view systemLocale() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        // A variable that is set but empty counts as not set, and the next one is asked. The view
        // points into the environment and copies nothing.
        if (value && *value) return value;
    }
    return {};
}

}  // namespace

// The `try` spans the whole function, so an exception from the options, the folders or the running
// game ends as one line on stderr and exit code 1.
int main(int count, char** words) try {
    Options options = parseOptions(count, words);
    // Comes before any folder is touched, so the help can be read without an asset kit and while
    // another game is running.
    if (options.help) {
        std::fputs(usage, stdout);
        return 0;
    }
    setFolders(options);
    openSaveFolder(options.saveFolder);
    setDesktopLanguage(codeOf(languageOfLocale(systemLocale())));
    setDesktopBrowser([](const char* address) { SDL_OpenURL(address); });
    // Leaving the game only puts a quit event into SDL's queue, the same kind that closing the
    // last window causes, so this call returns to its caller.
    setDesktopFarewell([] {
        SDL_Event quit{.type = SDL_QUIT};
        SDL_PushEvent(&quit);
    });
    {
        // The inner block sets the order of the end: the shared instances go while window and
        // application still exist, then the application, then the window, as locals are destroyed
        // in reverse.
        Window window(options.window);
        GameApplication application;
        window.run(application);
        sharedInstances::reset();
    }
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "bimzo: %s\n", error.what());
    return 1;
}
