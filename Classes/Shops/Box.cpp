/*
 * Runs the prize wheel in phases: it rests, spins by itself, is stopped for a payment, presents
 * the prize, waits for COLLECT, and then rests with new prizes. enter() alone sets the phase and
 * fits the controls to it. A press leads through the payment to throwKey, stopWheel and
 * presentPrize, each started by the animation before it. The division is settled by buyStop before
 * the key flies, and won_ carries the prize from stopWheel to collect.
 */
#include "Shops/Box.h"

#include "App/Analytics.h"
#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/SceneManager.h"
#include "App/SoundManager.h"
#include "Missions/MissionsDoor.h"
#include "Missions/Ranks.h"
#include "Shops/PrizePresentation.h"
#include "Shops/SpinStops.h"
#include "Widgets/Makers.h"
#include "Widgets/MessagePopup.h"
#include "Widgets/Popups.h"
#include "actions/Actions.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"

namespace {

using enum LanguageCode;

constexpr Color grey{175, 175, 175};
constexpr Point wheelPlace{370, 384};
constexpr Point tokenPlace{812, 365};

Layout layout() { return {stage().windowSize()}; }
Point centered(Point place) { return layout().centered(place.x, place.y); }

// Invisible, over something that is a button to the player.
Ref<MenuItem> makeTouchArea(const char* frame, std::function<void()> pressed) {
    auto area = makeButton(frame, std::move(pressed));
    area->setOpacity(0);
    return area;
}

}  // namespace

bool Box::init() {
    if (!ModalPopup::init()) return false;
    openAs(ScreenId::SpinBox);
    addBackdrop();
    addPanel();
    wheel_ = put(*this, std::make_shared<SpinWheel>(), centered(wheelPlace));
    wheel_->show(prizes_);
    put(*this, Sprite::fromFrame("Stopper.png"), centered({370, 573}), 1.3f);
    addChild(idleControls_);
    addButtons();
    addPlayerBars();
    SoundManager::playSoundEffect(Sound::PopupClick);
    // Comes after addButtons, because enter() works on mainCaption_ and mainButton_, which are
    // made there.
    enter(Phase::Resting);
    scheduleUpdate();
    return true;
}

void Box::addBackdrop() {
    setDimming(isAfterGame() ? 100 : 200);
    if (!isAfterGame()) return;
    // After a game the box brings a background of its own, at -2 so that it lies behind the rest.
    put(*this, Sprite::fromFrame("MapBG.png"), layout().center(), layout().fullWidthScale(), -2);
}

void Box::addPanel() {
    auto panel = put(*this, Sprite::fromFrame("TabLayerBG.png"), layout().center());
    put(*this, Sprite::fromFrame("SpinHeading.png"), centered({650, 598}));
    putText(*this, makeLabel("MAGIC SPIN"), centered({650, 590}),
            scaleByLanguage(0.8f, {{{Japanese, Spanish}, 0.65f}}), {270, 60});
    putText(*this, makeLabel("STOP THE WHEEL TO\nGET AWESOME PRIZES!", brownFont, 350), centered({680, 500}),
            1, {275, 80});  // beside the wheel
    putText(*this, makeLabel("YOU HAVE", brownFont), centered({695, 390}), 1, {180, 30});
    tokens_ =
        putText(*this, makeLabel("", brownFont), centered({680, 330}), 1, {175, 30});  // beside the token
    put(*this, Sprite::fromFrame("KeyBoxLayer.png"), centered(tokenPlace));
    showTokens();

    auto menu = Menu::create();
    // As part of idleControls_, the close button loses its input together with them whenever
    // enter() finds the box not idle.
    idleControls_->addChild(menu);
    // The menu isn't a child of the panel, so the corner has to be turned from the panel's
    // coordinates into the world's.
    const Point corner = panel->toWorld({740, 445});
    put(*menu, makeButton("CloseButton.png", [this] { close(); }), corner);
}

void Box::addButtons() {
    // The wheel's touch area and the button share this handler, so a tap on either one stops or
    // collects.
    const auto press = [this] { pressMainButton(); };
    addChild(mainMenu_);
    put(*mainMenu_, makeTouchArea("clickableBoundryCommon.png", press), centered(wheelPlace), 6);
    mainCaption_ = makeLabel("", smallFont);
    mainButton_ =
        put(*mainMenu_, makeTextButton("PopupBuyButton.png", mainCaption_, 1, press), centered({700, 245}));
}

void Box::addPlayerBars() {
    bar_ = CurrencyBar::create(ScreenId::SpinBox, {.tab = BankTab::ZontPacks, .videoPlace = {725, 710}});
    idleControls_->addChild(bar_);
    xpMeter_ = put(*idleControls_, XpMeter::create(XpMeter::general),
                   layout().fromLeft(XpMeter::usualPlace.x, XpMeter::usualPlace.y));
    showXp();
    auto menu = Menu::create();
    idleControls_->addChild(menu);
    put(*menu, makeTouchArea("clickableboundry.png", [this] { openMissions(); }), layout().fromLeft(160, 690))
        ->setScale(3, 1.4f);
}

void Box::showTokens() {
    // Only exactly 1 takes the singular; an empty stack reads 0 SPIN TOKENS.
    const char* text = spinTokens() == 1 ? "%d SPIN TOKEN" : "%d SPIN TOKENS";
    tokens_->setText(fillText(LocalizedString(text), {spinTokens()}));
}

void Box::showXp() {
    const int rank = getPlayerLevel();
    xpMeter_->show(getPlayerXp(), getProjectedXpOfLevel(rank), rank);
}

void Box::enter(Phase phase) {
    phase_ = phase;
    idleControls_->setInput(isIdle() ? Input::AsParent : Input::Off);
    const bool isPressable = phase == Phase::Spinning || phase == Phase::Collecting;
    mainMenu_->setEnabled(isPressable);
    // The caption is STOP in every phase but Collecting, and grey where a press does nothing.
    mainCaption_->setText(LocalizedString(phase == Phase::Collecting ? "COLLECT" : "STOP"));
    mainCaption_->setColor(isPressable ? Color() : grey);
    // The old pulse must end and the scale return to 1 first, or two pulses would run at once and
    // an idle button could stay stuck anywhere up to 1.15.
    mainButton_->stopAllActions();
    mainButton_->setScale(1);
    if (isPressable)
        mainButton_->runAction(act::repeatForever(
            act::sequence(act::scaleTo(0.4f, 1.15f), act::scaleTo(0.4f, 1), act::delay(0.1f))));
}

// The time runs down in update, and only while the phase is Resting; when it is used up, the wheel
// starts without a press.
void Box::rest(float seconds) {
    restSeconds_ = seconds;
    enter(Phase::Resting);
}

// Under a popup the wheel waits with its start.
void Box::update(float dt) {
    if (phase_ != Phase::Resting || !hearsInput()) return;
    restSeconds_ -= dt;
    if (restSeconds_ > 0) return;
    wheel_->spin();
    enter(Phase::Spinning);
}

// The menu is enabled only in Spinning and Collecting, so whatever isn't Collecting here is a
// press on STOP.
void Box::pressMainButton() { phase_ == Phase::Collecting ? collect() : stop(); }

void Box::stop() {
    const StopPayment payment = nextStopPayment();
    // A token is spent without a question; the free stop and the one for Zonts are confirmed in a
    // popup first.
    payment == StopPayment::Token ? payForStop() : askForPayment(payment);
}

void Box::askForPayment(StopPayment payment) {
    const bool isFree = payment == StopPayment::FreeOnce;
    auto question = MessagePopup::create(ScreenId::SpinBox,
                                         isFree ? "NO SPIN TOKENS LEFT!\n DO YOU WANT TO STOP FOR *FREE*!"
                                                : "NO SPIN TOKENS LEFT!\n DO YOU WANT TO STOP WITH:\n 5",
                                         {{"CANCEL"}, {"STOP", [this] { payForStop(); }}});
    if (!isFree) question->showCurrency("ZontPopUp.png", 0.55f);
    openPopup(question);
}

// buyStop both takes the payment and names the division. If it returns nothing, the phase is still
// Spinning, so the wheel turns on behind the offer and the player can press STOP again.
void Box::payForStop() {
    const auto division = buyStop(prizes_, opener());
    if (!division) return popups().offerCurrency(stopPriceInZonts, CurrencyKind::Zonts, ScreenId::SpinBox);
    ++stops_;
    throwKey(*division);
}

void Box::throwKey(int division) {
    // Comes first, so that a second press can't pay again while the key is in the air.
    enter(Phase::Stopping);
    showTokens();
    SoundManager::playSoundEffect(Sound::KeyMove);
    auto key = put(*this, Sprite::fromFrame("KeyBoxLayer.png"), centered(tokenPlace), 1, 1);
    // Eight steps of 45 degrees in 0.05 seconds each make one full turn in the 0.4 seconds of the
    // flight. Both actions run side by side, and the remove at the end of the second also ends
    // this endless one.
    key->runAction(act::repeatForever(act::rotateBy(0.05f, 45)));
    key->runAction(act::sequence(act::moveTo(0.4f, centered(wheelPlace)),
                                 act::call([this, division] { stopWheel(division); }), act::remove()));
}

void Box::stopWheel(int division) {
    // A copy of the prize, because collect replaces prizes_ and still reads won_ afterwards.
    won_ = prizes_[division];
    wheel_->stopAt(division, [this] { presentPrize(); });
}

void Box::presentPrize() {
    presentation_ = put(*this, std::make_shared<PrizePresentation>(won_), centered(wheelPlace), 1, 2);
    // The phase stays Stopping until the presentation has had its time, so the prize can't be
    // collected early.
    runAction(act::sequence(act::delay(PrizePresentation::seconds),
                            act::call([this] { enter(Phase::Collecting); })));
}

void Box::collect() {
    // Asked before collectPrize, after which the part would no longer count as new.
    const bool isNewPart = won_.isNewPart();
    const std::vector<int> missions = collectPrize(won_);
    if (won_.kind == PrizeKind::Coins) bar_->receive(CurrencyKind::Coins, centered(wheelPlace));
    if (won_.kind == PrizeKind::Zonts) bar_->receive(CurrencyKind::Zonts, centered(wheelPlace));
    SoundManager::playSoundEffect(Sound::Tick);

    presentation_->removeFromParent();
    prizes_ = drawPrizes(randomSource());
    wheel_->show(prizes_);
    // The box is already resting when the popups below open, and update holds the countdown for as
    // long as it hears no input.
    rest(0.5f);
    if (isNewPart)
        popups().openItem(codeOf(won_.powerUp), ItemCategory::PowerUps, ScreenId::SpinBox,
                          {.wonPart = won_.part});
    for (const int mission : missions) popups().showMissionBanner(mission, ScreenId::SpinBox);
}

void Box::openMissions() { openMissionsFrom("BoxLayer", ScreenId::SpinBox); }

// XP and rank are read again, since what the player did in the popup may have changed them.
void Box::popupClosed(PopupKind /*kind*/) { showXp(); }

void Box::backKeyPressed() {
    // Matches enter(), which turns off the close button outside the idle phases: a stop that is
    // paid for can't be abandoned by the back key either.
    if (isIdle()) ModalPopup::backKeyPressed();
}

void Box::close() {
    // Keeps a second press from logging the event twice.
    if (isLeaving()) return;
    analytics().logEvent("SpinWheelCloseEvent", {{"NumStopped", stops_},
                                                 {"SpinWheelFromLayer", codeOf(opener())},
                                                 {"SpinTokensStack", spinTokens()},
                                                 {"Rank", getPlayerLevel()}});
    ModalPopup::close();
}

void Box::handBack() {
    // After a game the box leads on to the game-over screen instead of handing back to its opener
    // in the usual way.
    if (isAfterGame())
        SceneManager::showGameOverLayer();
    else
        ModalPopup::handBack();
}
