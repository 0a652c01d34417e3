/*
 * Builds the rows of the bank on a common board, which the constructor makes together with its
 * rope and cog. The three makers first construct such a row and then put pictures and texts on the
 * board itself, so that these move and scale with it. The rows for a video and for a reward share
 * the layout of their texts through addFreeTexts.
 */
#include "Store/BankNode.h"

#include "App/Localisation.h"
#include "Store/FreeRewards.h"
#include "Store/IAPHelper.h"
#include "Widgets/Makers.h"
#include "text/SystemLabel.h"
#include "text/TextFormat.h"
#include "text/Utf8.h"

BankNode::BankNode(Pressed pressed)
    : board_(makeButton("Bank/NodeBG.png", std::move(pressed), {.scale = 0.995f, .color = {}})) {
    auto menu = put(*this, Menu::create(), {0, 0});
    put(*menu, board_, {0, 0}, 0.85f);
    rope_ = put(*board_, Sprite::fromFrame("Bank/RopeJoint.png"), {315, 200}, 1, -1);
    cog_ = put(*board_, Sprite::fromFrame("Bank/MapCog.png"), {315, 193}, 0.3f);
}

Ref<BankNode> BankNode::forPack(const BankPack& pack, Pressed pressed) {
    constexpr float textWidth = 300;
    constexpr float priceSize = 24;
    auto row = std::make_shared<BankNode>(std::move(pressed));
    Node& board = *row->board_;
    const bool isCoins = pack.currency == CurrencyKind::Coins;
    put(board, Sprite::fromFrame(pack.poster), {149, 200}, 0.7f, 1);
    // A long number needs room, so the icon moves 10 aside: for coins from seven digits on, from
    // 200 to 210, for the other currency from four, from 175 to 185.
    const float longNumber = pack.amount >= (isCoins ? 1000000 : 1000) ? 10 : 0;
    put(board, Sprite::fromFrame(isCoins ? "Bank/CommonCoin.png" : "Bank/CommonZont.png"),
        {(isCoins ? 200 : 175) + longNumber, 350}, 0.7f, 1);
    using enum LanguageCode;
    // Translated first and then put in upper case, as the name itself is the key to the
    // translation.
    putText(board, makeLabel(upperCase(LocalizedString(pack.name)), smallFont, textWidth), {133, 385},
            scaleByLanguage(1, {{{Spanish, Russian}, 0.85f}}), {204, 30}, 1);
    put(board, makeLabel(std::to_string(pack.amount), smallFont, textWidth), {133, 355}, 1, 1);
    // The price is asked for once, here; a row that is already built does not follow a later
    // change.
    put(board, SystemLabel::create(IAPHelper::getPrice(pack.id), priceSize, 215), {133, 40}, 1, 1);
    return row;
}

Ref<BankNode> BankNode::forVideo(Pressed pressed) {
    auto row = std::make_shared<BankNode>(std::move(pressed));
    put(*row->board_, Sprite::fromFrame("Bank/WatchVid.png"), {137, 195}, 1, 1);
    put(*row->board_, Sprite::fromFrame("Bank/CommonZont.png"), {165, 27}, 0.6f, 1);
    row->addFreeTexts("WATCH VIDEO", 1);
    return row;
}

Ref<BankNode> BankNode::forReward(const FreeReward& reward, Pressed pressed) {
    auto row = std::make_shared<BankNode>(std::move(pressed));
    put(*row->board_, Sprite::fromFrame(reward.picture), {137, 190}, 0.9f, 1);
    put(*row->board_, Sprite::fromFrame("Bank/CommonCoin.png"), {175, 27}, 0.6f, 1);
    row->addFreeTexts(reward.title, reward.coins);
    return row;
}

void BankNode::addFreeTexts(const char* title, int amount) {
    putText(*board_, makeLabel(title, smallFont, 200), {133, 375}, 1, {215, 58}, 1);
    putText(*board_, makeLabel(fillText(LocalizedString("GET \n%d"), {amount}), smallFont, 300), {123, 42},
            0.8f, {200, 50}, 1);
}

// Only hides the two; the class offers no way to show them again.
void BankNode::cutRope() {
    rope_->setVisible(false);
    cog_->setVisible(false);
}
