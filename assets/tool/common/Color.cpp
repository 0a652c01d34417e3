/*
 * Turns written colours into red, green, blue and alpha, and derives lighter and darker shades
 * from them. The constructor takes a name apart from its end: first the opacity, then the signs,
 * and findTone looks up what is left as hex digits or in the palette. Shades are blends made by
 * mix, so one name can pass through several of them. An unknown name leaves as
 * std::invalid_argument, which readColor turns into an error that names the data line.
 */
#include "common/Color.h"

#include <cstdio>
#include <cstdlib>
#include <stdexcept>

namespace kit {
namespace {

struct Tone {
    std::string_view name;
    uint32_t rgb;
    const char* use;
};

constexpr Tone palette[] = {
    {"ink", 0x3b1d12, "outlines, the darkest tone"},
    {"night", 0x2c2038, "backstage dark"},
    {"umber", 0x5f3520, "dark wood, shadowed corners"},
    {"wood", 0xb8733a, "planks, frames, ladders"},
    {"oak", 0xd99a55, "light wood, the stage floor"},
    {"brass", 0xdba436, "fittings, cogs, bells"},
    {"gold", 0xffc93c, "coins, stars, prizes"},
    {"iron", 0x8b8790, "nails, chains"},
    {"silver", 0xcfd2d6, "silver hearts, blades"},
    {"paper", 0xf6e3b8, "posters, scrolls, panels to write on"},
    {"cream", 0xfff5dc, "icons and writing on colours"},
    {"white", 0xffffff, "gleams"},
    {"red", 0xd63a2c, "curtains, the hero's gloves, warnings"},
    {"wine", 0x8e2230, "curtain folds, evil"},
    {"orange", 0xf08a2c, "flames, offers"},
    {"rose", 0xee7f86, "tongues, cheeks, sweets"},
    {"skin", 0xf2b98a, "painted wooden faces"},
    {"green", 0x6fa83a, "go, buy, yes"},
    {"moss", 0x3f6b3a, "deep green cloth"},
    {"teal", 0x2f9c95, "the Zont, cool cloth"},
    {"sky", 0x7cc4dc, "air, glass"},
    {"ice", 0xc4ecf4, "frost"},
    {"blue", 0x3a6fb0, "blue cloth, water"},
    {"violet", 0x7d4f9e, "magic, space"},
};

// Each byte becomes a share of 255, and bits above the lowest 24 are ignored: 0xb8733a gives about
// 0.72, 0.45 and 0.23.
Color fromRgb(uint32_t rgb) {
    return {(rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0};
}

Color findTone(std::string_view name) {
    if (name.starts_with('#') && (name.size() == 7 || name.size() == 9)) {
        std::string digits(name.substr(1));
        char* end = nullptr;
        uint32_t value = std::strtoul(digits.c_str(), &end, 16);
        // A character that is no hex digit stops strtoul early. The text then falls through to the
        // palette, where no name starts with '#', and ends in the exception.
        if (!*end) {
            // With eight digits the lowest byte is alpha: "#a0603080" is a06030 at 128/255, about
            // half opaque.
            return digits.size() == 6 ? fromRgb(value) : fromRgb(value >> 8).clear((value & 255) / 255.0);
        }
    }
    for (const Tone& tone : palette) {
        if (tone.name == name) return fromRgb(tone.rgb);
    }
    throw std::invalid_argument("no colour is called '" + std::string(name) + "'");
}

}  // namespace

Color::Color(std::string_view name) {
    double alpha = 1;
    if (size_t slash = name.find('/'); slash != name.npos) {
        alpha = std::atof(std::string(name.substr(slash + 1)).c_str()) / 100;
        name = name.substr(0, slash);
    }
    // For a name made of signs alone, find_last_not_of gives npos, and adding 1 wraps to 0. The
    // tone is then empty and findTone throws.
    std::string_view tone = name.substr(0, name.find_last_not_of("+-") + 1);
    *this = findTone(tone);
    // Each sign works on the result of the one before: "wood--" keeps 0.8 * 0.8 = 0.64 of the
    // wood.
    for (char step : name.substr(tone.size())) *this = step == '+' ? light(0.2) : dark(0.2);
    // Multiplying keeps an alpha given in hex digits, so "/50" halves it.
    a *= alpha;
}

Color Color::mix(const Color& other, double part) const {
    return {r + (other.r - r) * part, g + (other.g - g) * part, b + (other.b - b) * part,
            a + (other.a - a) * part};
}

// The target carries this colour's own alpha, so shading leaves the opacity alone.
Color Color::dark(double by) const { return mix({0.20, 0.06, 0.10, a}, by); }
Color Color::light(double by) const { return mix({1.0, 0.96, 0.80, a}, by); }

Color readColor(const std::string& text, const DataLine& line) {
    try {
        return Color(std::string_view(text));
    } catch (const std::invalid_argument& error) {
        line.fail(error.what());
    }
}

std::string listColors() {
    std::string list;
    for (const Tone& tone : palette) {
        char line[120];
        // The name is printed as a C string, which needs palette names to be literals with a
        // closing zero.
        std::snprintf(line, sizeof line, "%-8s #%06x  %s\n", tone.name.data(), tone.rgb, tone.use);
        list += line;
    }
    return list;
}

}  // namespace kit
