/*
 * Builds a screen from back to front: background and cogs, the row of boards, the curtain and the
 * currency bar. The list has the hall as its delegate, and taps on boards come in by index; both
 * can lead to selectBoard, which records the selection, scrolls the list and lets the boards sway.
 * Indices count from 0 here, though the constructor takes its board from 1.
 */
#include "Widgets/Hall.h"

#include "App/Layout.h"
#include "App/SceneManager.h"
#include "App/SoundManager.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Makers.h"
#include "scene/Stage.h"

static Layout layout() { return {stage().windowSize()}; }

// Stretched from side to side, and no higher on wide screens.
static void putWide(Node& parent, const char* frame, float y) {
    put(parent, Sprite::fromFrame(frame), layout().centered(512, y))->setScale(layout().fullWidthScale(), 1);
}

bool Hall::init() {
    if (!UILayer::init()) return false;
    openAs(id_);
    setBackKeyEnabled(true);
    putWide(*this, "UI_BG.png", 341);
    leftCog_ = put(*this, Sprite::fromFrame("Cog.png"), layout().fromLeft(130, 581));
    rightCog_ = put(*this, Sprite::fromFrame("Cog.png"), layout().fromRight(894, 581));
    rightCog_->setFlip(true);
    hangBoards();
    closeCurtain();
    addChild(CurrencyBar::create(id_));
    // Comes last, since it needs the list and the boards that hangBoards has made.
    selectBoard(selected_);
    return true;
}

void Hall::hangBoards() {
    boards_ = makeBoards();
    for (int board = 0; board < static_cast<int>(boards_.size()); ++board)
        boards_[board]->whenTapped([this, board] { tapBoard(board); });
    wall_ = UIRoot::create();
    addChild(wall_);
    list_ = PagedScrollLayer::scrollLayerWithNodes({boards_.begin(), boards_.end()}, id_, this);
    // A heading is never in focus: then the board after it stands there at the start.
    const int first = isHeading(0) ? 1 : 0;
    // With boards 335 wide the list starts at -335, or at -670 when board 0 is a heading.
    put(*wall_, list_, {-(first + 1) * boards_.front()->getWidth(), 0});
}

void Hall::closeCurtain() {
    curtain_ = UIRoot::create();
    addChild(curtain_);
    put(*curtain_, Sprite::fromFrame("DarkLight.png"), layout().center(), 2)->setOpacity(180);
    putWide(*curtain_, "TopFrame.png", 656);
    putWide(*curtain_, "BottomStrip.png", 25);

    using enum LanguageCode;
    const float scale =
        scaleByLanguage(0.78f, {{{Spanish, Portuguese, Russian}, 0.624f}, {{German, French}, 0.564f}});
    auto back = makeLabel("BACK");
    auto menu = Menu::create();
    curtain_->addChild(menu);
    // The caption has its room of 125 by 50 before makeTextButton looks at it, and so doesn't get
    // the button's default room.
    put(*menu,
        makeTextButton(
            "BackButton.png", back, fitted(*back, scale, {125, 50}), [this] { goBack(0.03f); },
            greyWhenPressed),
        layout().fromLeft(135, 685));
}

void Hall::selectBoard(int board) {
    // A heading hands the selection on to the next board, so a row must not end with one.
    if (isHeading(board)) ++board;
    selected_ = board;
    scrollTo(board, PagedScrollLayer::selectionSpeed);
    for (const auto& each : boards_) each->sway(list_->getScrollLayerDirection(), swayDelaySeconds_);
}

void Hall::scrollTo(int board, int speed) {
    list_->setScrollLayerPos(boards_[board]->toWorld({0, 0}), speed);
}

void Hall::setaddDelay_(int delay) {
    // Kept for the next selectBoard, so it has to be set before the selection.
    swayDelaySeconds_ = delay == shortDelay ? 0.3f : delay == longDelay ? 0.4f : 0;
}

void Hall::setRotationOfCog(float step) {
    for (const auto& cog : {leftCog_, rightCog_}) cog->setRotation(cog->rotation() + step / 2);
}

void Hall::tapBoard(int board) {
    if (!isSelected(board)) {
        selectBoard(board);
    } else if (boards_[board]->isCentred()) {
        // The selection changes at once while the list is still on its way, so a second tap before
        // the board arrives is refused.
        openBoard(board);
    } else {
        SoundManager::playSoundEffect(Sound::PopupClick);
        boards_[board]->refuse();
    }
}

void Hall::backKeyPressed() {
    SoundManager::playSoundEffect(Sound::Click);
    goBack(0);
}

void Hall::goBack(float delaySeconds) {
    leave(delaySeconds, [id = id_] { SceneManager::showMap(MapForm::Normal, id); });
}
