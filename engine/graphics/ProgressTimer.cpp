#include "graphics/ProgressTimer.h"

#include <algorithm>
#include <array>
#include <cmath>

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

// Where the hand at this angle leaves a square of -1..1.
static Point edgeOfSquare(float degrees) {
    Point direction{std::sin(radians(degrees)), std::cos(radians(degrees))};
    return direction / std::max(std::abs(direction.x), std::abs(direction.y));
}

void ProgressTimer::draw(Renderer& renderer, const Transform& toWorld) {
    if (!frame() || opacity() == 0 || percentage_ == 0) return;
    const Rect& pixels = frame()->rect;
    auto vertex = [&](Point square) {
        Point part = square * 0.5f + 0.5f;
        Point shown{flipX() ? 1 - part.x : part.x, flipY() ? part.y : 1 - part.y};
        return Renderer::Vertex{toWorld.apply(part * Point(contentSize().width, contentSize().height)),
                                {pixels.x + shown.x * pixels.width, pixels.y + shown.y * pixels.height}};
    };
    // A fan around the middle, with a stop at each corner that the hand has passed.
    std::array<Renderer::Vertex, 15> triangles;
    size_t count = 0;
    float end = percentage_ * 3.6f;
    float from = 0;
    for (float corner : {45.0f, 135.0f, 225.0f, 315.0f, 360.0f}) {
        float to = std::min(corner, end);
        for (Point point : {Point(0, 0), edgeOfSquare(from), edgeOfSquare(to)})
            triangles[count++] = vertex(point);
        if (to == end) break;
        from = to;
    }
    renderer.drawTriangles(*frame()->texture, std::span(triangles).first(count),
                           Tint::of(color(), opacity()));
}
