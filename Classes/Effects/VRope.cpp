/*
 * Draws a rope as one textured rectangle that hangs in the caller's layer: the points are stored
 * first, and updateSprites turns them into the strip's length, place and angle. Without that
 * second call, new points don't show.
 */
#include "Effects/VRope.h"

#include <cmath>
#include <glm/geometric.hpp>

#include "render/Renderer.h"

namespace {

// The texture again and again, as often as the strip's length takes.
class Strip : public Node {
public:
    explicit Strip(Ref<Texture> texture) : texture_(std::move(texture)) {
        if (texture_) texture_->setRepeating(true);
        // The left end is the pivot, so updateSprites can put the strip at from_ and turn it
        // towards to_.
        setAnchor({0, 0.5f});
        setVisible(false);
    }
    void setLength(float length) { setContentSize({length, texture_ ? texture_->size().height : 0}); }

protected:
    void draw(Renderer& renderer, const Transform& toWorld) override {
        if (!texture_) return;
        Size size = contentSize();
        renderer.drawRect(*texture_, {0, 0, size.width, size.height}, size, toWorld, {});
    }

private:
    Ref<Texture> texture_;
};

}  // namespace

VRope::VRope(Node& layer, const Ref<Texture>& texture) : strip_(std::make_shared<Strip>(texture)) {
    layer.addChild(strip_);
}

// The layer holds the strip too, so giving up strip_ alone would leave the rope on the screen.
VRope::~VRope() { strip_->removeFromParent(); }

Ref<VRope> VRope::createWithPoints(Point from, Point to, Node& layer, const Ref<Texture>& texture) {
    Ref<VRope> rope(new VRope(layer, texture));
    rope->resetWithPoints(from, to);
    rope->updateSprites();
    return rope;
}

void VRope::resetWithPoints(Point from, Point to) {
    from_ = from;
    to_ = to;
}

void VRope::updateSprites() {
    constexpr float missing = 0.01f;
    const Point way = to_ - from_;
    // A way of 200 gives a strip of 198.
    static_cast<Strip&>(*strip_).setLength(glm::length(way) * (1 - missing));
    strip_->setPosition(from_);
    strip_->setRotation(-degrees(std::atan2(way.y, way.x)));
    strip_->setVisible(true);
}

void VRope::updateSpritesThread() { strip_->setVisible(false); }
