#include "Shops/ShopLayer.h"

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/SceneManager.h"
#include "App/SoundManager.h"
#include "App/StatisticsManager.h"
#include "Economy/Wardrobe.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Makers.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"

namespace {

constexpr Color grey{175, 175, 175};
constexpr float widestCaption = 280;

Layout layout() { return {stage().windowSize()}; }

// Stretched from side to side, so that it hides no more of the boards on wide screens.
void putWide(Node& parent, const char* frame, float y) {
    put(parent, Sprite::fromFrame(frame), layout().centered(512, y))->setScale(layout().fullWidthScale(), 1);
}

}  // namespace

bool ShopLayer::init() {
    if (!UILayer::init()) return false;
    openAs(shop_.id);
    setBackKeyEnabled(true);
    StatisticsManager::sharedStatisticsManager().setValue(shop_.visitedKey, 1);

    putWide(*this, "UI_BG.png", 341);
    auto boards = UIRoot::create();
    addChild(boards);
    addBoards(*boards);
    addMainButton(*boards);
    auto frame = UIRoot::create();
    addChild(frame);
    addFrame(*frame);
    addChild(CurrencyBar::create(shop_.id));

    selectBoard(selected_);
    scheduleUpdate();
    return true;
}

void ShopLayer::addBoards(UIRoot& root) {
    for (const ShopRow& row : shop_.rows) {
        const int number = static_cast<int>(boards_.size());
        boards_.push_back(std::make_shared<ShopBoard>(shop_, row, [this, number] { tapBoard(number); }));
    }
    list_ = PagedScrollLayer::scrollLayerWithNodes({boards_.begin(), boards_.end()}, shop_.id, this);
    // The first heading is never in focus: the board after it stands there at the start.
    put(root, list_, {-2 * boards_.front()->getWidth(), 0});
}

void ShopLayer::addMainButton(UIRoot& root) {
    auto button = put(root, UIButton::fromFrame("MainButton.png"), layout().centered(512, 125));
    button->setOnPressWithSelector([](UIButton& self) { self.setScale(0.98f); });
    button->setOnResetWithSelector([](UIButton& self) { self.setScale(1); });
    button->setOnReleaseWithSelector([this](UIButton&) { useSelected(); });
    caption_ = put(root, makeLabel("", headingFont, 450), layout().centered(515, 130));
}

void ShopLayer::addFrame(UIRoot& root) {
    leftCog_ = put(root, Sprite::fromFrame("Cog.png"), layout().fromLeft(130, 581));
    rightCog_ = put(root, Sprite::fromFrame("Cog.png"), layout().fromRight(894, 581));
    rightCog_->setFlip(true);
    put(root, Sprite::fromFrame("DarkLight.png"), layout().center(), 2)->setOpacity(180);
    putWide(root, "TopFrame.png", 656);
    putWide(root, "BottomStrip.png", 25);
    put(root, makeLabel(shop_.title, headingFont, 1000), layout().centered(512, 690), 0.8f);
    for (const ShopTab& tab : shop_.tabs) addTab(root, tab);

    using enum LanguageCode;
    const float backScale =
        scaleByLanguage(0.78f, {{{Spanish, Portuguese, Russian}, 0.624f}, {{German, French}, 0.564f}});
    auto back = makeTextButton(
        "BackButton.png", makeLabel("BACK"), backScale, [this] { goBack(0.03f); }, greyWhenPressed);
    auto menu = Menu::create();
    root.addChild(menu);
    put(*menu, back, layout().fromLeft(135, 685));
}

void ShopLayer::addTab(UIRoot& root, const ShopTab& tab) {
    constexpr float size = 1.2f;
    auto button =
        put(root, UIButton::fromFrame("IconBack.png"), layout().centered(tab.place.x, tab.place.y), size);
    const Size face = button->contentSize();
    auto icon = put(*button, Sprite::fromFrame(tab.icon), {face.width / 2, face.height / 2}, tab.iconScale);
    // A finger on a tab doesn't pull the boards along.
    const auto press = [this, icon](UIButton& self, bool isDown) {
        list_->setshouldTouch_(!isDown);
        self.setScale(isDown ? size - 0.05f : size);
        for (Sprite* part : {static_cast<Sprite*>(&self), icon.get()})
            part->setColor(isDown ? grey : Color());
    };
    button->setOnPressWithSelector([press](UIButton& self) { press(self, true); });
    button->setOnResetWithSelector([press](UIButton& self) { press(self, false); });
    button->setOnReleaseWithSelector([this, board = tab.board](UIButton&) {
        SoundManager::playSoundEffect(Sound::Click);
        scrollTo(board, PagedScrollLayer::sectionSpeed);
    });
}

void ShopLayer::update(float /*dt*/) { showCaption(); }

void ShopLayer::selectBoard(int board) {
    if (isHeading(board)) ++board;
    selected_ = board;
    scrollTo(board, PagedScrollLayer::selectionSpeed);
    for (const auto& each : boards_) each->sway(list_->getScrollLayerDirection(), swayDelaySeconds_);
    showCaption();
}

void ShopLayer::scrollTo(int board, int speed) {
    list_->setScrollLayerPos(boards_[board]->toWorld({0, 0}), speed);
}

void ShopLayer::setaddDelay_(int delay) {
    swayDelaySeconds_ = delay == shortDelay ? 0.3f : delay == longDelay ? 0.4f : 0;
}

void ShopLayer::setRotationOfCog(float step) {
    for (const auto& cog : {leftCog_, rightCog_}) cog->setRotation(cog->rotation() + step / 2);
}

void ShopLayer::tapBoard(int board) {
    if (!isSelected(board)) {
        selectBoard(board);
    } else if (boards_[board]->isCentred()) {
        SoundManager::playSoundEffect(Sound::Click);
        openItem();
    } else {
        SoundManager::playSoundEffect(Sound::PopupClick);
        boards_[board]->refuse();
    }
}

void ShopLayer::openItem() {
    popups().openItem(boards_[selected_]->item()->number, shop_.category, shop_.id);
}

void ShopLayer::useSelected() {
    SoundManager::playSoundEffect(Sound::Click);
    const Item& item = *boards_[selected_]->item();
    const bool isDesign = shop_.category != ItemCategory::PowerUps;
    if (isDesign && isOwned(item.state()))
        equipItem(item, BaseMultiplier::Stays);
    else
        openItem();
}

void ShopLayer::showCaption() {
    const Caption caption = captionOf(*boards_[selected_]->item());
    caption_->setText(LocalizedString(textOf(caption)));
    const float scale = scaleOfTranslation(shop_.captionScale, shop_.captionScales, codeOf(caption));
    caption_->setScale(fitted(*caption_, scale, widestCaption));
}

void ShopLayer::backKeyPressed() {
    SoundManager::playSoundEffect(Sound::Click);
    goBack(0);
}

void ShopLayer::goBack(float delaySeconds) {
    leave(delaySeconds, [id = shop_.id] { SceneManager::showMap(MapForm::Normal, id); });
}
