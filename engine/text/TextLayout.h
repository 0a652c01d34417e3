// Places the glyphs of a text: lines, wrapping, kerning and alignment, as a plain function.
#pragma once

#include <string_view>
#include <vector>

#include "text/BitmapFont.h"

enum class TextAlign { Left, Center, Right };

struct TextLayout {
    struct Place {
        const BitmapFont::Glyph* glyph;  // the font's
        Point position;                  // of its lower left corner, from the text's own
    };
    std::vector<Place> glyphs;  // blanks left out
    Size size;                  // as wide as the longest line
};

// Lines end at "\n" and, with a wrap width above 0, between words or Chinese and Japanese characters.
// A Japanese word that is wider than that breaks where it must, any other stands alone on its line and
// sticks out. Lines are made about equally long.
TextLayout layOutText(std::string_view text, const BitmapFont& font, float wrapWidth, TextAlign align);
