/*
 * Sets up a board with a heading and a close button, and leaves login, fetching and the list to a
 * FriendsPanel. Its callback is empty, since the player's place isn't used here.
 */
#include "Store/LeaderBoardLayer.h"

#include "Store/FriendsPanel.h"
#include "Widgets/Makers.h"

bool LeaderBoardLayer::init() {
    if (!ModalPopup::init()) return false;
    openAs(ScreenId::Leaderboard);
    auto board = showBoard("PopUpBG.png", {512, 384}, {.from = 0.8f, .to = 0.8f});
    addCloseButton(*board);
    putText(*board, makeLabel("* LEADERBOARD *", headingFont, 500), {382, 458},
            scaleByLanguage(0.8f, {{{LanguageCode::Russian}, 0.6f}}), {440, 60});
    addChild(std::make_shared<FriendsPanel>(FriendsPanel::inHub, [](int, int) {}));
    return true;
}
