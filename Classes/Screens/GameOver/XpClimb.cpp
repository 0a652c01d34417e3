/*
 * Turns an award into at most two climbs of the meter and plays them one after the other. run
 * fills steps_, startStep sets off the stars and the bar for the first, and update counts the
 * number up and drops each step after two seconds. When none is left, update writes the final
 * state and calls arrived_.
 */
#include "Screens/GameOver/XpClimb.h"

#include <algorithm>
#include <cmath>

#include "App/Layout.h"
#include "App/Localisation.h"
#include "App/SoundManager.h"
#include "Widgets/Makers.h"
#include "actions/Actions.h"
#include "scene/Stage.h"
#include "text/TextFormat.h"

static constexpr float restSeconds = 1;  // before the bar moves; the numbers run ahead of it
static constexpr float moveSeconds = 1;

// Example with 100 XP required: rank 3 at 80 gains 50 and rises to rank 4 at 30, which gives {3,
// 80, 100} and {4, 0, 30}. A step without growth is left out, so a rise that leaves exactly 0
// gives only the first.
std::vector<ClimbStep> stepsOf(const XpAward& award) {
    std::vector<ClimbStep> steps;
    const auto add = [&](int rank, int from, int to) {
        if (to > from) steps.push_back({rank, from, to});
    };
    add(award.oldRank, award.previousXp, award.isRankUp() ? getProjectedXpOfLevel(award.oldRank) : award.xp);
    if (award.isRankUp()) add(award.newRank, 0, award.xp);
    return steps;
}

void XpClimb::run(const XpAward& award, Point source, std::function<void()> arrived) {
    award_ = award;
    steps_ = stepsOf(award);
    source_ = source;
    arrived_ = std::move(arrived);
    if (!steps_.empty()) {
        tellGain(award.gained);
        startStep();
    }
    // Without steps the next update calls arrived_; run itself never does.
    scheduleUpdate();
}

void XpClimb::startStep() {
    const ClimbStep& step = steps_.front();
    const int required = getProjectedXpOfLevel(step.rank);
    meter_->show(step.from, required, step.rank);
    meter_->bump();
    elapsed_ = 0;
    scheduleOnce("bar", restSeconds, [this, fraction = static_cast<float>(step.to) / required] {
        meter_->fillTo(fraction, moveSeconds);
    });
    constexpr float starSpeed = 684;
    const Point meterIcon = Layout{stage().windowSize()}.fromLeft(78, 682);
    putStream(*this, "star.png", source_, meterIcon, starSpeed, 0.8f);
    SoundManager::playSoundEffect(Sound::Appear);
    SoundManager::playSoundEffect(Sound::Tick);
}

void XpClimb::update(float dt) {
    if (steps_.empty()) {
        unscheduleUpdate();
        meter_->show(award_.xp, getProjectedXpOfLevel(award_.newRank), award_.newRank);
        // Emptied before the call, so the callback may start a new run and set arrived_ again.
        return std::exchange(arrived_, nullptr)();
    }
    constexpr float countingDelay = 0.1f;
    const ClimbStep step = steps_.front();
    elapsed_ += dt;
    // The number starts after 0.1 s and is through at 1.1 s: from 80 to 100 it shows 90 at 0.6 s.
    const float counted = std::clamp(elapsed_ - countingDelay, 0.0f, 1.0f);
    const int xp = step.from + static_cast<int>(std::lround((step.to - step.from) * counted));
    meter_->write(xp, getProjectedXpOfLevel(step.rank), step.rank);
    if (elapsed_ < restSeconds + moveSeconds) return;
    steps_.erase(steps_.begin());
    if (!steps_.empty()) startStep();
}

void XpClimb::tellGain(int xp) {
    auto gain = makeLabel(" ");
    gain->setText(fillText(LocalizedString("+%d XP"), {xp}));
    gain->setOpacity(0);
    fitted(*gain, 0.9f, {360, 60});
    put(*this, gain, Layout{stage().windowSize()}.fromLeft(200, 600), 0);
    gain->runAction(act::sequence(act::fadeIn(0.05f), act::scaleTo(0.2f, 0.9f), act::scaleTo(0.2f, 0.7f),
                                  act::scaleTo(0.2f, 0.9f), act::delay(1.5f), act::fadeOut(0.1f),
                                  act::remove()));
}
