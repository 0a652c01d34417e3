/*
 * Builds a modal board that offers a login together with its rewards, and supplies the login
 * button and the row of rewards that other screens place on nodes of their own. Pressing the
 * button here just notes the consent and closes the popup. The stored callback runs later, from
 * handBack, after the base class has done its part. A popup that goes in another way leaves the
 * flag false, and the callback isn't called.
 */
#include "Store/FaceBookPopUp.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "App/Layout.h"
#include "Widgets/Makers.h"
#include "scene/Stage.h"

bool FaceBookPopUp::init() {
    if (!ModalPopup::init()) return false;
    using enum LanguageCode;
    auto board = showBoard("PopUpBG.png", {512, 370});
    addCloseButton(*board);
    const float headingScale = scaleByLanguage(0.76f, {{{English}, 1}, {{German, French, Russian}, 0.61f}});
    putText(*board, makeLabel("GET REWARDS", headingFont, 800), {385, 455}, headingScale, {440, 60});
    putText(*board, makeLabel("LOGIN TO FACEBOOK AND PLAY WITH FRIENDS", brownFont, 500), {470, 355}, 1,
            {450, 60});
    put(*board, Sprite::fromFrame("BimTipImg.png"), {150, 235}, 1.2f);
    putLoginRewards(*board, {500, 250}, 150, 1.5f, CoinsPlace::Middle);

    auto logIn = makeLoginButton([this] {
        isAccepted_ = true;
        close();
    });
    logIn->setScale(0.9f);
    logIn->setPosition({500, 85});
    board->addChild(Menu::create({logIn}), 1);
    return true;
}

void FaceBookPopUp::handBack() {
    ModalPopup::handBack();
    if (isAccepted_) accepted_();
}

Ref<MenuItem> makeLoginButton(std::function<void()> pressed) {
    auto button = makeButton("LoginHeading.png", std::move(pressed));
    putText(*button, makeLabel("LOGIN"), {168, 50}, 1, {170, 60});
    return button;
}

void putLoginRewards(Node& parent, Point place, float spacing, float iconScale, CoinsPlace coins) {
    struct {
        const char* icon;
        const char* text;
    } rewards[] = {{"Mission_Icons/CoinI.png", "500 COINS"},
                   {"Mission_Icons/MisAuraI.png", "2 AURAS"},
                   {"Mission_Icons/BlastI.png", "3 BLASTS"}};
    // The text hangs 60 below the icon for an icon scale of 1, and at most 70: a scale of 1.5
    // would give 90 and is cut.
    const float drop = std::min(60 * iconScale, 70.0f);
    if (coins == CoinsPlace::Middle) std::swap(rewards[0], rewards[1]);
    // The given place is the middle of the three, so the first stands one spacing to its left.
    place.x -= spacing;
    std::vector<Ref<BitmapLabel>> texts;
    for (const auto& reward : rewards) {
        put(parent, Sprite::fromFrame(reward.icon), place, iconScale);
        texts.push_back(putText(parent, makeLabel(reward.text, brownFont), place - Point(0, drop), 1,
                                {spacing - 24, 30}));
        place.x += spacing;
    }
    // The longest one tells how large their letters are.
    const float smallest = std::ranges::min(texts, {}, &BitmapLabel::letterScale)->letterScale();
    // A label at 0.8 beside a smallest of 0.6 is scaled by 0.75, while the smallest itself keeps
    // 1.
    for (const auto& text : texts) text->setScale(smallest / text->letterScale());
}
