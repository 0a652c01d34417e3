/*
 * Fills the hall with the boards, tabs and captions of whichever shop it was made for; the
 * differences between shops come from the Shop record. The main button and an opened board both
 * work on the selected row, which is looked up at that moment. The caption is renewed in every
 * update, so it follows both scrolling and changes of the item's state.
 */
#include "Shops/ShopLayer.h"

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Economy/Wardrobe.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

namespace {

constexpr Color grey{175, 175, 175};

Layout layout() { return {stage().windowSize()}; }

}  // namespace

bool ShopLayer::init() {
    if (!Hall::init()) return false;
    store().setValue(shop_.visitedKey, 1);
    putText(curtain(), makeLabel(shop_.title, headingFont, 1000), layout().centered(512, 690), 0.8f,
            {440, 60});
    for (const ShopTab& tab : shop_.tabs) addTab(tab);
    addMainButton();
    scheduleUpdate();
    return true;
}

// One board for each row, in the same order, headings included. isHeading and selectedItem index
// the rows by board and depend on this.
std::vector<Ref<HallBoard>> ShopLayer::makeBoards() {
    std::vector<Ref<HallBoard>> boards;
    for (const ShopRow& row : shop_.rows) boards.push_back(std::make_shared<ShopBoard>(shop_, row));
    return boards;
}

void ShopLayer::addMainButton() {
    auto button = put(wall(), UIButton::fromFrame("MainButton.png"), layout().centered(512, 125));
    button->setOnPressWithSelector([](UIButton& self) { self.setScale(0.98f); });
    button->setOnResetWithSelector([](UIButton& self) { self.setScale(1); });
    button->setOnReleaseWithSelector([this](UIButton&) { useSelected(); });
    caption_ = put(wall(), makeLabel("", headingFont, 450), layout().centered(515, 130));
}

void ShopLayer::addTab(const ShopTab& tab) {
    constexpr float size = 1.2f;
    auto button = put(curtain(), UIButton::fromFrame("IconBack.png"),
                      layout().centered(tab.place.x, tab.place.y), size);
    const Size face = button->contentSize();
    auto icon = put(*button, Sprite::fromFrame(tab.icon), {face.width / 2, face.height / 2}, tab.iconScale);
    // A finger on a tab doesn't pull the boards along.
    const auto press = [this, icon](UIButton& self, bool isDown) {
        list().setshouldTouch_(!isDown);
        self.setScale(isDown ? size - 0.05f : size);
        for (Sprite* part : {static_cast<Sprite*>(&self), icon.get()})
            part->setColor(isDown ? grey : Color());
    };
    button->setOnPressWithSelector([press](UIButton& self) { press(self, true); });
    button->setOnResetWithSelector([press](UIButton& self) { press(self, false); });
    // The board number is worked out now, while tab still refers to an entry of shop_.tabs; the
    // handler keeps just the number.
    button->setOnReleaseWithSelector([this, board = shop_.firstBoardOf(tab)](UIButton&) {
        SoundManager::playSoundEffect(Sound::Click);
        scrollTo(board, PagedScrollLayer::sectionSpeed);
    });
}

void ShopLayer::update(float /*dt*/) { showCaption(); }

// The number is ignored: what opens is the item of the selected board.
void ShopLayer::openBoard(int /*board*/) {
    SoundManager::playSoundEffect(Sound::Click);
    openItem();
}

// Must not be called on a heading, whose row names no item.
Item ShopLayer::selectedItem() const {
    return *UICommon::sharedUICommon().getDetail(shop_.rows[selected()].item, shop_.category);
}

void ShopLayer::openItem() { popups().openItem(selectedItem().number, shop_.category, shop_.id); }

void ShopLayer::useSelected() {
    SoundManager::playSoundEffect(Sound::Click);
    const Item item = selectedItem();
    // Power-ups aren't put on here, so they open their popup even when they are owned.
    const bool isDesign = shop_.category != ItemCategory::PowerUps;
    if (isDesign && isOwned(item.state()))
        equipItem(item, BaseMultiplier::Stays);
    else
        openItem();
}

void ShopLayer::showCaption() {
    const Caption caption = captionOf(selectedItem());
    caption_->setText(LocalizedString(textOf(caption)));
    // The code of the caption picks the scale, as some words are too long in some languages.
    const float scale = scaleOfTranslation(shop_.captionScale, shop_.captionScales, codeOf(caption));
    // Comes after setText, because the fit depends on the text that the label holds.
    caption_->setScale(fitted(*caption_, scale, {280, 70}));
}
