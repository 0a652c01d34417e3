// What puppets, coin bags and the hero's gloves hang on: a straight strip of rope between two points.
// Whoever owns the ends lays it out again each tick.
#pragma once

#include "graphics/Texture.h"
#include "scene/Node.h"

class VRope {
public:
    // A rope sags a little: it ends this part of its length before the point that it is laid to. The
    // strings of a puppet end at its hands, not behind them.
    static constexpr float ropeSag = 0.01f;
    static constexpr float threadSag = 0.1f;

    // It belongs to the layer's picture from its first laying out until it is destroyed.
    VRope(Node& layer, const Ref<Texture>& texture, float sag = ropeSag);
    ~VRope();
    VRope(const VRope&) = delete;
    VRope& operator=(const VRope&) = delete;

    // In the layer's units.
    void layOut(Point from, Point to);
    // Until it is laid out again.
    void hide();

private:
    Ref<Node> strip_;
    float sag_;
};
