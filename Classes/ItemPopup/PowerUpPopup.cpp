/*
 * Draws a power-up's board in one of three forms and sends its buttons on to upgrades, repair, the
 * magnet or the spin box. Specials show stars and time, owned power-ups add stock and magnet, and
 * the others show parts and prices. Apart from the running countdown, a change is shown by
 * rebuilding the board from fresh quotes. The repair status is kept in a field: init reads it
 * before the first build, and update renews it while an owned power-up's stock is empty.
 */
#include "ItemPopup/PowerUpPopup.h"

#include <algorithm>
#include <utility>

#include "App/Analytics.h"
#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "Economy/Repairs.h"
#include "Economy/Upgrades.h"
#include "Missions/MissionManager.h"
#include "Widgets/Popups.h"
#include "actions/Actions.h"

namespace {

using enum LanguageCode;

constexpr BoardRow badgeRows[] = {
    {.picture = "XPHolder.png", .place = {72, 300}},
    {.text = "",
     .width = 400,
     .spot = Spot::Info,
     .place = {72, 310},
     .otherScales = {{{German}, 0.88f}},
     .room = {36, 108}},
};
constexpr BoardRow stockRow[] = {{.text = "",
                                  .width = 500,
                                  .spot = Spot::Stock,
                                  .place = {195, 115},
                                  .scale = 1.2f,
                                  .room = {106, 284, 66}}};
// Has the same spot as the stock row, since addStock puts up one or the other; update writes the
// remaining time there.
constexpr BoardRow countdownRow[] = {{.text = "",
                                      .width = 500,
                                      .spot = Spot::Stock,
                                      .place = {195, 115},
                                      .scale = 1.2f,
                                      .room = {152, 284, 66}}};  // beside the clock
constexpr BoardRow repairRows[] = {
    {.picture = "AlertSign.png", .place = {200, 150}, .scale = 1.5f},
    {.button = "SkipButton.png", .spot = Spot::Repair, .place = {200, 72}},
};

constexpr BoardRow emptyStars[] = {
    {.picture = "StarNotFilled.png", .place = {335, 25}},
    {.picture = "StarNotFilled.png", .place = {400, 25}},
    {.picture = "StarNotFilled.png", .place = {465, 25}},
};
// Listed in the order in which they fill, left half before right, so the first n rows make n half
// stars. Three rows give a whole first star and the left half of the second.
constexpr BoardRow halfStars[] = {
    {.picture = "StarLeftFill.png", .place = {336, 25}}, {.picture = "StarRightFill.png", .place = {335, 25}},
    {.picture = "StarLeftFill.png", .place = {401, 25}}, {.picture = "StarRightFill.png", .place = {400, 25}},
    {.picture = "StarLeftFill.png", .place = {466, 25}}, {.picture = "StarRightFill.png", .place = {465, 25}},
};

// The first level has none.
size_t filledHalfStars(const PowerUp& powerUp) {
    // Level 1 gives 0, level 4 gives 3, and from level 7 on the six halves are filled. The limits
    // keep the count within the table, as addStars takes that many rows from its front.
    return std::clamp<int>(starLevel(powerUp) - 1, 0, std::size(halfStars));
}

constexpr BoardRow timeRows[] = {
    {.button = "PopupBuyButton.png", .spot = Spot::AddTime, .place = {450, 80}},
    {.picture = "AddTimeButton.png", .place = {450, 230}, .scale = 0.8f},
};
constexpr BoardRow timePriceRows[] = {
    {.text = "", .spot = Spot::TimePrice, .place = {440, 85}, .room = {374, 472}},
    {.picture = "Coin.png", .place = {495, 80}, .scale = 0.7f},
    {.text = "",
     .font = brownFont,
     .width = 175,
     .spot = Spot::TimeLabel,
     .place = {440, 150},
     .room = {352, 528, 56}},
};
constexpr BoardRow longestTimeRows[] = {
    {.text = "MAX TIME!", .place = {445, 85}, .otherScales = {{{Russian}, 0.8f}}, .room = {374, 526}},
    {.text = "20 SECONDS", .font = brownFont, .width = 175, .place = {445, 150}, .room = {352, 528, 56}},
};
// The specials have the place of both upgrades for this one.
constexpr Point besideNoMagnet{100, 0};

constexpr BoardRow magnetRows[] = {
    {.button = "PopupBuyButton.png", .spot = Spot::Magnet, .place = {630, 80}},
    {.picture = "MagnetizeButton.png", .spot = Spot::MagnetIcon, .place = {630, 230}, .scale = 0.8f},
    {.text = "MAGNETIZE", .font = brownFont, .place = {620, 150}, .room = {536, 724}},
};
constexpr BoardRow magnetPriceRows[] = {
    {.text = "", .spot = Spot::MagnetPrice, .place = {625, 85}, .room = {554, 662}},
    {.picture = "Coin.png", .place = {685, 80}, .scale = 0.7f},
};
constexpr BoardRow magnetSwitchRow[] = {{.text = "",
                                         .spot = Spot::MagnetPrice,
                                         .place = {625, 85},
                                         .otherScales = {{{German}, 0.9f}},
                                         .room = {554, 706}}};
constexpr Color idleMagnet{125, 125, 125};

// Indexed by the part's number less one. Three parts stand in the upper row and two below, between
// them; a badge sits to the upper left of its part.
constexpr struct {
    Point place;
    Point badge;
} partPlaces[PowerUp::partCount] = {
    {{450, 250}, {415, 280}}, {{550, 250}, {515, 280}}, {{650, 250}, {615, 280}},
    {{500, 180}, {465, 200}}, {{600, 180}, {565, 200}},
};

}  // namespace

// The item's number is also its PowerUpType. It must name a known power-up, because the result of
// the search is dereferenced at once.
PowerUpPopup::PowerUpPopup(const Item& item, const Buyer& buyer, int wonPart)
    : GoodsPopup(item, buyer), powerUp_(*findPowerUp(PowerUpType(item.number))), wonPart_(wonPart) {}

bool PowerUpPopup::init() {
    if (!GoodsPopup::init()) return false;
    // Comes before showItemBoard, which builds at once: addStock reads this status to choose
    // between stock and countdown.
    repair_ = missions().getRepairStatus(powerUp_.type);
    showItemBoard();
    if (const char* text = tip()) showTip(text);
    scheduleUpdate();
    return true;
}

const char* PowerUpPopup::tip() const {
    // Asked first, so a special gets this tip whether it is owned or not. The tips below may be
    // null, and then init shows none.
    if (isSpecial(powerUp_.type))
        return "TIP : SPECIAL UPS NEVER GET BROKEN! PLAY AS MANY TIMES AS YOU WANT.";
    return isOwned(item().state()) ? powerUp_.ownerTip : powerUp_.saleTip;
}

void PowerUpPopup::build(Board& board) {
    addPoster(board, {210, 329.5f}, item().poster);
    if (isSpecial(powerUp_.type)) {
        addTexts(board, 350);
        addStars(board);
        addTimeUpgrade(board);
    } else if (isOwned(item().state())) {
        // Info is left empty here because the badge brings its own label for that spot; a
        // multiplier of 3 reads "3x".
        addTexts(board, 350, {{Spot::Description, ""}, {Spot::Info, ""}});
        board.add(badgeRows, {{Spot::Info, filled("%dx", {item().multiplier})}});
        addStock(board);
        addStars(board);
        addTimeUpgrade(board);
        addMagnet(board);
    } else {
        addTexts(board, 350);
        addMark(board);
        addParts(board);
        addBuyButtons(board);
    }
}

void PowerUpPopup::addStars(Board& board) {
    board.add(emptyStars);
    // The filled halves lie over the empty stars, so they are added after them.
    board.add(std::span(halfStars).first(filledHalfStars(powerUp_)));
}

void PowerUpPopup::addStock(Board& board) {
    if (repair_.isRepairing()) {
        put(board.face(), makeRepairClock(), {125, 110}, 1.5f);
        board.add(repairRows);
        board.at(Spot::Repair)
            ->runAction(act::repeatForever(
                act::sequence(act::scaleTo(0.4f, 1.1f), act::scaleTo(0.4f, 1), act::delay(0.1f))));
    }
    board.add(repair_.isRepairing() ? countdownRow : stockRow, {{Spot::Stock, repair_.text()}});
}

void PowerUpPopup::addTimeUpgrade(Board& board) {
    const Point shift = isSpecial(powerUp_.type) ? besideNoMagnet : Point(0, 0);
    const Deal deal = quoteTimeUpgrade(powerUp_);
    board.add(timeRows, {}, shift);
    // The button is already on the board and stays there without a price; pressing it brings the
    // message about the maximum in upgrade.
    if (deal.obstacle == Obstacle::NothingLeft) {
        board.add(longestTimeRows, {}, shift);
        return;
    }
    // Dividing by 10 gives the whole seconds of the label, and the rest is dropped: a running time
    // of 85 reads "8s".
    board.add(timePriceRows,
              {{Spot::TimePrice, std::to_string(deal.price)},
               {Spot::TimeLabel, filled("ADD TIME (%ds)", {runningTime(powerUp_) / 10})}},
              shift);
}

void PowerUpPopup::addMagnet(Board& board) {
    board.add(magnetRows);
    const MagnetState state = magnetState(powerUp_);
    // Grey stands both for a magnet not yet bought and for one that is turned off.
    if (state != MagnetState::On) board.at(Spot::MagnetIcon)->setColor(idleMagnet);
    // The same spot holds the price before the purchase and the word of the switch after it.
    if (state == MagnetState::NotBought)
        board.add(magnetPriceRows, {{Spot::MagnetPrice, std::to_string(quoteMagnet(powerUp_).price)}});
    else
        board.add(magnetSwitchRow, {{Spot::MagnetPrice, state == MagnetState::On ? "TURN OFF" : "TURN ON"}});
}

void PowerUpPopup::addParts(Board& board) {
    // A part's question leads to the spin box, so the parts cannot be pressed when the popup was
    // opened from there.
    const bool canSpin = opener() != ScreenId::SpinBox;
    for (int part = 1; part <= PowerUp::partCount; ++part) {
        const auto detail = UICommon::sharedUICommon().getPartDetail(item().number, part);
        const auto& [place, badge] = partPlaces[part - 1];
        // The part buttons have codes that follow one another: part 3 is Part1 plus 2. The method
        // pressed turns the code back into the number.
        const Spot button{codeOf(Spot::Part1) + part - 1};
        const int count = detail->count();
        // The rows borrow the icon's characters from detail, which must live until they have been
        // added.
        const BoardRow rows[] = {
            {.button = "PartIconBg.png", .spot = button, .place = place},
            {.picture = detail->icon.c_str(), .place = place, .scale = 0.4f},
            {.picture = count > 0 ? "PartCounBG.png" : "ExclamationBg.png", .place = badge, .scale = 0.8f},
            {.text = "",
             .font = brownFont,
             .spot = Spot::PartCount,
             .place = badge + Point(-2, 5),
             .room = {badge.x - 20, badge.x + 16}},
        };
        // A part the player has none of gets the exclamation badge and an empty number.
        const auto nodes = board.add(rows, {{Spot::PartCount, count > 0 ? std::to_string(count) : ""}});
        static_cast<MenuItem&>(*board.at(button)).setEnabled(canSpin);
        if (part != wonPart_) continue;
        // The part just won swells to 1.5 and shrinks back. The nodes differ in size, so the scale
        // to return to is read from each node before its action starts; the icon goes back to 0.4.
        for (const Ref<Node>& node : nodes)
            node->runAction(act::sequence(act::delay(0.1f), act::scaleTo(0.3f, 1.5f),
                                          act::scaleTo(0.4f, node->scaleX())));
    }
}

// A repair that is over changes the whole board. The answer that ends one still tells of the empty stock; the
// next one knows better.
void PowerUpPopup::update(float /*dt*/) {
    // A power-up that is not owned, or still has stock, has no countdown to follow, so the status
    // is not asked for again.
    if (!repair_.isOwned || repair_.stock > 0) return;
    repair_ = missions().getRepairStatus(powerUp_.type);
    // While the repair runs just the text changes. A rebuild at every update would start the
    // repair button's pulse anew each time.
    if (repair_.isRepairing())
        board().setText(Spot::Stock, repair_.text());
    else if (repair_.stock > 0)
        rebuild();
}

void PowerUpPopup::pressed(Spot button) {
    GoodsPopup::pressed(button);
    if (button == Spot::AddTime) upgrade(buyTimeUpgrade);
    if (button == Spot::Repair) askForRepair();
    if (button == Spot::Magnet) {
        // NotBought means there was nothing to switch, so the press becomes a purchase. Otherwise
        // the rebuild shows the new word and colour.
        if (switchMagnet(powerUp_) == MagnetState::NotBought) return upgrade(buyMagnet);
        rebuild();
    }
    // Every spot from Part1 upwards counts as a part, so a button of another kind needs a code
    // below it. Part1 plus 2 opens part 3.
    if (button >= Spot::Part1) showPart(codeOf(button) - codeOf(Spot::Part1) + 1);
}

// Serves both the time and the magnet, which differ in the purchase handed in. NothingLeft is
// answered here, because tellWhatIsMissing has no words for it.
void PowerUpPopup::upgrade(Deal (*purchase)(const PowerUp&)) {
    const Deal deal = purchase(powerUp_);
    if (deal.obstacle == Obstacle::NothingLeft) {
        ask("REACHED MAX TIME UPGRADE FOR THIS POWERUP");
        return;
    }
    if (!deal.isPossible()) return tellWhatIsMissing(deal);
    rebuild();
    const size_t halves = filledHalfStars(powerUp_);
    // The burst marks the last half filled: with 3 halves that is entry 2, the left half of the
    // middle star. With none filled there is no such entry, and the unsigned subtraction would
    // wrap round.
    if (halves > 0) putBurst(board().face(), "Upgrade.plist", halfStars[halves - 1].place);
    SoundManager::playSoundEffect(Sound::KeyMove);
    announceMissions(deal.missions);
}

void PowerUpPopup::askForRepair() {
    // Quoted anew on each call, since this also runs after the bank's offer or a film given up.
    // The repair may have finished in the meantime; then nothing is asked and the board returns to
    // its usual size.
    const Deal deal = quoteRepair(powerUp_);
    if (deal.obstacle == Obstacle::NothingLeft) return askedEnough();
    auto again = [this] { askForRepair(); };
    // The answers run after this method has returned, so they hold their own copies of one another
    // and not references to its locals.
    auto pay = [this, again] {
        const Deal deal = repairPowerUp(powerUp_, opener());
        deal.isPossible() ? finishRepair(deal) : tellWhatIsMissing(deal, again);
    };
    auto repaired = [this] {
        // A film brings no deal from a purchase, so one without an obstacle is made up, and both
        // ways of repairing end in finishRepair. It carries the mission number when there is
        // repair news to take.
        Deal deal{Obstacle::None};
        if (missions().takeRepairNews()) deal.missions.push_back(missionNumbers::freezeRepair);
        finishRepair(deal);
    };
    auto watch = [this, repaired, again] {
        watchVideo({FilmReward::Kind::Repair, codeOf(powerUp_.type)}, repaired, again);
    };
    ask(filled("REPAIR '%s' INSTANTLY?", {LocalizedString(item().name)}),
        {{"WATCH VIDEO", watch}, {std::to_string(deal.price), pay, "Zont.png"}});
}

void PowerUpPopup::finishRepair(const Deal& deal) {
    // GoOn keeps the popup open, and askedEnough brings the board back when the notice has gone.
    // The board is not rebuilt here: update does that once it finds stock again.
    celebrateSuccess("SUCCESSFULLY REPAIRED!", Afterwards::GoOn);
    announceMissions(deal.missions);
}

void PowerUpPopup::showPart(int part) {
    const auto detail = UICommon::sharedUICommon().getPartDetail(item().number, part);
    const std::string name = LocalizedString(detail->name);
    const MessageChoice spin = {"SPIN", [this] { goToSpinBox(); }};
    const int count = detail->count();
    auto question = count > 0 ? ask(filled("YOU HAVE %d '%s'.\nWANT MORE ?", {count, name}), {spin})
                              : ask(filled("GET '%s'", {name}), {{"CANCEL"}, spin});
    // The question is already open when ask returns, so the part is put on its board afterwards,
    // the backing first and the icon over it.
    put(question->board(), Sprite::fromFrame("PartIconBg.png"), {210, 255}, 1.6f);
    put(question->board(), Sprite::fromFrame(detail->icon), {210, 255}, 0.55f);
}

void PowerUpPopup::goToSpinBox() {
    analytics().logEvent("boxOpenFromPopUp");
    // From the shop or the map the spin box follows; for other openers the popup just closes.
    const bool hasSpinBox = opener() == ScreenId::PowerUpShop || opener() == ScreenId::Map;
    closeFor([opener = opener(), hasSpinBox] {
        if (hasSpinBox) popups().openSpinBox(opener);
    });
}
