/*
 * Builds the loadout screen once in init: default gear for the next game, the buttons, the price
 * of repairing everything and a sticker for each broken power-up. After that the stickers look
 * after themselves, and update asks for the total price anew. Repairs are paid for in popups over
 * this screen, which is why the price is polled and not stored.
 */
#include "Shops/SelectionLayer.h"

#include <algorithm>

#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SceneManager.h"
#include "Economy/Repairs.h"
#include "Missions/MissionManager.h"
#include "Shops/RepairSticker.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "graphics/ColorLayer.h"
#include "scene/Stage.h"

namespace {

constexpr float leaveSeconds = 0.3f;

Layout layout() { return {stage().windowSize()}; }

// What comes with every game, if it is the player's.
void chooseDefaults() {
    // Writes into the next game that MissionManager holds. A power-up in another state than Owned
    // leaves its field as it was.
    const auto isOwned = [](PowerUpType type) {
        return stateOf(findPowerUp(type)->stateKey) == ItemState::Owned;
    };
    NextGame& next = missions().nextGame();
    if (isOwned(PowerUpType::FirePunch)) next.punch = PowerUpType::FirePunch;
    if (isOwned(PowerUpType::ArcadeGear)) next.headGear = PowerUpType::ArcadeGear;
}

}  // namespace

// The pointers lead to the entries of buildablePowerUps(), and the result keeps the order of that
// list.
std::vector<const PowerUp*> brokenPowerUps() {
    std::vector<const PowerUp*> broken;
    for (const PowerUp& powerUp : buildablePowerUps()) {
        if (missions().getRepairStatus(powerUp.type).isRepairing()) broken.push_back(&powerUp);
    }
    return broken;
}

Point placeOfSticker(int index, int count) {
    // Ten can be broken at most; two rows are all that fits above the buttons.
    const int columns = count > 8 ? 5 : 4;
    // With 6 stickers there are 4 columns. Index 5 falls in row 1, which holds 2, so it stands
    // half a step right of the middle: x = 512 + 75 = 587, y = 425 - 200 = 225.
    const int row = index / columns;
    const int inRow = std::min(columns, count - row * columns);
    const float fromMiddle = static_cast<float>(index % columns) - static_cast<float>(inRow - 1) / 2;
    return {512 + 150 * fromMiddle, 425 - 200 * static_cast<float>(row)};
}

bool SelectionLayer::init() {
    if (!UILayer::init()) return false;
    openAs(ScreenId::Loadout);
    chooseDefaults();

    auto theatre = Sprite::fromFrame("Title.png");
    put(*this, theatre, layout().center(), layout().coveringScale(theatre->contentSize().width));
    addChild(ColorLayer::create({0, 0, 0}, 200));
    put(*this, Sprite::fromFrame("RepairHeading.png"), layout().centered(512, 650));
    putText(*this, makeLabel("BROKEN ITEMS", headingFont, 600), layout().centered(512, 580), 0.5f, {330, 40});
    addButtons();
    addRepairPrice();
    addStickers();
    addChild(CurrencyBar::create(ScreenId::Loadout, {.tab = BankTab::ZontPacks}));
    // Sets the price before the first frame, since its label starts empty and its tag visible.
    update(0);
    scheduleUpdate();
    return true;
}

void SelectionLayer::addStickers() {
    // The list is taken once. A power-up that is repaired later keeps its sticker, now with a
    // tick, and the others don't move.
    const auto broken = brokenPowerUps();
    const int count = static_cast<int>(broken.size());
    for (int i = 0; i < count; ++i) {
        const int item = codeOf(broken[i]->type);
        auto open = [item] { popups().openItem(item, ItemCategory::PowerUps, ScreenId::Loadout); };
        const Point place = placeOfSticker(i, count);
        put(*this, std::make_shared<RepairSticker>(*broken[i], open), layout().centered(place.x, place.y));
    }
}

void SelectionLayer::addButtons() {
    auto menu = Menu::create();
    addChild(menu);
    const auto add = [&](const char* frame, const char* text, Point place, float scale, float room,
                         std::function<void()> pressed) {
        auto caption = makeLabel(text);
        auto button = makeTextButton(frame, caption, fitted(*caption, 0.7f, {room, 60}), std::move(pressed));
        put(*menu, button, place, scale);
        return caption;
    };
    add("UIButtonPlay.png", "FIGHT", layout().fromRight(900, 50), 0.9f, 170,
        [this] { leave(leaveSeconds, SceneManager::showLoading); });
    add("BackButton.png", "HOME", layout().fromLeft(135, 685), 1, 160, [this] {
        store().setValue(keys::isNotFromGame, 1);
        leave(leaveSeconds, SceneManager::showMainMenu);
    });
    repairCaption_ = add("MainButton.png", "REPAIR ALL", layout().centered(512, 50), 0.9f, 200,
                         [] { popups().openRepairAll(ScreenId::Loadout); });
    // The caption's place without a price. Since update counts from here and not from the current
    // position, the shift stays at 40 instead of growing with each frame.
    captionMiddle_ = repairCaption_->position();
}

// Tag, symbol and label share one node, so update can hide them together when nothing is left to
// pay.
void SelectionLayer::addRepairPrice() {
    addChild(repairPrice_);
    put(*repairPrice_, Sprite::fromFrame("PriceTag.png"), layout().centered(620, 52));
    put(*repairPrice_, Sprite::fromFrame("CommonZont.png"), layout().centered(645, 54), 0.55f);
    repairPriceLabel_ =
        putText(*repairPrice_, makeLabel("", smallFont), layout().centered(620, 57), 0.75f, {30, 30});
}

void SelectionLayer::update(float /*dt*/) {
    const int price = quoteRepairOfAll().price;
    repairPrice_->setVisible(price > 0);
    repairCaption_->setPosition(captionMiddle_ - Point(price > 0 ? 40 : 0, 0));  // makes room for the price
    repairPriceLabel_->setText(std::to_string(price));
}
