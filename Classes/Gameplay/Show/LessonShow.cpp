/*
 * Turns the lesson steps that the fight tells into prompts, warnings and messages, and decides
 * when the player may tap. One listener leads all steps to show(). Between targets clear() holds
 * the touches, and the next ask() lets them go; for the two shielded puppets shieldedPuppetReady()
 * does so once both stand there. A hit on a shield hides the prompt and the warning behind a
 * message until TryAgain shows them again, and finish() ends the lesson.
 */
#include "Gameplay/Show/LessonShow.h"

#include "App/Analytics.h"
#include "App/Progress.h"
#include "App/SoundManager.h"
#include "Gameplay/Game.h"
#include "Gameplay/Show/Cues.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"

static constexpr float belowPuppet = 120;

LessonShow::LessonShow(Game& game) : game_(game), prompt_(game.fight), warning_(game.fight) {
    game.fight.events.on<LessonStep>([this](const LessonStep& step) { show(step); });
}

void LessonShow::show(const LessonStep& step) {
    // The hold from clear() is dropped here, so the player can tap as soon as he is told where.
    const auto ask = [&](std::string_view text, float below = belowPuppet) {
        touches_.reset();
        prompt_.point(step.place, below, text);
    };
    switch (step.cue) {
        case LessonCue::CoinBagReady:
            return ask("*TAP TO COLLECT*", 50);
        case LessonCue::CoinBagTaken:
            analytics().logEvent("CoinTutDone");
            return clear();
        case LessonCue::FrontPuppetReady:
            return ask("*TAP TO HIT*");
        case LessonCue::FrontPuppetHurt:
        case LessonCue::FrontPuppetHurtAgain:
            return ask("*TAP TO DESTROY*");
        case LessonCue::FrontPuppetDead:
            return clear();
        case LessonCue::SidePuppetReady:
            return ask("*3 HITS TO DESTROY*");
        case LessonCue::SidePuppetDead:
            return clear();
        case LessonCue::ShieldedPuppetReady:
            // Not through ask(), which would let the touches go while the second puppet is still
            // to come.
            prompt_.point(step.place, belowPuppet, "*HIT THIS*");
            return shieldedPuppetReady();
        case LessonCue::SpikedPuppetReady:
            analytics().logEvent("EnteredShieldTut");
            warning_.forbid(step.place, "*AVOID SPIKES*");
            return shieldedPuppetReady();
        case LessonCue::ShieldedPuppetDead:
            prompt_.clear();
            return warning_.clear();
        case LessonCue::SideShieldHit:
            return showShieldHit({512, 420});
        case LessonCue::FrontShieldHit:
            // The message goes to the other half of the stage from the puppet: one right of the
            // middle puts it at x 350, any other at 674.
            return showShieldHit({step.place.x > StageView::middle.x ? 350 : 674, 420});
        case LessonCue::TryAgain:
            if (message_) message_->removeFromParent();
            prompt_.setVisible(true);
            return warning_.setVisible(true);
        case LessonCue::LastPuppetDead:
            return finish();
    }
}

// Nobody taps into the empty air until there is something to tap at.
void LessonShow::clear() {
    prompt_.clear();
    touches_ = game_.fight.holds.touches.take();
}

// The player sees both before he chooses.
void LessonShow::shieldedPuppetReady() {
    // The first puppet makes the count 1 and nothing happens; the second makes it 2, and half a
    // second later the touches are free.
    if (++shieldedPuppetsReady_ == 2) playCues(game_.layer, {{0.5f, [this] { touches_.reset(); }}});
}

void LessonShow::showShieldHit(Point place) {
    analytics().logEvent("ShieldTutBam");
    if (message_) message_->removeFromParent();
    // Hidden and not cleared, so that TryAgain can show both again without being told their places
    // anew.
    prompt_.setVisible(false);
    warning_.setVisible(false);
    message_ = putText(game_.scene(), makeLabel(" BAMM!!!\nHIT PUPPET WHEN NOT SHIELDED", headingFont, 450),
                       place, 0.8f, {520, 220}, 13);
}

void LessonShow::finish() {
    // Stored before the closing message, so the lesson counts as done even if the player leaves
    // during the 1.5 seconds it stands.
    store().setValue(keys::firstLesson, 1);
    SoundManager::playSoundEffect(Sound::VoiceHealth);
    if (message_) message_->removeFromParent();
    message_ = putText(game_.scene(), makeLabel("AWESOME JOB!\nGO PLAY!"), {512, 420}, 1, {900, 170}, 13);
    playCues(game_.layer, {{1.5f, [this] {
                                message_->removeFromParent();
                                analytics().logEvent("FullTutDone");
                                game_.fight.state.lesson = LessonStage::None;
                            }}});
}
