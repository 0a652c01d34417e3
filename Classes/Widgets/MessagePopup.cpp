/*
 * Puts a message and a row of buttons on a small board. A choice runs its callback first and
 * closes the popup afterwards. Both insist and showCurrency are for after init, which enables the
 * back key and makes the board and the text.
 */
#include "Widgets/MessagePopup.h"

#include "JavaBridge.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

// Serves both the shrinking and the base's closing time, so the popup goes just when the board has
// vanished.
static constexpr float shrinkSeconds = 0.1f;

MessagePopup::MessagePopup(ScreenId opener, std::string message, std::vector<MessageChoice> choices)
    : ModalPopup(PopupKind::Message, opener, shrinkSeconds),
      message_(std::move(message)),
      choices_(std::move(choices)),
      isOverItem_(opener == ScreenId::ItemPopup) {}

bool MessagePopup::init() {
    if (!ModalPopup::init()) return false;
    setDimming(isOverItem_ ? 0 : 220);
    const float scale = isOverItem_ ? usualBoardScale() : 1;
    board_ = showBoard("PopUpSmall.png", {512, 255}, {.from = 0.1f, .to = scale, .seconds = 0.1f});
    closeOnTapOutside({320, 168, 400, 200});
    text_ = putText(*board_, makeLabel(message_, brownFont, 380), {205, 170}, 1, {350, 100});

    auto menu = Menu::create();
    board_->addChild(menu);
    const bool single = choices_.size() == 1;
    // One button stands at 215, two at 130 and 300.
    float x = single ? 215 : 130;
    for (const MessageChoice& choice : choices_) {
        auto choose = [this, chosen = choice.chosen] {
            if (chosen) chosen();
            close();
        };
        auto caption = makeLabel(choice.text, smallFont);
        auto button = put(*menu, makeTextButton("PopupBuyButton.png", caption, 1, choose), {x, 85}, 0.9f);
        if (choice.icon) {
            caption->setPosition(caption->position() - Point(15, 0));
            put(*button, Sprite::fromFrame(choice.icon), caption->position() + Point(45, 0), 0.7f, 1);
        }
        x += 170;
    }
    return true;
}

void MessagePopup::showCurrency(const char* icon, float scale) {
    constexpr float gap = 5;
    auto picture = Sprite::fromFrame(icon);
    // The text's end is carried into the board's units. A picture 40 wide at a scale of 0.5 then
    // has its middle 15 to the right of it.
    const Point end = text_->localTransform().apply(text_->end());
    put(*board_, picture, end + Point(gap + scale * picture->contentSize().width / 2, 0), scale);
}

void MessagePopup::close() {
    // Asked before the base's close, which starts the leaving, so that a second request doesn't
    // shrink the board again.
    if (!isLeaving()) board_->runAction(act::scaleTo(shrinkSeconds, 0));
    setDimming(0);
    ModalPopup::close();
}

void MessagePopup::insist(std::function<void()> onBackKey) {
    ignoreTouches();
    setBackKeyEnabled(onBackKey != nullptr);
    onBackKey_ = std::move(onBackKey);
}

// The callback stands in for closing, so it has to close the board itself if that is wanted.
void MessagePopup::backKeyPressed() { onBackKey_ ? onBackKey_() : ModalPopup::backKeyPressed(); }

bool isOnlineFor(ScreenId opener) {
    if (isOnline()) return true;
    openPopup(MessagePopup::noInternet(opener));
    return false;
}
