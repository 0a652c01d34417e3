/*
 * Strikes one enemy with the blows of different punches and head gears and checks after how many
 * hits it dies. Each case dresses the hero of a fresh trial fight, makes blows with blowBy() from
 * what is worn and the body part, and hands them to Wounds. The outcome and the hearts lost are
 * compared with the table.
 */
#include "Fight/Wounds.h"

#include <gtest/gtest.h>

#include "TrialFight.h"

namespace {

using enum PowerUpType;

TEST(Wounds, EachPunchAndShotKillsWithItsLastHit) {
    struct Case {
        PowerUpType punch, gear;
        BodyPart part;
        int hits;
        // Not always one less than the hits: a missile takes two hearts with the first of its two
        // hits.
        int heartsLost;  // before the last one
    };
    for (const Case& c : {Case{NoPunch, NoHeadGear, BodyPart::LeftGlove, 3, 2},
                          Case{GoldenPunch, NoHeadGear, BodyPart::RightGlove, 3, 2},
                          Case{BeePunch, NoHeadGear, BodyPart::LeftWrist, 2, 1},
                          Case{SpiderPunch, NoHeadGear, BodyPart::LeftGlove, 2, 1},
                          Case{FreezePunch, NoHeadGear, BodyPart::LeftGlove, 2, 1},
                          Case{ElectricPunch, NoHeadGear, BodyPart::LeftGlove, 2, 1},
                          Case{FirePunch, NoHeadGear, BodyPart::LeftGlove, 1, 0},
                          Case{PoisonPunch, NoHeadGear, BodyPart::LeftGlove, 1, 0},
                          Case{NoPunch, MissileGear, BodyPart::HeadGearProjectile, 2, 2},
                          Case{NoPunch, AngryBombGear, BodyPart::HeadGearProjectile, 2, 2},
                          Case{NoPunch, ArcadeGear, BodyPart::HeadGearProjectile, 3, 2}}) {
        // Names the case in a failure message by one number, the punch in the hundreds and the
        // gear below.
        SCOPED_TRACE(codeOf(c.punch) * 100 + codeOf(c.gear));
        TrialFight trial;
        trial.fight.state.worn.punch = c.punch;
        trial.fight.state.worn.headGear = c.gear;
        const auto enemy = std::make_shared<Object>();
        Wounds wounds(*enemy, {});
        const auto hit = [&](BodyPart part) { return wounds.take(blowBy(trial.fight, part, {})); };
        // The second life shows that the reset brings back the full count of hits.
        for (int life = 0; life < 2; ++life) {
            // A touch by the head has no outcome and must not count as a hit.
            EXPECT_FALSE(hit(BodyPart::Head));
            // With three hits the first two hurt and the third kills; with one hit this loop does
            // not run.
            for (int i = 1; i < c.hits; ++i) EXPECT_EQ(hit(c.part), Outcome::Hurt);
            EXPECT_EQ(wounds.heartsLost(), c.heartsLost);
            EXPECT_EQ(hit(c.part), Outcome::Dead);
            wounds.resetHitCount();
        }
    }
}

}  // namespace
