// Numbers as the analytics group them: "0-500", "500-1000" up to "4000 and above". A bound belongs to the
// range above it.
#pragma once

#include <initializer_list>
#include <string>

inline std::string rangeOf(int number, std::initializer_list<int> bounds) {
    int lower = 0;
    for (const int bound : bounds) {
        if (number < bound) return std::to_string(lower) + "-" + std::to_string(bound);
        lower = bound;
    }
    return std::to_string(lower) + " and above";
}

// A whole game's points.
inline std::string scoreRange(int score) {
    return rangeOf(score, {1500, 4000, 10000, 20000, 30000, 50000, 70000, 100000});
}
