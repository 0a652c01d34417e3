/*
 * Draws a sprite's frame as a slice of a pie. The percentage becomes an angle, rays from the
 * frame's middle are cut off at the picture's sides, and the pieces between them become triangles
 * around that middle. The geometry is done in units where the whole frame reaches from -1 to 1;
 * only the vertices are turned into world places and texture pixels.
 */
#include "graphics/ProgressTimer.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "render/Renderer.h"

Ref<ProgressTimer> ProgressTimer::create(std::string_view frameName) {
    return create(frameCache().find(frameName));
}

Ref<ProgressTimer> ProgressTimer::create(Ref<const SpriteFrame> frame) {
    auto timer = std::make_shared<ProgressTimer>();
    timer->setFrame(std::move(frame));
    return timer;
}

void ProgressTimer::setPercentage(float percentage) { percentage_ = std::clamp(percentage, 0.0f, 100.0f); }

namespace {

// What the sheet holds of the picture, as seen from the frame's middle: the frame reaches from -1 to 1.
struct Sides {
    float left, bottom, right, top;

    // Where the hand at this angle leaves them.
    Point edge(float degrees) const {
        // Sine and cosine are swapped against the usual so that 0 degrees points up and 90 to the
        // right.
        const Point direction{std::sin(radians(degrees)), std::cos(radians(degrees))};
        auto reach = [](float part, float low, float high) {
            // A ray that runs along one axis isn't limited by the other. At 45 degrees in a full
            // frame both reaches are about 1.41, which ends at the corner (1, 1).
            return part == 0 ? std::numeric_limits<float>::max() : (part > 0 ? high : low) / part;
        };
        return direction * std::min(reach(direction.x, left, right), reach(direction.y, bottom, top));
    }
    // Of the corners, clockwise from the top, and the full turn.
    std::array<float, 5> stops() const {
        auto angle = [](float x, float y) { return degrees(std::atan2(x, y)); };
        // atan2 gives negative angles on the left, hence the added 360. A full frame has its stops
        // at 45, 135, 225, 315 and 360.
        return {angle(right, top), angle(right, bottom), 360 + angle(left, bottom), 360 + angle(left, top),
                360};
    }
};

}  // namespace

void ProgressTimer::draw(Renderer& renderer, const Transform& toWorld) {
    if (!frame() || opacity() == 0 || percentage_ == 0) return;
    const auto& [texture, pixels, rims] = *frame();
    const Point middle = Point(contentSize().width, contentSize().height) * 0.5f;
    // A flip swaps the rims. In a frame 100 wide, a rim of 10 puts the side at 10 / 50 - 1 = -0.8.
    const float left = (flipX() ? rims.right : rims.left) / middle.x - 1;
    const float bottom = (flipY() ? rims.top : rims.bottom) / middle.y - 1;
    const Sides sides{left, bottom, left + pixels.width / middle.x, bottom + pixels.height / middle.y};

    auto vertex = [&](Point place) {
        const Point part{(place.x - sides.left) / (sides.right - sides.left),
                         (place.y - sides.bottom) / (sides.top - sides.bottom)};
        // Texture rows count downwards: the top side has part.y 1 and, unflipped, takes row 0.
        const Point shown{flipX() ? 1 - part.x : part.x, flipY() ? part.y : 1 - part.y};
        return Renderer::Vertex{toWorld.apply((place + 1.0f) * middle),
                                {pixels.x + shown.x * pixels.width, pixels.y + shown.y * pixels.height}};
    };
    // A fan around the middle, with a stop at each corner that the hand has passed.
    std::array<Renderer::Vertex, 15> triangles;
    size_t count = 0;
    // 25 percent end at 90 degrees: one triangle runs from 0 to 45, a second from 45 to 90. At 100
    // percent all five stops are used, which fills the 15 vertices.
    const float end = percentage_ * 3.6f;
    float from = 0;
    for (const float corner : sides.stops()) {
        const float to = std::min(corner, end);
        for (const Point point : {Point(0, 0), sides.edge(from), sides.edge(to)})
            triangles[count++] = vertex(point);
        // The comparison is exact, since min returns end itself unchanged.
        if (to == end) break;
        from = to;
    }
    renderer.drawTriangles(*texture, std::span(triangles).first(count), Tint::of(color(), opacity()));
}
