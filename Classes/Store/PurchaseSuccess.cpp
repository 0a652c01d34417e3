/*
 * Shows the bought pack with its poster, name and amount, and reports the purchase to the
 * statistics. The store's sheets are brought in init and dropped in handBack, both times by the
 * same opener, which decides whether there is anything to bring or drop.
 */
#include "Store/PurchaseSuccess.h"

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "Store/StoreEvents.h"
#include "Store/StoreSheets.h"
#include "Widgets/Makers.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"
#include "text/Utf8.h"

bool PurchaseSuccess::init() {
    if (!ModalPopup::init()) return false;
    setBackKeyEnabled(false);  // nothing is left to turn down
    // Has to come before build, which looks up its frames by name.
    bringStoreSheets(opener());
    const Size window = stage().windowSize();
    putBurst(*this, "BoxFx.plist", Layout{window}.centered(512, 386), 1, 0, "star.png");
    // A window of 1024 by 768 has the ratio 1.33 and gets 0.88; one of 1100 by 1000 has 1.1 and
    // gets 0.84.
    const float scale = window.width / window.height >= 1.15f ? 0.88f : 0.84f;
    build(*showBoard("TabLayerBG.png", {512, 368}, {.to = scale}));
    scheduleOnce("fanfare", 0.4f, [] {
        SoundManager::playSoundEffect(Sound::Appear);
        SoundManager::playSoundEffect(Sound::PartCollected);
    });
    // Reported when the popup opens, not when the pack is credited, so the rank in the event is
    // that of this moment.
    reportPurchase(pack_);
    return true;
}

void PurchaseSuccess::build(Sprite& board) {
    using enum LanguageCode;
    put(board, Sprite::fromFrame("HeadingPopUpBG.png"), {382, 450});
    put(board, Sprite::fromFrame("BimTipImg.png"), {155, 235}, 1.2f);
    putText(board, makeLabel("CONGRATS!", headingFont, 380), {380, 450}, 1, {420, 60});
    putText(board, makeLabel("YOU BOUGHT", headingFont, 500), {520, 355}, 0.8f, {410, 60});
    put(board, Sprite::fromFrame(pack_.poster), {530, 262}, 0.6f);
    // Translated before it is put in capitals, since the translation is looked up by the name as
    // the pack has it.
    const std::string name = upperCase(LocalizedString(pack_.name));
    const float scale = scaleByLanguage(1.2f, {{{Spanish, Portuguese}, 1}, {{German}, 0.9f}});
    putText(board, makeLabel(fillText("%s (%d) ", {name, pack_.amount}), brownFont, 600), {520, 165}, scale,
            {410, 60});

    auto menu = put(board, Menu::create(), {0, 0});
    put(*menu, makeTextButton("Pause_Buy.png", makeLabel("COOL!", smallFont, 300), 1, [this] { close(); }),
        {520, 75});
}

void PurchaseSuccess::handBack() {
    dropStoreSheets(opener());
    ModalPopup::handBack();
}
