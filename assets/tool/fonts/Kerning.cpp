/*
 * Finds pairs of letters that stand further apart than two capital H and tells how far to pull
 * them together. For each Latin or Cyrillic letter it notes, row by row, the free room on both
 * sides of the ink, read from the painted page. The narrowest row then decides the gap of a pair.
 * Amounts are always negative, so letters are never pushed apart, and a font without H gets no
 * pairs.
 */
#include "fonts/Kerning.h"

#include <algorithm>
#include <cmath>

namespace kit {
namespace {

// Marks a row without ink. It has to be larger than real distances, so that rows with ink decide
// the minimum.
constexpr int noInk = 1000;
constexpr double closedShare = 0.6;  // how much of a hole is closed
constexpr double furthest = 0.1;     // a letter moves at most, in parts of the size

enum class Script { None, Latin, Cyrillic };

Script scriptOf(char32_t c) {
    if ((c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z')) return Script::Latin;
    // The two exceptions are the multiplication and division signs, which stand among the accented
    // letters.
    if (c >= 0xC0 && c < 0x250 && c != 0xD7 && c != 0xF7) return Script::Latin;
    return c >= 0x400 && c < 0x500 ? Script::Cyrillic : Script::None;
}

bool isCapital(char32_t c) {
    return (c >= 'A' && c <= 'Z') || (c >= 0xC0 && c <= 0xDE) || (c >= 0x400 && c <= 0x42F);
}

// The free room beside a letter's ink in each row of the line.
struct Outline {
    char32_t character;
    std::vector<int> before, after;
};

Outline trace(const PlacedGlyph& placed, cairo_surface_t* page, const Look& look) {
    const Glyph& glyph = placed.glyph;
    Outline outline{glyph.character, std::vector<int>(look.line, noInk), std::vector<int>(look.line, noInk)};
    for (int y = 0; y < glyph.height; ++y) {
        // From the glyph's own rows to those of the line, so that letters of different height can
        // be compared. Rows outside the line have no place in the vectors.
        int row = look.base + glyph.top + y;
        if (row < 0 || row >= look.line) continue;
        const unsigned char* pixels = cairo_image_surface_get_data(page) +
                                      (placed.y + y) * cairo_image_surface_get_stride(page) + placed.x * 4;
        for (int x = 0; x < glyph.width; ++x) {
            // Pixels less than half opaque don't count, so a soft rim doesn't make a letter wider.
            if (pixels[x * 4 + 3] < 128) continue;
            outline.before[row] = std::min(outline.before[row], glyph.left + x);
            // Overwritten from left to right, so the last ink of the row stays: advance 20, left 1
            // and last ink at x 16 leave 2.
            outline.after[row] = glyph.advance - (glyph.left + x + 1);
        }
    }
    return outline;
}

// Letters must not slide over each other's corners: what is near counts for the rows around it too.
std::vector<int> spread(const std::vector<int>& room, int reach) {
    std::vector<int> result(room.size(), noInk);
    for (int row = 0; row < static_cast<int>(room.size()); ++row) {
        int first = std::max(row - reach, 0);
        int last = std::min<int>(row + reach + 1, room.size());
        result[row] = *std::min_element(room.begin() + first, room.begin() + last);
    }
    return result;
}

int gapBetween(const std::vector<int>& after, const std::vector<int>& before) {
    int gap = noInk;
    for (size_t row = 0; row < after.size(); ++row) gap = std::min(gap, after[row] + before[row]);
    return gap;
}

}  // namespace

std::vector<KerningPair> findKerning(const std::vector<PlacedGlyph>& glyphs, cairo_surface_t* page,
                                     const Look& look) {
    std::vector<Outline> outlines;
    int reach = static_cast<int>(look.size / 9);
    int usualGap = noInk;
    for (const PlacedGlyph& placed : glyphs) {
        if (scriptOf(placed.glyph.character) == Script::None) continue;
        outlines.push_back(trace(placed, page, look));
        // Spreading one side is enough, as each row then meets the other letter's rows up to
        // `reach` above and below. The H is spread too, so its gap is measured alike.
        outlines.back().after = spread(outlines.back().after, reach);
        const Outline& last = outlines.back();
        if (last.character == 'H') usualGap = gapBetween(last.after, last.before);
    }
    std::vector<KerningPair> pairs;
    for (const Outline& first : outlines) {
        for (const Outline& second : outlines) {
            if (scriptOf(first.character) != scriptOf(second.character)) continue;
            if (!isCapital(first.character) && isCapital(second.character)) continue;
            double hole = gapBetween(first.after, second.before) - usualGap;
            // With size 50, a gap of 14 and a usual gap of 4, the hole is 10; its share would be
            // 6, the limit is 5, so the pair gets -5.
            int amount = static_cast<int>(std::lround(std::min(hole * closedShare, look.size * furthest)));
            if (amount > 0) pairs.push_back({first.character, second.character, -amount});
        }
    }
    return pairs;
}

}  // namespace kit
