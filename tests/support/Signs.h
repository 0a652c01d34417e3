// What a player can read on the screen and reach: texts, and pictures by their frame's name. What sleeps
// under a popup is none of it.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Geometry.h"

struct Sign {
    std::string text;  // in one line, or the picture's frame
    Point place;       // of its middle, in the window
};

// In the order in which they are drawn.
std::vector<Sign> readTexts();
// The topmost with that name.
std::optional<Sign> findSign(std::string_view name);
// The middles of all buttons that can be pressed.
std::vector<Point> findButtons();
// Tells what there is instead.
std::string describeMissingSign(std::string_view name);
