// Makes all sounds of the kit from the data in assets/sounds: kit-sounds <assets folder> <kit folder>
#include <cstdio>
#include <functional>

#include "common/Files.h"
#include "common/Parallel.h"
#include "sounds/Finish.h"
#include "sounds/Score.h"

using namespace kit;
namespace fs = std::filesystem;

namespace {

// Depends on the name alone, so a sound keeps its noise from run to run and whatever the order of
// the jobs. "a" gives 17 * 31 + 97 = 624; longer names wrap around at 32 bits, which is well
// defined for unsigned numbers. The cast keeps bytes above 127 from counting as negative.
uint32_t seedOf(const std::string& name) {
    uint32_t seed = 17;
    for (char letter : name) seed = seed * 31 + static_cast<unsigned char>(letter);
    return seed;
}

// Decibels. Many effects sound at once, and the music must still be heard beneath them.
constexpr double effectsLevel = -5;

// The first layer also speaks for the whole sound: its `loop` and `level` count, those of later
// layers are not looked at here.
void makeEffect(const SoundBook& book, const std::string& name, const fs::path& kit) {
    const Sound& sound = book.sounds().at(name);
    const DataLine& head = sound.layers[0];
    Wave wave = book.render(name, {.seed = seedOf(name)});
    // A loop keeps its ends as closeLoop leaves them; trimming is for sounds that play once.
    if (double loop = head.numberOption("loop", 0); loop > 0) {
        try {
            closeLoop(wave, loop);
        } catch (const std::invalid_argument& error) {
            head.fail(error.what());
        }
    } else {
        trim(wave);
    }
    std::vector<Wave> channels = {std::move(wave)};
    levelOut(channels, effectsLevel + head.numberOption("level", 0));
    writeOgg(kit / sound.folder / (name + ".ogg"), channels, 0.2);
}

void makeMusic(const SoundBook& book, const fs::path& source, const fs::path& kit) {
    Score score(source);
    auto [left, right] = score.render(book);
    std::vector<Wave> channels = {std::move(left), std::move(right)};
    levelOut(channels, score.level());
    writeOgg(kit / score.folder() / source.stem().concat(".ogg"), channels, 0.2);
}

}  // namespace

int main(int argc, char** argv) try {
    if (argc != 3) {
        std::fprintf(stderr, "usage: kit-sounds <assets folder> <kit folder>\n");
        return 2;
    }
    const fs::path data = fs::path(argv[1]) / "sounds", kit = argv[2];
    SoundBook book;
    for (const fs::path& file : dataFilesIn(data)) book.read(file);
    // Comes before the jobs, so a wrong name stops the run before a file is written.
    book.check();

    // The music takes longest and goes first.
    std::vector<std::function<void()>> jobs;
    // The path is copied into the job, because the list it comes from is gone after this loop.
    for (const fs::path& piece : dataFilesIn(data / "music"))
        jobs.push_back([&, piece] { makeMusic(book, piece, kit); });
    // The name is captured by reference into the book's map, which must stay unchanged until the
    // jobs are done.
    for (const auto& [name, sound] : book.sounds())
        if (!sound.folder.empty()) jobs.push_back([&] { makeEffect(book, name, kit); });
    runInParallel(jobs);
} catch (const std::exception& error) {
    std::fprintf(stderr, "kit-sounds: %s\n", error.what());
    return 1;
}
