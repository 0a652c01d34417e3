// A typeface as pictures: glyphs on the pages of a BMFont description (its text format), with offsets,
// advances and kerning in pixels. Labels use it through layOutText; others may place glyphs themselves.
#pragma once

#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "base/Shared.h"
#include "render/Texture.h"

class BitmapFont {
public:
    struct Glyph {
        Rect pixels;        // of its page, from the top left corner; without any for a blank
        Point offset;       // from the pen at the line's top to the top left corner, y down
        float advance = 0;  // how far the pen moves on
        int page = 0;
    };

    // Without pictures yet. Nothing for a damaged description, with one log line that names the source.
    static std::optional<BitmapFont> parse(std::string_view description, std::string_view source);

    float lineHeight() const { return lineHeight_; }
    // None for a character that the font lacks, with one log line each.
    const Glyph* glyph(char32_t character) const;
    // Moves the second character nearer to the first or away from it.
    float kerning(char32_t first, char32_t second) const;
    // None when the page's picture can't be loaded.
    const Ref<Texture>& texture(const Glyph& glyph) const { return pages_[glyph.page].texture; }

private:
    friend class BitmapFontCache;
    struct Page {
        std::string file;
        Ref<Texture> texture;
    };

    std::string name_;
    float lineHeight_ = 0;
    std::vector<Page> pages_;
    std::unordered_map<char32_t, Glyph> glyphs_;
    std::unordered_map<uint64_t, float> kerning_;
    mutable std::set<char32_t> missing_;  // told once each
};

// The fonts in use, by file name. Labels keep the font that they show.
class BitmapFontCache {
public:
    BitmapFontCache();
    // None when the file is missing or damaged, with one log line a file.
    Ref<const BitmapFont> load(const std::string& file);
    void remove(const std::string& file) { fonts_.erase(file); }
    void forget(const Texture& texture);

private:
    static Ref<const BitmapFont> read(const std::string& file);

    std::map<std::string, Ref<const BitmapFont>> fonts_;  // none for one that can't be read
};

inline BitmapFontCache& bitmapFontCache() { return shared<BitmapFontCache>(); }
