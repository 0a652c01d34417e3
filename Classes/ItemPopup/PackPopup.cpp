/*
 * Shows how many of a refill pack the player has and sells more of it for coins. The count is read
 * from storage whenever the board is built, so a purchase needs no more than a rebuild to show the
 * new number.
 */
#include "ItemPopup/PackPopup.h"

#include "App/Layout.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

namespace {

using enum LanguageCode;

// Indexed by the pack's item number less one: item 1 takes the auras' texts, item 2 the blasts'. A
// further pack needs its entry here.
constexpr struct {
    const char* heading;
    const char* count;
} texts[] = {{"ADD AURA (%d)", "YOU HAVE\n%d AURAS"}, {"ADD BLASTS (%d)", "YOU HAVE\n%d BLASTS"}};

constexpr BoardRow countRow[] = {{.text = "",
                                  .width = 400,
                                  .spot = Spot::Stock,
                                  .place = {195, 115},
                                  .scale = 1.2f,
                                  .otherScales = {{{Japanese, German}, 0.88f}},
                                  .room = {95, 295, 66}}};
constexpr BoardRow addMoreRows[] = {
    {.button = "PopupBuyButton.png", .spot = Spot::AddMore, .place = {550, 80}},
    {.picture = "Coin.png", .place = {595, 80}, .scale = 0.7f},
    {.text = "", .width = 1000, .spot = Spot::CoinPrice, .place = {540, 85}, .room = {474, 572}},
    {.text = "ADD MORE",
     .font = brownFont,
     .width = 1000,
     .place = {540, 150},
     .scale = 1.3f,
     .room = {370, 730}},
};

}  // namespace

bool PackPopup::init() {
    if (!GoodsPopup::init()) return false;
    showItemBoard();
    return true;
}

void PackPopup::build(Board& board) {
    const auto& text = texts[pack_.item - 1];
    const int count = stored(pack_.countKey);
    // Pictured as the player knows them, in the design that he uses.
    const auto design =
        UICommon::sharedUICommon().getDetail(stored(pack_.equippedKey), ItemCategory::Boosters);
    // The pack's own poster stands in when no equipped design is found.
    addPoster(board, {185, 306}, design ? design->poster : pack_.poster);
    addTexts(board, 300, {{Spot::Heading, filled(text.heading, {count})}, {Spot::Info, ""}});
    auto& heading = static_cast<BitmapLabel&>(*board.at(Spot::Heading));
    heading.setScale(scaleByLanguage(
        0.65f, {{{English}, 0.8f}, {{German, Spanish, Italian, French, Portuguese, Russian}, 0.5f}}));
    heading.setPosition({390, 450});
    board.add(countRow, {{Spot::Stock, filled(text.count, {count})}});

    // A pack that coins cannot buy shows its count alone. Other obstacles keep the button, and
    // pressing it tells what is missing.
    const Deal deal = quoteItem(item(), CurrencyKind::Coins);
    if (deal.obstacle != Obstacle::NotForSale)
        board.add(addMoreRows, {{Spot::CoinPrice, std::to_string(deal.price)}});
}

// The spot is not looked at, since the rows here hold a single button, AddMore.
void PackPopup::pressed(Spot) {
    const Deal deal = buyItem(item(), CurrencyKind::Coins, buyer());
    if (!deal.isPossible()) return tellWhatIsMissing(deal);
    rebuild();
    // Fetched after the rebuild, which replaces the label; one taken earlier would be the old
    // count.
    const Ref<Node> count = board().at(Spot::Stock);
    // Language or room may have changed the label's scale, so the pulse starts from the present
    // one: 0.88 grows to 0.98 and returns to 0.88.
    const float scale = count->scaleX();
    count->runAction(
        act::sequence(act::scaleTo(0.1f, scale + 0.1f), act::delay(0.05f), act::scaleTo(0.1f, scale)));
    putBurst(*this, "Upgrade.plist", Layout{stage().windowSize()}.centered(320, 250));
    SoundManager::playSoundEffect(Sound::KeyMove);
    announceMissions(deal.missions);
}
