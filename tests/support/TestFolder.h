// A folder of its own for each test that works with files, and what was logged meanwhile.
#pragma once

#include <stdlib.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Log.h"

class TestFolder {
public:
    // mkdtemp writes the unique ending over the X's in name itself, which therefore can't be
    // const.
    TestFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "test-XXXXXX").string();
        path_ = mkdtemp(name.data());
    }
    ~TestFolder() { std::filesystem::remove_all(path_); }
    // A copy would remove the same folder a second time, perhaps while the other is still in use.
    TestFolder(const TestFolder&) = delete;

    std::filesystem::path operator/(std::string_view name) const { return path_ / name; }
    const std::filesystem::path& path() const { return path_; }

    void write(std::string_view name, std::string_view content) const {
        // Makes the folders in a name such as "a/b.txt" first; opening the file alone wouldn't.
        std::filesystem::create_directories((path_ / name).parent_path());
        std::ofstream(path_ / name, std::ios::binary) << content;
    }
    std::vector<std::string> names() const {
        std::vector<std::string> found;
        for (const auto& entry : std::filesystem::directory_iterator(path_))
            found.push_back(entry.path().filename());
        // The iterator promises no order. Folders are listed too, but not what they contain.
        std::ranges::sort(found);
        return found;
    }

private:
    std::filesystem::path path_;
};

// Listens to the log for as long as it lives. The listener holds this object's address, so it
// can't be copied and takes the listener off at its end.
class LogLines {
public:
    LogLines() {
        setLogListener([this](LogLevel level, const std::string& line) {
            // Lines may be logged by other threads while take runs.
            std::lock_guard guard(lock_);
            if (level >= LogLevel::Warning) lines_.push_back(line);
        });
    }
    ~LogLines() { setLogListener({}); }
    LogLines(const LogLines&) = delete;

    // The warnings and errors since the last call.
    std::vector<std::string> take() {
        std::lock_guard guard(lock_);
        return std::exchange(lines_, {});
    }

private:
    std::mutex lock_;
    std::vector<std::string> lines_;
};
