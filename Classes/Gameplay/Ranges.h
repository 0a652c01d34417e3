// Numbers as the analytics group them: "0-500", "500-1000" up to "4000 and above". A bound belongs to the
// range above it.
#pragma once

#include <initializer_list>
#include <iterator>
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

// One that the player shares. Here a bound belongs to the range below it.
inline std::string sharedScoreRange(int score) {
    constexpr int bounds[] = {5000, 10000, 20000, 30000, 40000, 50000, 70000};
    if (score <= bounds[0]) return "<=" + std::to_string(bounds[0]);
    for (size_t i = 1; i < std::size(bounds); ++i) {
        if (score <= bounds[i]) return std::to_string(bounds[i - 1]) + " - " + std::to_string(bounds[i]);
    }
    return ">70000";
}
