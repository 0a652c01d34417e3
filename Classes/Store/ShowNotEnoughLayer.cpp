/*
 * Builds the bank as one popup with three tabs, each a button and a list; all are filled at the
 * start and then shown or hidden. Rows of packs lead to a purchase, free rows to a film or to a
 * reward with its web page. When a popup over the bank closes, the free rewards still open are
 * compared with those on show, and that list alone is rebuilt if they differ.
 */
#include "Store/ShowNotEnoughLayer.h"

#include "App/Layout.h"
#include "App/Sheets.h"
#include "App/WebPages.h"
#include "JavaBridge.h"
#include "Store/FreeRewards.h"
#include "Store/IAPHelper.h"
#include "Store/OfferWall.h"
#include "Store/RewardedVideo.h"
#include "Store/StoreEvents.h"
#include "Store/StoreSheets.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Motions.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

static constexpr const char* backgroundSheet = "EndToEndBG-hd";

bool ShowNotEnoughLayer::init() {
    if (!ModalPopup::init()) return false;
    openAs(ScreenId::Bank);
    setDimming(210);
    bringStoreSheets(opener());
    // Sheets have to be there before buildFrame and fill ask for pictures.
    addSheet(backgroundSheet);
    IAPHelper::fetchPrices();
    buildFrame();
    for (const BankTab tab : {BankTab::CoinPacks, BankTab::ZontPacks, BankTab::FreeCurrency}) fill(tab);
    // Touches the button and the list of every tab, so buildFrame and all three fills must have
    // run before.
    show(tab_);
    reportBank(opener());
    return true;
}

void ShowNotEnoughLayer::buildFrame() {
    const Layout layout{stage().windowSize()};
    auto background = put(*this, Sprite::fromFrame("EndToEndBG.png"), layout.centered(512, 323));
    background->setScale(layout.fullWidthScale(), 1);

    constexpr struct {
        BankTab tab;
        const char* picture;
        float x;
    } tabs[] = {{BankTab::CoinPacks, "Bank/CoinBankNode.png", 435},
                {BankTab::ZontPacks, "Bank/ZontBankNode.png", 605},
                {BankTab::FreeCurrency, "Bank/FreeBankNode.png", 775}};
    auto tabMenu = put(*this, Menu::create(), {0, 0}, 1, -1);
    for (const auto& row : tabs) {
        // A reference into tabs_, so that show can later scale and disable this very button.
        Ref<MenuItem>& button = at(row.tab).button;
        button = put(*tabMenu, makeButton(row.picture, [this, tab = row.tab] { show(tab); }),
                     layout.centered(row.x, 543));
        // Scaling between 0.8 and 1 then leaves the anchored edge in place, and the buttons stay
        // in line.
        button->setAnchor({0.5f, 0});
    }

    auto menu = put(*this, Menu::create(), {0, 0}, 1, 3);
    put(*menu, makeButton("CloseButton.png", [this] { close(); }), layout.fromRight(900, 600));
    put(*menu, makeOfferWallButton(ScreenId::Bank), layout.fromLeft(200, 650))
        ->runAction(pulse(0.8f, 1.3f, 1.1f));
    addChild(CurrencyBar::create(ScreenId::Bank, {.button = "D_ZontCoinButton.png", .leadsToBank = false}),
             3);
}

std::vector<Ref<ItemNode>> ShowNotEnoughLayer::makePacks(CurrencyKind kind) {
    std::vector<Ref<ItemNode>> rows;
    for (const BankPack& pack : bankPacks()) {
        if (pack.currency != kind) continue;
        // Keeps just the pack's id; whether the game is online is asked at each press, not when
        // the row is made.
        rows.push_back(BankNode::forPack(pack, [item = pack.id] {
            if (isOnlineFor(ScreenId::Bank)) IAPHelper::purchase_product(item, ScreenId::Bank);
        }));
    }
    return rows;
}

std::vector<Ref<ItemNode>> ShowNotEnoughLayer::makeFreeRows() {
    // The film's row is there even when no free reward is left, so this list has at least one row,
    // as fill needs.
    std::vector<Ref<ItemNode>> rows{BankNode::forVideo([this] { watchVideo(); })};
    // Remembered for popupClosed, which compares it with what is open then.
    freeRewards_ = openFreeRewards();
    for (const FreeReward* reward : freeRewards_)
        rows.push_back(BankNode::forReward(*reward, [this, reward] { claim(*reward); }));
    return rows;
}

void ShowNotEnoughLayer::fill(BankTab tab) {
    // Looked up by the tab's code less 1, as at() does, so the order has to follow that of
    // BankTab.
    constexpr ScreenId listTypes[] = {ScreenId::CoinPacks, ScreenId::ZontPacks, ScreenId::FreeRewards};
    auto rows = tab == BankTab::CoinPacks   ? makePacks(CurrencyKind::Coins)
                : tab == BankTab::ZontPacks ? makePacks(CurrencyKind::Zonts)
                                            : makeFreeRows();
    // Needs at least one row, so there must be a pack of each currency. The cast relies on every
    // row being made by BankNode.
    std::static_pointer_cast<BankNode>(rows.back())->cutRope();
    Ref<PagedScrollLayer>& list = at(tab).list;
    // On a refill the old list leaves the screen before the new one takes its place in the tab.
    if (list) list->removeFromParent();
    list = PagedScrollLayer::scrollLayerWithNodes(std::move(rows), listTypes[codeOf(tab) - 1]);
    put(*this, list, {-118, 314}, 1, 2);
}

void ShowNotEnoughLayer::show(BankTab tab) {
    tab_ = tab;
    for (Tab& other : tabs_) {
        const bool isShown = &other == &at(tab);
        other.button->setScale(isShown ? 1 : 0.8f);
        other.button->setEnabled(!isShown);
        other.list->setVisible(isShown);
        // A hidden list is still a child of the bank, so its touches are switched off apart from
        // its visibility.
        other.list->setshouldTouch_(isShown);
    }
}

void ShowNotEnoughLayer::watchVideo() {
    if (!isVideoReady()) return openPopup(MessagePopup::create(ScreenId::Bank, "VIDEO UNAVAILABLE!"));
    // Holds the bank weakly, since the answer may come after it has closed. The film is then still
    // reported, but no popup opens here, and the owed Zonts are left for news::tell.
    showVideo({FilmReward::Kind::Zonts, 1}, [bank = WeakRef<UILayer>(ref<UILayer>())](bool isWatched) {
        if (!isWatched) return;
        reportWatchedVideo("BANK LAYER");
        if (bank.expired()) return;
        popups().openReward(RewardKind::WatchedVideo, filmRewards::owedZonts(), ScreenId::Bank);
    });
}

void ShowNotEnoughLayer::claim(const FreeReward& reward) {
    if (!isOnlineFor(ScreenId::Bank)) return;
    // Comes before the popup, so that the balance in the event is the one from before this reward.
    reportFreeReward(reward);
    popups().openReward(RewardKind::FreeCoins, reward.coins, ScreenId::Bank, reward.givenKey);
    openWebPage(settingOf(reward.page));
}

void ShowNotEnoughLayer::popupClosed(PopupKind /*kind*/) {
    // Compares the pointers in their order; while they are equal the list is left as it is.
    if (openFreeRewards() == freeRewards_) return;  // none was collected
    fill(BankTab::FreeCurrency);
    // The new list has no state yet and may belong to a tab that isn't open, so what is shown is
    // set again for all.
    show(tab_);
}

// The offer wall takes the first back key for itself.
void ShowNotEnoughLayer::backKeyPressed() {
    // Bee7DidHide is asked only where Java is there. The key reaches the base class without Java,
    // or when the answer is 1.
    if (!isJavaThere() || Bee7DidHide() == 1) ModalPopup::backKeyPressed();
}

void ShowNotEnoughLayer::handBack() {
    // Added in init for every opener, so it is dropped without a condition, unlike the store's
    // sheets.
    dropSheet(backgroundSheet);
    dropStoreSheets(opener());
    ModalPopup::handBack();
}
