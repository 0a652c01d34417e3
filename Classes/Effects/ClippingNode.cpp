/*
 * Turns the region into a rectangle in the window and uses the same one for drawing and for
 * touches, so that what is hidden can't be pressed.
 */
#include "Effects/ClippingNode.h"

#include <glm/geometric.hpp>

#include "render/Renderer.h"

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
    const Transform ground = parent() ? parent()->worldTransform() : Transform();
    // The length of a matrix column is the scale along that axis without the turn: a column (3, 4)
    // gives 5. The parent's transform is used, which leaves the node's own scale out.
    const Point scale(glm::length(ground.m[0]), glm::length(ground.m[1]));
    return {origin.x + region_.x * scale.x, origin.y + region_.y * scale.y, region_.width * scale.x,
            region_.height * scale.y};
}

bool ClippingNode::opensTo(Point world) const {
    return Node::opensTo(world) && regionInWindow(toWorld({0, 0})).contains(world);
}

void ClippingNode::drawWithChildren(Renderer& renderer, const Transform& toWorld) {
    // Each push needs its pop after the children, or the clip would stay in force for what is
    // drawn next.
    renderer.pushClip(regionInWindow(toWorld.apply({0, 0})));
    Node::drawWithChildren(renderer, toWorld);
    renderer.popClip();
}
