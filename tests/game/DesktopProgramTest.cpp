// The desktop program itself, as somebody starts it from a terminal.
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <array>
#include <cstdio>

#include "DesktopFolders.h"
#include "TestFolder.h"

namespace {

// It finds no screen to open its window on, and ends there at the latest.
struct Ending {
    std::string said;
    int code;
};
// Runs the program through a shell with its error output joined to its normal output, so both
// arrive in "said". The quotes let the folder's path hold spaces, but not a single quote.
Ending start(const std::filesystem::path& saveFolder) {
    const std::string command =
        "SDL_VIDEODRIVER=none " GAME_PROGRAM " --save '" + saveFolder.string() + "' 2>&1";
    FILE* program = popen(command.c_str(), "r");
    Ending ending;
    std::array<char, 1000> part;
    while (fgets(part.data(), part.size(), program)) ending.said += part.data();
    // pclose() waits for the program to end, and WEXITSTATUS takes the exit code out of the status
    // that it returns.
    ending.code = WEXITSTATUS(pclose(program));
    return ending;
}

TEST(DesktopProgram, RunsOnceOverOneSaveFolder) {
    TestFolder folder;
    EXPECT_EQ(start(folder.path()).said.find("already running"), std::string::npos);
    // The test's own process now holds the folder, in the part of a game that is already running.
    ASSERT_EQ(takeSaveFolder(folder.path()), SaveFolder::Ours);
    const Ending second = start(folder.path());
    EXPECT_EQ(second.said, "bimzo: the game is already running\n");
    EXPECT_EQ(second.code, 1);
    TestFolder other;
    // The first folder is still held here, so the refusal goes by folder and not by program.
    EXPECT_EQ(start(other.path()).said.find("already running"), std::string::npos);
}

TEST(DesktopProgram, TellsOfAFolderThatCantBeWrittenAndGoesOn) {
    TestFolder folder;
    // A plain file where a parent folder would have to be, so "file/below" can't be created.
    folder.write("file", "");
    const std::string said = start(folder / "file/below").said;
    const std::string complaint =
        "bimzo: " + (folder / "file/below").string() + " can't be written, so no progress will be saved\n";
    EXPECT_TRUE(said.starts_with(complaint)) << said;
    EXPECT_GT(said.size(), complaint.size()) << "the window came next";
}

}  // namespace
