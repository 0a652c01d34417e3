/*
 * Adds a step to the shown number in each frame, then stops the rattle and calls counted_ once.
 */
#include "Screens/GameOver/ScoreCounter.h"

#include <algorithm>

#include "Widgets/Makers.h"

ScoreCounter::ScoreCounter(int score, std::function<void()> counted)
    : score_(score), counted_(std::move(counted)), label_(makeLabel("0")) {
    addChild(label_);
    scheduleOnce("count", 0.05f, [this] {
        rattle_ = SoundManager::playSoundEffect(Sound::ScoreIn);
        scheduleUpdate();
    });
}

void ScoreCounter::update(float /*dt*/) {
    // Capped at the score: 1234 goes up by 12 and ends after 103 updates; 0 ends at the first.
    shown_ = std::min(shown_ + countingStep(score_), score_);
    label_->setText(std::to_string(shown_));
    if (shown_ < score_) return;
    unscheduleUpdate();
    SoundManager::stopSoundEffect(rattle_);
    counted_();
}
