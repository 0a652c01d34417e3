#include "Masks/MaskThrow.h"

#include <algorithm>

#include "base/Random.h"

namespace {

// A window that was not chosen closes in its inner part alone: who enters it from the other side throws
// all the same.
struct Window {
    float from, to;
    float innerFrom, innerTo;
};
constexpr Window windows[] = {{460, 480, 460, 470}, {505, 525, 505, 525}, {560, 580, 570, 575}};

}  // namespace

void MaskThrow::arm(int throws, RandomSource& random) {
    left_ = throws;
    armed_ = true;
    std::ranges::fill(chosen_, false);
    if (throws == 1) {
        chosen_[random.below(3)] = true;
    } else {
        chosen_[0] = chosen_[2] = true;
    }
}

bool MaskThrow::isDue(float x) {
    const auto* window =
        std::ranges::find_if(windows, [x](const Window& w) { return x >= w.from && x <= w.to; });
    if (window == std::end(windows)) {
        armed_ = true;
        return false;
    }
    if (x >= window->innerFrom && x <= window->innerTo && !chosen_[window - windows]) armed_ = false;
    if (!armed_ || left_ == 0) return false;
    armed_ = false;
    --left_;
    return true;
}
