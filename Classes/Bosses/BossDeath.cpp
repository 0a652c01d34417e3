/*
 * Plays a boss's death from a timed list. Each tick adds to a clock, takes the steps that have
 * come due and then animates the limbs, until one chosen limb reaches its last frame. After that
 * the limbs are no longer animated, while the steps go on by the clock.
 */
#include "Bosses/BossDeath.h"

#include "Bosses/SkeletonPart.h"
#include "Effects/ShakeAction.h"
#include "Fight/Fight.h"

BossDeath::BossDeath(Fight& fight, const DeathPlan& plan, BossBody& body, const Limbs& limbs, Node& layer)
    : fight_(fight), plan_(plan), body_(body), limbs_(limbs), layer_(layer), effects_(fight.stage) {}

// Takes all due steps at once, so a slow frame loses none: with steps at 0.1 and 0.2, a first tick
// of 0.25 takes both. The list has to be sorted by time, since a step that isn't due holds back
// those behind it.
void BossDeath::update(float dt) {
    seconds_ += dt;
    while (next_ < plan_.steps.size() && plan_.steps[next_].seconds <= seconds_) take(plan_.steps[next_++]);
    moveLimbs(dt);
}

// Until they hang still.
void BossDeath::moveLimbs(float dt) {
    if (isLimp_) return;
    if (limbs_[plan_.lastLimb]->frame() < plan_.lastFrame) {
        for (const auto& limb : limbs_) limb->update(dt);
        return;
    }
    // Lets the final shake happen just once.
    isLimp_ = true;
    body_.sprite().runAction(ShakeAction::actionWithDuration(0.1f, {15, 12}));
    for (const auto& limb : limbs_) limb->shake(0.1f, {limb->plan.collapse, limb->plan.collapse});
}

void BossDeath::take(const DeathStep& step) {
    Limb* limb = step.limb == DeathStep::body ? nullptr : limbs_[step.limb].get();
    const Point place = limb ? limb->tip() : body_.position();
    switch (step.what) {
        case DeathStep::Blast:
            effects_.playVFX("ROCKET_BLAST", place + step.way);
            SoundManager::playSoundEffect(step.sound);
            fight_.stage.scene().runAction(
                ShakeAction::actionWithDuration(step.shake.seconds, step.shake.strength));
            body_.sprite().runAction(ShakeAction::actionWithDuration(0.05f, step.shake.strength));
            break;
        // Such a step has to name a limb; the default, the body, won't do here.
        case DeathStep::TearOff:
            limb->tearOff(step.way);
            break;
        case DeathStep::Burst:
            burstHead(place);
            if (limb) {
                limb->hideTip();
            } else {
                // Only made invisible, because later steps may still take their place from the
                // body.
                body_.sprite().setOpacity(0);
            }
            break;
        case DeathStep::Vanish:
            for (const auto& each : limbs_) each->destroy();
            break;
        case DeathStep::Killed:
            fight_.events.tell(BossKilled{});
            break;
    }
}

void BossDeath::burstHead(Point place) {
    const SkeletonPart::Flight flight{
        plan_.headPieceSpeed, 500, 1, {{0.06f, 0.9f}, {0.04f, 0.5f}, {0.05f, 0.4f}}};
    int number = 0;
    for (const float angle : plan_.headPieceDegrees) {
        // The first angle gets picture 1, not 0.
        const std::string picture = bossName(plan_.headPieces, fight_.state.theater(), ++number);
        SkeletonPart::launch(layer_, picture, place, Degrees(angle), flight);
    }
}
