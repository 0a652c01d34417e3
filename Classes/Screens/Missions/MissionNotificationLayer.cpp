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
    if (Ref<UILayer> screen = find(opener))
        screen->addChild(makeScreen<MissionNotificationLayer>(mission, opener), popupZ + 1);
}

bool MissionNotificationLayer::init() {
    if (!UILayer::init()) return false;
    addSheet("PauseLayer-hd");
    const Layout layout{stage().windowSize()};
    const Point above = layout.centered(512, 900);
    auto banner = put(*this, Sprite::fromFrame("Banner.png"), above, 0.9f);
    put(*banner, Sprite::fromFrame("TickMission.png"), {45, 70}, 1.2f);
    // The text as it stands outside of a game.
    const std::string text = missions().getMissionInfo(mission_, ScreenId::GameOver);
    putText(*banner, makeLabel(text, brownFont, 550), {370, 65}, 1, {530, 80});

    banner->runAction(act::sequence(act::call([] { SoundManager::playSoundEffect(Sound::Tick); }),
                                    act::moveTo(0.25f, layout.centered(512, 705)), act::delay(1.5f),
                                    act::moveTo(0.25f, above), act::call([this] { removeFromParent(); })));

    if (std::ranges::find(claimingScreens, opener_) == std::end(claimingScreens)) return true;
    scheduleOnce("openMissions", 0.1f, [this] {
        if (!find(ScreenId::PauseAndMissions)) popups().openMissions(opener_);
    });
    return true;
}
