/*
 * Lays a dim layer over the game and slides in a panel with a poster, the terms, two buttons and a
 * clock; the answer goes out through callbacks. The clock drives the rest: before each tick it
 * asks isHeld(), which also stops or resumes the countdown sound, and then calls tick(), which
 * starts that sound, closes the buttons and reports the time-out at zero. The offer does not take
 * itself away after an answer: its owner calls removeReviveScene().
 */
#include "Gameplay/Show/ReviveOffer.h"

#include <utility>

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Widgets/CurrencyBar.h"
#include "Widgets/Makers.h"
#include "Widgets/ModalPopup.h"
#include "actions/Actions.h"
#include "graphics/ColorLayer.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"

using enum LanguageCode;

namespace {

constexpr Point clockPlace{520, 250};
constexpr Point revivePlace{420, 90};
constexpr Point giveUpPlace{620, 90};

// What is usual in English, in other languages, and in some that need even smaller letters.
float brownScale(float english, float others, float smallest) {
    return scaleByLanguage(others, {{{English}, english}, {{Japanese, German}, smallest}});
}

}  // namespace

Ref<ReviveOffer> ReviveOffer::create(const ReviveTerms& terms, int score, Answers answers) {
    auto offer = std::make_shared<ReviveOffer>();
    offer->build(terms, score, std::move(answers));
    return offer;
}

void ReviveOffer::build(const ReviveTerms& terms, int score, Answers answers) {
    const Layout layout{stage().windowSize()};
    dim_ = ColorLayer::create({0, 0, 0}, 200);
    addChild(dim_);

    // Starts at y 1120 and comes down to 350 in 0.2 s; removeReviveScene() sends it back up to the
    // same height.
    panel_ = put(*this, Sprite::fromFrame("TabLayerBG.png"), layout.centered(505, 1120), usualBoardScale());
    panel_->runAction(act::moveTo(0.2f, layout.centered(505, 350)));
    SoundManager::playSoundEffect(Sound::BoardEnter);
    addPoster();
    addTerms(terms, score);
    addButtons(terms, answers);
    purse_ = CurrencyBar::create(ScreenId::Gameplay,
                                 {.button = "D_popupZontCoinButton.png", .leadsToBank = false});
    addChild(purse_);

    timeOut_ = std::move(answers.timeOut);
    // 100 ticks of 0.05 s make five seconds, not counting the time in which isHeld() says yes.
    clock_ = put(*panel_,
                 TickClock::create({.ticks = 100,
                                    .secondsPerTick = 0.05f,
                                    .passed = [this](int left) { tick(left); },
                                    .isHeld = [this] { return isHeld(); }}),
                 clockPlace);
}

void ReviveOffer::addPoster() {
    put(*panel_, Sprite::fromFrame("HeadingPopUpBG.png"), {382, 455}, 1, 1);
    putText(*panel_, makeLabel("* KEEP FIGHTING *", headingFont, 650), {382, 460},
            scaleByLanguage(0.7f, {{{Spanish, Portuguese}, 0.6f}, {{Italian, French, Russian}, 0.55f}}),
            {420, 60}, 1);
    put(*panel_, Sprite::fromFrame("SaveMe_PosterBG.png"), {180, 225}, 1, 1);
    put(*panel_, Sprite::fromFrame("SaveMe.png"), {172, 253}, 1, 2);
    putText(*panel_, makeLabel("+3 HEARTS & 1 AURA", smallFont), {180, 108}, 0.78f, {180, 30}, 3);
}

void ReviveOffer::addTerms(const ReviveTerms& terms, int score) {
    const int best = stored(keys::bestScore);
    // With a best of 50, a score of 42 gives the numbers 8 and 50. A score equal to the best takes
    // the second text, so nobody is told that he is 0 away.
    const std::string compared =
        score < best
            ? fillText(LocalizedString("YOU ARE %d CLOSE TO YOUR BEST SCORE(%d)!"), {best - score, best})
            : fillText(LocalizedString("%d IS YOUR BEST SCORE TRY MAKING MORE!"), {score});
    putText(*panel_, makeLabel(compared, brownFont, 400), {520, 368}, brownScale(0.98f, 0.85f, 0.8f),
            {400, 60}, 1);

    const bool isVideo = terms.kind == ReviveTerms::Kind::Video;
    std::string text =
        LocalizedString(isVideo ? "WATCH VIDEO AND PLAY ON FOR FREE?" : "REVIVE BIMZO FOR *FREE*");
    if (terms.kind == ReviveTerms::Kind::Paid) {
        text = fillText(LocalizedString("REVIVE BIMZO FOR %s"), {std::to_string(terms.price)});
    }
    // One line: the clock is right above it.
    const auto label = makeLabel(text, brownFont);
    const float scale = fitted(*label, isVideo ? 0.8f : brownScale(1, 0.9f, 0.85f), {365, 30});
    put(*panel_, label, {512, 150}, scale, 3);
    // Only a price needs the coin's picture behind the text.
    if (terms.kind != ReviveTerms::Kind::Paid) return;
    constexpr float zontWidth = 50;
    // Text and picture are centred as a pair. The label moves left by half the picture's room: if
    // it is drawn 200 wide, its middle goes from 512 to 487 and its end to 587. The picture then
    // sits at 612, and the pair reaches from 387 to 637, with 512 in the middle again.
    label->setPosition(label->position() - Point(zontWidth / 2, 0));
    const float end = label->position().x + scale * label->contentSize().width / 2;
    put(*panel_, Sprite::fromFrame("Pause_Zont.png"), {end + zontWidth / 2, 152}, 0.7f, 3);
}

void ReviveOffer::addButtons(const ReviveTerms& terms, const Answers& answers) {
    const bool isVideo = terms.kind == ReviveTerms::Kind::Video;
    // The longer video caption gets a smaller scale than YES in most languages; fitted() is also
    // given the room that the button has.
    const float captionScale = isVideo ? scaleByLanguage(0.5f, {{{Japanese, Italian}, 0.45f}})
                                       : scaleByLanguage(0.65f, {{{English}, 0.5f}});
    constexpr Size captionRoom{138, 50};
    const auto accept = makeLabel(isVideo ? "WATCH VIDEO" : "YES");
    const auto refuse = makeLabel("GIVE UP");
    auto revive = makeTextButton("Pause_Buy.png", accept, fitted(*accept, captionScale, captionRoom),
                                 answers.revive, {.scale = 0.97f, .color = greyWhenPressed.color});
    auto giveUp = makeTextButton("Pause_Buy.png", refuse, fitted(*refuse, 0.5f, captionRoom), answers.giveUp);
    menu_ = Menu::create();
    panel_->addChild(menu_, 1);
    put(*menu_, revive, revivePlace, 1.1f);
    put(*menu_, giveUp, giveUpPlace, 1.1f);
}

// Asked by the clock before each tick, and not a mere question: it keeps the countdown sound in
// step with the clock. Time is held while the menu does not hear input, or while the awaited
// answer is still out.
bool ReviveOffer::isHeld() {
    const bool isHeld = !menu_->hearsInput() || (isAwaited_ && isAwaited_());
    // exchange() stores the new state and returns the old one, so the sound is touched only on a
    // change. A hold silences it; a release starts it again only if the last ticks had already
    // begun.
    if (isHeld != std::exchange(wasHeld_, isHeld)) sound(!isHeld && isEnding_);
    return isHeld;
}

void ReviveOffer::tick(int left) {
    constexpr int countdownTicks = 25;
    constexpr int lateTicks = 2;  // no more answers
    // Compared for equality, as left falls by one each time: the sound starts once, 1.25 s before
    // the end.
    if (left == countdownTicks) {
        isEnding_ = true;
        sound(true);
    }
    // The buttons close 0.1 s before the time-out, so that a late tap and the time-out do not both
    // answer.
    if (left == lateTicks) menu_->setEnabled(false);
    if (left == 0) timeOut_();
}

// Stops the former sound before it starts another, so the handle in countdown_ is the only one to
// look after.
void ReviveOffer::sound(bool on) {
    SoundManager::stopSoundEffect(countdown_);
    countdown_ = on ? SoundManager::playSoundEffect(Sound::TimerEnd) : SoundHandle{};
}

// The menu and the clock are stopped first: neither a tap nor a time-out may come while the panel
// slides away.
void ReviveOffer::removeReviveScene() {
    menu_->setEnabled(false);
    clock_->unscheduleAll();
    sound(false);
    SoundManager::playSoundEffect(Sound::BoardEnter);
    dim_->removeFromParent();
    purse_->removeFromParent();
    panel_->runAction(act::moveTo(0.1f, {panel_->position().x, 1120}));
    // A little longer than the panel's 0.1 s, so that the slide ends before the whole offer is
    // removed.
    runAction(act::sequence(act::delay(0.12f), act::remove()));
}
