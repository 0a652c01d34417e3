/*
 * Draws a line of text with the system's typefaces into a picture and shows that as a sprite
 * frame. The text is split into runs of one typeface and script, each run is rendered by SDL_ttf,
 * and the pieces are set side by side on a common baseline. For a label with a greatest width,
 * render repeats this with smaller letters and then with fewer characters. The opened typefaces
 * are shared by all labels.
 */
#include "text/SystemLabel.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <utility>

#include "base/Log.h"
#include "text/Utf8.h"

namespace {

// A character is drawn in the first of these that has it.
constexpr const char* typefaceFiles[] = {
    "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf",
    "/usr/share/fonts/truetype/noto/NotoSans-Regular.ttf",
    "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
    "/usr/share/fonts/truetype/noto/NotoSansThai-Regular.ttf",
    "/usr/share/fonts/truetype/noto/NotoSansDevanagari-Regular.ttf",
};
// Names come from other people: none grows beyond what a texture holds.
constexpr int widestPicture = 2048;
// Counted in characters, not bytes.
constexpr size_t longestText = 256;

class Typefaces {
public:
    Typefaces() { TTF_Init(); }
    ~Typefaces() {
        // The fonts must be closed before TTF_Quit; left to the member's own destruction they
        // would be closed after it.
        fonts_.clear();
        TTF_Quit();
    }

    // The preferred font if it has the character, else the first that does, else any; none without fonts.
    TTF_Font* fontFor(char32_t character, int size, TTF_Font* preferred) {
        // Staying with the font of the run before keeps runs long, even if an earlier file in the
        // list has the character too.
        if (preferred && TTF_GlyphIsProvided32(preferred, character)) return preferred;
        TTF_Font* any = preferred;
        for (const char* file : typefaceFiles) {
            TTF_Font* font = open(file, size);
            if (font && TTF_GlyphIsProvided32(font, character)) return font;
            if (!any) any = font;
        }
        if (!any && !std::exchange(toldMissing_, true)) {
            logWarning("no typeface for names and prices; install fonts-dejavu-core and fonts-wqy-microhei");
        }
        return any;
    }

private:
    // Opens each file once a size. A file that can't be opened stays as an empty entry and is not
    // tried again. The key compares the name's address, not its letters, which does for pointers
    // out of typefaceFiles.
    TTF_Font* open(const char* file, int size) {
        auto [place, isNew] = fonts_.try_emplace({file, size}, nullptr, TTF_CloseFont);
        if (isNew) place->second.reset(TTF_OpenFont(file, size));
        return place->second.get();
    }

    std::map<std::pair<const char*, int>, std::unique_ptr<TTF_Font, void (*)(TTF_Font*)>> fonts_;
    bool toldMissing_ = false;
};

// Scripts whose letters join or run from the right; the typeface needs to be told.
struct Script {
    char32_t first, last;
    const char* name;
    TTF_Direction direction;
};
constexpr Script plainScript = {0, 0x10FFFF, "Latn", TTF_DIRECTION_LTR};
constexpr Script specialScripts[] = {
    {0x590, 0x5FF, "Hebr", TTF_DIRECTION_RTL},   {0x600, 0x8FF, "Arab", TTF_DIRECTION_RTL},
    {0xFB50, 0xFDFF, "Arab", TTF_DIRECTION_RTL}, {0x900, 0x97F, "Deva", TTF_DIRECTION_LTR},
    {0xE00, 0xE7F, "Thai", TTF_DIRECTION_LTR},
};

// Answers a reference to one of the constants above, so that splitIntoRuns can compare scripts by
// address. Both ends of a range belong to it.
const Script& scriptOf(char32_t character) {
    for (const Script& script : specialScripts) {
        if (character >= script.first && character <= script.last) return script;
    }
    return plainScript;
}

// Neighbouring characters of one typeface and script, drawn together so that they join.
struct Run {
    TTF_Font* font;
    const Script* script;
    std::u32string characters;
};

// Walks through the characters and starts a new run wherever typeface or script changes. Without
// any typeface there are no runs, and so no picture.
std::vector<Run> splitIntoRuns(const std::string& text, int size) {
    std::vector<Run> runs;
    for (char32_t character : decodeUtf8(text).substr(0, longestText)) {
        // Line breaks and tabs become blanks: the picture has one line.
        if (character < U' ') character = U' ';
        Run* last = runs.empty() ? nullptr : &runs.back();
        TTF_Font* font = shared<Typefaces>().fontFor(character, size, last ? last->font : nullptr);
        if (!font) return {};
        // A blank keeps the script of the run before it, so that several Hebrew words stay
        // together in one run and in their right order.
        const Script* script = character == U' ' && last ? last->script : &scriptOf(character);
        if (!last || font != last->font || script != last->script) {
            // A blank after a word from the right belongs between the runs, not at the word's other end.
            bool movesBlank =
                last && last->script->direction == TTF_DIRECTION_RTL && last->characters.ends_with(U' ');
            // For a Hebrew word, a blank and "abc", the blank leaves the Hebrew run and the next
            // one becomes " abc". This must precede the push_back, after which `last` may point
            // nowhere.
            if (movesBlank) last->characters.pop_back();
            runs.push_back({font, script, movesBlank ? U" " : U""});
        }
        runs.back().characters += character;
    }
    return runs;
}

// Adds the run's coverage to the picture as premultiplied white.
void copyWhite(const SDL_Surface& run, Image& image, int left, int top) {
    for (int y = 0; y < run.h; ++y) {
        // The pitch counts bytes and may be more than the row's pixels take.
        auto* source =
            reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(run.pixels) + y * run.pitch);
        // Clips at the right edge only; drawText makes the picture high enough for each run.
        for (int x = 0; x < run.w && left + x < image.width; ++x) {
            auto alpha = static_cast<uint8_t>((source[x] & run.format->Amask) >> run.format->Ashift);
            // White times its coverage is the coverage itself, so all four channels get the same
            // value: half covered is 128, 128, 128, 128.
            std::fill_n(&image.pixels[4 * ((top + y) * image.width + left + x)], 4, alpha);
        }
    }
}

}  // namespace

// The picture's height comes from the greatest ascent and the greatest descent, which may belong
// to different runs. Ascents of 12 and 15 with heights of 16 and 18 give descents of 4 and 3, so a
// height of 19, with the runs placed at 3 and 0 from the top.
static Image drawText(const std::string& text, float fontSize) {
    using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;
    struct Piece {
        Surface surface;
        int ascent;
    };
    std::vector<Piece> pieces;
    Image image;
    int ascent = 0;
    int descent = 0;
    for (const Run& run : splitIntoRuns(text, std::clamp(static_cast<int>(std::lround(fontSize)), 1, 256))) {
        // Direction and script stay set in the shared font, so they must be given anew before each
        // run.
        TTF_SetFontDirection(run.font, run.script->direction);
        TTF_SetFontScriptName(run.font, run.script->name);
        Surface surface(
            TTF_RenderUTF8_Blended(run.font, encodeUtf8(run.characters).c_str(), {255, 255, 255, 255}),
            SDL_FreeSurface);
        if (!surface) continue;
        int runAscent = TTF_FontAscent(run.font);
        ascent = std::max(ascent, runAscent);
        descent = std::max(descent, surface->h - runAscent);
        // Beyond the widest picture the width stops growing, and copyWhite cuts off what lies
        // further right.
        image.width = std::min(image.width + surface->w, widestPicture);
        pieces.push_back({std::move(surface), runAscent});
    }
    image.height = ascent + descent;
    image.pixels.resize(4 * image.width * image.height);
    int left = 0;
    for (const Piece& piece : pieces) {
        copyWhite(*piece.surface, image, left, ascent - piece.ascent);
        left += piece.surface->w;
    }
    return image;
}

// Shrinks first, to 0.7 of the size at the least, and only then cuts. At size 20 a picture 200
// wide with 150 allowed is drawn again at 15; with 100 allowed it stops at 14 and characters must
// go. A `widest` of 0 or less sets no limit.
Image SystemLabel::render(const std::string& text, float fontSize, float widest) {
    constexpr float smallest = 0.7f;
    Image image = drawText(text, fontSize);
    if (widest <= 0 || image.width <= widest) return image;
    fontSize = std::floor(fontSize * std::max(smallest, widest / image.width));
    image = drawText(text, fontSize);
    std::u32string kept = decodeUtf8(text).substr(0, longestText);
    // Each round draws again, as only the picture tells the width. It drops whole characters
    // rather than bytes, so the UTF-8 stays valid. One goes before the mark is added, so that both
    // together keep within longestText. If nothing is left, the mark stands alone, however wide.
    while (image.width > widest && !kept.empty()) {
        kept.pop_back();
        image = drawText(encodeUtf8(kept) + "…", fontSize);
    }
    return image;
}

Ref<SystemLabel> SystemLabel::create(const std::string& text, float fontSize, float widest) {
    auto label = std::make_shared<SystemLabel>();
    label->fontSize_ = fontSize;
    label->widest_ = widest;
    // Needs the size and width set above, as it draws at once. An empty text equals the initial
    // one and draws nothing.
    label->setText(text);
    return label;
}

void SystemLabel::setText(const std::string& text) {
    if (text == text_) return;
    text_ = text;
    Image image = render(text, fontSize_, widest_);
    // Nothing could be drawn, so the frame of the former text must go.
    if (image.width == 0) {
        setFrame(Ref<const SpriteFrame>());
        return;
    }
    Size size(image.width, image.height);
    setFrame(std::make_shared<SpriteFrame>(Texture::create(image), Rect(0, 0, size.width, size.height)));
}
