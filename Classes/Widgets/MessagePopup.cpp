#include "Widgets/MessagePopup.h"

#include "Widgets/Makers.h"
#include "actions/Actions.h"

static constexpr float shrinkSeconds = 0.1f;

MessagePopup::MessagePopup(ScreenId opener, std::string message, std::vector<MessageChoice> choices)
    : ModalPopup(PopupKind::Message, opener, shrinkSeconds),
      message_(std::move(message)),
      choices_(std::move(choices)) {}

bool MessagePopup::init() {
    if (!ModalPopup::init()) return false;
    board_ = showBoard("PopUpSmall.png", {512, 255}, {.from = 0.1f, .to = 1, .seconds = 0.1f});
    closeOnTapOutside({320, 168, 400, 200});
    put(*board_, makeLabel(message_, brownFont, 380), {205, 170});

    auto menu = Menu::create();
    board_->addChild(menu);
    const bool single = choices_.size() == 1;
    float x = single ? 212 : 128;
    for (const MessageChoice& choice : choices_) {
        auto choose = [this, chosen = choice.chosen] {
            if (chosen) chosen();
            close();
        };
        put(*menu, makeTextButton("PopupBuyButton.png", makeLabel(choice.text, smallFont), 1, choose),
            {x, 85}, 0.9f);
        x += 168;
    }
    return true;
}

void MessagePopup::close() {
    if (!isLeaving()) board_->runAction(act::scaleTo(shrinkSeconds, 0));
    ModalPopup::close();
}
