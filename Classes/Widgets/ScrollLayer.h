// What both scroll lists share: a row of items in a container that moves along one axis under a finger. The
// list sees touches before the buttons on it and lets them pass; once a finger really drags, the list takes
// the touch over, so that no button fires at the drag's end.
#pragma once

#include <vector>

#include "Widgets/ItemNode.h"
#include "Widgets/ScrollMotion.h"
#include "scene/Layer.h"

class ScrollLayer : public Layer {
public:
    // Holds the items; its place is how far the list is scrolled.
    const Ref<Node>& getLayerParent() const { return container_; }
    // Whether the list heeds fingers at all.
    void setshouldTouch_(bool heeds) { setInput(heeds ? Input::AsParent : Input::Off); }

    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch& touch) override;

protected:
    using Items = std::vector<Ref<ItemNode>>;
    enum Axis { Horizontal = 0, Vertical = 1 };  // which half of a Point counts

    // Items stand side by side to the right or below each other, each at the far end of its own room.
    ScrollLayer(Axis axis, Items items, const ScrollMotion& motion);

    // How fast the list glides on if a finger lets go after this move.
    virtual float velocityAfter(Point way) const = 0;
    // Fingers are measured in whole units.
    static float lengthOf(Point way);

    const Items& items() const { return items_; }
    Point worldPlaceOf(const ItemNode& item) const { return container_->toWorld(item.position()); }
    float offset() const { return motion_.position(); }
    const ScrollMotion& motion() const { return motion_; }
    void travel(float target, float speed) { motion_.travel(target, speed); }
    void move(float dt);
    void updateItems(float dt);

    // Until the finger leaves the list, after which it does so again.
    void setTakesOverTouches(bool takesOver) { takesOverTouches_ = takesOver; }
    bool isHeld() const { return !finger_.expired(); }
    bool isHeldBy(const Touch& touch) const { return finger_.lock().get() == &touch; }
    // The next move counts from here.
    void dragFrom(Point window) { lastPoint_ = window; }

private:
    void placeContainer();

    Axis axis_;
    Items items_;
    ScrollMotion motion_;
    Ref<Node> container_ = Node::create();
    WeakRef<Touch> finger_;
    Point lastPoint_{0, 0};
    bool takesOverTouches_ = true;
};
