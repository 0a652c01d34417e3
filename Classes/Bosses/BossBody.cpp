/*
 * Moves the boss's sprite along short curves, one motion at a time. Sway, lunge and flight all go
 * through fly, which sends the sprite through two points to an end and keeps the motion marked
 * until it gets there; halt cuts it short. Each of them stops the previous motion before it starts
 * its own. A flight sets place_ as it begins, so during it the place is the goal and not the spot
 * where the sprite is.
 */
#include "Bosses/BossBody.h"

#include <algorithm>

#include "Curves/LagrangeMoveTo.h"
#include "Fight/Fight.h"
#include "actions/Actions.h"

// Lets halt pick out the motion and leave the sprite's other actions, such as the shake of a dying
// boss, running.
static constexpr int motionTag = 1;

// The curves, by the two points that they pass on their way, told from the start.
static constexpr struct Leg {
    BossPlace from, to;
    Point first, second;
} legs[] = {
    {BossPlace::Center, BossPlace::Right, {60, 50}, {120, -30}},
    {BossPlace::Center, BossPlace::Left, {-60, 50}, {-120, -30}},
    {BossPlace::Center, BossPlace::Retreat, {20, -50}, {20, 90}},
    {BossPlace::Right, BossPlace::Center, {-60, -50}, {-120, 30}},
    {BossPlace::Right, BossPlace::Retreat, {40, -30}, {-120, 90}},
    {BossPlace::Left, BossPlace::Center, {60, -50}, {120, 30}},
    {BossPlace::Left, BossPlace::Retreat, {-40, -30}, {120, 90}},
    // Down again it overshoots: the second height is told from the end.
    {BossPlace::Retreat, BossPlace::Center, {-20, 30}, {20, -30}},
    {BossPlace::Retreat, BossPlace::Right, {-20, 30}, {50, -30}},
    {BossPlace::Retreat, BossPlace::Left, {20, 30}, {-50, -30}},
    {BossPlace::Drop, BossPlace::Retreat, {10, -10}, {10, 70}},
};

// Indexed by Lunge, so the rows have to keep the order of that enum.
static constexpr struct {
    Point first, second;
} lunges[] = {{{-50, 40}, {30, -30}}, {{0, 50}, {0, -40}}, {{50, 40}, {-30, -30}}};

BossBody::BossBody(Fight& fight, const BossPlan& plan) : fight_(fight), plan_(plan) {
    sprite_ = Sprite::fromFrame(bossName(plan.body, fight.state.theater()));
    sprite_->setOpacity(plan.bodyOpacity);
    sprite_->setPosition({-2000, -2000});
    if (const auto sheet = fight.stage.getBatchNode(plan.sheet)) sheet->addChild(sprite_, plan.bodyZ);
}

Point BossBody::pointOf(BossPlace place) const { return plan_.places[static_cast<int>(place)]; }

void BossBody::standAt(BossPlace place) {
    halt();
    place_ = place;
    setPosition(pointOf(place));
}

// Standing at its place first undoes what an interrupted motion left over; without that each
// cut-off sway would shift the boss a little further.
void BossBody::sway() {
    standAt(place_);
    const Point start = position();
    const float side = randomSource().below(2) == 0 ? 20 : -20;
    fly(Motion::Sway, 0.8f, start + Point(side, 0), start + Point(0, 20), start);
}

void BossBody::lunge(Lunge lunge) {
    standAt(place_);
    const Point start = position();
    const auto& way = lunges[static_cast<int>(lunge)];
    fly(Motion::Lunge, 1, start + way.first, start + way.second, start);
}

void BossBody::moveTo(BossPlace next) {
    const BossPlace from = place_;
    const bool isDropping = next == BossPlace::Drop;
    // A drop starts from wherever the boss is just then, and the flight after it from wherever the
    // drop has got to. Snapping to the place first would show as a jump.
    if (isDropping || from == BossPlace::Drop) {
        halt();
    } else {
        standAt(from);
    }
    place_ = next;
    const Point start = position();
    const Point end = pointOf(next);
    if (isDropping) {
        // The second point has a fixed height: from 600 the boss rises to 630, then passes 560 on
        // its way to the end.
        const bool high = start.y > 630;
        fly(Motion::Move, 0.6f, start + Point(-20, high ? 10 : 30), {start.x + 20, high ? 540 : 560}, end);
        return;
    }
    const auto* leg = std::ranges::find_if(
        legs, [&](const Leg& candidate) { return candidate.from == from && candidate.to == next; });
    // Right and Left have no leg between them, so the way from one to the other has to go by
    // Center.
    assert(leg != std::end(legs));
    const bool isReturning = from == BossPlace::Retreat;
    const float seconds = isReturning                 ? fight_.state.round == 1 ? 1.2f : 0.8f
                          : from == BossPlace::Drop   ? 0.5f
                          : next == BossPlace::Center ? 0.8f
                                                      : plan_.moveSeconds;
    // On a return to a place at height 400, a leg's -30 gives 370, from where the boss rises the
    // last 30.
    const Point second{start.x + leg->second.x, (isReturning ? end.y : start.y) + leg->second.y};
    fly(Motion::Move, seconds, start + leg->first, second, end);
}

void BossBody::fly(Motion motion, float seconds, Point first, Point second, Point end) {
    motion_ = motion;
    // The reset belongs to the tagged sequence, so halt drops it as well; left running, it would
    // clear the mark of the next motion.
    sprite_->runAction(act::sequence(LagrangeMoveTo::create(seconds, first, second, end),
                                     act::call([this] { motion_ = Motion::None; })),
                       motionTag);
}

void BossBody::halt() {
    sprite_->stopAction(motionTag);
    motion_ = Motion::None;
}
