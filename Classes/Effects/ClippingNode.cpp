#include "Effects/ClippingNode.h"

#include "graphics/Renderer.h"

Ref<ClippingNode> ClippingNode::clippingNodeWithRect(Rect region) {
    auto node = std::make_shared<ClippingNode>();
    node->setClippingRegion(region);
    return node;
}

void ClippingNode::setClippingRegion(Rect region) {
    region_ = region;
    setContentSize({region.width, region.height});
}

Rect ClippingNode::regionInWindow(Point origin) const {
    return {origin.x + region_.x, origin.y + region_.y, region_.width, region_.height};
}

bool ClippingNode::opensTo(Point world) const {
    return Node::opensTo(world) && regionInWindow(toWorld({0, 0})).contains(world);
}

void ClippingNode::drawWithChildren(Renderer& renderer, const Transform& toWorld) {
    renderer.pushClip(regionInWindow(toWorld.apply({0, 0})));
    Node::drawWithChildren(renderer, toWorld);
    renderer.popClip();
}
