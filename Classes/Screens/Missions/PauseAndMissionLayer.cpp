/*
 * Builds the mission board over its opener; a constant Form, picked by the opener, decides which
 * controls it gets and how it may be left. showMissions rebuilds the changing part, content_, and
 * hands over to the waiting view while XP is awaited, whereas a claim or a skip redraws just its
 * own row. The close and play buttons go through afterClaims, which holds the player back while a
 * reward can be claimed, and then on to closeNow or play. A claim that makes a rank due ends in
 * raiseRank, whose path depends on the opener.
 */
#include "Screens/Missions/PauseAndMissionLayer.h"

#include "App/Analytics.h"
#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/Sheets.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/GameLayer.h"
#include "Gameplay/Ranges.h"
#include "JavaBridge.h"
#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "Screens/Missions/LevelUpLayer.h"
#include "Screens/Missions/MissionRow.h"
#include "Screens/Missions/WayIntoGame.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Motions.h"
#include "Widgets/Popups.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"

// How the screen looks and what it offers, by who opened it.
struct PauseAndMissionLayer::Form {
    const char* title = "* MISSIONS *";
    float titleScale = 1;
    bool paysRewards = true;  // with claims, skips and the purse; the rank then stands below the board
    bool closesOutside = true;
    bool backKeyAsks = false;  // as the close button does, when rewards wait
    bool leadsToGame = false;
};

namespace {

using Form = PauseAndMissionLayer::Form;

// Serves each opener without a row in specialForms: it pays rewards, closes on a tap outside, and
// its back key leaves without asking.
constexpr Form usualForm;
// A row names only what differs from Form's defaults, so a changed default reaches the rows that
// don't set that field. GameOver, for instance, still has the title * MISSIONS * at scale 1 and
// pays rewards.
constexpr struct {
    ScreenId opener;
    Form form;
} specialForms[] = {
    {ScreenId::Gameplay,
     {.title = "* PAUSED *", .titleScale = 0.8f, .paysRewards = false, .closesOutside = false}},
    {ScreenId::GameOver, {.closesOutside = false, .backKeyAsks = true}},
    {ScreenId::SpinBox, {.titleScale = 0.8f, .paysRewards = false}},
    {ScreenId::MapAfterRankUp,
     {.title = "* RANK UP *", .titleScale = 0.8f, .backKeyAsks = true, .leadsToGame = true}},
};

// The result refers to one of the constants above, which is why the layer can hold form_ as a
// reference for its whole life.
const Form& formFor(ScreenId opener) {
    for (const auto& row : specialForms)
        if (row.opener == opener) return row.form;
    return usualForm;
}

// Given to ModalPopup and to leave() in play and quitGame, so that the ways out share one
// duration.
constexpr float leavingSeconds = 0.3f;
// Heights on the board for slots 1 to 3, read with slot - 1; a slot stands 120 below the one
// before it.
constexpr float rowHeights[] = {345, 225, 105};

Layout layout() { return {stage().windowSize()}; }

}  // namespace

PauseAndMissionLayer::PauseAndMissionLayer(ScreenId opener)
    : ModalPopup(PopupKind::Missions, opener, leavingSeconds), form_(formFor(opener)) {}

bool PauseAndMissionLayer::init() {
    if (!ModalPopup::init()) return false;
    openAs(ScreenId::PauseAndMissions);
    addSheet("PauseLayer-hd");
    setDimming(220, 0.5f);

    // The order counts from here on: the close and pause buttons hang on board_, and showMissions
    // at the end needs board_, title_ and meter_ to exist.
    board_ = showBoard("TabLayerBG.png", {510, 360}, {.from = usualBoardScale(), .seconds = 0});
    put(*board_, Sprite::fromFrame("HeadingPopUpBG.png"), {382, 455});
    title_ = putText(*board_, makeLabel(form_.title, headingFont, 1000), {382, 458}, form_.titleScale,
                     {420, 60}, 1);
    if (form_.closesOutside) closeOnTapOutside({120, 100, 805, 535});
    addMeter();
    if (opener() == ScreenId::Gameplay)
        addPauseButtons();
    else
        addCloseButton(*board_);
    // currencyBar_ stays null in forms that pay nothing. claim() uses it without a test, which
    // holds because claims come from row buttons and from the reminder in afterClaims, and both
    // are made in paying forms only.
    if (form_.paysRewards) {
        currencyBar_ =
            CurrencyBar::create(opener(), {.button = "popupZontCoinButton.png", .tab = BankTab::ZontPacks});
        addChild(currencyBar_, 1);
    }
    if (form_.leadsToGame) addPlayButton();
    showMissions();
    return true;
}

// In a form that pays nothing, the meter stands near its usual place and rankHolder_ and nextRank_
// stay null. That is why showMeter and showTopRank test those two before use but not meter_.
void PauseAndMissionLayer::addMeter() {
    if (!form_.paysRewards) {
        constexpr float rise = 14;  // the heading's ribbon reaches below its numbers at 4:3
        const Point place = XpMeter::usualPlace + Point(0, rise);
        meter_ = put(*this, XpMeter::create(XpMeter::missions), layout().fromLeft(place.x, place.y));
        return;
    }
    rankHolder_ = put(*this, Sprite::fromFrame("RankHolder.png"), layout().centered(512, 110), 0.7f);
    meter_ = put(*this, XpMeter::create(XpMeter::missions), layout().centered(435, 51), 0.7f);
    // nextRank_ tells the rank on the holder instead.
    meter_->rankLabel().setVisible(false);
    meter_->xpLabel().setPosition({121, -9});
    nextRank_ = put(*this, makeLabel(""), layout().centered(512, 110));
}

void PauseAndMissionLayer::addPlayButton() {
    auto menu = Menu::create();
    addChild(menu);
    const Point place = layout().fromRight(880, 80);
    // PLAY passes through afterClaims just as the close button does, so an unclaimed reward stops
    // the player here too.
    put(*menu, makeButton("UIButtonPlay.png", [this] { afterClaims([this] { play(); }); }), place)
        ->runAction(pulse(0.7f, 1.1f, 1, 0.1f));
    putText(*this, makeLabel("PLAY", headingFont, 300), place, 0.7f, {150, 60})
        ->runAction(pulse(0.7f, 0.85f, 0.7f, 0.1f));
}

void PauseAndMissionLayer::addPauseButtons() {
    auto menu = Menu::create();
    board_->addChild(menu);
    const float resumeScale = scaleByLanguage(0.6f, {{{LanguageCode::Russian}, 0.55f}});
    const auto add = [&](const char* text, float scale, float x, std::function<void()> pressed) {
        put(*menu,
            makeTextButton("Pause_MainButton.png", makeLabel(text), scale, std::move(pressed),
                           greyWhenPressed),
            {x, -45});
    };
    add("QUIT", 0.6f, 252, [this] { quitGame(); });
    // The Gameplay form pays no rewards, so close() passes afterClaims without a question and
    // reaches closeNow, which starts the bee session.
    add("RESUME", resumeScale, 512, [this] { close(); });
    addSwitch("Music", {800, 700}, SoundManager::isMusicOn(), SoundManager::switchMusic);
    addSwitch("Sound", {924, 700}, SoundManager::isSoundFXOn(), SoundManager::switchSoundFX);
}

void PauseAndMissionLayer::addSwitch(std::string_view picture, Point place, bool isOn, void (*turn)(bool)) {
    // The faces have no handler of their own; the toggle around them acts on the press.
    const auto face = [&](const char* state) {
        return makeButton(std::string(picture) + state + ".png", nullptr, {0.85f, greyWhenPressed.color});
    };
    auto item = ToggleItem::create({face("On"), face("Off")}, [turn](MenuItem& pressed) {
        // The click is asked for before the turn, so the press that switches sound effects off
        // does so while they are still on.
        SoundManager::playSoundEffect(Sound::Click);
        // Face 0 means on, by the order of the faces given to create; setFace below relies on the
        // same order, so the two must change together.
        turn(static_cast<ToggleItem&>(pressed).face() == 0);
    });
    item->setFace(isOn ? 0 : 1);
    auto menu = Menu::create();
    addChild(menu);
    put(*menu, item, layout().fromRight(place.x, place.y), 1.2f);
}

// Can run again after the first time, as popupClosed does: the old content_ goes as a whole, and
// rows_ is refilled with rows for the missions that are current by then.
void PauseAndMissionLayer::showMissions() {
    if (content_) content_->removeFromParent();
    content_ = put(*board_, Node::create(), {0, 0});
    // Set anew on each run, because claim and showTopRank put other words into the title.
    title_->setText(LocalizedString(form_.title));
    showMeter();
    // No rows are built while XP is awaited, so rows_ is null or holds the removed ones. Nothing
    // may claim or skip in that state; afterClaims therefore goes on without its reminder.
    if (isWaitingForXp()) return showWaitForXp();

    for (int slot = 1; slot <= 3; ++slot) {
        MissionRow::Buttons buttons;
        if (form_.paysRewards)
            buttons = {.claim = [this, slot] { claim(slot); }, .skip = [this, slot] { askToSkip(slot); }};
        auto row = std::make_shared<MissionRow>(slot, opener(), std::move(buttons));
        rows_[slot - 1] = put(*content_, row, {0, rowHeights[slot - 1]});
        // In a paying form, a completed mission draws attention to its reward with a burst and a
        // sound whenever the rows are built.
        if (!form_.paysRewards || !missions().isMissionComplete(currentMission(slot))) continue;
        putBurst(*this, "Upgrade.plist", row->rewardPlace(), 0.6f, 1);
        SoundManager::playSoundEffect(Sound::KeyMove);
    }
}

void PauseAndMissionLayer::showMeter() {
    const int rank = getPlayerLevel();
    meter_->show(getPlayerXp(), getProjectedXpOfLevel(rank), rank);
    if (!nextRank_) return;
    // The meter gets the current rank and the holder the one after it: at rank 4 the meter runs to
    // the projected XP of level 4 while the text reads NEXT RANK 5.
    nextRank_->setText(fillText(LocalizedString("NEXT RANK %d"), {rank + 1}));
    const float scale = getCurrentLanguage() == LanguageCode::English ? 0.6f : 0.5f;
    // Fitted after the text is set, since the room has to hold the new words in the current
    // language.
    nextRank_->setScale(fitted(*nextRank_, scale, {270, 40}));
}

void PauseAndMissionLayer::showWaitForXp() {
    // Needed when claim's timer comes here with the rows still on the board; coming from
    // showMissions, content_ is already empty.
    content_->removeAllChildren();
    put(*content_, Sprite::fromFrame("MissionCompleted.png"), {370, 200});
    // At the last rank there is no further rank to gather XP for, so neither of the texts below
    // would fit.
    if (getPlayerLevel() == lastRank) return showTopRank();

    const int rank = getPlayerLevel();
    const auto add = [&](const char* text, int number, const char* font, float width, Point place,
                         float scale, Size room) {
        putText(*content_, makeLabel(fillText(LocalizedString(text), {number}), font, width), place, scale,
                room);
    };
    add("REACH MINIMUM XP %d TO RANK UP", getProjectedXpOfLevel(rank), brownFont, 500, {480, 90}, 1,
        {480, 60});
    add("MISSION SET FOR \n RANK %d COMPLETED ", rank, smallFont, 300, {430, 280},
        getCurrentLanguage() == LanguageCode::English ? 1.3f : 1, {370, 110});
}

void PauseAndMissionLayer::showTopRank() {
    title_->setText(LocalizedString("YOU DID IT!"));
    putText(*content_, makeLabel("KEEP ADDING MORE XP TILL WE\n BRING AN AWESOME UPDATE!", brownFont, 500),
            {500, 90}, 1, {460, 60});
    putText(*content_, makeLabel("YOU COMPLETED ALL \n MISSIONS. KEEP PLAYING!", smallFont), {435, 285}, 1.1f,
            {370, 90});
    // Nothing in this layer shows these again, so they stay hidden until it closes.
    meter_->setVisible(false);
    if (rankHolder_) rankHolder_->setVisible(false);
    if (nextRank_) nextRank_->setVisible(false);
}

// A slot that claimMission turns down is left untouched, which lets claimAll simply try all three.
// After a payment, a due rank comes before the waiting view, since raiseRank may close the layer
// or cover it with a popup.
void PauseAndMissionLayer::claim(int slot) {
    if (!claimMission(slot)) return;
    currencyBar_->receive(CurrencyKind::Coins, rows_[slot - 1]->rewardPlace());
    rows_[slot - 1]->show();
    if (isRankUpDue()) return raiseRank();
    if (!isWaitingForXp()) return;
    // The claimed row stays in view for a second before the waiting view replaces all the rows.
    scheduleOnce("setCompleted", 1, [this] {
        showWaitForXp();
        title_->setText(LocalizedString("MISSIONS COMPLETED"));
        title_->setScale(
            fitted(*title_, scaleByLanguage(0.7f, {{{LanguageCode::Russian}, 0.6f}}), {420, 60}));
        celebrate(*this, 1);
    });
}

// The game-over screen still has the game's experience to give, and raises the rank with it. The map raises
// it and shows the climb as soon as nothing lies over it.
void PauseAndMissionLayer::raiseRank() {
    missions().setisRankUpByMissionSetComplete_(true);
    if (opener() == ScreenId::GameOver) return;
    if (opener() == ScreenId::Map || opener() == ScreenId::MapAfterRankUp) return closeNow();
    // The flag has to be set before this call. It brings zero new XP and is made for the award,
    // whose newRank the level-up screen shows; the rows follow once that popup is closed.
    const XpAward award = missions().updateXp(0);
    showMeter();
    openPopup(LevelUpLayer::create(ScreenId::PauseAndMissions, award.newRank));
}

// The rows on the board belong to the time before the rank rose, so they are built anew. Other
// popups, such as the question about a skip, leave them as they are.
void PauseAndMissionLayer::popupClosed(PopupKind kind) {
    if (kind == PopupKind::RankUp) showMissions();
}

void PauseAndMissionLayer::claimAll() {
    for (int slot = 1; slot <= 3; ++slot) claim(slot);
}

void PauseAndMissionLayer::askToSkip(int slot) {
    const int price = missions().getMissionSkipCost(currentMission(slot));
    // Nothing is paid or skipped before BUY, which leads to skip(); CANCEL has no handler.
    auto question = MessagePopup::create(ScreenId::PauseAndMissions,
                                         fillText(LocalizedString("SKIP THIS MISSION FOR\n%d"), {price}),
                                         {{"CANCEL"}, {"BUY", [this, slot] { skip(slot); }}});
    question->showCurrency("Zont.png", 0.7f);
    openPopup(question);
}

// Done redraws the row and celebrates it, TooExpensive offers the Zonts for the same price that
// the question named, and any other result changes nothing on the board.
void PauseAndMissionLayer::skip(int slot) {
    const Skip result = skipMission(slot, opener());
    if (result == Skip::TooExpensive)
        popups().offerCurrency(missions().getMissionSkipCost(currentMission(slot)), CurrencyKind::Zonts,
                               ScreenId::PauseAndMissions);
    if (result != Skip::Done) return;
    rows_[slot - 1]->show();
    putBurst(*this, "Upgrade.plist", rows_[slot - 1]->rewardPlace(), 0.6f, 1);
    SoundManager::playSoundEffect(Sound::KeyMove);
}

// Runs goOn at once if the form pays nothing, XP is awaited or no mission can be claimed.
// Otherwise goOn is dropped, not kept for later: CLAIM ALL just claims, and the player has to
// press close or play again, unless raiseRank has closed the layer meanwhile.
void PauseAndMissionLayer::afterClaims(std::function<void()> goOn) {
    if (!form_.paysRewards || isWaitingForXp() || !hasClaimableMission()) return goOn();
    analytics().logEvent("CrossClickedBeforeRewardClaim");
    auto reminder = MessagePopup::create(ScreenId::PauseAndMissions, "COLLECT ALL REWARDS TO CONTINUE!",
                                         {{"CLAIM ALL", [this] { claimAll(); }}});
    // Follows backKeyPressed: where the back key asks, the reminder is handed no other way on, and
    // elsewhere it is handed closeNow.
    if (form_.backKeyAsks)
        reminder->insist();
    else
        reminder->insist([this] { closeNow(); });
    openPopup(reminder);
}

void PauseAndMissionLayer::close() {
    // A second press while the layer is already leaving must neither open the reminder nor close
    // again.
    if (!isLeaving()) afterClaims([this] { closeNow(); });
}

void PauseAndMissionLayer::backKeyPressed() {
    // Forms that ask take the base's path. The others, Gameplay among them, leave at once without
    // a look at unclaimed rewards.
    if (form_.backKeyAsks) return ModalPopup::backKeyPressed();
    SoundManager::playSoundEffect(Sound::Click);
    closeNow();
}

void PauseAndMissionLayer::closeNow() {
    if (opener() == ScreenId::Gameplay)
        startBeeSession();
    else
        store().setValue(keys::showsGameCentre, 0);
    // The base's close is named outright, because this class's own close() would lead through
    // afterClaims back to here.
    ModalPopup::close();
}

void PauseAndMissionLayer::play() {
    startBeeSession();
    leave(leavingSeconds, enterGame);
}

void PauseAndMissionLayer::quitGame() {
    // The game layer is looked up when this runs, not when QUIT is pressed, and without one there
    // is nothing to log or unload.
    leave(leavingSeconds, [] {
        GameLayer* layer = GameLayer::sharedGameLayer();
        if (!layer) return;
        int completed = 0;
        // A bool adds 0 or 1, so two completed missions of the three give 2.
        for (int slot = 1; slot <= 3; ++slot) completed += missions().isMissionComplete(currentMission(slot));
        const Game& game = layer->game();
        analytics().logEvent("QuitFromPauseLayer",
                             {{"RoundNumWhileQuit", game.fight.state.round},
                              {"RankNumWhileQuit", getPlayerLevel()},
                              {"ScoreRangeWhileQuit", scoreRange(game.score.gameScore())},
                              {"NumMissionCompletedWhileQuit", completed}});
        // Comes last, because the event above still reads round and score from the running game.
        layer->unloadGame(LoadingForm::MainMenu);
    });
}
