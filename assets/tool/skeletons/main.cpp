// kit-skeletons poses every cut-out character of the kit by the data in skeletons/.
#include <cstdio>
#include <set>

#include "common/Files.h"
#include "skeletons/SkeletonFile.h"
#include "skeletons/Strip.h"

namespace kit {
namespace {

// One run tells all that is wrong, and what several skeletons share only once.
bool tellFaults(const std::vector<Skeleton>& skeletons, const KitFrames& frames) {
    // The set sorts the messages and drops duplicates, so a sheet missing from three skeletons is
    // told in one line.
    std::set<std::string> faults;
    for (const Skeleton& skeleton : skeletons) faults.merge(findFaults(skeleton, frames));
    for (const std::string& fault : faults) std::fprintf(stderr, "%s\n", fault.c_str());
    return !faults.empty();
}

int run(const std::vector<std::string>& words) {
    // Showing needs at least five words: the flag, two folders, the picture's file and one word to
    // look for.
    bool showing = words.size() > 4 && words[0] == "--show";
    if (!showing && words.size() != 2) {
        std::fprintf(
            stderr,
            "kit-skeletons ASSETS KIT                    makes all skeletons; KIT holds the sheets\n"
            "kit-skeletons --show ASSETS KIT FILE WORD..  draws the animations whose name holds a word\n");
        return 2;
    }
    // As an index the flag counts 0 or 1, so both folders are found one place further on when
    // "--show" comes first.
    const std::filesystem::path assets = words[showing], kit = words[showing + 1];
    std::vector<Skeleton> skeletons = readSkeletons(assets / "skeletons");
    KitFrames frames(kit);
    // A single fault ends the run with 1 before anything is written, so no skeleton file comes
    // from faulty data.
    if (tellFaults(skeletons, frames)) return 1;
    if (showing) {
        writePng(words[3], drawStrips(skeletons, {words.begin() + 4, words.end()}, frames).get());
        return 0;
    }
    for (const Skeleton& skeleton : skeletons) {
        writeFile(kit / "XMLData" / (skeleton.name + ".xml"), skeletonFile(skeleton, frames));
    }
    return 0;
}

}  // namespace
}  // namespace kit

int main(int count, char** arguments) try {
    // The first argument is skipped because it holds the program's own name.
    return kit::run({arguments + 1, arguments + count});
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
