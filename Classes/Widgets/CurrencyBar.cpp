/*
 * Shows the two stored balances and asks for them again on every tick, so whoever changes a
 * balance needs no call to the bar. Its buttons open the bank or the free video on behalf of the
 * owning screen. A stream of coins or Zonts is only a picture and leaves the balances alone.
 */
#include "Widgets/CurrencyBar.h"

#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

static Point fromRight(Point place) { return Layout{stage().windowSize()}.fromRight(place.x, place.y); }

CurrencyBar::CurrencyBar(ScreenId owner, const Look& look)
    : menu_(Menu::create()),
      coins_(addCount(keys::coins, {825, 706})),
      zonts_(addCount(keys::zonts, {825, 673})) {
    addChild(menu_, -1);
    // Owner and tab are copied, since the look may be a temporary that is gone before the button
    // is pressed.
    auto openBank = [owner, tab = look.tab] { popups().openBank(tab, owner); };
    put(*menu_, makeButton(look.button, openBank, greyWhenPressed), fromRight({889, 685}))
        ->setEnabled(look.leadsToBank);
    if (look.offersVideo) addVideoButton(owner, look.videoPlace);
    scheduleUpdate();
}

CurrencyBar::Count CurrencyBar::addCount(Key key, Point place) {
    auto label =
        putText(*this, makeLabel(std::to_string(stored(key)), smallFont), fromRight(place), 0.9f, {95, 30});
    label->setAnchor({0, 0.5f});
    return {key, label, stored(key)};
}

void CurrencyBar::addVideoButton(ScreenId owner, Point place) {
    auto watch = [owner] { popups().openFreeVideo(owner); };
    put(*menu_, makeButton("FreeTag.png", watch, greyWhenPressed), fromRight(place), 1.2f);
    putText(*this, makeLabel("*FREE*", headingFont, 500), fromRight(place - Point(0, 10)), 0.6f, {112, 40});
}

void CurrencyBar::update(float /*dt*/) {
    // Pointers, so that the new number is kept in the members themselves.
    for (Count* count : {&coins_, &zonts_}) {
        const int now = stored(count->key);
        if (count->shown == now) continue;
        count->shown = now;
        count->label->setText(std::to_string(now));
    }
}

void CurrencyBar::receive(CurrencyKind kind, Point from) {
    constexpr float speed = 1067;
    const bool isCoins = kind == CurrencyKind::Coins;
    const Point icon = fromRight(isCoins ? Point(802, 703) : Point(802, 669));
    // Both ends are points of the window and become the bar's own units, in which the speed
    // counts.
    putStream(*this, isCoins ? "PCoin.png" : "PZont.png", toLocal(from), toLocal(icon), speed);
    SoundManager::playSoundEffect(Sound::KeyMove);
}
