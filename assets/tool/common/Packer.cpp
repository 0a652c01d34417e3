/*
 * Packs frames onto a sheet by tracking the rim below the frames placed so far. pack sorts the
 * frames once and tries one sheet width after another; packInto lays out all of them for each
 * width, asking restingHeight for the highest place and letting cover move the rim down. The steps
 * of the rim adjoin without gaps from left to right, which both helpers rely on.
 */
#include "common/Packer.h"

#include <algorithm>
#include <climits>
#include <numeric>

namespace kit {
namespace {

// The upper rim of what is placed so far, as steps from left to right.
struct Step {
    int x, y, width;
};

// Where the frame lies highest up when its left edge stands on step `first`; INT_MAX when it sticks out.
int restingHeight(const std::vector<Step>& rim, size_t first, int width) {
    int y = 0;
    for (size_t i = first; width > 0; ++i) {
        if (i == rim.size()) return INT_MAX;
        y = std::max(y, rim[i].y);
        width -= rim[i].width;
    }
    return y;
}

// Expects `added` to start at the left edge of step `first` and to fit. Steps beneath it go, and
// the last one is cut if it sticks out: a rim of 100 at y 0, covered by 30 at y 20, becomes 30 at
// 20 and 70 at 0.
void cover(std::vector<Step>& rim, size_t first, Step added) {
    int left = added.width;
    size_t end = first;
    while (left > 0 && rim[end].width <= left) left -= rim[end++].width;
    if (left > 0) {
        rim[end].x += left;
        rim[end].width -= left;
    }
    rim.erase(rim.begin() + first, rim.begin() + end);
    rim.insert(rim.begin() + first, added);
}

Packing packInto(const std::vector<Rect>& sizes, const std::vector<size_t>& order, int width, int gap) {
    Packing packing{.places = sizes};
    // Each frame takes a gap on its right, so the rim is one gap wider than the sheet. A frame as
    // wide as the sheet still fits.
    std::vector<Step> rim{{0, 0, width + gap}};
    for (size_t index : order) {
        Rect& place = packing.places[index];
        int lowest = INT_MAX;
        size_t best = 0;
        for (size_t i = 0; i < rim.size(); ++i) {
            int y = restingHeight(rim, i, place.width + gap);
            // On equal height the leftmost step wins. Step 0 starts with the full width, so a
            // place is found as long as the sheet is as wide as the widest frame.
            if (y < lowest) {
                lowest = y;
                best = i;
            }
        }
        place.x = rim[best].x;
        place.y = lowest;
        cover(rim, best, {place.x, lowest + place.height + gap, place.width + gap});
        packing.width = std::max(packing.width, place.x + place.width);
        packing.height = std::max(packing.height, place.y + place.height);
    }
    return packing;
}

}  // namespace

std::optional<Packing> pack(const std::vector<Rect>& sizes, int limit, int gap) {
    std::vector<size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) {
        // Tallest first, then widest; equal sizes keep their given order.
        return std::pair(sizes[a].height, sizes[a].width) > std::pair(sizes[b].height, sizes[b].width);
    });
    int widest = 1;
    for (const Rect& size : sizes) widest = std::max(widest, size.width);
    std::optional<Packing> best;
    // Widened before multiplying, since the product of two ints could overflow.
    auto area = [](const Packing& packing) { return int64_t(packing.width) * packing.height; };
    for (int width = widest; width <= limit; width += 32) {
        Packing packing = packInto(sizes, order, width, gap);
        if (packing.height <= limit && (!best || area(packing) < area(*best))) best = std::move(packing);
    }
    return best;
}

}  // namespace kit
