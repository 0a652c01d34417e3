#include "HeadGear/GearAim.h"

#include <algorithm>

Point withinReach(Point finger, const Layout& layout) {
    const Point lowest = layout.centered(70, 0), highest = layout.centered(954, 650);
    return {std::clamp(finger.x, lowest.x, highest.x), std::min(finger.y, highest.y)};
}
