/*
 * Plays puppets against a trial stage and checks how they come down, attack, take blows and die. A
 * test brings a puppet in, moves time on in ticks of a sixtieth of a second and hands shapes to
 * trial.checkPuppetCollision(). What happened is read from the trial's score and hurts, from the
 * troupe's marks, and from the kills and cues that the fixture collects from events. Chance has a
 * say in who arrives, so the helpers try again until it has worked.
 */
#include <gtest/gtest.h>

#include "App/Sheets.h"
#include "DesktopFolders.h"
#include "Puppets/PuppetsTroupe.h"
#include "TrialFight.h"
#include "base/Random.h"
#include "files/Files.h"

namespace {

class PuppetTest : public testing::Test {
protected:
    PuppetTest() {
        files().setAssetRoots({findAssetKit().value()});
        files().setSearchFolders({"XMLData"});
        for (const char* sheet : {"PupSheet_Indian1-hd", "CommonB-hd", "CommonD-hd"}) addSheet(sheet);
        // A fixed seed, so that chance falls the same way in each run.
        seedRandomSource(1);
        GameState::sharedGameState().setgameTheater_(TheaterId::Indian);
        trial.fight.events.on<EnemyKilled>([this](const EnemyKilled& kill) { kills.push_back(kill); });
        trial.fight.events.on<LessonStep>([this](const LessonStep& step) { cues.push_back(step.cue); });
        troupe.emplace(trial.fight);
        trial.troupe = &*troupe;
    }
    // The troupe goes first, while the fight and the shared instances still exist; the reset then
    // keeps this test's state out of the next one.
    ~PuppetTest() override {
        troupe.reset();
        files().setSearchFolders({});
        sharedInstances::reset();
    }

    // Puppets, thrown weapons and stage move on by one tick together; leaving one out would let
    // them drift apart.
    void run(int ticks) {
        for (int i = 0; i < ticks; ++i) {
            troupe->update(1.0f / 60);
            trial.fight.weapons.update();
            stage().tick();
        }
    }
    // Needs at least one mark, as back() of an empty list is undefined.
    float height() const { return troupe->marks().back().place.y; }
    // Answers how long it took, in ticks.
    int runUntil(const std::function<bool()>& there) {
        int ticks = 0;
        // The condition is asked before each tick, so the answer can be 0. After 2000 ticks, about
        // 33 seconds of play, the test fails instead of hanging. A condition may also act: bring()
        // passes one that tries to add a puppet, and the loop ends at its first success, so just
        // one is added.
        for (; !there() && ticks < 2000; ++ticks) run(1);
        EXPECT_LT(ticks, 2000);
        return ticks;
    }
    // One more puppet, just high enough to be hit.
    void bring(bool front, float atHeight = 550) {
        runUntil([&] { return front ? troupe->addFrontPuppets() : troupe->addSidePuppets(); });
        // height() reads the last mark, so this relies on the newcomer being listed last.
        runUntil([&] { return height() < atHeight; });
    }
    // It raises one by chance.
    void bringShielded() {
        trial.fight.state.pace = {.shieldsAllowed = true, .maxShields = 1, .maxBitingMasks = 0};
        // Each try clears the stage, waits a second and brings one side puppet, until one of them
        // holds a shield.
        while (!trial.fight.holds.shields.any()) {
            troupe->killAll(Death::Cleared);
            run(60);
            bring(false, 640);
        }
    }
    // A small probe with no force set, used to find an edge or to take a beam off a puppet;
    // touch() is the broad blow.
    int reachFor(Point place, BodyPart part) {
        PhysicsShapeObject shape;
        shape.createCircleShape(10);
        shape.setPosition(place);
        shape.setbodyPart_(part);
        return trial.checkPuppetCollision(shape);
    }
    // Where the last one hangs, or hung when it died.
    int touch(BodyPart part, float force = 1) {
        const auto marks = troupe->marks();
        // With no marks left the old place is kept, so a blow can still be aimed at a puppet that
        // has just died.
        if (!marks.empty()) lastPlace = marks.back().place;
        PhysicsShapeObject shape;
        shape.createCircleShape(60);
        shape.setPosition(lastPlace - Point(0, 40));
        shape.setbodyPart_(part);
        shape.setforce_(force);
        return trial.checkPuppetCollision(shape);
    }

    TrialFight trial;
    std::optional<PuppetsTroupe> troupe;
    Point lastPlace{0, 0};
    std::vector<EnemyKilled> kills;
    std::vector<LessonCue> cues;
};

TEST_F(PuppetTest, ComesDownToItsLowestHeightAndSwingsAtTheHeroOnce) {
    bring(true, 390);
    run(3);
    EXPECT_NEAR(height(), 380, 1);
    run(60);
    EXPECT_EQ(trial.hurts.size(), 1u);
    // Waiting for the top first matters: at the bottom the next condition would be met at once,
    // without a new descent.
    runUntil([&] { return height() >= 699; });
    runUntil([&] { return height() < 390; });
    run(60);
    EXPECT_EQ(trial.hurts.size(), 2u);
}

TEST_F(PuppetTest, ASidePuppetThrowsEachTimeItComesDown) {
    ThrownWeapons& weapons = trial.fight.weapons;
    const auto first = weapons.take();  // it is the free one again as soon as none flies
    for (int life = 0; life < 4; ++life) {
        bring(false, 690);
        for (int way = 0; way < 2; ++way) {
            // While nothing flies, take() answers the first weapon again; a different answer means
            // that the puppet has thrown it.
            EXPECT_LT(runUntil([&] { return weapons.take() != first; }), 150);
            weapons.clear();
            // It has to be up again before the next round, so that the second throw belongs to a
            // new descent.
            runUntil([&] { return height() > 690; });
        }
        troupe->killAll(Death::Cleared);
        run(200);
    }
}

TEST_F(PuppetTest, ThreePunchesKillOnceAndTheNextLifeIsAsNew) {
    for (const bool front : {true, false}) {
        for (int life = 0; life < 4; ++life) {
            trial.score = 0;
            kills.clear();
            bring(front);
            EXPECT_GT(touch(BodyPart::LeftGlove, 0), 0) << "the fist stops there";
            EXPECT_EQ(trial.score, 0);
            // Three blows would do. The two extra ones land where it died and must bring neither
            // score nor a second kill.
            for (int hit = 0; hit < 5; ++hit) touch(BodyPart::LeftGlove);
            EXPECT_EQ(trial.score, 20);
            ASSERT_EQ(kills.size(), 1u);
            EXPECT_EQ(kills[0].by, BodyPart::LeftGlove);
            EXPECT_EQ(troupe->alive(), 0);
            run(60);
        }
    }
}

TEST_F(PuppetTest, OnlyPowerBreaksAShield) {
    bringShielded();
    const int score = trial.score;
    kills.clear();
    touch(BodyPart::RightGlove);
    run(30);
    // Without power the blow falls back on the hero: he is hurt, and the score stays as it was.
    EXPECT_EQ(trial.hurts, std::vector{BimzoAnimationType::RightGloveOnShield});
    EXPECT_EQ(trial.score, score);

    trial.fight.state.worn.punch = PowerUpType::FirePunch;
    touch(BodyPart::RightGlove);
    touch(BodyPart::LeftGlove);
    // Spawning is held as the shield breaks and has to be free again 65 ticks later.
    EXPECT_TRUE(trial.fight.holds.spawning.any());
    run(5);
    EXPECT_EQ(kills.size(), 1u) << "the blow goes on through it";
    run(60);
    EXPECT_FALSE(trial.fight.holds.spawning.any());
    EXPECT_FALSE(trial.fight.holds.shields.any());
}

TEST_F(PuppetTest, ABeamKillsAsSoonAsItHasBurnedThrough) {
    using enum PowerUpType;
    const struct {
        PowerUpType gear;
        BodyPart beam;
        int score;
    } cases[] = {{LaserGear, BodyPart::LaserBeam, 30},
                 {DnaGear, BodyPart::DnaBeam, 30},
                 {AlienGear, BodyPart::AlienBeam, 20}};
    for (const auto& [gear, beam, score] : cases) {
        SCOPED_TRACE(codeOf(gear));
        const bool pullsIn = gear == AlienGear;
        trial.fight.state.worn.headGear = gear;
        trial.score = 0;
        kills.clear();
        bring(true);
        touch(beam);
        // Asked after a first touch; the assert ends the test if that touch found no target, since
        // the pointer is used below.
        const auto target = trial.beamTarget();
        ASSERT_TRUE(target);
        target->setCanCollide(true);
        // The beam has to stay on its target: ten ticks of contact are not enough, and five more
        // decide it.
        for (int tick = 0; tick < 10; ++tick) {
            touch(beam);
            run(1);
        }
        EXPECT_TRUE(kills.empty());
        for (int tick = 0; tick < 5; ++tick) {
            touch(beam);
            run(1);
        }
        // After 15 ticks laser and DNA have killed. The alien beam has not, though its
        // getRagdollPosForHeadGear() is already zero; its kill follows within the next 60 ticks.
        EXPECT_EQ(kills.size(), pullsIn ? 0u : 1u);
        EXPECT_EQ(target->getRagdollPosForHeadGear() == Point(0, 0), pullsIn);
        run(60);
        ASSERT_EQ(kills.size(), 1u);
        EXPECT_EQ(kills[0].by, beam);
        EXPECT_EQ(trial.score, score);
        EXPECT_EQ(troupe->alive(), 0);
    }
}

TEST_F(PuppetTest, ABeamThatLeavesGivesTheHeartsBack) {
    trial.fight.state.worn.headGear = PowerUpType::LaserGear;
    bring(true);
    EXPECT_GT(touch(BodyPart::LaserBeam), 0);
    const auto target = trial.beamTarget();
    ASSERT_TRUE(target);
    target->setCanCollide(true);
    touch(BodyPart::LaserBeam);
    EXPECT_NE(target->getRagdollPosForHeadGear(), Point(0, 0));
    // A place this far to the left meets no puppet, so the beam counts as having left; the ticks
    // that follow give its hold time to end.
    for (int i = 0; i < 10; ++i) reachFor({-500, 0}, BodyPart::LaserBeam);
    run(70);

    // A bare fist needs its three hits again.
    trial.fight.state.worn.headGear = PowerUpType::NoHeadGear;
    touch(BodyPart::LeftGlove);
    touch(BodyPart::LeftGlove);
    EXPECT_TRUE(kills.empty());
    touch(BodyPart::LeftGlove);
    EXPECT_EQ(kills.size(), 1u);
}

TEST_F(PuppetTest, ABeamThatOnlyGrazedItsShieldLetsGoToo) {
    // One part with a colour other than the default is enough to count as burnt.
    const auto isBlack = [&] {
        return std::ranges::any_of(trial.getBatchNode("PupSheet1")->children(),
                                   [](const auto& part) { return part->color() != Color(); });
    };
    trial.fight.state.worn.headGear = PowerUpType::LaserGear;
    bringShielded();
    // Starts well above the puppet and comes down by 5 a step, less than the probe's radius of 10,
    // so that the first contact is just at the upper edge.
    Point rim = troupe->marks().back().place + Point(0, 400);
    while (reachFor(rim, BodyPart::LaserBeam) == 0) rim.y -= 5;
    run(30);
    EXPECT_TRUE(isBlack()) << "the blow goes on through it";
    for (int i = 0; i < 10; ++i) reachFor({-500, 0}, BodyPart::LaserBeam);
    run(30);
    EXPECT_FALSE(isBlack());
}

TEST_F(PuppetTest, AllGatherAtHalfHeightWhileTheHeroDies) {
    bring(true, 450);
    trial.fight.state.heroDying = true;
    troupe->pausePupsWithoutGamePause();
    run(300);
    // It was below 450 when the hero began to die, so it had to climb to get here.
    EXPECT_NEAR(height(), 500, 30);
    EXPECT_TRUE(trial.hurts.empty());
    trial.fight.state.heroDying = false;
    troupe->afterBimRevive();
    run(120);
    // Up or down does not matter; more than 50 away shows that it has left the gathering height.
    EXPECT_GT(std::abs(height() - 500), 50);
}

TEST_F(PuppetTest, NobodyComesDownOnSomebodyElse) {
    const Hold leftEdge = trial.fight.lanes.enemies.take(0);
    const Hold coin = trial.fight.lanes.coins.take(2);
    // Fifty tries, because a single refusal could be mere chance.
    for (int i = 0; i < 50; ++i) {
        EXPECT_FALSE(troupe->addFrontPuppets()) << "an enemy on the left, a coin bag on the right";
    }
    const Hold show = trial.fight.holds.spawning.take();
    for (int i = 0; i < 50; ++i) EXPECT_FALSE(troupe->addSidePuppets());
}

TEST_F(PuppetTest, TheStageHoldsTwoOfEachKind) {
    for (int i = 0; i < 500; ++i) {
        troupe->addFrontPuppets();
        troupe->addSidePuppets();
        // Two front and two side puppets make four. No time passes in this loop, so nobody leaves
        // to make room.
        EXPECT_LE(troupe->alive(), 4);
    }
    EXPECT_GE(troupe->alive(), 2);
    troupe->killAll(Death::Blast);
    EXPECT_EQ(troupe->alive(), 0);
    run(60);
    // One try may be refused by chance, so there are three; the first that succeeds ends the line.
    EXPECT_TRUE(troupe->addFrontPuppets() || troupe->addSidePuppets() || troupe->addSidePuppets());
}

TEST_F(PuppetTest, TheFirstOfTheLessonWaitsForThreePunches) {
    using enum LessonCue;
    trial.fight.state.lesson = LessonStage::FrontPuppet;
    bring(true, 549);
    // bring() has come back, so the waiting place lies below 549; from there it may stray by less
    // than 20 in 200 ticks.
    const float waiting = height();
    run(200);
    EXPECT_NEAR(height(), waiting, 20);
    for (int hit = 0; hit < 3; ++hit) {
        touch(BodyPart::LeftGlove);
        run(100);
    }
    // The whole list is compared, so a cue that is missing, repeated or out of order fails.
    EXPECT_EQ(cues, (std::vector{FrontPuppetReady, FrontPuppetHurt, FrontPuppetHurtAgain, FrontPuppetDead}));
}

}  // namespace
