/*
 * Shows banners for completed missions one at a time over a screen. show finds or makes the one
 * layer on its opener and queues the text there; drop animates the first text, and its last action
 * either drops the next or removes the layer. On some screens the mission menu is opened as well.
 */
#include "Screens/Missions/MissionNotificationLayer.h"

#include <algorithm>

#include "App/Layout.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "Missions/MissionManager.h"
#include "Widgets/Makers.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/Popups.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

static constexpr ScreenId claimingScreens[] = {ScreenId::GoalsHub, ScreenId::PowerUpShop,
                                               ScreenId::BoostersShop, ScreenId::CostumesShop, ScreenId::Map};

void MissionNotificationLayer::show(int mission, ScreenId opener) {
    const Ref<UILayer> screen = find(opener);
    if (!screen) return;
    Ref<MissionNotificationLayer> layer;
    // A layer already there is used again, so its banners queue up instead of covering one
    // another.
    for (const Ref<Node>& child : screen->children())
        if (auto found = std::dynamic_pointer_cast<MissionNotificationLayer>(child)) layer = found;
    if (!layer) {
        layer = makeScreen<MissionNotificationLayer>();
        screen->addChild(layer, popupZ + 1);
    }
    // The text as it stands outside of a game.
    layer->texts_.push_back(missions().getMissionInfo(mission, ScreenId::GameOver));
    // A size of 1 means that the queue was empty and nothing is running. With 2 or more, the
    // running banner gets to the new text by itself.
    if (layer->texts_.size() == 1) layer->drop();

    if (std::ranges::find(claimingScreens, opener) == std::end(claimingScreens)) return;
    // Whether the menu is open is asked when the time is up, so it isn't opened twice if it has
    // come up in the meantime.
    layer->scheduleOnce("openMissions", 0.1f, [opener] {
        if (!find(ScreenId::PauseAndMissions)) popups().openMissions(opener);
    });
}

bool MissionNotificationLayer::init() {
    addSheet("PauseLayer-hd");
    return UILayer::init();
}

void MissionNotificationLayer::drop() {
    const Layout layout{stage().windowSize()};
    const Point above = layout.centered(512, 900);
    auto banner = put(*this, Sprite::fromFrame("Banner.png"), above, 0.9f);
    put(*banner, Sprite::fromFrame("TickMission.png"), {45, 70}, 1.2f);
    putText(*banner, makeLabel(texts_.front(), brownFont, 550), {370, 65}, 1, {530, 76});

    // A plain pointer, because the banner holds this action: a counted reference inside it would
    // keep the banner alive through itself.
    const auto next = [this, banner = banner.get()] {
        banner->removeFromParent();
        // Taken out only after its banner is gone, so that show still counts the text on display.
        texts_.pop_front();
        texts_.empty() ? removeFromParent() : drop();
    };
    // A banner takes 0.25 + 1.5 + 0.25 = 2 s, so three missions take 6 s.
    banner->runAction(act::sequence(act::call([] { SoundManager::playSoundEffect(Sound::Tick); }),
                                    act::moveTo(0.25f, layout.centered(512, 705)), act::delay(1.5f),
                                    act::moveTo(0.25f, above), act::call(next)));
}
