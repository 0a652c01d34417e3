/*
 * Makes the menu parts of the offer wall: a button that checks the connection when the screen is
 * online, and a board for a waiting reward. Pressing the board claims the reward and takes its
 * whole menu away, so the same board can't be pressed twice.
 */
#include "Store/OfferWall.h"

#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "JavaBridge.h"
#include "Missions/MissionManager.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "text/TextFormat.h"

Ref<MenuItem> makeOfferWallButton(ScreenId screen) {
    auto button = makePictureButton("beeButton.png", [screen] {
        SoundManager::playSoundEffect(Sound::PopupClick);
        if (isOnlineFor(screen)) checkBHConnection();
    });
    button->setScale(1.2f);
    return button;
}

Ref<Node> makeOfferWallReward() {
    if (isBeeAdvertiser() != 1) return nullptr;
    auto menu = Menu::create();
    // A plain pointer, because the menu owns the board that holds this closure: a Ref would close
    // a circle and keep both alive.
    auto claim = [menu = menu.get()] {
        claimBee();
        menu->removeFromParent();
    };
    auto board = makePictureButton("boardforBee7.png", claim);
    menu->addChild(board);
    // The advertiser's own pictures, where they were fetched.
    if (missions().getBeeBool()) {
        put(*board, Sprite::fromFile("BeeIcon.png"), {98, 57}, 0.5f, 2);
        put(*board, Sprite::fromFile("BeeVC.png"), {378, 59}, 0.8f, 2);
    }
    auto text = makeLabel(" ", brownFont, 300);
    // The amount is filled in after the translation, so a translated text has to keep its %i.
    text->setText(fillText(LocalizedString("COLLECT  +%i"), {getBeeAmount()}));
    putText(*board, text, {243, 59}, 1, {220, 60}, 2);
    return menu;
}
