/*
 * Raises a shield under a boss that has fled up, keeps it below the body and settles what happens
 * to shapes that touch it. The tick decides when it rises or drops, following moves it, and a
 * break seen in the collision check starts the rest that the tick waits out.
 */
#include "Bosses/BossShield.h"

#include <algorithm>

#include "Fight/Fight.h"

static constexpr Point outline[] = {{343, -24},   {439, 169}, {-433, 169}, {-328, -29},
                                    {-184, -100}, {-6, -140}, {182, -102}};
static constexpr ShieldLook look{.frame = "MonShield/monShield_0.png",
                                 .animation = "MONSHIELD",
                                 .riseSound = 0,
                                 .outline = outline,
                                 .radius = 0,
                                 .scale = 1,
                                 .splinterPlace = {0, 180},
                                 .splinterScale = {2.5f, 2},
                                 .brokenHangsSeconds = 0.1f};
static constexpr float restAfterBreak = 0.6f;

// The rest starts as already served, so the first shield doesn't have to wait for it.
BossShield::BossShield(Fight& fight, const ShieldPlan& plan, const BossBody& body)
    : fight_(fight), plan_(plan), body_(body), shield_(fight, look), restSeconds_(restAfterBreak) {}

// Turns the round into an index of three: round 1 gives 0, round 3 and all later ones give 2.
static int roundIndex(const Fight& fight) { return std::clamp(fight.state.round, 1, 3) - 1; }

void BossShield::update(float dt) {
    // The place alone won't do, as it is already Retreat while the boss is still flying there.
    const bool isUp = body_.place() == BossPlace::Retreat && body_.position().y >= plan_.bodyHeight;
    if (!isUp) {
        if (shield_.state() == Shield::State::Up) shield_.drop();
        return;
    }
    // Counts only up here; time spent at other places doesn't shorten the rest.
    restSeconds_ += dt;
    if (!shield_.isDown() || shield_.isBreaking() || fight_.state.heroDying) return;
    // wasBroken_ is never cleared, so a plan without a return gets no further shield once one has
    // broken.
    if (restSeconds_ <= restAfterBreak || (wasBroken_ && !plan_.returns)) return;
    constexpr float blinkSeconds[] = {0.5f, 0.4f, 0.3f};
    shield_.raise(blinkSeconds[roundIndex(fight_)]);
    shownSeconds_ = 0;
}

void BossShield::follow(float dt) {
    constexpr float beforeSinking = 1;
    shownSeconds_ += dt;
    const auto& below = plan_.below[roundIndex(fight_)];
    // For the first second after it was raised the shield keeps the first distance of its round,
    // then the second.
    shield_.placeAt(body_.position() - Point(0, below[shownSeconds_ < beforeSinking ? 0 : 1]));
}

// A touching shape is stopped whether or not it is hurt: only gloves that carry force are, and
// only if what the hero wears doesn't slay.
bool BossShield::checkCollision(const PhysicsShapeObject& shape) {
    if (shield_.state() != Shield::State::Up || !shield_.isTouchedBy(shape)) return false;
    const BodyPart part = shape.getbodyPart_();
    if (fight_.state.worn.slays()) {
        shield_.breakUnder(part, [this] {
            restSeconds_ = 0;
            wasBroken_ = true;
        });
    } else if ((part == BodyPart::LeftGlove || part == BodyPart::RightGlove) && shape.getforce_() > 0) {
        fight_.referee.bimShowHurt(part == BodyPart::LeftGlove ? BimzoAnimationType::LeftGloveOnShield
                                                               : BimzoAnimationType::RightGloveOnShield);
    }
    return true;
}
