// What puppets, coin bags and the hero's gloves hang on: a straight strip of rope between two points.
// Whoever owns the ends lays it out again each tick, then has it drawn there.
#pragma once

#include "graphics/Texture.h"
#include "scene/Node.h"

class b2Body;

class VRope {
public:
    // A rope, seen at once. It ends a little short of the point that it is laid to. Points are in the
    // layer's units.
    static Ref<VRope> createWithPoints(Point from, Point to, Node& layer, const Ref<Texture>& texture);
    // The string of a puppet, unseen at first. It ends at the hand, not behind it. The bodies outlive it.
    static Ref<VRope> createRope(const b2Body& from, const b2Body& to, Node& layer,
                                 const Ref<Texture>& texture);
    ~VRope();
    VRope(const VRope&) = delete;
    VRope& operator=(const VRope&) = delete;

    void resetWithPoints(Point from, Point to);
    // From body to body.
    void reset();
    // Straight down from the first body, to a little below the drop.
    void updateThreadRagdoll(float drop);

    // Shows it as it is laid out.
    void updateSprites();
    // Hides it until the next updateSprites.
    void updateSpritesThread();

private:
    VRope(Node& layer, const Ref<Texture>& texture, float sag, const b2Body* from, const b2Body* to);

    Ref<Node> strip_;
    float sag_;  // the part of its length that it ends too early
    const b2Body* fromBody_;
    const b2Body* toBody_;
    Point from_{0, 0};
    Point to_{0, 0};
};
