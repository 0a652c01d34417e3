/*
 * Feeds single blows straight to react and measures what they earn, without playing a fight. The
 * fixture's hit builds a blow from the current body part, lets react change the trial fight and
 * answers the growth of the score; coins are read from the trial afterwards. The tests set the
 * worn punch, the gear and the scene flag before they call hit, and these stay set from one blow
 * to the next.
 */
#include "Fight/Reactions.h"

#include <gtest/gtest.h>

#include "TrialFight.h"

namespace {

using enum PowerUpType;
using enum Outcome;

class ReactionTest : public testing::Test {
protected:
    ~ReactionTest() override { sharedInstances::reset(); }

    // Answers what it paid.
    int hit(EnemyKind kind, Outcome outcome, int heartsLost = 0, std::optional<Point> heldAt = {}) {
        const int before = trial.score;
        react(trial.fight, outcome, blowBy(trial.fight, part, heldAt),
              {*owner, effects, kind, [] { return Point(300, 400); }, heartsLost});
        return trial.score - before;
    }

    TrialFight trial;
    BodyPart part = BodyPart::LeftGlove;
    Ref<Object> owner = std::make_shared<Object>();
    // Must stand below trial, since members are built in the order of their declaration and this
    // one takes trial.
    VisualEffects effects{trial};
};

TEST_F(ReactionTest, AnEnemyPaysByWhatTheHeroWears) {
    const struct {
        PowerUpType punch, gear;
        BodyPart part;
        // Points for one blow: maskHurt applies to a Mask, hurt to the two puppet kinds, dead to
        // the three alike.
        int hurt, maskHurt, dead;
    } cases[] = {
        {NoPunch, NoHeadGear, BodyPart::LeftGlove, 5, 5, 20},
        {DoubleScore, NoHeadGear, BodyPart::LeftGlove, 5, 5, 20},
        {FirePunch, NoHeadGear, BodyPart::LeftGlove, 0, 0, 30},
        {BeePunch, NoHeadGear, BodyPart::RightWrist, 10, 10, 20},
        {NoPunch, DnaGear, BodyPart::DnaBeam, 0, 0, 30},
        {NoPunch, MissileGear, BodyPart::HeadGearProjectile, 10, 5, 20},
        // A gear is no bare fist.
        {GoldenPunch, AlienGear, BodyPart::AlienBeam, 0, 0, 20},
        // Hurt by the gear, killed by the punch.
        {FirePunch, MissileGear, BodyPart::HeadGearProjectile, 10, 5, 30},
    };
    for (const auto& c : cases) {
        trial.fight.state.worn.punch = c.punch;
        trial.fight.state.worn.headGear = c.gear;
        part = c.part;
        SCOPED_TRACE(codeOf(c.punch) * 100 + codeOf(c.gear));
        for (const bool inShow : {false, true}) {
            trial.fight.state.inPowerUpScene = inShow;
            for (const EnemyKind kind : {EnemyKind::FrontPuppet, EnemyKind::SidePuppet, EnemyKind::Mask}) {
                EXPECT_EQ(hit(kind, Hurt), kind == EnemyKind::Mask ? c.maskHurt : c.hurt);
                EXPECT_EQ(hit(kind, Dead), c.dead);
                EXPECT_EQ(hit(kind, Dead, 0, Point(300, 400)), c.dead);
            }
        }
    }
}

TEST_F(ReactionTest, ABareFistEarnsTheSameHoweverManyHitsItTakes) {
    // Two hurts and the kill after them must add up to the pay of a single deadly blow, so the
    // kill has to pay less once the hurts have paid.
    EXPECT_EQ(hit(EnemyKind::Mask, Hurt, 1) + hit(EnemyKind::Mask, Hurt, 2) + hit(EnemyKind::Mask, Dead, 2),
              hit(EnemyKind::Mask, Dead, 0));
}

TEST_F(ReactionTest, GoldenGlovesBringCoinsInPlayOnly) {
    trial.fight.state.worn.special = GoldenPunch;
    // Coins for a front puppet go to 3 for the hurt, to 3 + 8 = 11 for the kill, and stay 11 after
    // a kill in the power-up scene. The flag is put back to false because the pass before left it
    // true.
    for (const auto& [kind, forKill] : {std::pair{EnemyKind::FrontPuppet, 8}, {EnemyKind::Mask, 4}}) {
        trial.coins = 0;
        trial.fight.state.inPowerUpScene = false;
        hit(kind, Hurt);
        EXPECT_EQ(trial.coins, 3);
        hit(kind, Dead);
        EXPECT_EQ(trial.coins, 3 + forKill);
        trial.fight.state.inPowerUpScene = true;
        hit(kind, Dead);
        EXPECT_EQ(trial.coins, 3 + forKill);
    }
}

}  // namespace
