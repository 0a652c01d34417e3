/*
 * Leads the player through a gear's lesson in steps: Gesture shows the movement, Waits looks out
 * for a suitable enemy, Target follows him with a hidden icon, and Held stops him and shows the
 * icon. start() begins, the fight's events and the tick in update() move it on, and stop() ends it
 * from any step. Along the way it holds back spawning and, through holdClock(), the gear's time.
 * All nodes that it shows are in nodes_, so clear() can take them away together.
 */
#include "Gameplay/Show/GearHints.h"

#include <algorithm>
#include <cmath>

#include "App/Progress.h"
#include "Curves/LagrangeMoveTo.h"
#include "Fight/DisplayPlaces.h"
#include "Gameplay/Game.h"
#include "PowerUps/PowerUpPlan.h"
#include "Widgets/Makers.h"
#include "Widgets/UILayer.h"
#include "actions/Actions.h"

// Both the plan and its hint are dereferenced unchecked, so start() is for gears that have a hint.
static const GearHint& hintFor(PowerUpType gear) { return *findPlan(gear)->hint; }

GearHints::GearHints(Game& game) : game_(game) {
    FightEvents& events = game.fight.events;
    // Gears without endsWithShot finish their gesture by themselves, at the end of showSwipe().
    events.on<ShotFired>([this](const ShotFired&) {
        if (step_ == Step::Gesture && hintFor(gear_).endsWithShot) gestureSeen();
    });
    events.on<GearTargetCame>([this](const GearTargetCame&) {
        const bool isMask = game_.fight.state.play == GamePlayState::Masks;
        if (step_ == Step::Waits && !(isMask && hintFor(gear_).sparesMasks)) showTarget();
    });
    events.on<EnemyKilled>([this](const EnemyKilled&) {
        // The comparison relies on the order of the enum: it covers Waits, Target and Held. A kill
        // during the gesture does not end the hint.
        if (step_ >= Step::Waits) stop();
    });
    // No enemy to hold comes in a barrage, and a boss can't be held.
    events.on<SessionStarted>([this](const SessionStarted&) {
        const FightState& state = game_.fight.state;
        if (step_ >= Step::Waits && (state.barrage || state.play == GamePlayState::Boss)) stop();
    });
}

// stop() comes first to remove what an earlier gear left, since it also drops the hold and the
// clock flag that are set below.
void GearHints::start(PowerUpType gear) {
    stop();
    gear_ = gear;
    step_ = Step::Gesture;
    holdsClock_ = true;
    spawning_ = game_.fight.holds.spawning.take();
    store().addToValue(hintFor(gear).countKey, 1);
    game_.layer.scheduleOnce("gearGesture", hintFor(gear).delay, [this] { showGesture(); });
}

void GearHints::showGesture() {
    switch (hintFor(gear_).gesture) {
        case GearHint::Gesture::Swipe:
            return showSwipe();
        case GearHint::Gesture::Flick:
            return showFlick();
        case GearHint::Gesture::Pull:
            return showPull();
    }
}

// Whatever goes through here is removed by the next clear().
Ref<Node> GearHints::add(const Ref<Node>& node, Point place, int z) {
    nodes_.push_back(node);
    return put(game_.scene(), node, place, 1, z);
}

void GearHints::addText(std::string_view text, Point place, float small, float large) {
    auto label = makeLabel(text, headingFont, 500);
    fitted(*label, large, {560, 70});
    add(label, place);
    label->runAction(
        act::repeatForever(act::sequence(act::scaleTo(0.75f, small), act::scaleTo(0.75f, large))));
}

void GearHints::showSwipe() {
    constexpr float seconds = 0.6f;
    add(Sprite::fromFrame("SwipeArrow.png"), {512, 518});
    constexpr float halfText = 32;
    // The text stays half its height below the valance: with the valance at 620 it stands at 588,
    // and from 632 upwards at 600.
    addText("Swipe", {512, std::min(600.0f, DisplayPlaces(game_.fight.view).valance - halfText)}, 0.75f, 1);
    auto hand = add(Sprite::fromFrame("SwipeHand.png"), {436, 426});
    const Ref<Action> swipes =
        act::sequence(LagrangeMoveTo::create(seconds, {490, 448}, {568, 448}, {622, 426}),
                      LagrangeMoveTo::create(seconds, {568, 448}, {490, 448}, {436, 426}));
    // A shot ends the endless swipe. Without one the hand goes there and back twice, 2.4 seconds
    // in all, and then reports the gesture itself.
    if (hintFor(gear_).endsWithShot)
        hand->runAction(act::repeatForever(swipes));
    else
        hand->runAction(act::sequence(swipes, swipes, act::call([this] { gestureSeen(); })));
}

void GearHints::showFlick() {
    game_.fight.state.gearLessonOver = false;
    addText("Flick Missile!", {512, 430}, 0.75f, 1);
    auto hand = add(Sprite::fromFrame("HandTut/hand_0.png"), {560, 300});
    hand->runAction(act::repeatForever(act::sequence(act::animate("Missile_Tut"), act::delay(0.35f))));
}

void GearHints::showPull() {
    constexpr Point from{540, 225};
    constexpr Point to{585, 115};
    game_.fight.state.gearLessonOver = false;
    addText("PULL THE SPRING", {512, 400}, 0.75f, 1);
    auto hand = add(Sprite::fromFrame("SwipeHand.png"), from);
    hand->setScale(0.7f);
    // Turns the hand along the pull. From (540, 225) to (585, 115) the angle is about -68 degrees,
    // which gives 338; a pull straight down, at -90, would give 360 and thus no turn.
    hand->setRotation(270 - degrees(std::atan2(to.y - from.y, to.x - from.x)));
    // The hand is hidden while it jumps back to the start, so just the downward pull is seen.
    hand->runAction(act::repeatForever(act::sequence(act::moveTo(0, from), act::show(),
                                                     act::moveTo(0.75f, to), act::hide(), act::delay(0.4f))));
}

void GearHints::gestureSeen() {
    const FightState& state = game_.fight.state;
    // Gears that hold no enemy are done here, and so are all gears in a barrage or a boss fight.
    if (!hintFor(gear_).holdsEnemies || state.barrage || state.play == GamePlayState::Boss) return stop();
    clear();
    step_ = Step::Waits;
    spawning_.reset();
    // Spawning resumes so that a target can come. For a gear that shoots, its time starts running
    // now; for the others it stands still until stop().
    if (hintFor(gear_).endsWithShot) holdsClock_ = false;
}

// Further spawning is held while the target approaches. gestureSeen() has emptied nodes_, so the
// icon added here is its first node, which update() and holdTarget() rely on.
void GearHints::showTarget() {
    step_ = Step::Target;
    game_.fight.state.gearLessonOver = false;
    spawning_ = game_.fight.holds.spawning.take();
    add(Sprite::fromFrame("HoldIcon.png"), {0, 0})->setOpacity(0);
}

void GearHints::update() {
    const Troupe* troupe = game_.arena.troupe();
    if (step_ != Step::Target || !troupe) return;
    const auto marks = troupe->marks();
    if (marks.empty()) return;
    // The icon hangs 80 below the last mark. With a mark at (500, 620) it is at (500, 540) and the
    // enemy is held; with one at (500, 640) it is at 560, still too high.
    const Point icon = marks.back().place - Point(0, 80);
    nodes_.front()->setPosition(icon);
    const bool isInReach = icon.x > 150 && icon.x < 874;
    if (isInReach && icon.y < 550) holdTarget();
}

void GearHints::holdTarget() {
    step_ = Step::Held;
    game_.fight.state.enemyHeld = true;
    nodes_.front()->setOpacity(255);
    if (const auto text = hintFor(gear_).target; !text.empty()) addText(text, {512, 500}, 1, 1.2f);
}

// Also the gesture that is still to be shown: who has made it needs it no longer.
void GearHints::clear() {
    game_.layer.unschedule("gearGesture");
    for (const auto& node : nodes_) node->removeFromParent();
    nodes_.clear();
}

// May be called in any step, also when no hint is shown. It leaves no nodes or holds behind and
// marks the lesson as over.
void GearHints::stop() {
    clear();
    step_ = Step::None;
    holdsClock_ = false;
    spawning_.reset();
    game_.fight.state.enemyHeld = false;
    game_.fight.state.gearLessonOver = true;
}
