/*
 * Flies the masks of a fight tick by tick and hits them with shapes made by hand. The fixture sets
 * the theatre, the pace and the pictures, then builds a MasksTroupe on a TrialFight, which gathers
 * score and hurts. A test brings a mask in with enter, lets time pass with run, puts a hit to the
 * troupe with touch, and reads the mask's state, the lanes and the events. Masks are pooled, so
 * one that has broken must be back in the pool before it enters again. MaskThrow is tried alone,
 * with a fixed random source.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "Fight/FightAnimations.h"
#include "Fight/Wings.h"
#include "Masks/MasksTroupe.h"
#include "TrialFight.h"
#include "base/Random.h"

namespace {

using enum PowerUpType;
using State = MaskPuppet::State;

// Gives the same number at each draw, so a row of a table settles what chance decides.
struct Chance : RandomSource {
    explicit Chance(uint32_t next) : value(next) {}
    uint32_t next() override { return value; }
    uint32_t value;
};

class MaskTest : public testing::Test {
protected:
    MaskTest() {
        GameState::sharedGameState().setgameTheater_(TheaterId::European);
        fight.state.pace = {.shieldsAllowed = false, .maxShields = 3, .maxBitingMasks = 1};
        loadAnimations(AnimationGroup::Common, TheaterId::European);
        // The faces get frames without a texture, just a rectangle of 150 by 170.
        for (const MaskLook& look : masksOf(TheaterId::European))
            frameCache().add(look.face(0),
                             std::make_shared<SpriteFrame>(SpriteFrame{nullptr, {0, 0, 150, 170}}));
        troupe = std::make_unique<MasksTroupe>(fight);
    }
    ~MaskTest() override {
        // The troupe must go while the shared instances still exist; left to the member's own
        // destruction, it would go after the reset.
        troupe.reset();
        sharedInstances::reset();
    }

    // The place doubles as the lane's number: Left takes lane 0 and Middle lane 1. With the
    // default index the same mask is used again and again, so it has to be pooled by then.
    MaskPuppet& enter(MaskPlace place, int index = 0) {
        const Ref<MaskPuppet>& mask = troupe->masks()[index];
        mask->appear(place, fight.lanes.enemies.take(static_cast<int>(place)));
        return *mask;
    }
    void tick() {
        stage().tick();
        troupe->update(1 / 60.0f);
        fight.weapons.update();
    }
    // A started tick counts as a whole one: 0.3 seconds are 18 ticks, and 0 seconds none.
    void run(float seconds) {
        for (int i = 0; i < seconds * 60; ++i) tick();
    }
    // Sets a circle on the mask's own position, so it meets the mask wherever it flies. No time
    // passes here; what follows from the hit may need a run.
    int touch(const MaskPuppet& mask, BodyPart part) {
        PhysicsShapeObject shape;
        shape.createCircleShape(30);
        shape.setbodyPart_(part);
        shape.setforce_(1);
        shape.setPosition(mask.position());
        return troupe->checkCollision(shape).touched;
    }
    // Fills one of the two slots and leaves the other, so loops over power-ups clear worn first.
    void wear(PowerUpType power) {
        (isHeadGear(power) ? fight.state.worn.headGear : fight.state.worn.punch) = power;
    }

    TrialFight trial;
    Fight& fight = trial.fight;
    std::unique_ptr<MasksTroupe> troupe;
};

TEST_F(MaskTest, TheyFlyWithoutJumpsAndFewBiteAtOnce) {
    fight.state.round = 4;  // attacks follow each other
    int bites = 0, throws = 0;
    for (const MaskPlace place : {MaskPlace::Left, MaskPlace::Middle, MaskPlace::Right})
        enter(place, static_cast<int>(place));
    bool wasThrowing = false;
    // A minute of play.
    for (int i = 0; i < 60 * 60; ++i) {
        Point before[3];
        for (int m = 0; m < 3; ++m) before[m] = troupe->masks()[m]->position();
        tick();
        int biting = 0;
        for (int m = 0; m < 3; ++m) {
            ASSERT_LT(glm::distance(troupe->masks()[m]->position(), before[m]), 60) << m << " at tick " << i;
            biting += troupe->masks()[m]->isBiting();
        }
        // They may all attack as they come.
        ASSERT_TRUE(i < 120 || biting <= 1);
        // Adds up ticks in which a mask bites, not single bites; the test needs just more than
        // none.
        bites += biting;
        const bool isThrowing =
            fight.weapons.take() != nullptr && fight.stage.getBatchNode("MaskWeapon")->children().size() > 0;
        // Counts the moments when throwing begins, so a weapon in the air for many ticks is one
        // throw.
        throws += isThrowing && !wasThrowing;
        wasThrowing = isThrowing;
    }
    EXPECT_GT(bites, 0);
    EXPECT_GT(throws, 10);
}

TEST(MaskThrow, FallsWhereACrossingReachesAWindow) {
    // From the left a single throw falls at 460, 505 or 560 for chances 0, 1 and 2. Two throws use
    // both ends of the way, 460 and 560, or 580 and 480 from the right.
    const struct {
        int throws;
        uint32_t chance;
        bool fromLeft;
        std::vector<int> at;
    } cases[] = {
        {1, 0, true, {460}},  {1, 1, true, {505}},      {1, 2, true, {560}},
        {1, 0, false, {580}}, {2, 0, true, {460, 560}}, {2, 0, false, {580, 480}},
    };
    for (const auto& c : cases) {
        MaskThrow toss;
        Chance chance(c.chance);
        toss.arm(c.throws, chance);
        std::vector<int> at;
        // Crosses from 420 to 600, or back, in steps of 1, so the x noted is the first at which a
        // throw is due. A throw due twice would show as an extra entry.
        for (int i = 0; i <= 180; ++i) {
            const int x = c.fromLeft ? 420 + i : 600 - i;
            if (toss.isDue(static_cast<float>(x))) at.push_back(x);
        }
        EXPECT_EQ(at, c.at);
    }
}

TEST_F(MaskTest, BurstWeaponsAreCountedAnewForEachThrower) {
    int throwers = 0;
    fight.events.on<ThrowingMaskCame>([&](const ThrowingMaskCame&) { ++throwers; });
    enter(MaskPlace::Middle, 0);
    enter(MaskPlace::Left, 1);
    enter(MaskPlace::Right, 2);
    // Three masks have come, but just one is announced as a thrower.
    EXPECT_EQ(throwers, 1);
}

TEST_F(MaskTest, DiesOnceAndComesBackFromItsPool) {
    // Hits is the exact number it takes: with NoPunch the third breaks the mask and pays 20, with
    // FirePunch the first pays 30.
    const struct {
        PowerUpType power;
        int hits;
        int score;
    } cases[] = {
        {NoPunch, 3, 20},     {GoldenPunch, 3, 20}, {FirePunch, 1, 30},
        {PoisonPunch, 1, 30}, {BeePunch, 2, 30},    {ElectricPunch, 2, 30},
        {MissileGear, 2, 25}, {ArcadeGear, 3, 30},  {AngryBombGear, 2, 25},
    };
    int killed = 0;
    fight.events.on<EnemyKilled>([&](const EnemyKilled&) { ++killed; });
    for (const auto& c : cases) {
        SCOPED_TRACE(codeOf(c.power));
        fight.state.worn = {};
        wear(c.power);
        MaskPuppet& mask = enter(MaskPlace::Left);
        run(1);
        // Reset after the way in, so that only this row's hits count.
        trial.score = killed = 0;
        const BodyPart part = isHeadGear(c.power) ? BodyPart::HeadGearProjectile : BodyPart::LeftGlove;
        for (int hit = 1; hit <= c.hits; ++hit) {
            // Asked before each hit, the last included, so a mask that breaks too early fails
            // here.
            EXPECT_FALSE(mask.isDead());
            touch(mask, part);
            run(0.1f);
        }
        EXPECT_EQ(mask.state(), State::Breaking);
        // Nothing brings it back or pays again.
        touch(mask, part);
        troupe->killAll(Death::Blast);
        troupe->resetPupFor2HitPunches();
        EXPECT_EQ(trial.score, c.score);
        EXPECT_EQ(killed, 1);
        // Time to break apart and return to the pool; the next row enters the same mask on the
        // same lane.
        run(1.4f);
        EXPECT_TRUE(mask.isPooled());
        EXPECT_EQ(troupe->alive(), 0);
        EXPECT_TRUE(fight.lanes.enemies.isFree(0));
    }
}

TEST_F(MaskTest, AnElementHoldsItUntilItHasRecovered) {
    int recovered = 0;
    // This event comes with the recovery, not with the hit: still 0 after 0.9 seconds and 1 after
    // 1.1.
    fight.events.on<EnemyHurt>([&](const EnemyHurt& hurt) { recovered = hurt.timesHurt; });
    wear(FreezePunch);
    MaskPuppet& mask = enter(MaskPlace::Right);
    run(1);
    touch(mask, BodyPart::RightGlove);
    run(0.9f);
    EXPECT_EQ(mask.state(), State::Hurt);
    EXPECT_EQ(recovered, 0);
    run(0.2f);
    EXPECT_EQ(mask.state(), State::Flying);
    EXPECT_EQ(recovered, 1);
    // Its hearts are whole again.
    touch(mask, BodyPart::RightGlove);
    EXPECT_FALSE(mask.isDead());
}

TEST_F(MaskTest, ABeamBurnsThroughUnlessItLetsGo) {
    for (const PowerUpType gear : {LaserGear, AlienGear}) {
        fight.state.worn = {};
        wear(gear);
        const BodyPart beam = gear == AlienGear ? BodyPart::AlienBeam : BodyPart::LaserBeam;
        MaskPuppet& mask = enter(MaskPlace::Left);
        run(1);
        const auto shine = [&](float seconds) {
            for (int i = 0; i < seconds * 60; ++i) {
                // Set before each touch so that the beam meets the mask in every tick, whatever
                // the last touch has left.
                mask.setCanCollide(true);
                touch(mask, beam);
                tick();
            }
        };
        // Three bursts of 0.15 seconds make 0.45, more than the 0.3 that break it below. It
        // survives because the burning starts afresh after each pause.
        for (int i = 0; i < 3; ++i) {
            shine(0.15f);
            EXPECT_EQ(mask.state(), State::Hurt);
            run(0.5f);
            EXPECT_EQ(mask.state(), State::Flying);
        }
        EXPECT_EQ(trial.score, 0);
        shine(0.3f);
        // The alien beam gets another 0.3 seconds before the mask must break; for the laser no
        // tick is run.
        run(gear == AlienGear ? 0.3f : 0);
        EXPECT_EQ(mask.state(), State::Breaking);
        EXPECT_GT(trial.score, 0);
        trial.score = 0;
        run(1.4f);
    }
}

class ShieldedMaskTest : public MaskTest {
protected:
    // It comes with a shield.
    MaskPuppet& enterShielded() {
        // Shields come by chance, so up to 50 masks are tried. The short run past the way in
        // returns the mask while its shield is still rising, which both tests rely on.
        fight.state.pace.shieldsAllowed = true;
        for (int tries = 0; tries < 50; ++tries) {
            MaskPuppet& mask = enter(MaskPlace::Right);
            run(WayIn::seconds + 0.05f);
            if (!mask.shield().isDown()) return mask;
            // The same mask is entered again, so it has to be cleared away and pooled first.
            mask.kill(Death::Cleared);
            run(1.4f);
        }
        // This does not end the test: the caller goes on with a mask without a shield.
        ADD_FAILURE() << "no shield";
        return *troupe->masks()[0];
    }
};

TEST_F(ShieldedMaskTest, OnlyPowerBreaksTheShield) {
    MaskPuppet& mask = enterShielded();
    EXPECT_EQ(touch(mask, BodyPart::LeftGlove), 1);
    EXPECT_TRUE(trial.hurts.empty());  // it is rising
    // Lets the shield finish rising, after which a plain glove is hurt by it.
    run(1);
    touch(mask, BodyPart::LeftGlove);
    EXPECT_EQ(trial.hurts, std::vector{BimzoAnimationType::LeftGloveOnShield});
    const Point place = mask.position();
    // The hit holds the mask in place for more than 1.1 seconds, and it must fly again by 1.3.
    run(1.1f);
    EXPECT_EQ(mask.position(), place);
    run(0.2f);
    EXPECT_NE(mask.position(), place);

    ASSERT_FALSE(mask.shield().isDown());
    int broken = 0;
    fight.events.on<ShieldBroken>([&](const ShieldBroken&) { ++broken; });
    wear(BeePunch);
    // Both gloves hit in the same tick, yet the shield breaks once and the mask itself is just
    // hurt.
    touch(mask, BodyPart::LeftGlove);
    touch(mask, BodyPart::RightGlove);
    run(0.1f);
    EXPECT_EQ(broken, 1);
    EXPECT_EQ(mask.state(), State::Hurt);
}

TEST_F(ShieldedMaskTest, FliesOnWhenItsRisingShieldIsTakenDown) {
    MaskPuppet& mask = enterShielded();
    const Point place = mask.position();
    fight.state.heroDying = true;
    troupe->pausePupsWithoutGamePause();
    // The hold that kept the mask still during the rise has to go with the shield, or it would
    // never fly on.
    EXPECT_FALSE(fight.holds.shields.any());
    run(0.5f);
    EXPECT_NE(mask.position(), place);
}

TEST_F(MaskTest, LeavesNothingBehindInWhateverItDid) {
    // Counts what lies in the scene's groups, not the groups themselves, which stay.
    const auto nodes = [&] {
        size_t count = 0;
        for (const auto& group : trial.scene().children()) count += group->children().size();
        return count;
    };
    // How long after the hit the troupe is taken away. FirePunch is tried at two moments of its
    // course.
    const std::pair<PowerUpType, float> moments[] = {
        {NoPunch, 0.1f}, {FreezePunch, 0.2f}, {SpiderPunch, 0.05f}, {FirePunch, 0.1f}, {FirePunch, 0.35f}};
    for (const auto& [power, seconds] : moments) {
        fight.state.worn = {};
        wear(power);
        MaskPuppet& mask = enter(MaskPlace::Middle);
        run(1);
        touch(mask, BodyPart::LeftGlove);
        run(seconds);
        // Ends the troupe in the middle of what the mask is doing; the reference to the mask is
        // dead from here on.
        troupe.reset();
        // Three seconds of the stage alone, for effects to run out; the fixture's tick would need
        // the troupe.
        for (int i = 0; i < 180; ++i) stage().tick();
        EXPECT_EQ(nodes(), 0u) << codeOf(power);
        EXPECT_TRUE(fight.lanes.enemies.isFree(1));
        troupe = std::make_unique<MasksTroupe>(fight);
    }
}

}  // namespace
