/*
 * Builds the popup for a new rank: what the rank unlocks and its coins, or a farewell when it
 * unlocks nothing. The buttons follow 0.3 s later. There are two ways out, goToMap and close, and
 * each logs its own event; over the map there is nothing to travel to, so goToMap just closes.
 */
#include "Screens/Missions/LevelUpLayer.h"

#include "App/Analytics.h"
#include "App/Localisation.h"
#include "App/SceneManager.h"
#include "App/Sheets.h"
#include "Missions/MissionManager.h"
#include "Widgets/Makers.h"
#include "text/TextFormat.h"

static constexpr LanguageCode japanese = LanguageCode::Japanese;

LevelUpLayer::LevelUpLayer(ScreenId opener, int rank)
    : ModalPopup(PopupKind::RankUp, opener, 0.2f), rank_(rank) {}

bool LevelUpLayer::init() {
    if (!ModalPopup::init()) return false;
    // Comes after the base init, so a popup that failed to open doesn't report its rank as told.
    missions().rankIsTold(rank_);
    addSheet("PauseLayer-hd");
    celebrate(*this);
    auto board = showBoard("PopUpBG.png", {512, 368});
    // The text is looked up with its %d still in place and filled afterwards; with the number
    // already in it, each rank would need a key of its own.
    putText(*board, makeLabel(fillText(LocalizedString(" RANK %d ACHIEVED"), {rank_}), headingFont, 600),
            {380, 455}, 0.55f, {440, 60});
    put(*board, Sprite::fromFrame("BimTipImg.png"), {155, 235}, 1.2f);
    if (const auto unlock = unlockOfRank(rank_))
        addUnlock(*board, *unlock);
    else
        addFarewell(*board);
    // The lambda holds a reference of its own to the board, which keeps it alive until the timer
    // fires.
    scheduleOnce("buttons", 0.3f, [this, board] { addButtons(*board); });
    return true;
}

void LevelUpLayer::addUnlock(Node& board, const RankUnlock& unlock) {
    const float tight = scaleByLanguage(1, {{{japanese}, 0.9f}});
    constexpr float shortLine = 100;  // names and coins side by side would read as one line
    const auto addText = [&](const Ref<BitmapLabel>& label, Point place, float scale) {
        putText(board, label, place, scale, {190, 60});
    };
    // A theme's sticker is drawn smaller and gets no tick above it.
    const bool isTheme = unlock.category == ItemCategory::MapThemes;
    put(board, Sprite::fromFrame(unlock.sticker), {420, 270}, isTheme ? 0.8f : 1.1f);
    if (!isTheme) put(board, Sprite::fromFrame("TickMission.png"), {420, 325}, 0.8f);
    addText(makeLabel("UNLOCKED", brownFont), {410, 370}, 1.3f * tight);
    addText(makeLabel(unlock.name, brownFont, shortLine), {410, 160}, 1.4f * tight);

    // A rank without coins shows its unlock alone. Otherwise a plus sign at 520 joins the unlock
    // at 420 to the coins at 640.
    if (coinsOfRank(rank_) == 0) return;
    put(board, makeLabel("+"), {520, 270}, 1.1f);
    put(board, Sprite::fromFrame("Bank/PileOfCoins.png"), {640, 270}, 0.65f);
    addText(makeLabel("REWARD", brownFont), {630, 370}, 1.3f);
    const std::string coins = fillText(LocalizedString("%d COINS"), {coinsOfRank(rank_)});
    addText(makeLabel(coins, brownFont, shortLine), {630, 160}, 1.4f);
}

void LevelUpLayer::addFarewell(Node& board) {
    putText(board, makeLabel("CONGRATS!!", headingFont, 300), {520, 300}, 0.9f, {420, 60});
    putText(board, makeLabel("YOU COMPLETED ALL THE RANKS", brownFont, 500), {520, 225}, 1, {420, 80});
}

void LevelUpLayer::addButtons(Node& board) {
    auto menu = Menu::create();
    board.addChild(menu, 1);
    const auto add = [&](const char* text, float scale, float x, std::function<void()> pressed) {
        put(*menu,
            makeTextButton("PopupBuyButton.png", makeLabel(text, smallFont, 300), scale, std::move(pressed)),
            {x, 70});
    };
    // Over the map a single OK is enough, as cancelling and going there would come to the same.
    if (isOverMap()) return add("OK", 1, 512, [this] { goToMap(); });
    add("CANCEL", scaleByLanguage(0.8f, {{{japanese}, 0.7f}}), 405, [this] { close(); });
    add("GO TO MAP", scaleByLanguage(0.8f, {{{japanese}, 0.65f}}), 595, [this] { goToMap(); });
}

void LevelUpLayer::goToMap() {
    analytics().logEvent("GoToMapWhenLevelUp",
                         {{"RankInGoToMap", rank_}, {"FromLayerInGoToMap", codeOf(opener())}});
    // On this path close logs nothing more, because it leaves out its event over the map.
    if (isOverMap()) return close();
    // The opener stays asleep: the map takes its place.
    leave(0.15f, [opener = opener()] { SceneManager::showMap(MapForm::AfterRankUp, opener); });
}

void LevelUpLayer::close() {
    // Counts as a cancel only if the popup isn't leaving already, so a further close during the
    // way out, also after goToMap, adds no event. Over the map, closing isn't a refusal.
    if (!isLeaving() && !isOverMap())
        analytics().logEvent("GoToMapWhenLevelUpCancel", {{"RankInGoToMapCancel", rank_},
                                                          {"FromLayerInGoToMapCancel", codeOf(opener())}});
    ModalPopup::close();
}
