/*
 * Runs the file lookup and the saving functions against real folders on disk, each test in a
 * TestFolder of its own. Files is first told its roots, search folders and writable folder, then
 * asked by name; the content that comes back shows which file won. The saving tests read back what
 * was written and list the folder, so that a leftover beside the save is noticed as well. Two
 * tests also count the log lines that failures leave.
 */
#include "files/Files.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <atomic>
#include <thread>

#include "TestFolder.h"

namespace fs = std::filesystem;
using Names = std::vector<std::string>;

static std::string textOf(const std::optional<std::vector<uint8_t>>& bytes) {
    // A missing file reads as "nothing" and an empty one as "", so the two stay apart.
    return bytes ? std::string(bytes->begin(), bytes->end()) : "nothing";
}

TEST(Files, LooksThroughOneRootAfterAnotherThenWhatWasWritten) {
    TestFolder folder;
    for (auto name :
         {"own/art/both.png", "kit/art/both.png", "kit/art/hd/deep.png", "kit/art/ordered.png",
          "kit/sound/ordered.png", "own/flat.png", "kit/art/flat.png", "kit/top.png", "kit/art/top.png",
          "kit/save.plist", "saves/save.plist", "saves/saved/early.plist", "secret.txt"}) {
        // Each file holds its own path, so the text that is read tells where it came from.
        folder.write(name, name);
    }
    fs::create_directory_symlink(folder / "secret.txt/..", folder / "kit/loop");
    fs::create_directory_symlink(folder / "kit/art", folder / "kit/linked");

    Files files;
    files.setAssetRoots({folder / "own", folder / "none", folder / "kit"});
    files.setSearchFolders({"sound", "art/", "linked"});
    files.setWritableFolder(folder / "saves");
    // Written after the folders were set, so the answer can't come from a list made at that moment
    // alone.
    folder.write("saves/late.plist", "saves/late.plist");

    // Roots go before search folders: flat.png comes from own itself although kit/art has one.
    // Within a root the search folders go first, in their order, so ordered.png comes from sound
    // and top.png from art, not from kit itself. The writable folder is last: save.plist comes
    // from kit.
    const std::pair<std::string, std::string> cases[] = {
        {"both.png", "own/art/both.png"},
        {"ordered.png", "kit/sound/ordered.png"},
        {"flat.png", "own/flat.png"},
        {"top.png", "kit/art/top.png"},
        {"hd/deep.png", "kit/art/hd/deep.png"},
        {"art/hd/deep.png", "kit/art/hd/deep.png"},
        {"save.plist", "kit/save.plist"},
        {"late.plist", "saves/late.plist"},
        {"saved/early.plist", "saves/saved/early.plist"},
        {"", "nothing"},
        {"hd", "nothing"},
        {"deep.png", "nothing"},
        {"../secret.txt", "nothing"},
        {"saved/../../secret.txt", "nothing"},
        {folder / "secret.txt", "nothing"},
    };
    for (const auto& [name, content] : cases) EXPECT_EQ(textOf(files.read(name)), content) << name;
}

TEST(Files, AnUnreadableFolderHidesOnlyItself) {
    TestFolder folder;
    // Another user must be able to enter the folder when the test runs as administrator.
    fs::permissions(folder.path(), fs::perms(0755));
    std::vector<std::string> open;
    std::vector<fs::path> closed;
    for (int i = 0; i < 20; ++i) {
        open.push_back("art" + std::to_string(i) + "/picture.png");
        folder.write(open.back(), "");
        closed.push_back(folder / ("closed" + std::to_string(i)));
        fs::create_directory(closed.back());
        fs::permissions(closed.back(), fs::perms::none);
    }
    LogLines log;
    Files files;
    const uid_t self = geteuid();
    constexpr uid_t nobody = 65534;  // to the administrator no folder is closed
    ASSERT_EQ(seteuid(self == 0 ? nobody : self), 0);
    files.setAssetRoots({folder.path()});
    ASSERT_EQ(seteuid(self), 0);
    for (const fs::path& path : closed) fs::permissions(path, fs::perms::owner_all);
    for (const std::string& name : open) EXPECT_TRUE(files.find(name)) << name;
    EXPECT_EQ(log.take().size(), 20u);
}

TEST(Files, SavesWholeFilesAndLeavesNothingBeside) {
    TestFolder folder;
    fs::path path = folder / "new/folder/save.plist";
    ASSERT_TRUE(writeFileSafely(path, "a long first text"));
    ASSERT_TRUE(writeFileSafely(path, "short"));
    EXPECT_EQ(textOf(readFile(path)), "short");

    LogLines log;
    fs::path blocked = folder / "new";  // a folder is in the way
    EXPECT_FALSE(writeFileSafely(blocked, "text"));
    EXPECT_EQ(log.take().size(), 1u);
    EXPECT_EQ(folder.names(), Names{"new"});
}

TEST(Files, LosesNoSaveOfSeveralAtOnce) {
    TestFolder folder;
    const auto progressOf = [](char game) {
        return std::string(size_t{1000} * static_cast<size_t>(game - 'a' + 1), game);
    };
    std::atomic<int> saves = 0;
    std::atomic<int> wholeFiles = 0;
    {
        // The threads are joined at the end of this block, before the counts are read.
        std::vector<std::jthread> games;
        for (char game = 'a'; game < 'e'; ++game) {
            games.emplace_back([&, game] {
                for (int i = 0; i < 100; ++i) {
                    saves += writeFileSafely(folder / "save.plist", progressOf(game));
                    const std::string found = textOf(readFile(folder / "save.plist"));
                    // The first letter tells whose save it is and thereby its length: all 'b' must
                    // be 2000 long. A mix fails, and so does "nothing", which isn't 14000 times
                    // 'n'.
                    wholeFiles += found == progressOf(found[0]);
                }
            });
        }
    }
    EXPECT_EQ(saves, 400);
    EXPECT_EQ(wholeFiles, 400);
    EXPECT_EQ(folder.names(), Names{"save.plist"});
}

TEST(Files, KeepsEveryDamagedFile) {
    TestFolder folder;
    for (std::string content : {"first", "second"}) {
        folder.write("save.plist", content);
        auto aside = keepAside(folder / "save.plist");
        ASSERT_TRUE(aside);
        EXPECT_EQ(textOf(readFile(*aside)), content);
    }
    EXPECT_EQ(folder.names(), (Names{"save.plist.damaged-1", "save.plist.damaged-2"}));
    EXPECT_FALSE(keepAside(folder / "save.plist"));
}
