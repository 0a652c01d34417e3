#include "common/DataFile.h"

#include <charconv>
#include <fstream>

namespace kit {

DataLine::DataLine(std::string file, int number, std::string_view text)
    : file_(std::move(file)), number_(number) {
    size_t at = 0;
    while (at < text.size()) {
        if (text[at] == ' ' || text[at] == '\t' || text[at] == '\r') {
            ++at;
            continue;
        }
        if (text[at] == '#') break;
        std::string word;
        size_t equals = std::string::npos;
        bool inQuotes = false;
        for (; at < text.size() && (inQuotes || (text[at] != ' ' && text[at] != '\t' && text[at] != '\r'));
             ++at) {
            if (text[at] == '"') {
                inQuotes = !inQuotes;
                continue;
            }
            if (text[at] == '=' && !inQuotes && equals == std::string::npos) equals = word.size();
            word += text[at];
        }
        if (inQuotes) fail("a double quote is not closed");
        if (equals == std::string::npos) {
            words_.push_back(std::move(word));
        } else {
            options_[word.substr(0, equals)] = word.substr(equals + 1);
        }
    }
}

void DataLine::fail(const std::string& why) const {
    throw DataError(file_ + ":" + std::to_string(number_) + ": " + why);
}

const std::string& DataLine::word(size_t index) const {
    if (index >= words_.size()) fail("word " + std::to_string(index + 1) + " is missing");
    return words_[index];
}

double DataLine::toNumber(const std::string& text) const {
    double value = 0;
    const char* end = text.data() + text.size();
    auto [stop, error] = std::from_chars(text.data(), end, value);
    if (error != std::errc() || stop != end) fail("'" + text + "' is no number");
    return value;
}

double DataLine::number(size_t index) const { return toNumber(word(index)); }

std::string DataLine::option(const std::string& name, const std::string& fallback) const {
    auto found = options_.find(name);
    return found == options_.end() ? fallback : found->second;
}

double DataLine::numberOption(const std::string& name, double fallback) const {
    auto found = options_.find(name);
    return found == options_.end() ? fallback : toNumber(found->second);
}

std::vector<DataLine> readDataFile(const std::filesystem::path& path) {
    std::ifstream stream(path);
    if (!stream) throw DataError(path.string() + ": can't be read");
    std::vector<DataLine> lines;
    std::string text;
    for (int number = 1; std::getline(stream, text); ++number) {
        DataLine line(path.filename().string(), number, text);
        if (!line.empty()) lines.push_back(std::move(line));
    }
    return lines;
}

}  // namespace kit
