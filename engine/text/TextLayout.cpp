/*
 * Turns a text into glyph positions in two passes. The decoded text is cut into paragraphs and,
 * with a wrap width, into words that are gathered into lines; then a Pen walks over each line, and
 * the rows are shifted for the alignment once the widest is known. The same Pen measures the words
 * while wrapping, so the widths judged there agree with the final ones. Words and lines are views
 * into one decoded string, which has to outlive them.
 */
#include "text/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

#include "text/Utf8.h"

namespace {

// Writes along a line.
struct Pen {
    const BitmapFont* font;
    float x = 0;
    float right = 0;  // where the line's picture ends
    char32_t previous = 0;

    // Answers the glyph and its left edge, or none for a missing one.
    std::pair<const BitmapFont::Glyph*, float> write(char32_t character) {
        const BitmapFont::Glyph* glyph = font->glyph(character);
        if (!glyph) return {nullptr, x};
        // Kerning moves the pen before the glyph is placed. A missing glyph has returned by now,
        // so the next one is kerned against the last that was found.
        x += font->kerning(previous, character);
        previous = character;
        float left = x + glyph->offset.x;
        x += glyph->advance;
        // A glyph may reach beyond its advance, so the line ends at whichever is farther.
        right = std::max(x, left + glyph->pixels.width);
        return {glyph, left};
    }
    void write(std::u32string_view text) {
        for (const char32_t character : text) write(character);
    }
};

bool isBlank(char32_t c) { return c == U' ' || c == U'\t' || c == U'\u3000'; }

// Characters that need no blank between words. Korean has blanks.
bool isEastAsian(char32_t c) {
    return (c >= 0x2E80 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFF00 && c < 0xFFF0) ||
           (c >= 0x20000 && c < 0x40000);
}

bool isDigit(char32_t c) { return (c >= U'0' && c <= U'9') || (c >= U'０' && c <= U'９'); }
bool isHiragana(char32_t c) { return c >= 0x3041 && c < 0x30A0; }
bool isKatakana(char32_t c) { return c > 0x30A0 && c < 0x3100 && c != U'・'; }
bool isKanji(char32_t c) { return c >= 0x3400 && c < 0xA000; }

// How readily a line ends between two characters.
enum class Break { Never, InsideWord, Free };

// The first test that fits decides, so their order matters: a closing bracket may not begin a line
// even after a blank. A run of blanks has its free place behind the last one: "a  b" breaks before
// the b.
Break breakBetween(char32_t before, char32_t after, bool isJapanese) {
    static constexpr std::u32string_view neverFirst =
        U"!%),.:;?]}…、。々〉》」』】〕ー・ぁぃぅぇぉっゃゅょァィゥェォッャュョ！％），．：；？］｝";
    static constexpr std::u32string_view neverLast = U"([{〈《「『【〔（［｛";
    static constexpr std::u32string_view punctuation = U"!,.:;?…、。・！，．：；？";
    const auto isOneOf = [](std::u32string_view set, char32_t c) { return set.find(c) != set.npos; };
    if (isBlank(after) || isOneOf(neverFirst, after)) return Break::Never;
    if (isBlank(before)) return Break::Free;
    if (isOneOf(neverLast, before) || !(isEastAsian(before) || isEastAsian(after))) return Break::Never;
    if (isDigit(before)) return Break::Never;  // a number keeps what it counts
    if (isOneOf(punctuation, before)) return Break::Free;
    // Japanese has no blanks, but its scripts tell words apart: what follows in hiragana is an ending.
    // Chinese has nothing of the kind: there, only a phrase's end is surely a word's.
    const bool isInsideWord = !isJapanese || (isKatakana(before) && isKatakana(after)) ||
                              (isKanji(before) && isKanji(after)) || isHiragana(after);
    return isInsideWord ? Break::InsideWord : Break::Free;
}

using Lines = std::vector<std::u32string_view>;

// The blanks between two pieces belong to neither.
Lines split(std::u32string_view text, Break least) {
    // A paragraph of kanji alone counts as not Japanese, so there is no free break between two of
    // them; splitWords cuts there once the piece is too wide.
    const bool isJapanese =
        std::ranges::any_of(text, [](char32_t c) { return isHiragana(c) || isKatakana(c); });
    Lines pieces;
    size_t start = 0;
    for (size_t i = 1; i < text.size(); ++i) {
        if (breakBetween(text[i - 1], text[i], isJapanese) < least) continue;
        std::u32string_view piece = text.substr(start, i - start);
        while (!piece.empty() && isBlank(piece.back())) piece.remove_suffix(1);
        // Blanks at the very start make an empty piece. start stays where it is, so they remain
        // with the first word as an indent.
        if (piece.empty()) continue;
        pieces.push_back(piece);
        start = i;
    }
    // An empty text gives one empty piece, which keeps an empty paragraph as a line.
    pieces.push_back(text.substr(start));
    return pieces;
}

// What stays together: words, and pieces of those that no line would hold.
Lines splitWords(std::u32string_view paragraph, const BitmapFont& font, float width) {
    Lines words;
    for (const std::u32string_view word : split(paragraph, Break::Free)) {
        Pen pen{&font};
        pen.write(word);
        if (pen.right <= width) {
            words.push_back(word);
        } else {
            std::ranges::copy(split(word, Break::InsideWord), std::back_inserter(words));
        }
    }
    return words;
}

Lines wrap(const Lines& words, const BitmapFont& font, float width) {
    Lines lines;
    Pen pen{&font};
    for (const std::u32string_view word : words) {
        if (!lines.empty()) {
            std::u32string_view& line = lines.back();
            // Tries the word on a copy of the pen. What is written runs from the line's end to the
            // word's, so the blanks between them count. Stretching the view then takes them into
            // the line, which works because both are views into the same string.
            Pen longer = pen;
            longer.write({line.end(), word.end()});
            if (longer.right <= width) {
                line = {line.begin(), word.end()};
                pen = longer;
                continue;
            }
        }
        lines.push_back(word);
        pen = Pen{&font};
        pen.write(word);
    }
    return lines;
}

// As many lines as have to be, about equally long: no word is left alone below the others.
Lines wrapEvenly(std::u32string_view paragraph, const BitmapFont& font, float width) {
    // Each step halves the gap between a width that needs more lines and one that does not. Six
    // steps leave 1/64 of the wrap width: 640 is narrowed down to within 10.
    constexpr int steps = 6;
    // Words are cut once, for the full width: a narrower try moves them to other lines but cuts
    // none further.
    const Lines words = splitWords(paragraph, font, width);
    Lines best = wrap(words, font, width);
    if (best.size() == 1) return best;
    float tooNarrow = 0;
    for (int step = 0; step < steps; ++step) {
        const float middle = (tooNarrow + width) / 2;
        Lines lines = wrap(words, font, middle);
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
        // Without a further "\n" find gives npos, and substr takes the rest. A text that ends in
        // "\n" passes the loop once more with start at its size and so gets an empty last line.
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
        Pen pen{&font};
        for (char32_t character : line) {
            auto [glyph, left] = pen.write(character);
            if (!glyph || glyph->pixels.width == 0 || glyph->pixels.height == 0) continue;
            // y grows upwards, while offset.y counts down from the line's top. With two lines of
            // 20 the first has its top at 40, and a glyph 12 high with an offset of 3 lies at 40 -
            // 3 - 12 = 25.
            layout.glyphs.push_back({glyph, {left, top - glyph->offset.y - glyph->pixels.height}});
        }
        rows.push_back({layout.glyphs.size(), pen.right});
        layout.size.width = std::max(layout.size.width, pen.right);
        top -= font.lineHeight();
    }

    const float share = align == TextAlign::Left ? 0 : align == TextAlign::Center ? 0.5f : 1;
    size_t next = 0;
    // Centred in a text 100 wide, a row of 75 moves by floor(12.5) = 12.
    for (const Row& row : rows) {
        // Whole pixels keep the letters sharp.
        float shift = std::floor((layout.size.width - row.width) * share);
        for (; next < row.end; ++next) layout.glyphs[next].position.x += shift;
    }
    return layout;
}
