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

using Values = std::map<std::string, std::string>;

struct DataError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class DataLine {
public:
    DataLine(std::string file, int number, std::string_view text);

    bool empty() const { return words_.empty() && options_.empty(); }
    size_t count() const { return words_.size(); }
    const Values& options() const { return options_; }

    // Missing or malformed words end in a DataError that names this line.
    const std::string& word(size_t index) const;
    double number(size_t index) const;
    std::string option(const std::string& name, const std::string& fallback = "") const;
    double numberOption(const std::string& name, double fallback) const;
    // "12,-5.5,0" as an option or a word has it.
    std::vector<double> numbers(const std::string& text) const;

    // The same line with values in place of $name or ${name}. An unknown name stays as it is.
    DataLine filled(const Values& values) const;

    std::string place() const { return file_ + ":" + std::to_string(number_); }
    [[noreturn]] void fail(const std::string& why) const;

private:
    double toNumber(const std::string& text) const;

    std::string file_;
    int number_;
    std::vector<std::string> words_;
    Values options_;
};

// "a,b,c"; empty parts count.
std::vector<std::string> splitList(const std::string& text, char separator = ',');

// All lines that say something, in order.
std::vector<DataLine> readDataFile(const std::filesystem::path& path);

// The same, with what stands between `for name=a,b,c other=1..3` and `end` repeated for each value.
std::vector<DataLine> readDataBlocks(const std::filesystem::path& path);

std::string fillIn(const std::string& text, const Values& values);

}  // namespace kit
