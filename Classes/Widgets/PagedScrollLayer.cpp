/*
 * Scrolls a row of items sideways and, when a screen is attached, brings one board to rest at
 * window x 0. Each tick moves the list first; once it rests, a board in focus that is not yet
 * selected is reported to the screen and the nearest one is pulled to x 0. A touch on the list
 * stops it, a drag can send it gliding, and a tap goes straight to snapping. Lists without a
 * screen skip selecting and snapping, which use that pointer unchecked.
 */
#include "Widgets/PagedScrollLayer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "App/Layout.h"
#include "scene/Stage.h"

namespace {

// The list ends where this much of its items is left on screen.
struct Geometry {
    float highEnd;
    float itemWidth;
    // At 0 the list can scroll until its last item stands at x 0.
    float itemsInView;
};

constexpr Geometry boards{100, 322, 0};
constexpr Geometry packs{0, 245, 2.4f};
constexpr Geometry freeRewards{0, 240, 3};

constexpr const Geometry& geometryOf(ScreenId listType) {
    switch (listType) {
        case ScreenId::CoinPacks:
        case ScreenId::ZontPacks:
            return packs;
        case ScreenId::FreeRewards:
            return freeRewards;
        default:
            return boards;
    }
}

ScrollMotion motionOf(ScreenId listType, size_t itemCount) {
    const Geometry& list = geometryOf(listType);
    // Five boards give 5 * 322 = 1610, so the offset runs from -1610, with the last board at 0, up
    // to 100. Six packs give 3.6 * 245 = 882.
    const float hidden = (static_cast<float>(itemCount) - list.itemsInView) * list.itemWidth;
    // A wider window shows more packs. Boards end with the last one in focus, whatever the window.
    const float extraView = list.itemsInView > 0 ? stage().windowSize().width - Layout::frame.width : 0;
    return {{extraView - hidden, list.highEnd}, {.slack = 0, .deceleration = 3000}};
}

}  // namespace

Ref<PagedScrollLayer> PagedScrollLayer::scrollLayerWithNodes(std::vector<Ref<ItemNode>> items,
                                                             ScreenId listType,
                                                             PagedScrollLayerDelegate* screen) {
    return std::make_shared<PagedScrollLayer>(std::move(items), listType, screen);
}

// The items are copied, not moved, because the same call reads their size and the order of its
// arguments is not fixed.
PagedScrollLayer::PagedScrollLayer(std::vector<Ref<ItemNode>> items, ScreenId listType,
                                   PagedScrollLayerDelegate* screen)
    : ScrollLayer(Horizontal, items, motionOf(listType, items.size())), screen_(screen) {}

void PagedScrollLayer::setScrollLayerPos(Point world, int speed) {
    constexpr int speedNearEnds = 600;
    if (world.x == 0) return;
    // A positive x takes the list away from its high end, a negative one away from its low end, so
    // each is measured against that end.
    const bool startsNearEnd = world.x > 0 ? offset() > 3 : offset() < motion().range().low + 85;
    if (startsNearEnd && speed != sectionSpeed) speed = speedNearEnds;
    travel(offset() - world.x, static_cast<float>(speed));
}

void PagedScrollLayer::update(float dt) {
    constexpr int settlingSpeed = 500;
    move(dt);
    if (screen_ && motion().isResting()) {
        // Selecting comes before snapping, which may start a journey and so end the rest.
        selectBoardInFocus();
        snap(settlingSpeed);
    }
    updateItems(dt);
    const float step = offset() - std::exchange(lastOffset_, offset());
    if (screen_ && step != 0) screen_->setRotationOfCog(step);
}

void PagedScrollLayer::selectBoardInFocus() {
    int candidate = -1;
    for (int i = 0; i < itemCount(); ++i) {
        const float x = worldPlaceOf(*items()[i]).x + 0.5f;
        // These bounds span 335 units, more than a board's 322, so two boards can match; the later
        // unselected one wins.
        if (x >= -167 && x < 168 && !screen_->isSelected(i)) candidate = i;
    }
    if (candidate >= 0) screen_->selectBoard(candidate);
}

void PagedScrollLayer::snap(int speed) {
    if (items().empty()) return;
    auto distance = [&](int board) { return std::abs(std::trunc(worldPlaceOf(*items()[board]).x)); };
    int nearest = 0;
    for (int i = 1; i < itemCount(); ++i) {
        // On a tie the later board wins: of two at -161 and 161, the one at 161.
        if (distance(i) <= distance(nearest)) nearest = i;
    }
    if (screen_->isHeading(nearest) && nearest + 1 < itemCount()) ++nearest;
    setScrollLayerPos(worldPlaceOf(*items()[nearest]), speed);
}

// Between the screen's floor and the buttons at its top.
bool PagedScrollLayer::touchBegan(Touch& touch) {
    const Point place = touch.position();
    const bool isOnList =
        place.x > 0 && place.x < stage().windowSize().width && place.y > 50 && place.y < 630;
    return isOnList && ScrollLayer::touchBegan(touch);
}

// Boards fly on at one speed; packs hardly glide after a slow drag.
float PagedScrollLayer::velocityAfter(Point way) const {
    constexpr float flingSpeed = 1400;
    // For packs a move of 30 units gives 600, and 70 or more reach the full 1400.
    const float fastest = screen_ ? flingSpeed : std::min(flingSpeed, 20 * lengthOf(way));
    return way.x == 0 ? std::clamp(motion().velocity(), -fastest, fastest) : std::copysign(fastest, way.x);
}

void PagedScrollLayer::touchEnded(Touch& touch) {
    noteSway(touch);
    if (!isHeldBy(touch)) return;
    ScrollLayer::touchEnded(touch);
    // After a fling the list still has velocity here, so update settles it later.
    if (screen_ && motion().isResting()) snap(selectionSpeed);
}

void PagedScrollLayer::noteSway(const Touch& touch) {
    constexpr float tapLength = 5;
    const Layout layout{stage().windowSize()};
    const float x = touch.position().x;
    const float way = x - touch.startPosition().x;
    int delay = PagedScrollLayerDelegate::noDelay;
    if (std::abs(way) >= tapLength) {
        direction_ = way > 0 ? -1 : 1;
    } else {
        const float left = layout.centered(108, 0).x;
        const float middle = layout.center().x;
        const float right = layout.centered(915, 0).x;
        if (x != middle) direction_ = x < middle ? -1 : 1;
        if (x == left || x == middle || x == right) return;  // neither here nor there
        const bool isNear = x > left && x < right;
        delay = isNear ? PagedScrollLayerDelegate::shortDelay : PagedScrollLayerDelegate::longDelay;
    }
    if (screen_) screen_->setaddDelay_(delay);
}
