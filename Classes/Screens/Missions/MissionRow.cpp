/*
 * Draws one mission slot as a row: icon, text and reward, then a tick, a bar or buttons, depending
 * on how far the mission is. show clears the row and draws it from the mission manager, so it has
 * to be called after each change. Which buttons can appear depends on the callbacks the owner
 * passed in.
 */
#include "Screens/Missions/MissionRow.h"

#include "App/Localisation.h"
#include "Missions/Claims.h"
#include "Missions/MissionManager.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"

static constexpr Point tickPlace{550, -23};
static constexpr Point skipPlace{536, -23};  // leaves the reward its room
static constexpr Point rewardIconPlace{650, -26};

// The pause menu also tells of the game below it.
static ScreenId readerFor(ScreenId opener) {
    return opener == ScreenId::Gameplay ? ScreenId::PauseAndMissions : opener;
}

// The slot's mission is looked up here and not in show, which goes on drawing the same one when
// called again.
MissionRow::MissionRow(int slot, ScreenId opener, Buttons buttons)
    : slot_(slot), opener_(opener), buttons_(std::move(buttons)), mission_(currentMission(slot)) {
    show();
}

void MissionRow::show() {
    removeAllChildren();
    put(*this, Sprite::fromFrame("Panel.png"), {382, 0});
    put(*this, Sprite::fromFrame(missions().getMissionIconName(mission_)), {100, 0});
    addText();
    addReward();

    // Asked first, because a claimed mission needs no bar and no button. With no bar above it, the
    // tick stands higher, at -3 instead of -23, except in the spin box.
    if (missions().isMiissionClaimed(mission_))
        // The spin box has room for it where it always stands.
        return addTick(opener_ == ScreenId::SpinBox ? tickPlace : Point{550, -3});
    const bool isComplete = missions().isMissionComplete(mission_);
    if (isComplete) addTick(tickPlace);
    // Without a claim callback a complete mission goes on to the bar and has it beside its tick.
    if (isComplete && buttons_.claim) return addClaimButton();
    addBar();
    if (!isComplete && buttons_.skip) addSkipButton();
}

void MissionRow::addText() {
    auto text =
        makeLabel(missions().getMissionInfo(mission_, readerFor(opener_)), brownFont, 360, TextAlign::Left);
    const float usual = getCurrentLanguage() == LanguageCode::English ? 1 : 0.9f;
    // The anchor is moved to the left edge after the text is fitted, so lines of all lengths start
    // at 140.
    putText(*this, text, {140, 5}, usual, {344, 84})->setAnchor({0, 0.5f});
}

void MissionRow::addReward() {
    using enum LanguageCode;
    const float scale = scaleByLanguage(0.85f, {{{Japanese, German, French}, 0.7f}});
    // A claimed mission has words in place of the coins and their number.
    if (missions().isMiissionClaimed(mission_)) {
        putText(*this, makeLabel("REWARD\nCOLLECTED!", brownFont, 450), {630, -2}, scale, {130, 60});
        return;
    }
    put(*this, Sprite::fromFrame("CoinReward.png"), rewardIconPlace);
    put(*this, makeLabel(std::to_string(missions().getMissionCoins(mission_)), brownFont), {630, -22}, scale)
        ->setAnchor({1, 0.5f});
}

void MissionRow::addBar() {
    put(*this, Sprite::fromFrame("MissionBarBg.png"), {600, 30});
    auto fill = put(*this, Sprite::fromFrame("MissionBarFill.png"), {511, 31});
    fill->setAnchor({0, 0.5f});
    // Asked for the same reader as the text in addText, so that both tell of the same progress.
    // The fill grows from its left edge: 0.25 covers a quarter.
    fill->setScale(missions().getMisssionCompletionPerc(mission_, readerFor(opener_)), 1);
    put(*this, Sprite::fromFrame("MissionBar.png"), {600, 30});
}

void MissionRow::addClaimButton() {
    auto menu = Menu::create();
    addChild(menu);
    // One round of the pulse takes 0.4 + 0.4 + 0.1 = 0.9 s, and the button shrinks by a twentieth.
    put(*menu, makeTextButton("ClaimButton.png", makeLabel("COLLECT", smallFont, 450), 1, buttons_.claim),
        {620, 21})
        ->runAction(act::repeatForever(
            act::sequence(act::scaleTo(0.4f, 0.95f), act::scaleTo(0.4f, 1), act::delay(0.1f))));
}

void MissionRow::addSkipButton() {
    auto menu = Menu::create();
    addChild(menu);
    put(*menu, makeButton("SkipButton.png", buttons_.skip), skipPlace);
}

void MissionRow::addTick(Point place) { put(*this, Sprite::fromFrame("TickMission.png"), place); }

// Worked out from the constant, not from the icon, so it also holds after the claim, when show no
// longer draws the icon.
Point MissionRow::rewardPlace() const { return toWorld(rewardIconPlace); }
