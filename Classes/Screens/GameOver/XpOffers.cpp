/*
 * Offers extra experience for a video or for currency, through two buttons that stay hidden until
 * refresh finds their offer open. Each offer can be taken once, and the gain goes out through
 * pay_. The owner calls refresh again when the player's standing may have changed.
 */
#include "Screens/GameOver/XpOffers.h"

#include "App/Layout.h"
#include "App/Localisation.h"
#include "Economy/XpBoost.h"
#include "Missions/MissionManager.h"
#include "Store/RewardedVideo.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Motions.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"

// addButton already uses menu_ in the initialiser list, so menu_ has to be declared before video_
// and boost_.
XpOffers::XpOffers(int score, Pay pay)
    : score_(score),
      pay_(std::move(pay)),
      video_(addButton("videobutton.png", 100, &XpOffers::watchVideo)),
      boost_(addButton("xpbuttonplus.png", 250, &XpOffers::askForBoost)) {
    addChild(menu_);
}

Ref<MenuItem> XpOffers::addButton(const char* picture, float x, void (XpOffers::*pressed)()) {
    auto button = makePictureButton(picture, [this, pressed] { (this->*pressed)(); });
    button->setPosition(Layout{stage().windowSize()}.fromLeft(x, 100));
    button->setVisible(false);
    button->runAction(pulse(0.8f, 1.07f, 0.87f));
    menu_->addChild(button);
    return button;
}

void XpOffers::refresh() {
    // A used boost ends the video offer too, but a used video leaves the boost open.
    video_->setVisible(!isVideoUsed_ && !isBoostUsed_ && score_ > 0 && isVideoReady());
    // Too little currency doesn't hide the boost; buyBoost then offers some.
    boost_->setVisible(!isBoostUsed_ && quoteXpBoost().obstacle != Obstacle::NotForSale);
}

void XpOffers::watchVideo() {
    if (isVideoReady()) {
        // The player may be gone when the answer comes: then the next quiet screen awards it.
        showVideo({FilmReward::Kind::Experience, videoXp()},
                  [self = WeakRef<Object>(ref()), this](bool isWatched) {
                      if (isWatched && !self.expired()) pay_(filmRewards::takeExperience());
                  });
    } else {
        openPopup(MessagePopup::create(ScreenId::GameOver, "VIDEO UNAVAILABLE!",
                                       {{"OK", [this] { pay_(videoXp()); }}}));
    }
    isVideoUsed_ = true;
    refresh();
}

// A score of 250 gives 20.
int XpOffers::videoXp() const { return percentOf(score_, 8); }

void XpOffers::askForBoost() {
    const std::string question =
        fillText(LocalizedString("DO YOU WANT TO BOOST '%d' XP AND RANK UP?"), {missingXp()});
    const std::string price = std::to_string(quoteXpBoost().price);
    openPopup(MessagePopup::create(ScreenId::GameOver, question,
                                   {{"Cancel"}, {price, [this] { buyBoost(); }, "Zont.png"}}));
}

void XpOffers::buyBoost() {
    // Quoted anew, as the state may differ from when the question was asked. Below, pay takes the
    // price and pay_ hands out the experience.
    const Deal deal = quoteXpBoost();
    isBoostUsed_ = true;
    refresh();
    if (deal.isPossible()) {
        pay(deal);
        pay_(missingXp());
    } else if (deal.obstacle == Obstacle::Currency) {
        popups().offerCurrency(deal.price, deal.currency, ScreenId::GameOver);
    }
}
