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
    int hit(EnemyKind kind, Outcome outcome, int timesHurt = 0, std::optional<Point> heldAt = {}) {
        const int before = trial.score;
        react(trial.fight, outcome,
              {*owner, effects, kind, [] { return Point(300, 400); }, Side::Left, timesHurt, heldAt});
        return trial.score - before;
    }

    TrialFight trial;
    Ref<Object> owner = std::make_shared<Object>();
    VisualEffects effects;
};

TEST_F(ReactionTest, AnEnemyPaysByWhatTheHeroWears) {
    const struct {
        PowerUpType punch, gear;
        int hurt, maskHurt, dead;
    } cases[] = {
        {NoPunch, NoHeadGear, 5, 5, 20},    {DoubleScore, NoHeadGear, 5, 5, 20},
        {FirePunch, NoHeadGear, 0, 0, 30},  {BeePunch, NoHeadGear, 10, 10, 20},
        {NoPunch, DnaGear, 0, 0, 30},       {NoPunch, MissileGear, 10, 5, 20},
        {GoldenPunch, AlienGear, 0, 0, 20},  // a gear is no bare fist
        {FirePunch, MissileGear, 10, 5, 30}  // hurt by the gear, killed by the punch
    };
    for (const auto& c : cases) {
        trial.fight.state.worn.punch = c.punch;
        trial.fight.state.worn.headGear = c.gear;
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
    EXPECT_EQ(hit(EnemyKind::Mask, Hurt, 1) + hit(EnemyKind::Mask, Hurt, 2) + hit(EnemyKind::Mask, Dead, 2),
              hit(EnemyKind::Mask, Dead, 0));
}

TEST_F(ReactionTest, GoldenGlovesBringCoinsInPlayOnly) {
    trial.fight.state.worn.special = GoldenPunch;
    hit(EnemyKind::FrontPuppet, Hurt);
    hit(EnemyKind::FrontPuppet, Dead);
    EXPECT_EQ(trial.coins, 7);
    trial.fight.state.inPowerUpScene = true;
    hit(EnemyKind::FrontPuppet, Dead);
    EXPECT_EQ(trial.coins, 7);
}

}  // namespace
