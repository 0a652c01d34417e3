#include "text/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "text/Utf8.h"

namespace {

// Writes along a line.
struct Pen {
    const BitmapFont& font;
    float x = 0;
    float right = 0;  // where the line's picture ends
    char32_t previous = 0;

    // Answers the glyph and its left edge, or none for a missing one.
    std::pair<const BitmapFont::Glyph*, float> write(char32_t character) {
        const BitmapFont::Glyph* glyph = font.glyph(character);
        if (!glyph) return {nullptr, x};
        x += font.kerning(previous, character);
        previous = character;
        float left = x + glyph->offset.x;
        x += glyph->advance;
        right = std::max(x, left + glyph->pixels.width);
        return {glyph, left};
    }
};

bool isBlank(char32_t c) { return c == U' ' || c == U'\t' || c == U'\u3000'; }

// Characters that need no blank between words. Korean has blanks.
bool isEastAsian(char32_t c) {
    return (c >= 0x2E80 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFF00 && c < 0xFFF0) ||
           (c >= 0x20000 && c < 0x40000);
}

bool mayBreakBetween(char32_t before, char32_t after) {
    static constexpr std::u32string_view neverFirst =
        U"!%),.:;?]}…、。々〉》」』】〕ー・ぁぃぅぇぉっゃゅょァィゥェォッャュョ！％），．：；？］｝";
    static constexpr std::u32string_view neverLast = U"([{〈《「『【〔（［｛";
    if (isBlank(after) || neverFirst.find(after) != neverFirst.npos) return false;
    if (isBlank(before)) return true;
    return neverLast.find(before) == neverLast.npos && (isEastAsian(before) || isEastAsian(after));
}

// How much of a paragraph goes on the next line: at least one word.
size_t fittingLength(std::u32string_view text, const BitmapFont& font, float width) {
    Pen pen{font};
    size_t lastBreak = 0;
    bool hasWord = false;
    for (size_t i = 0; i < text.size(); ++i) {
        if (hasWord && mayBreakBetween(text[i - 1], text[i])) lastBreak = i;
        pen.write(text[i]);
        if (isBlank(text[i])) continue;
        hasWord = true;
        if (pen.right > width && lastBreak > 0) return lastBreak;
    }
    return text.size();
}

using Lines = std::vector<std::u32string_view>;

Lines wrap(std::u32string_view paragraph, const BitmapFont& font, float width) {
    Lines lines;
    for (;;) {
        const size_t length = fittingLength(paragraph, font, width);
        if (length == paragraph.size()) break;
        std::u32string_view line = paragraph.substr(0, length);
        while (isBlank(line.back())) line.remove_suffix(1);
        lines.push_back(line);
        paragraph.remove_prefix(length);
    }
    lines.push_back(paragraph);
    return lines;
}

// As many lines as have to be, about equally long: no word is left alone below the others.
Lines wrapEvenly(std::u32string_view paragraph, const BitmapFont& font, float width) {
    constexpr int steps = 6;
    Lines best = wrap(paragraph, font, width);
    if (best.size() == 1) return best;
    float tooNarrow = 0;
    for (int step = 0; step < steps; ++step) {
        const float middle = (tooNarrow + width) / 2;
        Lines lines = wrap(paragraph, font, middle);
        if (lines.size() > best.size()) {
            tooNarrow = middle;
        } else {
            width = middle;
            best = std::move(lines);
        }
    }
    return best;
}

Lines splitLines(std::u32string_view text, const BitmapFont& font, float wrapWidth) {
    Lines lines;
    for (size_t start = 0; start <= text.size();) {
        const std::u32string_view paragraph = text.substr(start, text.find(U'\n', start) - start);
        start += paragraph.size() + 1;
        if (wrapWidth <= 0) {
            lines.push_back(paragraph);
            continue;
        }
        for (std::u32string_view line : wrapEvenly(paragraph, font, wrapWidth)) lines.push_back(line);
    }
    return lines;
}

}  // namespace

TextLayout layOutText(std::string_view text, const BitmapFont& font, float wrapWidth, TextAlign align) {
    TextLayout layout;
    if (text.empty()) return layout;
    const std::u32string characters = decodeUtf8(text);
    const auto lines = splitLines(characters, font, wrapWidth);
    layout.size.height = lines.size() * font.lineHeight();

    struct Row {
        size_t end;  // of its glyphs
        float width;
    };
    std::vector<Row> rows;
    float top = layout.size.height;
    for (std::u32string_view line : lines) {
        Pen pen{font};
        for (char32_t character : line) {
            auto [glyph, left] = pen.write(character);
            if (!glyph || glyph->pixels.width == 0 || glyph->pixels.height == 0) continue;
            layout.glyphs.push_back({glyph, {left, top - glyph->offset.y - glyph->pixels.height}});
        }
        rows.push_back({layout.glyphs.size(), pen.right});
        layout.size.width = std::max(layout.size.width, pen.right);
        top -= font.lineHeight();
    }

    const float share = align == TextAlign::Left ? 0 : align == TextAlign::Center ? 0.5f : 1;
    size_t next = 0;
    for (const Row& row : rows) {
        // Whole pixels keep the letters sharp.
        float shift = std::floor((layout.size.width - row.width) * share);
        for (; next < row.end; ++next) layout.glyphs[next].position.x += shift;
    }
    return layout;
}
