/*
 * Scrolls rows up and down and moves a bar beside them to show how far the list has come. The kind
 * of list picks a Look, which sets both the range of the motion and the track of the bar. Each
 * tick moves the list before the bar is placed, so the bar follows the new offset.
 */
#include "Widgets/VerticalScrollLayer.h"

#include <algorithm>

#include "App/Layout.h"
#include "App/Progress.h"
#include "scene/Stage.h"

struct VerticalScrollLayer::Look {
    float rowHeight;
    int rowsInView;
    const char* barFrame;
    float barScale;
    float barX;
    float barTop;
    float barBottom;
};

namespace {

using Look = VerticalScrollLayer::Look;
constexpr Look hubScores{50, 5, "ScrollBlock.png", 0.9f, 253, -74, -260};
constexpr Look gameOverScores{55, 4, "ScrollBlock.png", 0.9f, 260, -70, -225};
constexpr Look achievements{100, 3, "Achievment/ScrollBlock.png", 1, 357, 671, 445};

const Look& lookOf(ScreenId listType) {
    if (listType == ScreenId::Achievements) return achievements;
    // Every list but the achievements is taken for scores, and a stored setting picks between
    // their two looks.
    return stored(keys::scoresLook) == 2 ? hubScores : gameOverScores;
}

ScrollMotion motionOf(const Look& look, size_t rowCount) {
    // Twelve rows of hubScores hide 12 - 5 = 7, a range of 0 to 350; with five or fewer it is 0 to
    // 0.
    const int hiddenRows = std::max(0, static_cast<int>(rowCount) - look.rowsInView);
    return {{0, static_cast<float>(hiddenRows) * look.rowHeight}, {.slack = 100, .deceleration = 4000}};
}

}  // namespace

Ref<VerticalScrollLayer> VerticalScrollLayer::scrollLayerWithNodes(std::vector<Ref<ItemNode>> rows,
                                                                   ScreenId listType) {
    return std::make_shared<VerticalScrollLayer>(std::move(rows), lookOf(listType));
}

VerticalScrollLayer::VerticalScrollLayer(std::vector<Ref<ItemNode>> rows, const Look& look)
    : ScrollLayer(Vertical, rows, motionOf(look, rows.size())),
      look_(look),
      bar_(Sprite::fromFrame(look.barFrame)) {
    constexpr size_t rowsWithoutBar = 3;
    bar_->setScale(look.barScale);
    bar_->setOpacity(rows.size() > rowsWithoutBar ? 255 : 0);
    addChild(bar_, 1000);
    placeBar();
}

void VerticalScrollLayer::setScrollLayerPos(Point point, int speed) {
    constexpr float readingHeight = 144;
    // A point at height 44 raises the offset by 100, which lifts it to 144 if the range allows.
    travel(offset() + readingHeight - point.y, static_cast<float>(speed));
}

void VerticalScrollLayer::update(float dt) {
    move(dt);
    placeBar();
    updateItems(dt);
}

void VerticalScrollLayer::placeBar() {
    const float length = motion().range().high;
    // The length is 0 when all rows fit, which must not be divided by. Clamping keeps the bar on
    // its track while the list is pulled past an end.
    const float part = length > 0 ? std::clamp(offset() / length, 0.0f, 1.0f) : 0;
    bar_->setPosition({look_.barX, look_.barTop + (look_.barBottom - look_.barTop) * part});
}

// The first finger leads.
bool VerticalScrollLayer::touchBegan(Touch& touch) { return !isHeld() && ScrollLayer::touchBegan(touch); }

// The rows take hold of the finger where it first moves on the list. One that leaves the list and comes back
// finds the row again that it had.
void VerticalScrollLayer::touchMoved(Touch& touch) {
    const Point corner = Layout{stage().windowSize()}.centered(127, 185);
    if (!Rect{corner.x, corner.y, 723, 415}.contains(touch.position())) return;
    // This makes the first move count as 0, so the rows do not jump by the way the finger made
    // outside the list.
    if (!motion().isDragged()) dragFrom(touch.position());
    ScrollLayer::touchMoved(touch);
}
