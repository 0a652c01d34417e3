/*
 * Lays items out in a container and turns one finger's touches into calls on the motion, whose
 * position then places the container. Subclasses call move each tick and choose the velocity for a
 * glide.
 */
#include "Widgets/ScrollLayer.h"

#include <cmath>
#include <utility>

#include "base/Log.h"
#include "input/Menu.h"

ScrollLayer::ScrollLayer(Axis axis, Items items, const ScrollMotion& motion)
    : axis_(axis), items_(std::move(items)), motion_(motion) {
    expect(!items_.empty(), "at least one node is necessary in array nodes!");
    addChild(container_);
    Point place{0, 0};
    for (const Ref<ItemNode>& item : items_) {
        // The place advances before it is used, so items 322 wide stand at 322, 644 and so on.
        place[axis] += axis == Horizontal ? item->getWidth() : -item->getHeight();
        item->setPosition(place);
        item->setAnchor({0, 0.5f});
        container_->addChild(item);
    }
    listenToTouches(Menu::touchPriority - 1, false);
    scheduleUpdate();
}

void ScrollLayer::move(float dt) {
    motion_.step(dt);
    placeContainer();
}

void ScrollLayer::updateItems(float dt) {
    for (const Ref<ItemNode>& item : items_) item->update(dt);
}

void ScrollLayer::placeContainer() {
    Point place{0, 0};
    place[axis_] = motion_.position();
    container_->setPosition(place);
}

float ScrollLayer::lengthOf(Point way) { return std::floor(std::hypot(way.x, way.y)); }

bool ScrollLayer::touchBegan(Touch& touch) {
    // A newer finger replaces the one held, whose later events then fail isHeldBy.
    finger_ = touch.ref<Touch>();
    dragFrom(touch.position());
    motion_.stop();
    return true;
}

void ScrollLayer::touchMoved(Touch& touch) {
    constexpr float stillLength = 3;
    constexpr float takeOverLength = 10;
    if (!isHeldBy(touch)) return;

    const Point way = touch.position() - std::exchange(lastPoint_, touch.position());
    // A move of 3 units or less sets the velocity to 0, so a finger that slows down before lifting
    // flings nothing.
    motion_.drag(way[axis_], lengthOf(way) > stillLength ? velocityAfter(way) : 0);
    placeContainer();
    const bool isDrag = lengthOf(touch.position() - touch.startPosition()) > takeOverLength;
    if (takesOverTouches_ && isDrag) takeOverTouch(touch);
}

void ScrollLayer::touchEnded(Touch& touch) {
    if (!isHeldBy(touch)) return;
    finger_.reset();
    takesOverTouches_ = true;
    motion_.release();
}

// A finger that is taken away flings nothing, and a journey that began under it goes on.
void ScrollLayer::touchCancelled(Touch& touch) {
    if (!isHeldBy(touch)) return;
    finger_.reset();
    takesOverTouches_ = true;
    if (!motion_.isDragged()) return;
    motion_.stop();
    // Releasing after the stop lets a list pulled past its end walk back.
    motion_.release();
}
