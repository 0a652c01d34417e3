/*
 * Reads finished fonts back from their lists and pictures and draws a sheet with one line of text
 * for each. All fonts are loaded before anything is drawn, because the sheet's height follows from
 * their line heights. The drawing loop then steps down by the same amounts, so the two sums must
 * stay alike.
 */
#include "fonts/Sample.h"

#include "common/DataFile.h"
#include "common/Surface.h"
#include "fonts/Utf8.h"

namespace kit {
namespace {

constexpr int pageWidth = 1200, margin = 8;

class FinishedFont {
public:
    explicit FinishedFont(const std::filesystem::path& file) {
        // Kinds of lines that aren't asked for here, such as the counts, are passed over, and a
        // missing number is taken as 0.
        for (const DataLine& line : readDataFile(file)) {
            auto number = [&](const char* name) { return static_cast<int>(line.numberOption(name, 0)); };
            const std::string& kind = line.word(0);
            if (kind == "common") {
                lineHeight_ = number("lineHeight");
            } else if (kind == "page") {
                std::filesystem::path page = file.parent_path() / line.option("file");
                page_.reset(cairo_image_surface_create_from_png(page.c_str()));
            } else if (kind == "char") {
                // The values must keep the order of Letter's members, as they are filled in by
                // position.
                letters_[number("id")] = {number("x"),       number("y"),       number("width"),
                                          number("height"),  number("xoffset"), number("yoffset"),
                                          number("xadvance")};
            } else if (kind == "kerning") {
                kerning_[{number("first"), number("second")}] = number("amount");
            }
        }
    }

    int lineHeight() const { return lineHeight_; }

    void draw(cairo_t* canvas, const std::string& text, int x, int y) const {
        char32_t last = 0;
        for (char32_t character : decodeUtf8(text)) {
            auto found = letters_.find(character);
            // A character that the font lacks takes no room and leaves `last` alone, so kerning
            // applies between the letters actually drawn.
            if (found == letters_.end()) continue;
            const Letter& letter = found->second;
            auto kerning = kerning_.find({last, character});
            if (kerning != kerning_.end()) x += kerning->second;
            int left = x + letter.xOffset, top = y + letter.yOffset;
            // Shifts the whole page so that the letter's spot falls on its target, and the
            // rectangle lets only that spot through. A letter at x 100 on the page, wanted at 30,
            // shifts it by -70.
            cairo_set_source_surface(canvas, page_.get(), left - letter.x, top - letter.y);
            cairo_rectangle(canvas, left, top, letter.width, letter.height);
            cairo_fill(canvas);
            x += letter.advance;
            last = character;
        }
    }

private:
    struct Letter {
        int x, y, width, height, xOffset, yOffset, advance;
    };
    int lineHeight_ = 0;
    Surface page_{nullptr, cairo_surface_destroy};
    std::map<char32_t, Letter> letters_;
    std::map<std::pair<char32_t, char32_t>, int> kerning_;
};

}  // namespace

void drawSample(const std::filesystem::path& kit, const std::string& picture,
                const std::vector<std::string>& words) {
    std::vector<std::pair<FinishedFont, std::string>> lines;
    // One margin at the top and one below each line: heights of 40 and 60 make 124.
    int height = margin;
    // A last font name without a text is left out.
    for (size_t i = 0; i + 1 < words.size(); i += 2) {
        lines.emplace_back(FinishedFont(kit / (words[i] + ".fnt")), words[i + 1]);
        height += lines.back().first.lineHeight() + margin;
    }
    Surface surface = makeSurface(pageWidth, height);
    cairo_t* canvas = cairo_create(surface.get());
    cairo_set_source_rgb(canvas, 0.72, 0.53, 0.34);
    cairo_paint(canvas);
    int y = margin;
    for (const auto& [font, text] : lines) {
        font.draw(canvas, text, margin, y);
        y += font.lineHeight() + margin;
    }
    cairo_destroy(canvas);
    writePng(picture, surface.get());
}

}  // namespace kit
