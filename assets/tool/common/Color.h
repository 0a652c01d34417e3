// The kit's colours. Everything is painted from one small warm palette, by name, so that sheets made
// by different hands still look like one theatre. The names and tones are the table in Color.cpp.
#pragma once

#include <string>
#include <string_view>

#include "common/DataFile.h"

namespace kit {

struct Color {
    double r = 0, g = 0, b = 0, a = 1;

    constexpr Color(double red, double green, double blue, double alpha = 1)
        : r(red), g(green), b(blue), a(alpha) {}
    // "wood", "#a06030" or "#a0603080"; each "+" or "-" behind it lightens or darkens, "/50" leaves 50 %
    // of it opaque: "wood--", "red+/40". Throws std::invalid_argument for a colour nobody knows.
    Color(const char* name) : Color(std::string_view(name)) {}
    explicit Color(std::string_view name);

    Color mix(const Color& other, double part) const;
    // Shadows turn to brown and lights to cream rather than to black and white.
    Color dark(double by = 0.28) const;
    Color light(double by = 0.28) const;
    Color clear(double alpha) const { return {r, g, b, a * alpha}; }
};

// As written on that line of a data file, which a mistake is blamed on.
Color readColor(const std::string& text, const DataLine& line);

// The palette, one colour a line.
std::string listColors();

}  // namespace kit
