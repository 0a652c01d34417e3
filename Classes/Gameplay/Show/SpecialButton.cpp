/*
 * Runs one special's button from a row of fixed data: its pictures, its places and the store keys
 * behind it. The button starts disabled beyond the screen's edge, slides in and out on demand, and
 * takes taps only after it has arrived. The count lives in the store, while the recharge is
 * counted here and shown by the button's opacity.
 */
#include "Gameplay/Show/SpecialButton.h"

#include <algorithm>

#include "App/Progress.h"
#include "Fight/DisplayPlaces.h"
#include "Gameplay/Game.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"

struct SpecialRow {
    std::string_view holder;
    std::string_view icon;
    Point iconPlace;
    Point countPlace;

    Key countKey;
    Key designsKey;  // how many the player owns
    // The lowest player level at which the button is unlocked.
    int rank;

    Point place;  // beside its post
    float hiddenX;
};

namespace {

// In the order of the enum Special, whose value is the index.
constexpr SpecialRow rows[] = {
    {
        .holder = "IconHolderAura.png",
        .icon = "IconAura.png",
        .iconPlace{120, 60},
        .countPlace{225, 90},
        .countKey = keys::auras,
        .designsKey = keys::auraDesignsBought,
        .rank = 2,
        .place{120, 160},
        .hiddenX = -220,
    },
    {
        .holder = "IconHolderBlast.png",
        .icon = "IconBlast.png",
        .iconPlace{130, 60},
        .countPlace{25, 90},
        .countKey = keys::blasts,
        .designsKey = keys::blastDesignsBought,
        .rank = 3,
        .place{902, 161},
        .hiddenX = 1202,
    },
};

constexpr float moveSeconds = 0.2f;
constexpr int menuZ = 12;

}  // namespace

SpecialButton::SpecialButton(Game& game, Special special, std::function<void()> fire)
    : game_(game), row_(rows[static_cast<int>(special)]) {
    button_ = MenuItem::create(Sprite::fromFrame(row_.holder), Sprite::fromFrame(row_.holder),
                               [fire = std::move(fire)](MenuItem&) { fire(); });
    put(*button_, Sprite::fromFrame(row_.icon), row_.iconPlace);
    count_ =
        put(*button_, BitmapLabel::create(std::to_string(count()), "35-hd.fnt"), row_.countPlace, 0.88f, 14);
    button_->setEnabled(false);
    button_->setPosition(placeAt(row_.hiddenX));
    game.scene().addChild(Menu::create({button_}), menuZ);
}

Point SpecialButton::placeAt(float x) const { return besidePost(game_.fight.view, {x, row_.place.y}); }

bool SpecialButton::isUnlocked() const {
    // All four must hold: for the aura, level 2, at least one design owned, two games played and
    // the first lesson stored as 1.
    return getPlayerLevel() >= row_.rank && stored(row_.designsKey) > 0 && stored(keys::gamesPlayed) >= 2 &&
           stored(keys::firstLesson) == 1;
}

void SpecialButton::bringOnScreen() {
    slideTo(row_.place.x);
    // Waits as long as the slide takes, since slideTo() has just disabled the button.
    button_->scheduleOnce("enable", moveSeconds, [this] { button_->setEnabled(true); });
}

void SpecialButton::removeOffScreen() {
    // If it leaves while still coming in, the waiting call would otherwise enable it off screen.
    button_->unschedule("enable");
    slideTo(row_.hiddenX);
}

void SpecialButton::slideTo(float x) {
    button_->setEnabled(false);
    button_->stopAllActions();
    button_->runAction(act::moveTo(moveSeconds, placeAt(x)));
}

int SpecialButton::count() const { return stored(row_.countKey); }

// To be called with a count above zero, which Specials::mayFire() checks; nothing here stops at
// zero.
void SpecialButton::spend() {
    store().addToValue(row_.countKey, -1);
    count_->setText(std::to_string(count()));
}

// isReady() says no from this moment on, though the ticks begin only after 0.5 s.
void SpecialButton::startRecharge(int ticks) {
    recharge_ = ticks;
    button_->setOpacity(50);
    button_->scheduleOnce("beginRecharge", 0.5f,
                          [this] { button_->schedule("recharge", 0.2f, [this] { rechargeTick(); }); });
}

// It brightens slowly, and quickly at the end.
void SpecialButton::rechargeTick() {
    // With 100 ticks the opacity climbs from 50 by 90 steps of 1 to 140, by 5 steps of 5 to 165
    // and by 5 steps of 18 to exactly 255. A longer recharge meets the limit of 255 early, and a
    // shorter one jumps there in endRecharge().
    const int step = recharge_ > 10 ? 1 : recharge_ > 5 ? 5 : 18;
    button_->setOpacity(std::min(button_->opacity() + step, 255));
    if (--recharge_ <= 0) endRecharge();
}

void SpecialButton::endRecharge() {
    recharge_ = 0;
    button_->setOpacity(255);
    // Needed when the recharge is ended within its first 0.5 s: the waiting call would start the
    // ticks after all.
    button_->unschedule("beginRecharge");
    button_->unschedule("recharge");
}
