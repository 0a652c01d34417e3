/*
 * Builds the small pause board with its two buttons: one closes the popup, the other runs the
 * function given at creation.
 */
#include "Gameplay/Show/PauseMenu.h"

#include "Widgets/Makers.h"

bool PauseMenu::init() {
    if (!ModalPopup::init()) return false;
    auto board = showBoard("TabLayerBG.png", {512, 384});
    const Size size = board->contentSize();
    put(*board, Sprite::fromFrame("HeadingPopUpBG.png"), {size.width / 2, size.height - 25});
    put(*board, makeLabel("PAUSED"), {size.width / 2, size.height - 20}, 0.7f);
    auto menu = Menu::create();
    board->addChild(menu);
    const auto add = [&](std::string_view text, float height, std::function<void()> pressed) {
        put(*menu, makeTextButton("Pause_MainButton.png", makeLabel(text), 0.6f, std::move(pressed)),
            {size.width / 2, height}, 1.2f);
    };
    add("RESUME", 270, [this] { close(); });
    // Copied, not moved, since init() may hand on the member but the menu keeps it as its own.
    add("QUIT", 140, quit_);
    return true;
}
