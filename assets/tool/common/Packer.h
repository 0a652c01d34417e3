// Finds a place on a sheet for every frame, with the sheet as small as it gets.
#pragma once

#include <optional>
#include <vector>

namespace kit {

struct Rect {
    int x = 0, y = 0, width = 0, height = 0;
};

struct Packing {
    int width = 0, height = 0;
    std::vector<Rect> places;  // in the order of the sizes given
};

// Nothing when the frames don't fit on a sheet of side `limit`, `gap` pixels apart.
std::optional<Packing> pack(const std::vector<Rect>& sizes, int limit, int gap);

}  // namespace kit
