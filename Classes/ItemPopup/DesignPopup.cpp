/*
 * Lays out the popup for costumes and boosters. init lets the base set up first, then chooses
 * between the item board and a tip on one side and the lesson on the other. build reads the item's
 * state afresh: one not owned gets buy buttons, an owned one a select button. Choosing equips the
 * item and rebuilds, so that the new state shows.
 */
#include "ItemPopup/DesignPopup.h"

#include "Economy/Wardrobe.h"
#include "actions/Actions.h"

namespace {

using enum LanguageCode;

constexpr BoardRow selectRows[] = {
    {.button = "PopupBuyButton.png", .spot = Spot::Select, .place = {550, 80}},
    {.text = "SELECT",
     .width = 400,
     .place = {550, 85},
     .scale = 0.95f,
     .otherScales = {{{German}, 0.85f}},
     .room = {474, 626}},
};
// Same place and room as above, 76 units to either side of the button's middle. The longer word is
// made smaller in Spanish and Portuguese too.
constexpr BoardRow selectedRows[] = {
    {.button = "PopupBuyButton.png", .spot = Spot::Select, .place = {550, 80}},
    {.text = "SELECTED",
     .width = 400,
     .place = {550, 85},
     .scale = 0.95f,
     .otherScales = {{{Spanish, Portuguese, German}, 0.85f}},
     .room = {474, 626}},
};

}  // namespace

bool DesignPopup::init() {
    if (!GoodsPopup::init()) return false;
    showItemBoard(!isLesson());
    if (const char* text = tip()) showTip(text);
    return true;
}

bool DesignPopup::isLesson() const {
    const bool isFirstBooster =
        item().category == ItemCategory::Boosters &&
        (item().number == codeOf(DecorId::FireAura) || item().number == codeOf(DecorId::ClassicBlast));
    // The item alone doesn't make a lesson: it also has to be possible to buy it with coins right
    // now.
    return isFirstBooster && quoteItem(item(), CurrencyKind::Coins).isPossible();
}

const char* DesignPopup::tip() const {
    if (isLesson()) return nullptr;  // the pointing hand has its place
    if (item().category == ItemCategory::Boosters)
        return isAura(DecorId(item().number)) ? "TIP : AURA DESINGS UPGRADE THE BASIC AURA TO EPICNESS!"
                                              : "TIP : BLAST DESIGNS TURN EVERY BLAST INTO A SHOW!";
    const CostumeId costume{item().number};
    // The two classic costumes get no tip.
    if (costume == CostumeId::ClassicGlove || costume == CostumeId::ClassicClothes) return nullptr;
    return isGlove(costume) ? "TIP : TRY MIX-MATCH OF GLOVE DESIGNS WITH COSTUMES FOR ULTIMATE AWESOMENESS!"
                            : "TIP : WEARING NEW COSTUMES INCREASES YOUR BASE SCORE MULTIPLIER!";
}

// Under the coin button.
static void putPointingHand(Node& face) {
    // Bobs up 10 units and down again, half a second each way, without end. It hangs on the
    // board's face, so clearing the board removes it.
    auto hand = put(face, Sprite::fromFile("TutHand-hd.png"), {630, 0}, 0.5f);
    hand->runAction(
        act::repeatForever(act::sequence(act::moveTo(0.5f, {630, 10}), act::moveTo(0.5f, {630, 0}))));
}

void DesignPopup::build(Board& board) {
    const bool isCostume = item().category == ItemCategory::Costumes;
    const bool hasLongText = isCostume && isSpecial(CostumeId(item().number));
    addPoster(board, isCostume ? Point(200, 285) : Point(185, 306), item().poster);
    // A special costume's description is centred 50 units lower than the others.
    addTexts(board, hasLongText ? 250 : 300);
    addMark(board);
    const ItemState state = item().state();
    if (!isOwned(state)) {
        addBuyButtons(board);
        if (isLesson()) putPointingHand(board.face());
        return;
    }
    const bool isWorn = state == ItemState::Equipped;
    board.add(isWorn ? selectedRows : selectRows);
    // Both sets of rows fill Spot::Select with a button, so the lookup and the cast hold. What is
    // worn already can't be chosen again.
    static_cast<MenuItem&>(*board.at(Spot::Select)).setEnabled(!isWorn);
}

void DesignPopup::pressed(Spot button) {
    // The base acts only on the two buy buttons, so Select passes through it untouched.
    GoodsPopup::pressed(button);
    if (button != Spot::Select) return;
    equipItem(item(), BaseMultiplier::ComesWithClothes);
    rebuild();
}
