/*
 * Holds what popups for goods share: poster, texts, state mark and buy buttons, each added to the
 * board as rows with the item's own words put in by spot. Prices and obstacles come from a quote
 * in each currency when the buttons are built. A press goes through pressed to buy, where buyItem
 * answers with a deal that decides between celebrating and telling what is missing.
 */
#include "ItemPopup/GoodsPopup.h"

#include <algorithm>

namespace {

using enum LanguageCode;

// The empty texts are filled in by addTexts, which also moves the description from height 0 to
// where the caller wants it.
constexpr BoardRow textRows[] = {
    {.text = "",
     .font = headingFont,
     .width = 900,
     .spot = Spot::Heading,
     .place = {390, 450},
     .scale = 0.65f,
     .otherScales = {{{English}, 0.8f}},
     .room = {140, 640}},
    {.text = "",
     .font = brownFont,
     .width = 350,
     .spot = Spot::Description,
     .place = {530, 0},
     .room = {355, 705}},
};
// The room is 60 high instead of the usual 40, because this text has two lines.
constexpr BoardRow multiplierRow[] = {{.text = "",
                                       .width = 400,
                                       .spot = Spot::Info,
                                       .place = {195, 115},
                                       .otherScales = {{{Japanese, German}, 0.88f}},
                                       .room = {95, 295, 60}}};

constexpr BoardRow lockedRows[] = {{.picture = "PopUpBoardLock1.png", .place = {203, 263}},
                                   {.picture = "LockSymPopUp.png", .place = {400, 25}}};
// Zont and coin marks stand at 380, the lock and the tick at 400; addMark shows one of them at
// most.
constexpr BoardRow zontMark[] = {{.picture = "ZontSymPopUp.png", .place = {380, 25}}};
constexpr BoardRow coinMark[] = {{.picture = "CoinSymPopUp.png", .place = {380, 25}}};
constexpr BoardRow tickMark[] = {{.picture = "TickSymbolPopUp.png", .place = {400, 25}}};

constexpr float headingBottom = 405;
constexpr float highestDescription = 200;  // above the buttons

constexpr const char* greyButton = "D_BuyButton.png";

// Two buttons side by side, zonts at 450 and coins at 630, each with price, caption and icon.
// Contents may replace a button's frame and its caption by spot; without an entry the caption
// stays BUY NOW.
constexpr BoardRow buyRows[] = {
    {.button = "PopupBuyButton.png", .spot = Spot::BuyForZonts, .place = {450, 80}},
    {.text = "",
     .width = 1000,
     .spot = Spot::ZontPrice,
     .place = {440, 85},
     .scale = 1.1f,
     .room = {374, 472}},
    {.text = "BUY NOW",
     .font = brownFont,
     .width = 500,
     .spot = Spot::ZontCaption,
     .place = {450, 135},
     .scale = 0.8f,
     .room = {362, 538, 30}},
    {.picture = "Zont.png", .place = {495, 80}, .scale = 0.7f},
    {.button = "PopupBuyButton.png", .spot = Spot::BuyForCoins, .place = {630, 80}},
    {.text = "",
     .width = 1000,
     .spot = Spot::CoinPrice,
     .place = {620, 85},
     .scale = 1.1f,
     .room = {554, 662}},
    {.text = "BUY NOW",
     .font = brownFont,
     .width = 300,
     .spot = Spot::CoinCaption,
     .place = {630, 135},
     .scale = 0.8f,
     .otherScales = {{{Japanese, Portuguese, Italian}, 0.65f}},
     .room = {542, 718, 30}},
    {.picture = "Coin.png", .place = {685, 80}, .scale = 0.7f},
};
// With neither the parts nor the rank, coins are no way yet.
constexpr BoardRow buyLockedRows[] = {
    {.button = greyButton, .spot = Spot::BuyForZonts, .place = {550, 80}},
    {.text = "",
     .width = 1000,
     .spot = Spot::ZontPrice,
     .place = {545, 85},
     .scale = 1.1f,
     .room = {474, 572}},
    {.text = "COLLECT ALL PARTS OR RANK UP",
     .font = brownFont,
     .width = 1000,
     .place = {550, 135},
     .scale = 0.8f,
     .room = {370, 730, 30}},
    {.picture = "Zont.png", .place = {595, 80}, .scale = 0.7f},
};

// Zero and anything below it read as free.
std::string priceText(int price) { return price > 0 ? std::to_string(price) : "FREE!"; }

// Greys the button of what can't be had yet, which still tells why when it is pressed.
void describeObstacle(const Deal& deal, Spot button, Spot caption, Board::Contents& contents) {
    // A deal has one obstacle, so one of these lines applies at most; rank 7 fills in as RANK 7.
    // The caption's entry then serves as the sign to grey the button, so contents must not hold
    // that caption before the call.
    if (deal.obstacle == Obstacle::Rank) contents[caption] = filled("RANK %d", {deal.rank});
    if (deal.obstacle == Obstacle::Parts) contents[caption] = "COLLECT ALL PARTS";
    if (contents.contains(caption)) contents[button] = greyButton;
}

}  // namespace

void GoodsPopup::addPoster(Board& board, Point place, std::string_view frame) {
    // The background comes first and so lies beneath the poster, whose empty frame name is
    // replaced through its spot.
    const BoardRow rows[] = {{.picture = "PopUpPosterBg.png", .place = {200, 220}},
                             {.picture = "", .spot = Spot::Poster, .place = place}};
    board.add(rows, {{Spot::Poster, std::string(frame)}});
}

void GoodsPopup::addTexts(Board& board, float descriptionY, const Board::Contents& contents) {
    Board::Contents texts = contents;
    // insert leaves existing entries alone, so a heading or description handed in by the caller
    // wins over the item's own.
    texts.insert(
        {{Spot::Heading, std::string(item_.name)}, {Spot::Description, std::string(item_.description)}});
    board.add(textRows, texts);
    // Twice the distance to the heading, as the text spreads equally up and down from its middle,
    // but 200 at most. At 300 that is 2 * 105 = 210, cut to 200; at 310 it would be 190.
    const float height = std::min(2 * (headingBottom - descriptionY), highestDescription);
    auto& description = static_cast<BitmapLabel&>(*board.at(Spot::Description));
    // add has already fitted the label to its row's room, which is only 40 high. This fits it anew
    // from scale 1 to the height worked out above.
    fitted(description, 1, {350, height});
    description.setPosition({530, descriptionY});
    // An Info entry from the caller keeps the multiplier line away.
    if (!texts.contains(Spot::Info))
        board.add(multiplierRow, {{Spot::Info, filled("ADDS\n %dx MULTIPLIER", {item_.multiplier})}});
}

void GoodsPopup::addMark(Board& board) {
    switch (item_.state()) {
        case ItemState::Locked:
        case ItemState::PartCollected:
            board.add(lockedRows);
            break;
        // An item whose parts are missing is marked like one that zonts can buy.
        case ItemState::PartsMissing:
        case ItemState::BuyableForZonts:
            board.add(zontMark);
            break;
        case ItemState::BuyableForCoins:
            // With a negative coin price no mark is shown.
            if (item_.coinPrice >= 0) board.add(coinMark);
            break;
        case ItemState::Equipped:
            board.add(tickMark);
            break;
        case ItemState::Owned:
            break;
    }
}

void GoodsPopup::addBuyButtons(Board& board) {
    const Deal forCoins = quoteItem(item_, CurrencyKind::Coins);
    const Deal forZonts = quoteItem(item_, CurrencyKind::Zonts);
    // The quote in zonts decides for both currencies here: if it says not for sale, there is no
    // coin button either.
    if (forZonts.obstacle == Obstacle::NotForSale) return;

    Board::Contents contents = {{Spot::ZontPrice, priceText(forZonts.price)},
                                {Spot::CoinPrice, priceText(forCoins.price)}};
    // One grey button in the middle takes the place of the pair. It isn't disabled, so a press
    // still goes to buy and gets its answer there.
    if (forZonts.obstacle == Obstacle::PartsOrRank) {
        board.add(buyLockedRows, contents);
        return;
    }
    // Both obstacles have to be in contents before the rows are added, since add reads them as it
    // makes each node.
    describeObstacle(forZonts, Spot::BuyForZonts, Spot::ZontCaption, contents);
    describeObstacle(forCoins, Spot::BuyForCoins, Spot::CoinCaption, contents);
    board.add(buyRows, contents);
}

void GoodsPopup::pressed(Spot button) {
    // Other spots are ignored, so a derived popup can call this first and then handle its own.
    if (button == Spot::BuyForCoins) buy(CurrencyKind::Coins);
    if (button == Spot::BuyForZonts) buy(CurrencyKind::Zonts);
}

void GoodsPopup::buy(CurrencyKind currency) {
    const Deal deal = buyItem(item_, currency, buyer_);
    // The deal that buyItem returns counts here, not the quote that the buttons were drawn from.
    // Without a purchase, nothing is celebrated and no missions are announced.
    if (!deal.isPossible()) return tellWhatIsMissing(deal);
    celebrateSuccess("PURCHASE SUCCESSFUL!", Afterwards::Close);
    announceMissions(deal.missions);
}
