// Draws the letters of one look: takes each character's outline from the first typeface that has it and
// paints it with fill, outline and shadow. A letter's place is given relative to the pen on the baseline.
#pragma once

#include <cairo-ft.h>

#include <memory>
#include <optional>
#include <vector>

#include "fonts/FontBook.h"

namespace kit {

struct Glyph {
    char32_t character = 0;
    int width = 0, height = 0;  // 0 for a blank
    int left = 0, top = 0;      // from the pen, y downwards
    int advance = 0;
    std::shared_ptr<cairo_path_t> path;
    double bold = 0;
};

class Lettering {
public:
    explicit Lettering(const Look& look);
    ~Lettering();
    Lettering(const Lettering&) = delete;
    Lettering& operator=(const Lettering&) = delete;

    // Nothing when no typeface of the look has the character.
    std::optional<Glyph> shape(char32_t character) const;
    // Paints the glyph's box with its upper left corner at the given point.
    void paint(cairo_t* canvas, const Glyph& glyph, int x, int y) const;

private:
    struct LoadedFace {
        const Face* face;
        FT_Face freeType;
        cairo_font_face_t* cairo;
    };

    const Look& look_;
    FT_Library library_ = nullptr;
    std::vector<LoadedFace> faces_;
    cairo_t* scratch_ = nullptr;
};

}  // namespace kit
