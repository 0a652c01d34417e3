// What assets/fonts/fonts.txt tells: the typefaces to draw with, how each kind of lettering looks, and
// which fonts the game gets, each with the characters that it needs.
#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "common/Color.h"
#include "fonts/Texts.h"

namespace kit {

// Lengths of a face are parts of the size it is drawn in, those of a look are pixels.
struct Face {
    std::filesystem::path file;
    double scale = 1;
    double bold = 0;
    double wide = 1;
    std::set<char32_t> only;  // empty: all that the typeface has
};

struct Look {
    std::vector<Face> faces;  // a character comes from the first that has it
    double size = 0;
    int line = 0;
    int base = 0;  // from the line's top down to the letters' feet
    Color fillTop = "white", fillBottom = "white";
    Color outline = "ink";
    double outlineWidth = 0;
    Color shadow = "ink";
    double shadowDrop = 0;
};

struct Font {
    std::string name;
    const Look* look = nullptr;
    std::set<char32_t> characters;
    bool drawsTexts = true;
    // Set when this font stands in for another one in one language.
    std::string language, replaces;
};

struct FontBook {
    std::map<std::string, Look> looks;
    std::vector<Font> fonts;
};

FontBook readFontBook(const std::filesystem::path& file, const std::vector<Text>& texts);

}  // namespace kit
