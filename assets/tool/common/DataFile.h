// The kit's data files: one thing a line, words parted by blanks. A word in double quotes may hold
// blanks; `name=value` words are options; `#` starts a comment. Every mistake is reported with its
// file and line, since these files are written by hand.
#pragma once

#include <filesystem>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace kit {

struct DataError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class DataLine {
public:
    DataLine(std::string file, int number, std::string_view text);

    bool empty() const { return words_.empty() && options_.empty(); }
    size_t count() const { return words_.size(); }
    const std::vector<std::string>& words() const { return words_; }
    const std::map<std::string, std::string>& options() const { return options_; }

    // Missing or malformed words end in a DataError that names this line.
    const std::string& word(size_t index) const;
    double number(size_t index) const;
    std::string option(const std::string& name, const std::string& fallback = "") const;
    double numberOption(const std::string& name, double fallback) const;

    [[noreturn]] void fail(const std::string& why) const;

private:
    double toNumber(const std::string& text) const;

    std::string file_;
    int number_;
    std::vector<std::string> words_;
    std::map<std::string, std::string> options_;
};

// All lines that say something, in order.
std::vector<DataLine> readDataFile(const std::filesystem::path& path);

}  // namespace kit
