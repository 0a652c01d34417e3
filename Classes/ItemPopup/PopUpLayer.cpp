/*
 * Runs the talk between the item board and the small popups over it. Two waiting steps carry the
 * control: afterQuestion_ is what follows when nothing lies on top any more, afterClosing_ what
 * follows when this popup hands back. Choices, a lack of currency and a closing success notice set
 * the first, and popupClosed runs it or falls back on askedEnough. closeFor sets the second, and
 * handBack runs it.
 */
#include "ItemPopup/PopUpLayer.h"

#include <algorithm>
#include <utility>

#include "App/Layout.h"
#include "ItemPopup/SuccessNotice.h"
#include "Store/RewardedVideo.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Popups.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

static constexpr float asideScale = 0.7f;
static constexpr float resizeSeconds = 0.1f;

bool PopUpLayer::init() {
    if (!ModalPopup::init()) return false;
    openAs(ScreenId::ItemPopup);
    setDimming(220);
    addChild(CurrencyBar::create(ScreenId::ItemPopup));
    return true;
}

void PopUpLayer::showItemBoard(bool canClose) {
    background_ = showBoard("PopUpBG.png", {512, 384}, {.seconds = resizeSeconds});
    // The board must exist before the rebuild below, which builds on it at once through the
    // derived class. Whatever build reads has to be set before showItemBoard is called.
    board_.emplace(background_, [this](Spot button) { pressed(button); });
    if (canClose) {
        addCloseButton(*background_, {740, 445});
        closeOnTapOutside({120, 100, 805, 535});
    }
    rebuild();
}

void PopUpLayer::rebuild() {
    board_->clear();
    build(*board_);
}

void PopUpLayer::showTip(const char* text) {
    const Point place = Layout{stage().windowSize()}.centered(512, 55);
    tip_ = putText(*this, makeLabel(text, smallFont, 800), place, 1.1f, {880, 90});
}

void PopUpLayer::resizeBoard(float scale) {
    // Popups that put a question without an item board have no background to resize.
    if (background_) background_->runAction(act::scaleTo(resizeSeconds, scale));
}

Ref<MessagePopup> PopUpLayer::ask(std::string message, std::vector<MessageChoice> choices) {
    // Pressing a choice just notes its action, and popupClosed runs it later, so an action that
    // asks again does not open its question over the old one. Choices without an action stay as
    // they are and lead to askedEnough.
    for (MessageChoice& choice : choices)
        if (choice.chosen) choice.chosen = [this, act = choice.chosen] { afterQuestion_ = act; };
    resizeBoard(asideScale);
    auto question = MessagePopup::create(ScreenId::ItemPopup, std::move(message), std::move(choices));
    openPopup(question);
    return question;
}

void PopUpLayer::popupClosed(PopupKind /*kind*/) {
    const auto isPopup = [](const Ref<Node>& child) { return dynamic_cast<ModalPopup*>(child.get()); };
    if (std::ranges::any_of(children(), isPopup)) return;  // such as the thanks for a purchase
    // Taken out before it runs, because the step may set a new one, as tellWhatIsMissing does for
    // currency; clearing it afterwards would lose that.
    if (auto next = std::exchange(afterQuestion_, nullptr))
        next();
    else
        askedEnough();
}

void PopUpLayer::askedEnough() { resizeBoard(usualBoardScale()); }

void PopUpLayer::tellWhatIsMissing(const Deal& deal, std::function<void()> comeBack) {
    switch (deal.obstacle) {
        case Obstacle::Rank:
            ask(filled("REACH RANK %d!", {deal.rank}));
            break;
        case Obstacle::Parts:
            ask("COLLECT ALL PARTS");
            break;
        case Obstacle::PartsOrRank:
            ask(filled("COLLECT ALL PARTS OR\nREACH RANK %d!", {deal.rank}));
            break;
        case Obstacle::Currency:
            // Without a way back this stays empty, and the end of the offer leads to askedEnough.
            afterQuestion_ = std::move(comeBack);
            popups().offerCurrency(deal.price, deal.currency, ScreenId::ItemPopup);
            break;
        // There is nothing to tell, so things go on as if a question had just closed.
        case Obstacle::None:
        case Obstacle::NotForSale:
        case Obstacle::NothingLeft:
            askedEnough();
    }
}

void PopUpLayer::announceMissions(const std::vector<int>& missions) {
    for (const int mission : missions) popups().showMissionBanner(mission, opener());
}

void PopUpLayer::celebrateSuccess(const char* text, Afterwards afterwards) {
    resizeBoard(asideScale);
    if (afterwards == Afterwards::Close) afterQuestion_ = [this] { close(); };
    openPopup(makeScreen<SuccessNotice>(text));
}

void PopUpLayer::watchVideo(const FilmReward& reward, std::function<void()> watched,
                            std::function<void()> givenUp) {
    if (!isVideoReady()) {
        ask("VIDEO UNAVAILABLE!", {{"OK", [this] { close(); }}});
        return;
    }
    // The popup may be gone before the film ends, so it is held weakly. A watched film is reported
    // in either case, but the two actions run only while the popup lives.
    const WeakRef<PopUpLayer> self = ref<PopUpLayer>();
    showVideo(reward, [self, watched = std::move(watched), givenUp = std::move(givenUp)](bool isWatched) {
        if (isWatched) reportWatchedVideo("POPUP LAYER");
        if (self.expired()) return;
        isWatched ? watched() : givenUp();
    });
}

void PopUpLayer::close() {
    resizeBoard(0);
    // The tip hangs on the layer and not on the board, so shrinking the board does not hide it.
    if (tip_) tip_->setOpacity(0);
    // The dimming stays when something else is to open in this popup's place.
    if (!afterClosing_) liftDimming(resizeSeconds);
    ModalPopup::close();
}

void PopUpLayer::closeFor(std::function<void()> next) {
    afterClosing_ = std::move(next);
    close();
}

void PopUpLayer::handBack() {
    // Emptied first, so a second hand-back cannot open the next thing twice.
    if (auto next = std::exchange(afterClosing_, nullptr)) next();
    ModalPopup::handBack();
}
