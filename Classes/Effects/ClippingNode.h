// Shows of its children only what lies in a rectangle: the window that a list scrolls behind. Buttons
// can't be pressed where they don't show. The rectangle goes where the node goes and grows with what the
// node stands on, but it never turns, and the node's own scale is its children's alone.
#pragma once

#include "scene/Node.h"

class ClippingNode : public Node {
public:
    // In the parent's units, from the node's origin.
    static Ref<ClippingNode> clippingNodeWithRect(Rect region);

    // The content takes the region's size.
    void setClippingRegion(Rect region);

protected:
    bool opensTo(Point world) const override;
    void drawWithChildren(Renderer& renderer, const Transform& toWorld) override;

private:
    Rect regionInWindow(Point origin) const;

    Rect region_;
};
