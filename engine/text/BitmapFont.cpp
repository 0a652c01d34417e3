/*
 * Reads font descriptions line by line into glyph, kerning and page tables, and keeps the finished
 * fonts by file name. Parsing needs no pictures; the cache's read adds the page textures
 * afterwards, and from then on a font is shared as const. The description's common line must come
 * before its pages and glyphs, since their bounds are checked against it. One damaged line
 * discards the whole font.
 */
#include "text/BitmapFont.h"

#include <algorithm>
#include <charconv>

#include "base/Log.h"
#include "files/Files.h"
#include "graphics/TextureCache.h"

namespace {

constexpr int largestPage = 8192;
constexpr int largestShift = 4096;
constexpr int mostPages = 64;

// One line of a description: a word, then key=value pairs. A number that is missing or out of its
// bounds makes the line damaged.
class DescriptionLine {
public:
    explicit DescriptionLine(std::string_view line) : line_(line) {}

    // The blank must follow, so that "chars count=95" is not taken for a "char" line.
    bool is(std::string_view word) const {
        return line_.starts_with(word) && line_.substr(word.size()).starts_with(' ');
    }
    bool damaged() const { return damaged_; }

    // A bad number answers `smallest`, so that the caller can go on reckoning with it and check
    // damaged() once, at the end of the line. A missing key gives no digits and fails in the same
    // way. Where `largest` lies below `smallest`, no number passes.
    int number(std::string_view key, int smallest, int largest) {
        std::string_view digits = value(key);
        int number = 0;
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
        if (error != std::errc() || number < smallest || number > largest) {
            damaged_ = true;
            return smallest;
        }
        return number;
    }

    std::string_view quoted(std::string_view key) {
        std::string_view rest = value(key);
        size_t end = rest.find('"', 1);
        // Once the line is damaged, by this value or an earlier one, the answer is empty.
        damaged_ |= !rest.starts_with('"') || end == rest.npos;
        return damaged_ ? std::string_view() : rest.substr(1, end - 1);
    }

private:
    // Answers all that follows the equals sign, up to the end of the line; the callers cut it.
    // Only a whole key counts: "id" is also found inside "width", but no blank precedes it there,
    // and "x" in "xoffset" has no equals sign after it.
    std::string_view value(std::string_view key) const {
        for (size_t at = line_.find(key); at != line_.npos; at = line_.find(key, at + 1)) {
            std::string_view after = line_.substr(at + key.size());
            if (at > 0 && line_[at - 1] == ' ' && after.starts_with('=')) return after.substr(1);
        }
        return {};
    }

    std::string_view line_;
    bool damaged_ = false;
};

// The first character takes the upper 32 bits, so that "AV" and "VA" differ: A (0x41) before V
// (0x56) gives 0x4100000056. It must be widened before the shift.
uint64_t pairKey(char32_t first, char32_t second) { return uint64_t{first} << 32 | second; }

}  // namespace

std::optional<BitmapFont> BitmapFont::parse(std::string_view description, std::string_view source) {
    BitmapFont font;
    font.name_ = source;
    int pageWidth = 0;
    int pageHeight = 0;
    int lineNumber = 0;
    while (!description.empty()) {
        std::string_view text = description.substr(0, description.find('\n'));
        // The last line may have no line break to skip, hence the smaller of the two.
        description.remove_prefix(std::min(text.size() + 1, description.size()));
        DescriptionLine line(text);
        ++lineNumber;
        if (line.is("common")) {
            font.lineHeight_ = line.number("lineHeight", 1, largestShift);
            pageWidth = line.number("scaleW", 1, largestPage);
            pageHeight = line.number("scaleH", 1, largestPage);
            font.pages_.resize(line.number("pages", 1, mostPages));
        } else if (line.is("page")) {
            // Before the common line there are no pages, the upper bound is -1 and the line is
            // damaged.
            int page = line.number("id", 0, static_cast<int>(font.pages_.size()) - 1);
            std::string_view file = line.quoted("file");
            // A damaged line may answer page 0 where there is none, so it must not be stored.
            if (!line.damaged()) font.pages_[page].file = file;
        } else if (line.is("char")) {
            Glyph glyph;
            int character = line.number("id", -1, 0x10FFFF);
            int x = line.number("x", 0, pageWidth);
            int y = line.number("y", 0, pageHeight);
            // What x leaves of the page is the limit: at x = 500 on a page 512 wide a glyph may be
            // 12 wide at most.
            int width = line.number("width", 0, pageWidth - x);
            int height = line.number("height", 0, pageHeight - y);
            glyph.pixels = Rect(x, y, width, height);
            glyph.offset.x = line.number("xoffset", -largestShift, largestShift);
            glyph.offset.y = line.number("yoffset", -largestShift, largestShift);
            glyph.advance = line.number("xadvance", -largestShift, largestShift);
            glyph.page = line.number("page", 0, static_cast<int>(font.pages_.size()) - 1);
            // Some font tools write -1 for the picture of what a font lacks.
            if (character >= 0) font.glyphs_[static_cast<char32_t>(character)] = glyph;
        } else if (line.is("kerning")) {
            auto first = static_cast<char32_t>(line.number("first", 0, 0x10FFFF));
            auto second = static_cast<char32_t>(line.number("second", 0, 0x10FFFF));
            font.kerning_[pairKey(first, second)] = line.number("amount", -largestShift, largestShift);
        }
        // Values of a damaged line may already be in the tables by now; they go with the font.
        if (line.damaged()) {
            logWarning("the font \"%s\" is damaged in line %d", font.name_.c_str(), lineNumber);
            return {};
        }
    }
    if (font.pages_.empty()) {
        logWarning("\"%s\" is no font description", font.name_.c_str());
        return {};
    }
    return font;
}

// The pointer holds as long as the font lives, since nothing changes the glyphs after parsing.
const BitmapFont::Glyph* BitmapFont::glyph(char32_t character) const {
    auto found = glyphs_.find(character);
    if (found != glyphs_.end()) return &found->second;
    if (missing_.insert(character).second) {
        logWarning("the font \"%s\" lacks the character U+%04X", name_.c_str(),
                   static_cast<unsigned>(character));
    }
    return nullptr;
}

float BitmapFont::kerning(char32_t first, char32_t second) const {
    auto found = kerning_.find(pairKey(first, second));
    return found == kerning_.end() ? 0 : found->second;
}

BitmapFontCache::BitmapFontCache() { textureCache().tellOfRemovals<BitmapFontCache>(); }

// Drops the fonts that draw from this texture, so that the next load reads them anew. Entries of
// unreadable fonts stay.
void BitmapFontCache::forget(const Texture& texture) {
    auto isFromIt = [&](const BitmapFont::Page& page) { return page.texture.get() == &texture; };
    std::erase_if(fonts_, [&](const auto& named) {
        return named.second && std::ranges::any_of(named.second->pages_, isFromIt);
    });
}

// A failure is kept as an empty entry, so that the file is neither read nor logged again until
// remove drops it.
Ref<const BitmapFont> BitmapFontCache::load(const std::string& file) {
    auto [known, isNew] = fonts_.try_emplace(file);
    if (isNew) known->second = read(file);
    return known->second;
}

Ref<const BitmapFont> BitmapFontCache::read(const std::string& file) {
    auto bytes = files().read(file);
    if (!bytes) {
        logWarning("the font \"%s\" is missing", file.c_str());
        return nullptr;
    }
    auto font = BitmapFont::parse({reinterpret_cast<const char*>(bytes->data()), bytes->size()}, file);
    if (!font) return nullptr;
    // The pages lie beside the description.
    std::string folder = file.substr(0, file.rfind('/') + 1);
    // "fonts/big.fnt" gives the folder "fonts/"; without a slash it is empty, as npos + 1 is 0. A
    // page whose picture fails to load does not fail the font.
    for (auto& page : font->pages_) page.texture = textureCache().load(folder + page.file);
    return std::make_shared<const BitmapFont>(std::move(*font));
}
