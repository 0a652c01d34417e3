/*
 * Builds a board from one row of a shop: a heading gets its text once, an item gets poster, name
 * and multiplier plus marks that can change. Each update works out the marks from the item's
 * present state and draws them again when they differ from those shown.
 */
#include "Shops/ShopBoard.h"

#include "App/Localisation.h"
#include "App/PowerUps.h"
#include "App/Progress.h"
#include "Widgets/Makers.h"
#include "text/TextFormat.h"

namespace {

// Gloves are the one group without a multiplier.
bool hasMultiplier(const Item& item) {
    return item.category != ItemCategory::Costumes || !isGlove(CostumeId(item.number));
}

}  // namespace

ShopBoard::ShopBoard(const Shop& shop, const ShopRow& row)
    : HallBoard(row.heading ? "HeadingBoard.png" : "BoardUI.png", {0.5f, row.heading ? 0.77f : 0.83f},
                row.heading ? Perspective::KeepsSize : Perspective::Shrinks) {
    // A heading leaves item_ empty, and update relies on that to skip it.
    if (!row.heading) item_ = UICommon::sharedUICommon().getDetail(row.item, shop.category);
    item_ ? makeItem(shop, row) : makeHeading(shop, row);
}

void ShopBoard::makeHeading(const Shop& shop, const ShopRow& row) {
    const float scale = row.textScale * scaleOfTranslation(1, shop.headingScales);
    constexpr Size room{160, 60};  // below curtain and cogs
    putText(button(), makeLabel(row.heading), {45, 95}, scale, room)->setRotation(-90);
}

void ShopBoard::makeItem(const Shop& shop, const ShopRow& row) {
    put(button(), Sprite::fromFrame(item_->poster), row.poster);
    // Added between poster and labels, so the marks keep that place among the children however
    // often they are rebuilt.
    button().addChild(markHolder_);
    // The scale for the language multiplies that of the row: PirateClothes in Spanish gets 0.65 *
    // 0.74 = 0.481.
    const float nameScale = row.textScale * scaleOfTranslation(1, shop.nameScales, row.item);
    putText(button(), makeLabel(item_->name), {167, 48}, nameScale, {235, 50});
    if (hasMultiplier(*item_)) {
        put(button(), Sprite::fromFrame("XPHolder.png"), {30, 235});
        putText(button(), makeLabel(fillText(LocalizedString("%dx"), {item_->multiplier}), smallFont),
                {30, 239}, 1.2f, {66, 40});
    }
    show(currentMarks());
}

void ShopBoard::update(float dt) {
    HallBoard::update(dt);
    if (!item_) return;
    const Marks marks = currentMarks();
    // Badges compare by address and not by text; a false difference costs no more than a rebuild.
    if (marks != marks_) show(marks);
}

ShopBoard::Marks ShopBoard::currentMarks() const {
    const ItemState state = item_->state();
    Marks marks = {.badge = badgeOf(*item_),
                   .isLocked = state == ItemState::Locked || state == ItemState::PartCollected};
    // Stars and the alert are for power-ups; other items keep the defaults, which draw neither.
    if (item_->category != ItemCategory::PowerUps) return marks;
    const PowerUp& powerUp = *findPowerUp(PowerUpType(item_->number));
    if (state == ItemState::Owned) marks.stars = stored(powerUp.starKey);
    // An empty stockKey means that there is no stock to run out.
    marks.isBroken = !powerUp.stockKey.empty() && stored(powerUp.stockKey) < 1;
    return marks;
}

void ShopBoard::show(const Marks& marks) {
    marks_ = marks;
    markHolder_->removeAllChildren();
    const auto add = [&](const char* frame, Point place, float scale = 1) {
        put(*markHolder_, Sprite::fromFrame(frame), place, scale);
    };
    if (marks.isLocked) add("BoardLock1.png", {170, 195});
    if (marks.badge) add(marks.badge, {165, 0});
    // Zero draws no stars, 1 draws three empty ones. With 4, the first star is full (4 > 1 and 4 >
    // 2), the second half full (4 > 3 but not 4 > 4) and the third empty.
    for (int star = 0; star < 3 && marks.stars > 0; ++star) {
        const Point place{100 + 65 * static_cast<float>(star), 0};
        add("StarBoundaryNotFill.png", place);
        if (marks.stars > 2 * star + 1) add("StarLeftHalfFilled.png", place + Point(1, 0));
        if (marks.stars > 2 * star + 2) add("StarRightHalfFilled.png", place);
    }
    if (marks.isBroken) add("Powerup_AlertSign.png", {165, 85}, 1.5f);
}
