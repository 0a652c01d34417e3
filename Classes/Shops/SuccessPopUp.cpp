/*
 * Builds the board for a reward and pays it when the button is pressed. init() chooses between the
 * large login board and the small one, which also serves as the notice that no video is available.
 * Both end in addCollectButton(), whose handler is the only place that pays and closes. The kind,
 * amount and key given at creation stay unchanged until then.
 */
#include "Shops/SuccessPopUp.h"

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "Store/Rewards.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"

bool SuccessPopUp::init() {
    if (!ModalPopup::init()) return false;
    // Without the back key, the button built below is the way through payReward().
    setBackKeyEnabled(false);  // there is nothing to turn down
    reward_ == RewardKind::FirstLogin ? buildLogin() : buildSmall();
    return true;
}

void SuccessPopUp::buildSmall() {
    const Layout layout{stage().windowSize()};
    auto board = showBoard("PopUpSmall.png", {512, 255}, {.from = 0.1f, .to = 1});
    // Returns before the burst and the sound, as there is nothing to celebrate. Its button has the
    // same handler as the others, so payReward() is called with this kind too.
    if (reward_ == RewardKind::VideoUnavailable) {
        putText(*board, makeLabel("VIDEO UNAVAILABLE!", brownFont, 340), {210, 165}, 1.1f, {360, 90});
        addCollectButton(*board, {210, 75}, "OK!");
        return;
    }
    putBurst(*this, "Upgrade.plist", layout.centered(512, 250), 2.2f, 1);
    SoundManager::playSoundEffect(Sound::PartCollected);
    const bool isShared = opener() == ScreenId::ShareReward;
    putText(*board,
            makeLabel(isShared ? "SHARING IS CARING. HERE'S YOUR REWARD!" : "HERE'S YOUR REWARD!", brownFont,
                      350),
            {210, 195}, isShared ? 0.9f : 1.1f, {360, 60});
    // Every kind but FreeCoins that gets this far shows the Zont picture.
    const bool isCoins = reward_ == RewardKind::FreeCoins;
    put(*board, Sprite::fromFrame(isCoins ? "CoinReward.png" : "Achievment/ZontReward.png"), {245, 130});
    // Anchored at its right edge, so a longer number grows to the left, away from the picture.
    putText(*board, makeLabel(std::to_string(amount_), brownFont), {215, 133}, 1.1f, {170, 40})
        ->setAnchor({1, 0.5f});
    addCollectButton(*board, {210, 70});
}

void SuccessPopUp::buildLogin() {
    const Layout layout{stage().windowSize()};
    auto board = showBoard("PopUpBG.png", {512, 368}, {.to = 0.8f});
    put(*board, Sprite::fromFrame("BimTipImg.png"), {155, 235}, 1.2f);
    putText(*board, makeLabel("LOGIN SUCCESSFUL", headingFont, 600), {380, 455}, 0.7f, {440, 60});

    const struct {
        const char* picture;
        const char* text;
        Point place;
    } gifts[] = {{"Mission_Icons/MisAuraI.png", "2 AURAS", {400, 350}},
                 {"Mission_Icons/BlastI.png", "3 BLASTS", {600, 350}},
                 {"Mission_Icons/CoinI.png", "%d COINS", {500, 200}}};
    // Only the coins' text has a place for amount_. The numbers of auras and blasts are written
    // into their texts, so a change of the gift has to be made there too.
    for (const auto& gift : gifts) {
        put(*board, Sprite::fromFrame(gift.picture), gift.place, 1.3f);
        putText(*board, makeLabel(fillText(LocalizedString(gift.text), {amount_}), brownFont, 475),
                gift.place - Point(0, 65), 1.2f, {190, 40});
    }
    addCollectButton(*board, {500, 75});
    // Runs after this method has returned, which is why layout is captured by value.
    runAction(
        act::sequence(act::delay(0.2f), act::call([this, layout] {
                          putBurst(*this, "BoxFx.plist", layout.centered(512, 386), 0.7f, 0, "PCoin.png");
                          for (const int sound : {Sound::KeyMove, Sound::PartCollected, Sound::CoinBagBurst1})
                              SoundManager::playSoundEffect(sound);
                      })));
}

void SuccessPopUp::addCollectButton(Sprite& board, Point place, const char* text) {
    auto collect = [this] {
        // A second press while the pop-up is leaving must not pay again.
        if (isLeaving()) return;
        payReward(reward_, amount_, onceKey_);
        close();
    };
    auto menu = put(board, Menu::create(), {0, 0});
    put(*menu, makeTextButton("PopupBuyButton.png", makeLabel(text, smallFont), 0.95f, collect), place);
}
