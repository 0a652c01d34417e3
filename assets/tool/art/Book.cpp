/*
 * Reads the data files line by line into a `Book` of sheets, pictures, parts and screens. A line
 * that starts pictures leaves them open, `+` lines add layers to them, and the next other line or
 * the end of the file checks them and puts them away. The reader's state thus carries over from
 * line to line, and open pictures must be closed before the sheet or kind changes, since these
 * decide where they go.
 */
#include "art/Book.h"

#include <algorithm>
#include <charconv>

#include "common/Files.h"

namespace kit {
namespace {

constexpr int largestSide = 4096;

// "Door/door_%d.png" or "%04d" with the number in place.
std::string numbered(const std::string& pattern, int number, const DataLine& line) {
    size_t percent = pattern.find('%');
    size_t end = percent == pattern.npos ? percent : pattern.find('d', percent);
    if (end == pattern.npos) line.fail("the name of a sequence needs a %d");
    std::string digits = std::to_string(number);
    // Reads the digits after the percent sign: "%04d" with 7 becomes "0007", while "%d" gives a
    // width of 0 and no padding.
    size_t width = std::atoi(pattern.c_str() + percent + 1);
    if (digits.size() < width) digits.insert(0, width - digits.size(), '0');
    return pattern.substr(0, percent) + digits + pattern.substr(end + 1);
}

class Reader {
public:
    explicit Reader(Book& book) : book_(book) {}

    void readFile(const std::filesystem::path& path) {
        // A sheet doesn't carry over into the next file, which has to name its own before its
        // first frame.
        sheet_ = nullptr;
        open_.clear();
        for (DataLine& line : readDataBlocks(path)) {
            readLine(std::make_shared<const DataLine>(std::move(line)));
        }
        // No further line follows to close the file's last picture.
        closePictures();
    }

private:
    void readLine(const Origin& line) {
        const std::string& verb = line->word(0);
        if (verb == "+") {
            if (open_.empty()) line->fail("there is no picture to add this to");
            for (Picture& picture : open_) picture.layers.push_back(readLayer(line, 1));
            return;
        }
        // Has to run before `sheet_` and `kind_` change below, as it files the pictures by their
        // old values.
        closePictures();
        if (verb == "sheet") {
            // Creates the sheet when it is first named; naming it again adds to the same one.
            sheet_ = &book_.sheets[line->word(1)];
        } else if (verb == "frame" || verb == "frames" || verb == "loop") {
            if (!sheet_) line->fail("a frame needs a sheet before it");
            kind_ = Kind::Frame;
            if (verb == "frame") {
                open(line, 2);
            } else {
                openSequence(line, verb == "loop");
            }
        } else if (verb == "picture" || verb == "define") {
            kind_ = verb == "picture" ? Kind::Picture : Kind::Part;
            open(line, 2);
        } else if (verb == "screen") {
            Screen screen{line->word(1), {}, line};
            for (size_t i = 2; i < line->count(); ++i) {
                screen.places.push_back(splitList(line->word(i), '|'));
            }
            book_.screens.push_back(std::move(screen));
        } else {
            line->fail("'" + verb +
                       "' is none of sheet, frame, frames, loop, picture, define, screen, for, end, +");
        }
    }

    // Needs `kind_` to be set already: a part keeps the line's options as its values, while the
    // others turn the rest of the line into their first layer. The returned reference holds only
    // until the next picture is opened.
    Picture& open(const Origin& line, size_t sizeAt) {
        Picture picture;
        picture.name = line->word(1);
        picture.origin = line;
        picture.width = readSize(*line, sizeAt);
        picture.height = readSize(*line, sizeAt + 1);
        if (kind_ == Kind::Part) {
            picture.values = line->options();
        } else if (line->count() > sizeAt + 2) {
            // What stands on the picture's own line fills it, parts too.
            Layer layer = readLayer(line, sizeAt + 2);
            if (!layer.options.contains("size")) {
                // Without a "size" the layer gets the picture's measures, but `insert` leaves a
                // width or height that the line gives itself.
                layer.options.insert(
                    {{"w", std::to_string(picture.width)}, {"h", std::to_string(picture.height)}});
            }
            picture.layers.push_back(std::move(layer));
        }
        return open_.emplace_back(std::move(picture));
    }

    void openSequence(const Origin& line, bool loops) {
        int first = readSize(*line, 2), last = readSize(*line, 3);
        if (last < first) line->fail("the sequence ends before it starts");
        // A loop counts one step more, so that its last frame doesn't repeat the first. Frames 1
        // to 4 get t = 0, 1/3, 2/3, 1 in a sequence, and 0, 0.25, 0.5, 0.75 in a loop. A single
        // frame outside a loop has no steps and gets 0.
        int steps = last - first + (loops ? 1 : 0);
        for (int i = first; i <= last; ++i) {
            Picture& picture = open(line, 4);
            picture.name = numbered(picture.name, i, *line);
            picture.t = steps ? double(i - first) / steps : 0;
            picture.values["i"] = std::to_string(i);
        }
    }

    static int readSize(const DataLine& line, size_t index) {
        std::string text = line.word(index);
        int number = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        // The string ends in a zero character, so anything else at `end` is a leftover, as in
        // "12px". Negative numbers pass here; for sizes `closePictures` turns them away.
        if (error != std::errc() || *end) line.fail("'" + text + "' is no whole number");
        return number;
    }

    static Layer readLayer(const Origin& line, size_t at) {
        if (line->count() > at + 1) line->fail("don't know what to do with '" + line->word(at + 1) + "'");
        return {line->word(at), line->options(), line};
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
                // A part may be defined just once in the whole book, even with the same content.
                // Frames and pictures may come again under a name if they are the same, and the
                // repeat is dropped.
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
    // Null until the current file names a sheet.
    std::vector<Picture>* sheet_ = nullptr;
    std::vector<Picture> open_;  // what `+` lines add to: one picture, or all of a sequence
    Kind kind_ = Kind::Frame;
};

}  // namespace

Book readBook(const std::filesystem::path& folder) {
    Book book;
    // One reader serves all files, so names are compared across them.
    Reader reader(book);
    for (const auto& file : dataFilesIn(folder)) reader.readFile(file);
    return book;
}

}  // namespace kit
