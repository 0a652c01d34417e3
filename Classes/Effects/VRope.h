// What puppets, coin bags and the hero's gloves hang on: a straight strip of rope between two points.
// Whoever owns the ends lays it out again each tick, then has it drawn there.
#pragma once

#include "render/Texture.h"
#include "scene/Node.h"

class VRope {
public:
    // Seen at once. It ends a little short of the point that it is laid to. Points are in the layer's units.
    static Ref<VRope> createWithPoints(Point from, Point to, Node& layer, const Ref<Texture>& texture);
    ~VRope();
    VRope(const VRope&) = delete;
    VRope& operator=(const VRope&) = delete;

    void resetWithPoints(Point from, Point to);
    // Shows it as it is laid out.
    void updateSprites();
    // Lays out nothing: it hides the rope until the next updateSprites.
    void updateSpritesThread();

private:
    VRope(Node& layer, const Ref<Texture>& texture);

    Ref<Node> strip_;
    Point from_{0, 0};
    Point to_{0, 0};
};
