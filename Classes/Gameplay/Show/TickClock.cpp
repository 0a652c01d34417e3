/*
 * Counts ticks down on a round dial and reports each to its owner, the last one with 0. While
 * isHeld says yes, neither the count nor the report moves.
 */
#include "Gameplay/Show/TickClock.h"

#include "Widgets/Makers.h"
#include "actions/Actions.h"

Ref<TickClock> TickClock::create(Time time) {
    auto clock = std::make_shared<TickClock>(std::move(time));
    clock->build();
    return clock;
}

void TickClock::build() {
    left_ = time_.ticks;
    put(*this, Sprite::fromFrame("bgcolorfill.png"), {0, 0});
    fill_ = put(*this, ProgressTimer::create("colorfill.png"), {0, 0});
    put(*this, Sprite::fromFrame("Clock.png"), {0, 0});
    schedule("tick", time_.secondsPerTick, [this] { tick(); });
}

void TickClock::tick() {
    if (time_.isHeld && time_.isHeld()) return;
    --left_;
    // The dial fills up as time goes: with 25 of 100 ticks left it stands at 75.
    fill_->setPercentage(100.0f * (time_.ticks - left_) / time_.ticks);
    // Ten ticks count as one second, so 70 left shows 7.
    if (seconds_ && left_ % 10 == 0) seconds_->setText(std::to_string(left_ / 10));
    if (left_ == 0) unschedule("tick");
    time_.passed(left_);
}

void TickClock::showSeconds() {
    seconds_ = put(*this, BitmapLabel::create(std::to_string(left_ / 10), headingFont), {0, -8});
}

void TickClock::shake() {
    std::vector<Ref<Action>> turns;
    for (const float degrees : {-6.0f, 0.0f, 6.0f, 0.0f}) turns.push_back(act::rotateTo(0.05f, degrees));
    // Six rounds of four 0.05 s turns last 1.2 s, as long as StageClock::removeSoon() waits.
    runAction(act::repeat(act::sequence(turns), 6));
}
