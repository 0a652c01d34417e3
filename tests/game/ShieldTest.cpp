/*
 * Raises, breaks and resets one shield on a trial fight and follows the holds it takes and the
 * blow it passes on. The blow is handed over as a function and lands some ticks later, not within
 * breakUnder, so the tests run the stage and count blows.
 */
#include "Fight/Shield.h"

#include <gtest/gtest.h>

#include "Fight/FightAnimations.h"
#include "TrialFight.h"

namespace {

class ShieldTest : public testing::Test {
protected:
    ShieldTest() {
        trial.fight.state.pace = {.shieldsAllowed = true, .maxShields = 1, .maxBitingMasks = 0};
        loadAnimations(AnimationGroup::Common, TheaterId::Indian);
    }
    ~ShieldTest() override { sharedInstances::reset(); }
    void run(float seconds) {
        for (int i = 0; i < seconds * 60; ++i) stage().tick();
    }

    TrialFight trial;
    // Optional so that a test can end the shield's life early, from within the blow.
    std::optional<Shield> shield{std::in_place, trial.fight, 1.0f};
    int blows = 0;
    std::function<void()> blow = [this] { ++blows; };
};

TEST_F(ShieldTest, BreaksOnceAndLetsTheBlowThrough) {
    shield->raise(0.5f);
    EXPECT_FALSE(Shield(trial.fight, 1).mayRise());  // the fight has no place for another one
    run(0.6f);
    EXPECT_EQ(shield->state(), Shield::State::Up);

    EXPECT_TRUE(shield->breakUnder(BodyPart::LeftGlove, blow));
    EXPECT_FALSE(shield->breakUnder(BodyPart::RightGlove, blow));
    EXPECT_TRUE(trial.fight.holds.spawning.any());
    EXPECT_EQ(blows, 0);
    run(0.1f);
    EXPECT_EQ(blows, 1);
    EXPECT_TRUE(shield->isDown());
    EXPECT_FALSE(trial.fight.holds.shields.any());
    run(0.5f);
    EXPECT_FALSE(shield->isBreaking());
    EXPECT_FALSE(trial.fight.holds.spawning.any());
}

TEST_F(ShieldTest, NothingOfItOutlivesItsOwnersLife) {
    shield->raise(0.5f);
    shield->breakUnder(BodyPart::LaserBeam, blow);
    // Resetting frees both holds at once and drops the waiting blow, so a second of ticks later
    // none has landed.
    shield->reset();
    EXPECT_FALSE(trial.fight.holds.spawning.any());
    EXPECT_FALSE(trial.fight.holds.shields.any());
    run(1);
    EXPECT_EQ(blows, 0);

    // The blow may end that life itself, and the owner with it.
    shield->raise(0);
    // The dot calls the optional's own reset and destroys the shield while it delivers the blow;
    // the hold on spawning must still be let go.
    shield->breakUnder(BodyPart::LaserBeam, [this] { shield.reset(); });
    run(1);
    EXPECT_FALSE(trial.fight.holds.spawning.any());
}

}  // namespace
