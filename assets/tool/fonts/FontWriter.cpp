/*
 * Turns one font into a page picture and a list of its glyphs, both named after the font. All
 * characters are shaped first, since packing needs the size of every box; then the page is
 * painted, and kerning is measured on its pixels. Glyphs, sizes and packed places share one order,
 * so an index means the same letter in each. A missing character or an overfull page ends the work
 * before either file is written.
 */
#include "fonts/FontWriter.h"

#include <cmath>
#include <cstdio>
#include <sstream>

#include "common/Files.h"
#include "common/Packer.h"
#include "common/Surface.h"
#include "fonts/Kerning.h"
#include "fonts/Lettering.h"

namespace kit {
namespace {

constexpr int gap = 2;  // a scaled label must not catch the neighbour's pixels
constexpr int largestPage = 2048;

std::string fontList(const Font& font, const std::vector<PlacedGlyph>& glyphs,
                     const std::vector<KerningPair>& kerning, const Packing& packing) {
    const Look& look = *font.look;
    std::ostringstream out;
    out << "info face=\"" << font.name << "\" size=" << std::lround(look.size)
        << " bold=0 italic=0 charset=\"\" unicode=1 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing="
        << gap << ',' << gap << "\ncommon lineHeight=" << look.line << " base=" << look.base
        << " scaleW=" << packing.width << " scaleH=" << packing.height
        << " pages=1 packed=0\npage id=0 file=\"" << font.name << ".png\"\nchars count=" << glyphs.size()
        << '\n';
    for (const auto& [glyph, x, y] : glyphs) {
        // A glyph's top counts from the baseline and is negative above it, while the list counts
        // from the line's top: base 40 and top -30 give a yoffset of 10.
        out << "char id=" << static_cast<unsigned>(glyph.character) << " x=" << x << " y=" << y
            << " width=" << glyph.width << " height=" << glyph.height << " xoffset=" << glyph.left
            << " yoffset=" << look.base + glyph.top << " xadvance=" << glyph.advance << " page=0 chnl=15\n";
    }
    out << "kernings count=" << kerning.size() << '\n';
    for (const KerningPair& pair : kerning) {
        out << "kerning first=" << static_cast<unsigned>(pair.first)
            << " second=" << static_cast<unsigned>(pair.second) << " amount=" << pair.amount << '\n';
    }
    return out.str();
}

}  // namespace

void writeFont(const Font& font, const std::filesystem::path& folder) {
    Lettering lettering(*font.look);
    std::vector<PlacedGlyph> glyphs;
    std::vector<Rect> sizes;
    // The set is sorted and free of duplicates, so the same characters come in the same order each
    // time.
    for (char32_t character : font.characters) {
        std::optional<Glyph> glyph = lettering.shape(character);
        if (!glyph) {
            char name[16];
            std::snprintf(name, sizeof name, "U+%04X", static_cast<unsigned>(character));
            throw DataError(font.name + ": no typeface of its look has the character " + name);
        }
        glyphs.push_back({*glyph});
        sizes.push_back({0, 0, glyph->width, glyph->height});
    }

    // Everything has to fit one page, as the list names a single picture.
    std::optional<Packing> packing = pack(sizes, largestPage, gap);
    if (!packing) throw DataError(font.name + ": too many letters for a page");
    Surface page = makeSurface(packing->width, packing->height);
    cairo_t* canvas = cairo_create(page.get());
    for (size_t i = 0; i < glyphs.size(); ++i) {
        glyphs[i].x = packing->places[i].x;
        glyphs[i].y = packing->places[i].y;
        lettering.paint(canvas, glyphs[i].glyph, glyphs[i].x, glyphs[i].y);
    }
    cairo_destroy(canvas);
    // Kerning reads the surface's memory directly, so all drawing must have arrived there first.
    cairo_surface_flush(page.get());

    writePng(folder / (font.name + ".png"), page.get());
    std::vector<KerningPair> kerning = findKerning(glyphs, page.get(), *font.look);
    writeFile(folder / (font.name + ".fnt"), fontList(font, glyphs, kerning, *packing));
}

}  // namespace kit
