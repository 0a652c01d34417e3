#include "fonts/FontWriter.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>

#include "common/DataFile.h"
#include "fonts/Kerning.h"
#include "fonts/Lettering.h"

namespace kit {
namespace {

constexpr int gap = 2;  // a scaled label must not catch the neighbour's pixels
constexpr int largestPage = 2048;

// Rows of glyphs, tallest first, on a page about as high as wide. Returns the page's height.
int layOut(std::vector<PlacedGlyph>& glyphs, int pageWidth) {
    std::stable_sort(glyphs.begin(), glyphs.end(), [](const PlacedGlyph& a, const PlacedGlyph& b) {
        return a.glyph.height > b.glyph.height;
    });
    int x = gap, y = gap, rowHeight = 0;
    for (PlacedGlyph& placed : glyphs) {
        if (x + placed.glyph.width + gap > pageWidth) {
            x = gap;
            y += rowHeight + gap;
            rowHeight = 0;
        }
        placed.x = x;
        placed.y = y;
        x += placed.glyph.width + gap;
        rowHeight = std::max(rowHeight, placed.glyph.height);
    }
    return y + rowHeight + gap;
}

int pageWidthFor(const std::vector<PlacedGlyph>& glyphs) {
    double area = 0;
    for (const PlacedGlyph& placed : glyphs) {
        area += (placed.glyph.width + gap) * (placed.glyph.height + gap);
    }
    return (static_cast<int>(std::sqrt(area * 1.05)) + 15) / 16 * 16;
}

void writeList(const std::filesystem::path& file, const Font& font, const std::vector<PlacedGlyph>& glyphs,
               const std::vector<KerningPair>& kerning, int width, int height) {
    const Look& look = *font.look;
    std::ofstream out(file);
    out << "info face=\"" << font.name << "\" size=" << std::lround(look.size)
        << " bold=0 italic=0 charset=\"\" unicode=1 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing="
        << gap << ',' << gap << "\ncommon lineHeight=" << look.line << " base=" << look.base
        << " scaleW=" << width << " scaleH=" << height << " pages=1 packed=0\npage id=0 file=\"" << font.name
        << ".png\"\nchars count=" << glyphs.size() << '\n';
    for (const auto& [glyph, x, y] : glyphs) {
        out << "char id=" << static_cast<unsigned>(glyph.character) << " x=" << x << " y=" << y
            << " width=" << glyph.width << " height=" << glyph.height << " xoffset=" << glyph.left
            << " yoffset=" << look.base + glyph.top << " xadvance=" << glyph.advance << " page=0 chnl=15\n";
    }
    out << "kernings count=" << kerning.size() << '\n';
    for (const KerningPair& pair : kerning) {
        out << "kerning first=" << static_cast<unsigned>(pair.first)
            << " second=" << static_cast<unsigned>(pair.second) << " amount=" << pair.amount << '\n';
    }
    if (!out.flush()) throw DataError(file.string() + ": can't be written");
}

}  // namespace

void writeFont(const Font& font, const std::filesystem::path& folder) {
    Lettering lettering(*font.look);
    std::vector<PlacedGlyph> glyphs;
    for (char32_t character : font.characters) {
        std::optional<Glyph> glyph = lettering.shape(character);
        if (!glyph) {
            char name[16];
            std::snprintf(name, sizeof name, "U+%04X", static_cast<unsigned>(character));
            throw DataError(font.name + ": no typeface of its look has the character " + name);
        }
        glyphs.push_back({*glyph});
    }

    int width = pageWidthFor(glyphs);
    int height = layOut(glyphs, width);
    if (std::max(width, height) > largestPage) throw DataError(font.name + ": too many letters for a page");
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> page(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy);
    cairo_t* canvas = cairo_create(page.get());
    for (const auto& [glyph, x, y] : glyphs) lettering.paint(canvas, glyph, x, y);
    cairo_destroy(canvas);
    cairo_surface_flush(page.get());

    std::filesystem::path picture = folder / (font.name + ".png");
    if (cairo_surface_write_to_png(page.get(), picture.c_str()) != CAIRO_STATUS_SUCCESS) {
        throw DataError(picture.string() + ": can't be written");
    }
    writeList(folder / (font.name + ".fnt"), font, glyphs, findKerning(glyphs, page.get(), *font.look), width,
              height);
}

}  // namespace kit
