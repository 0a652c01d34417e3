#include "art/Book.h"

#include <algorithm>
#include <cctype>
#include <charconv>

namespace kit {
namespace {

constexpr int largestSide = 4096;

// "a,b,c" or "1..18", as a `for` line gives them.
std::vector<std::string> readList(const std::string& text) {
    std::vector<std::string> list;
    if (size_t dots = text.find(".."); dots != text.npos) {
        for (int i = std::atoi(text.c_str()); i <= std::atoi(text.c_str() + dots + 2); ++i) {
            list.push_back(std::to_string(i));
        }
        return list;
    }
    for (size_t at = 0; at <= text.size();) {
        size_t comma = std::min(text.find(',', at), text.size());
        list.push_back(text.substr(at, comma - at));
        at = comma + 1;
    }
    return list;
}

// "Door/door_%d.png" or "%04d" with the number in place.
std::string numbered(const std::string& pattern, int number, const DataLine& line) {
    size_t percent = pattern.find('%');
    size_t end = percent == pattern.npos ? percent : pattern.find('d', percent);
    if (end == pattern.npos) line.fail("the name of a sequence needs a %d");
    std::string digits = std::to_string(number);
    size_t width = std::atoi(pattern.c_str() + percent + 1);
    if (digits.size() < width) digits.insert(0, width - digits.size(), '0');
    return pattern.substr(0, percent) + digits + pattern.substr(end + 1);
}

class Reader {
public:
    explicit Reader(Book& book) : book_(book) {}

    void readFile(const std::filesystem::path& path) {
        sheet_ = nullptr;
        open_.clear();
        lines_.clear();
        for (DataLine& line : readDataFile(path)) {
            lines_.push_back(std::make_shared<const DataLine>(std::move(line)));
        }
        read(0, lines_.size(), {});
        closePictures();
    }

private:
    // The lines with the values of the `for` blocks around them.
    void read(size_t from, size_t to, const Options& values) {
        for (size_t at = from; at < to; ++at) {
            const std::string& verb = lines_[at]->word(0);
            if (verb == "for") {
                size_t end = findEnd(at, to);
                repeat(at, end, values);
                at = end;
            } else {
                readLine(lines_[at], values);
            }
        }
    }

    size_t findEnd(size_t start, size_t to) {
        int depth = 0;
        for (size_t at = start; at < to; ++at) {
            const std::string& verb = lines_[at]->word(0);
            depth += verb == "for" ? 1 : verb == "end" ? -1 : 0;
            if (depth == 0) return at;
        }
        lines_[start]->fail("this 'for' has no 'end'");
    }

    void repeat(size_t start, size_t end, const Options& outer) {
        const DataLine& line = *lines_[start];
        std::map<std::string, std::vector<std::string>> lists;
        size_t count = 0;
        for (const auto& [name, text] : line.options()) {
            lists[name] = readList(fillIn(text, outer));
            if (count && count != lists[name].size()) line.fail("the lists are of different length");
            count = lists[name].size();
        }
        for (size_t i = 0; i < count; ++i) {
            Options values = outer;
            for (const auto& [name, list] : lists) values[name] = list[i];
            read(start + 1, end, values);
        }
    }

    void readLine(const Origin& line, const Options& values) {
        const std::string& verb = line->word(0);
        if (verb == "+") {
            if (open_.empty()) line->fail("there is no picture to add this to");
            for (Picture& picture : open_) picture.layers.push_back(readLayer(line, 1, values));
            return;
        }
        closePictures();
        if (verb == "sheet") {
            sheet_ = &book_.sheets[fillIn(line->word(1), values)];
        } else if (verb == "frame" || verb == "frames" || verb == "loop") {
            if (!sheet_) line->fail("a frame needs a sheet before it");
            kind_ = Kind::Frame;
            if (verb == "frame") {
                open(line, 2, values);
            } else {
                openSequence(line, verb == "loop", values);
            }
        } else if (verb == "picture" || verb == "define") {
            kind_ = verb == "picture" ? Kind::Picture : Kind::Part;
            open(line, 2, values);
        } else {
            line->fail("'" + verb + "' is none of sheet, frame, frames, loop, picture, define, for, end, +");
        }
    }

    Picture& open(const Origin& line, size_t sizeAt, const Options& values) {
        Picture picture;
        picture.name = fillIn(line->word(1), values);
        picture.origin = line;
        picture.width = readSize(*line, sizeAt, values);
        picture.height = readSize(*line, sizeAt + 1, values);
        if (kind_ == Kind::Part) {
            picture.values = readOptions(*line, values);
        } else if (line->count() > sizeAt + 2) {
            // What stands on the picture's own line fills it, parts too.
            Layer layer = readLayer(line, sizeAt + 2, values);
            if (!layer.options.contains("size")) {
                layer.options.insert(
                    {{"w", std::to_string(picture.width)}, {"h", std::to_string(picture.height)}});
            }
            picture.layers.push_back(std::move(layer));
        }
        return open_.emplace_back(std::move(picture));
    }

    void openSequence(const Origin& line, bool loops, const Options& values) {
        int first = readSize(*line, 2, values), last = readSize(*line, 3, values);
        if (last < first) line->fail("the sequence ends before it starts");
        int steps = last - first + (loops ? 1 : 0);
        for (int i = first; i <= last; ++i) {
            Picture& picture = open(line, 4, values);
            picture.name = numbered(picture.name, i, *line);
            picture.t = steps ? double(i - first) / steps : 0;
            picture.values["i"] = std::to_string(i);
        }
    }

    static int readSize(const DataLine& line, size_t index, const Options& values) {
        std::string text = fillIn(line.word(index), values);
        int number = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc() || *end) line.fail("'" + text + "' is no whole number");
        return number;
    }

    static Options readOptions(const DataLine& line, const Options& values) {
        Options options;
        for (const auto& [name, text] : line.options()) options[name] = fillIn(text, values);
        return options;
    }

    static Layer readLayer(const Origin& line, size_t at, const Options& values) {
        if (line->count() > at + 1) line->fail("don't know what to do with '" + line->word(at + 1) + "'");
        return {fillIn(line->word(at), values), readOptions(*line, values), line};
    }

    // A picture is complete when the next one starts, since `+` lines may follow it.
    void closePictures() {
        for (Picture& picture : open_) {
            const DataLine& line = *picture.origin;
            if (picture.width < 1 || picture.height < 1 ||
                std::max(picture.width, picture.height) > largestSide) {
                line.fail("a picture is 1 to " + std::to_string(largestSide) + " pixels wide and high");
            }
            if (kind_ == Kind::Part) {
                if (book_.parts.contains(picture.name)) line.fail("'" + picture.name + "' is defined twice");
                book_.parts[picture.name] = std::move(picture);
                continue;
            }
            std::vector<Picture>& list = kind_ == Kind::Frame ? *sheet_ : book_.pictures;
            auto twin = std::find_if(list.begin(), list.end(),
                                     [&](const Picture& other) { return other.name == picture.name; });
            if (twin == list.end()) {
                list.push_back(std::move(picture));
            } else if (!twin->sameAs(picture)) {
                line.fail("'" + picture.name + "' is there already and looks different");
            }
        }
        open_.clear();
    }

    enum class Kind { Frame, Picture, Part };

    Book& book_;
    std::vector<Origin> lines_;
    std::vector<Picture>* sheet_ = nullptr;
    std::vector<Picture> open_;  // what `+` lines add to: one picture, or all of a sequence
    Kind kind_ = Kind::Frame;
};

}  // namespace

Book readBook(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".txt") files.push_back(entry.path());
    }
    std::sort(files.begin(), files.end());
    Book book;
    Reader reader(book);
    for (const auto& file : files) reader.readFile(file);
    return book;
}

std::string fillIn(const std::string& text, const Options& values) {
    std::string filled;
    for (size_t at = 0; at < text.size();) {
        bool named = at + 1 < text.size() && (std::isalpha(text[at + 1]) || text[at + 1] == '{');
        if (text[at] != '$' || !named) {
            filled += text[at++];
            continue;
        }
        bool braced = text.compare(at, 2, "${") == 0;
        size_t start = at + (braced ? 2 : 1), end = start;
        while (end < text.size() && std::isalnum(static_cast<unsigned char>(text[end]))) ++end;
        auto value = values.find(text.substr(start, end - start));
        if (braced && end < text.size()) ++end;
        filled += value == values.end() ? text.substr(at, end - at) : value->second;
        at = end;
    }
    return filled;
}

}  // namespace kit
