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

void ClippingNode::drawWithChildren(Renderer& renderer, const Transform& toWorld) {
    Point origin = toWorld.apply({0, 0});
    renderer.pushClip({origin.x + region_.x, origin.y + region_.y, region_.width, region_.height});
    Node::drawWithChildren(renderer, toWorld);
    renderer.popClip();
}
