/*
 * Reads hand-written text files into lines of words and options, and expands repeated blocks.
 * readDataFile parses line by line and drops those without content; readDataBlocks passes the
 * result to repeatBlocks, which calls itself for nested blocks and fills in names through filled
 * and fillIn. A DataLine keeps its file name and line number, also when it is copied for a
 * repetition, so a mistake found late still points to where it was written. DataLine::fail throws
 * for mistakes within a line.
 */
#include "common/DataFile.h"

#include <cctype>
#include <charconv>
#include <fstream>

namespace kit {
namespace {

// "a,b,c" or "1..18", as a `for` line gives them.
std::vector<std::string> readValues(const std::string& text) {
    size_t dots = text.find("..");
    if (dots == text.npos) return splitList(text);
    std::vector<std::string> list;
    // Both ends belong to the range, and atoi stops at the first dot: "1..3" gives 1, 2, 3. A
    // range that runs backwards gives no values.
    for (int i = std::atoi(text.c_str()); i <= std::atoi(text.c_str() + dots + 2); ++i) {
        list.push_back(std::to_string(i));
    }
    return list;
}

using Lines = std::vector<DataLine>;

// Expects `start` to be a `for` line, which brings the depth to 1. Nested blocks raise and lower
// it, so the line that brings it back to 0 is the matching `end`.
Lines::const_iterator findEnd(Lines::const_iterator start, Lines::const_iterator to) {
    int depth = 0;
    for (auto line = start; line != to; ++line) {
        if (line->count()) depth += line->word(0) == "for" ? 1 : line->word(0) == "end" ? -1 : 0;
        if (depth == 0) return line;
    }
    start->fail("this 'for' has no 'end'");
}

void repeatBlocks(Lines::const_iterator from, Lines::const_iterator to, const Values& outer, Lines& result) {
    for (auto at = from; at != to; ++at) {
        // Filling comes before the test for `for`, so that the lists of an inner block can use the
        // names of an outer one.
        DataLine line = at->filled(outer);
        if (!line.count() || line.word(0) != "for") {
            result.push_back(std::move(line));
            continue;
        }
        std::map<std::string, std::vector<std::string>> lists;
        size_t count = 0;
        for (const auto& [name, text] : line.options()) {
            lists[name] = readValues(text);
            // The lists are walked side by side, not combined: name=a,b,c other=1..3 gives three
            // rounds, a with 1, b with 2, c with 3. That needs equal lengths.
            if (count && count != lists[name].size()) line.fail("the lists differ in length");
            count = lists[name].size();
        }
        auto end = findEnd(at, to);
        for (size_t i = 0; i < count; ++i) {
            // Each round starts from a fresh copy of the outer values, and a name set here hides
            // an outer one only within this block.
            Values values = outer;
            for (const auto& [name, list] : lists) values[name] = list[i];
            // The body is read from the lines as written, so every round fills in its own values.
            // The `end` line is left out.
            repeatBlocks(at + 1, end, values, result);
        }
        // The loop's own step then moves past `end`. Without this jump the body would come out
        // once more, unrepeated.
        at = end;
    }
}

}  // namespace

DataLine::DataLine(std::string file, int number, std::string_view text)
    : file_(std::move(file)), number_(number) {
    size_t at = 0;
    while (at < text.size()) {
        if (text[at] == ' ' || text[at] == '\t' || text[at] == '\r') {
            ++at;
            continue;
        }
        // Only a '#' at the start of a word begins a comment, so color=#a06030 keeps its value.
        if (text[at] == '#') break;
        std::string word;
        size_t equals = std::string::npos;
        bool inQuotes = false;
        for (; at < text.size() && (inQuotes || (text[at] != ' ' && text[at] != '\t' && text[at] != '\r'));
             ++at) {
            // Quotes are dropped wherever they stand and only decide whether blanks split. An
            // empty pair still makes a word, which counts.
            if (text[at] == '"') {
                inQuotes = !inQuotes;
                continue;
            }
            // Only the first '=' outside quotes splits, at its place in the word without quotes:
            // of="star color=red" is the option `of` with the value `star color=red`.
            if (text[at] == '=' && !inQuotes && equals == std::string::npos) equals = word.size();
            word += text[at];
        }
        if (inQuotes) fail("a double quote is not closed");
        if (equals == std::string::npos) {
            words_.push_back(std::move(word));
        } else {
            // When a name comes twice on a line, the later value replaces the earlier one.
            options_[word.substr(0, equals)] = word.substr(equals + 1);
        }
    }
}

void DataLine::fail(const std::string& why) const { throw DataError(place() + ": " + why); }

const std::string& DataLine::word(size_t index) const {
    if (index >= words_.size()) fail("word " + std::to_string(index + 1) + " is missing");
    return words_[index];
}

double DataLine::toNumber(const std::string& text) const {
    double value = 0;
    const char* end = text.data() + text.size();
    auto [stop, error] = std::from_chars(text.data(), end, value);
    // The whole text has to be a number: "12px", "+5" and an empty text all fail. from_chars reads
    // a dot as the decimal point whatever the locale.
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

std::vector<double> DataLine::numbers(const std::string& text) const {
    std::vector<double> list;
    // An empty text is split into one empty part, so it fails here rather than giving an empty
    // list.
    for (const std::string& item : splitList(text)) list.push_back(toNumber(item));
    return list;
}

DataLine DataLine::filled(const Values& values) const {
    DataLine line = *this;
    for (std::string& word : line.words_) word = fillIn(word, values);
    // Names may hold placeholders too, so the options are built anew. Filled text is not split
    // again: a value with blanks or '=' stays inside its word.
    line.options_.clear();
    for (const auto& [name, text] : options_) line.options_[fillIn(name, values)] = fillIn(text, values);
    return line;
}

std::vector<std::string> splitList(const std::string& text, char separator) {
    // Starting with one part makes an empty text give one empty part, and "a," give two.
    std::vector<std::string> parts(1);
    for (char c : text) {
        if (c == separator) {
            parts.emplace_back();
        } else {
            parts.back() += c;
        }
    }
    return parts;
}

std::vector<DataLine> readDataFile(const std::filesystem::path& path) {
    std::ifstream stream(path);
    if (!stream) throw DataError(path.string() + ": can't be read");
    std::vector<DataLine> lines;
    std::string text;
    // Lines that are dropped count too, so the numbers match the file.
    for (int number = 1; std::getline(stream, text); ++number) {
        DataLine line(path.filename().string(), number, text);
        if (!line.empty()) lines.push_back(std::move(line));
    }
    return lines;
}

std::vector<DataLine> readDataBlocks(const std::filesystem::path& path) {
    Lines lines = readDataFile(path), repeated;
    repeatBlocks(lines.cbegin(), lines.cend(), {}, repeated);
    return repeated;
}

std::string fillIn(const std::string& text, const Values& values) {
    std::string filled;
    for (size_t at = 0; at < text.size();) {
        // A '$' counts only before a letter or a brace, so "$5" is copied as it stands.
        bool named = at + 1 < text.size() && (std::isalpha(text[at + 1]) || text[at + 1] == '{');
        if (text[at] != '$' || !named) {
            filled += text[at++];
            continue;
        }
        // Braces mark where a name ends when letters or digits follow: with n=3, "${n}b" gives
        // "3b", while "$nb" asks for the name nb.
        bool braced = text.compare(at, 2, "${") == 0;
        size_t start = at + (braced ? 2 : 1), end = start;
        while (end < text.size() && std::isalnum(static_cast<unsigned char>(text[end]))) ++end;
        auto value = values.find(text.substr(start, end - start));
        if (braced && end < text.size()) ++end;
        // The value is appended and the search goes on behind the placeholder, so a '$' inside a
        // value is not filled in.
        filled += value == values.end() ? text.substr(at, end - at) : value->second;
        at = end;
    }
    return filled;
}

}  // namespace kit
