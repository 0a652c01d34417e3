/*
 * Lists the achievements in a scrolling column cut off by a clipping window, and pays out their
 * rewards. A row doesn't claim anything itself: its button calls collect, which claims, saves,
 * redraws the row and lets the currency bar receive the reward.
 */
#include "Screens/Missions/AchievementLayer.h"

#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Effects/ClippingNode.h"
#include "Missions/Achievements.h"
#include "Screens/Missions/AchievementNode.h"
#include "Widgets/Makers.h"
#include "Widgets/UIRoot.h"
#include "Widgets/VerticalScrollLayer.h"
#include "scene/Stage.h"

bool AchievementLayer::init() {
    if (!ModalPopup::init()) return false;
    auto board = showBoard("PopUpBG.png", {512, 384}, {.from = 1, .to = 1, .seconds = 0});
    addCloseButton(*board);
    putText(*board, makeLabel("* ACHIEVEMENTS *"), {382, 458}, 0.7f, {440, 60});

    std::vector<Ref<ItemNode>> rows;
    // A row keeps a reference to its achievement, not a copy, so what all() returns must outlive
    // the rows.
    for (const Achievement& achievement : achievements::all())
        rows.push_back(
            std::make_shared<AchievementNode>(achievement, [this](AchievementNode& row) { collect(row); }));

    auto root = put(*this, UIRoot::create(), Layout{stage().windowSize()}.centered(0, 0));
    auto window = ClippingNode::clippingNodeWithRect({127, 185, 900, 345});
    root->addChild(window);
    put(*window, VerticalScrollLayer::scrollLayerWithNodes(rows, ScreenId::Achievements), {492, -210});

    currencyBar_ =
        CurrencyBar::create(opener(), {.button = "D_popupZontCoinButton.png", .leadsToBank = false});
    addChild(currencyBar_, 1);
    return true;
}

void AchievementLayer::collect(AchievementNode& row) {
    // A refused claim ends here, with nothing saved, played or redrawn.
    if (!achievements::claim(row.achievement().number)) return;
    store().SaveData();
    SoundManager::playSoundEffect(Sound::Click);
    row.show();
    // The place still holds after row.show(), which empties the row's panel but doesn't move it.
    currencyBar_->receive(CurrencyKind::Zonts, row.tickPlace());
}
