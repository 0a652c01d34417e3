#include "Effects/VRope.h"

#include <box2d/b2_body.h>

#include <cmath>
#include <glm/geometric.hpp>

#include "base/Log.h"
#include "graphics/Renderer.h"

namespace {

// The texture again and again, as often as the strip's length takes.
class Strip : public Node {
public:
    explicit Strip(Ref<Texture> texture) : texture_(std::move(texture)) {
        if (texture_) texture_->setRepeating(true);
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

static Point pixels(b2Vec2 metres) {
    constexpr float pixelsPerMetre = 32;
    return {metres.x * pixelsPerMetre, metres.y * pixelsPerMetre};
}

VRope::VRope(Node& layer, const Ref<Texture>& texture, float sag, const b2Body* from, const b2Body* to)
    : strip_(std::make_shared<Strip>(texture)), sag_(sag), fromBody_(from), toBody_(to) {
    layer.addChild(strip_);
}

VRope::~VRope() { strip_->removeFromParent(); }

Ref<VRope> VRope::createWithPoints(Point from, Point to, Node& layer, const Ref<Texture>& texture) {
    Ref<VRope> rope(new VRope(layer, texture, 0.01f, nullptr, nullptr));
    rope->resetWithPoints(from, to);
    rope->updateSprites();
    return rope;
}

Ref<VRope> VRope::createRope(const b2Body& from, const b2Body& to, Node& layer, const Ref<Texture>& texture) {
    Ref<VRope> thread(new VRope(layer, texture, 0.1f, &from, &to));
    thread->reset();
    return thread;
}

void VRope::resetWithPoints(Point from, Point to) {
    from_ = from;
    to_ = to;
}

void VRope::reset() {
    if (!expect(fromBody_ && toBody_, "only a rope between bodies knows its ends")) return;
    resetWithPoints(pixels(fromBody_->GetPosition()), pixels(toBody_->GetPosition()));
}

void VRope::updateThreadRagdoll(float drop) {
    if (!expect(fromBody_, "only a rope between bodies knows its ends")) return;
    constexpr float below = 35;
    const Point top = pixels(fromBody_->GetPosition());
    resetWithPoints(top, top - Point(0, drop + below));
}

void VRope::updateSprites() {
    const Point way = to_ - from_;
    static_cast<Strip&>(*strip_).setLength(glm::length(way) * (1 - sag_));
    strip_->setPosition(from_);
    strip_->setRotation(-degrees(std::atan2(way.y, way.x)));
    strip_->setVisible(true);
}

void VRope::updateSpritesThread() { strip_->setVisible(false); }
