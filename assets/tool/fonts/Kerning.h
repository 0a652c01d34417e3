// Moves letters together whose shapes leave a hole between them ("AV", "LT"). It measures the drawn
// letters, since several of the typefaces bring no kerning of their own.
#pragma once

#include <cairo.h>

#include <vector>

#include "fonts/Lettering.h"

namespace kit {

struct PlacedGlyph {
    Glyph glyph;
    int x = 0, y = 0;  // on the page
};

struct KerningPair {
    char32_t first, second;
    int amount;
};

std::vector<KerningPair> findKerning(const std::vector<PlacedGlyph>& glyphs, cairo_surface_t* page,
                                     const Look& look);

}  // namespace kit
