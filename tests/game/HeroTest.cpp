/*
 * Puts the hero through punches, hurts, auras, gears and deaths with the whole application
 * running, and checks where his gloves are and which events he sends. Taps go straight to him,
 * bypassing the screen, and time passes through the driver. In place of a real gear he wears one
 * that merely counts its calls, and listen() collects events in the order they come. The order of
 * steps matters in many tests, as they ask what happens to a blow, a punch or a gear that is
 * interrupted half way.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "Fight/HeadGear.h"
#include "HeroStage.h"
#include "PlayDriver.h"
#include "TestFolder.h"

namespace {

using Type = BimzoAnimationType;

class TrialGear : public HeadGear {
public:
    void update(float) override { ++updates; }
    void updateGearPos(Type, int) override { ++places; }
    void updateTouch(Point touch, float) override { aim = touch; }
    // The zero point stands for "no aim", and getPose() reads it that way.
    void endTouch() override { aim = {0, 0}; }
    void checkCollisionWithGear() override { ++checks; }
    // Just marks the end. The object stays usable, so a test can see which calls still arrive
    // afterwards.
    void headGearDie() override { isDying = true; }
    void cleanupSprites() override {}
    Type getPose() const override { return aim == Point(0, 0) ? Type::GearRest : Type::GearAimCenter; }

    int updates = 0, places = 0, checks = 0;
    Point aim{0, 0};
    bool isDying = false;
};

class HeroTest : public testing::Test {
protected:
    // All tests share one application: its pictures are large.
    static void SetUpTestSuite() {
        application = std::make_unique<PlayDriver>();
        application->start();
    }
    static void TearDownTestSuite() { application = nullptr; }

    HeroTest() {
        // Stored before the stage exists, so that the hero already finds his aura equipped when he
        // is created.
        driver.store("Aura_Equipped", codeOf(DecorId::FireAura));
        // The maker also keeps the gear in the fixture, so a test looks at the very object the
        // hero wears. It gives the same kind whatever type is asked for.
        stage =
            std::make_unique<HeroStage>([this](PowerUpType) { return gear = std::make_shared<TrialGear>(); });
    }
    // Nothing that he shows or says is missing.
    ~HeroTest() override {
        // The stage goes first, so the log also holds what its teardown reports.
        stage = nullptr;
        EXPECT_EQ(log.take(), std::vector<std::string>());
    }
    Ref<Touch> tap(Point place) {
        const auto touch = std::make_shared<Touch>(0, place);
        stage->hero->addTouch(touch);
        return touch;
    }
    // The time of his fire punch is over while he is at it.
    void endPunchInABlow() {
        stage->hero->setCurrentPunchPowerUp(PowerUpType::FirePunch);
        tap({900, 400});
        stage->hero->setRemoveYes();
    }
    // The handler shares the list, so the returned reference stays good as long as the fight's
    // events keep that handler. Ask for it before the step under test, because earlier events are
    // not in it.
    template <class Event>
    std::vector<Event>& listen() {
        const auto heard = std::make_shared<std::vector<Event>>();
        stage->fight.events.on<Event>([heard](const Event& event) { heard->push_back(event); });
        return *heard;
    }

    static inline std::unique_ptr<PlayDriver> application;
    PlayDriver& driver = *application;
    LogLines log;
    Ref<TrialGear> gear;
    std::unique_ptr<HeroStage> stage;
};

TEST_F(HeroTest, HisGloveFollowsTheFingerOnItsSide) {
    Bimzo& hero = *stage->hero;
    const Point rest = hero.glovePosition(Side::Left);
    // The hero faces the player: his left glove serves the right half of the screen, his right
    // glove the left half.
    for (auto [place, side] : {std::pair{Point(800, 400), Side::Left}, {Point(150, 300), Side::Right}}) {
        tap(place);
        tap({place.x, 100});  // the arm is busy
        // After 0.12 seconds the glove is at the first finger. Had the second tap counted, it
        // would be on its way to y 100.
        driver.run(0.12);
        EXPECT_LT(glm::distance(hero.glovePosition(side), place), 3);
        driver.run(1);
    }
    // Two taps were made on each side, but only the one that found the arm free is counted.
    EXPECT_EQ(stage->fight.state.touches[0], 1);
    EXPECT_EQ(stage->fight.state.touches[1], 1);
    EXPECT_LT(glm::distance(hero.glovePosition(Side::Left), rest), 3);
}

TEST_F(HeroTest, AnythingMayHappenAtAnyTime) {
    Bimzo& hero = *stage->hero;
    // The fixed seed gives the same course of events in each run, so a failure can be repeated.
    SeededRandom random(3);
    const std::function<void()> happenings[] = {
        [&] {
            tap({random.fraction() * 1024, random.fraction() * 768});
        },
        [&] { hero.setBimzoAnimationType(Type(13 + random.below(5))); },
        [&] { hero.setBimzoAnimationType(Type(23 + random.below(7))); },
        [&] { hero.setBimzoAnimationType(Type::Coin); },
        [&] { hero.setpowerUpAnim(); },
        [&] { hero.setVictoryAnim(); },
        [&] { hero.die(random.below(2), random.below(2)); },
        [&] { hero.setDieNo(); },
        [&] { hero.stopNextAnim(); },
        [&] { hero.resumeNextAnim(); },
        [&] { hero.addNewPunchPowerUp(PowerUpType::FirePunch); },
        [&] { hero.setCurrentPunchPowerUp(PowerUpType::FirePunch); },
        [&] { hero.removePunchPowerUpWhenDead(); },
        [&] { hero.setRemoveYes(); },
        [&] { hero.createAura(); },
        [&] { hero.deActivateAura(); },
        [&] { hero.createPunchMagnatize(); },
        [&] { hero.removeMagnetEffect(); },
        [&] { hero.addNewHeadGear(PowerUpType::LaserGear); },
        [&] { hero.removeHeadGear(); },
        [&] { hero.hatEntry(); },
        [&] { hero.hatExit(random.below(2)); },
    };
    // Pauses of up to 0.3 seconds let the next event fall into the middle of the last one. The
    // loop itself expects nothing: it must get through, leave the log empty, and leave a hero who
    // can still punch.
    for (int i = 0; i < 600; ++i) {
        happenings[random.below(std::size(happenings))]();
        driver.run(random.fraction() * 0.3);
    }
    // Left alone, he comes back to himself.
    hero.removeHeadGear();
    // Each call undoes a state that would outlast the loop: a punch worn, animations stopped, or
    // the hero dead.
    hero.removePunchPowerUpWhenDead();
    hero.resumeNextAnim();
    hero.setDieNo();
    driver.run(5);
    const Point rest = hero.glovePosition(Side::Left);
    tap({900, 400});
    driver.run(0.12);
    EXPECT_LT(glm::distance(hero.glovePosition(Side::Left), Point(900, 400)), 3);
    driver.run(1);
    EXPECT_LT(glm::distance(hero.glovePosition(Side::Left), rest), 3);
}

TEST_F(HeroTest, AWeaponHurtsHimUnlessSomethingProtectsHim) {
    const auto& hits = listen<WeaponHitHero>();
    const auto& destroyed = listen<WeaponDestroyed>();
    // Throws a ball right at his body and gives it 0.1 seconds to arrive.
    const auto hit = [&] {
        stage->fight.weapons.take()->throwItem(WeaponId::SpikeBall, {{512, 180}, 0, Radians(0), 0});
        driver.run(0.1);
    };
    hit();
    ASSERT_EQ(stage->hurts.size(), 1u);
    EXPECT_TRUE(stage->hurts[0] == Type::HurtRight || stage->hurts[0] == Type::HurtLeftMirrored);
    EXPECT_FALSE(hits.back().harmless);
    EXPECT_EQ(stage->score, 0);

    // With the aura on, the hit is still reported, but as harmless; the ball is destroyed by the
    // aura and pays.
    stage->hero->createAura();
    hit();
    EXPECT_TRUE(hits.back().harmless);
    EXPECT_GT(stage->score, 0);
    ASSERT_EQ(destroyed.size(), 1u);
    EXPECT_EQ(destroyed[0].by, BodyPart::Aura);
    stage->hero->deActivateAura();

    stage->hero->addNewHeadGear(PowerUpType::LaserGear);
    EXPECT_EQ(stage->hurts.size(), 1u);
}

TEST_F(HeroTest, APunchedWeaponPaysAndHurtsNobody) {
    const auto& destroyed = listen<WeaponDestroyed>();
    stage->fight.weapons.take()->throwItem(WeaponId::SpikeBall, {{800, 350}, 0, Radians(0), 0});
    // Half a second without a tap shows that the ball is not destroyed by itself, so what follows
    // is due to the glove.
    driver.run(0.5);
    EXPECT_TRUE(destroyed.empty());
    tap({800, 350});
    driver.run(0.3);
    ASSERT_EQ(destroyed.size(), 1u);
    EXPECT_EQ(destroyed[0].by, BodyPart::LeftGlove);
    EXPECT_EQ(stage->score, 5);
    EXPECT_TRUE(stage->hurts.empty());
}

// Whom he hits looks for his glove there and then: stars and points belong on the target.
TEST_F(HeroTest, ABlowFindsTheGloveWhereItLands) {
    struct Post : Troupe {
        explicit Post(HeroStage& stage) : stage(stage) {
            shape.createCircleShape(30);
            shape.setPosition({850, 420});
        }
        void update(float /*dt*/) override {}
        void killAll(Death /*death*/) override {}
        std::vector<Mark> marks() const override { return {}; }
        Contact checkCollision(const PhysicsShapeObject& fist) override {
            if (!shape.isColliding(fist)) return {};
            // Asks for the glove in the middle of the collision check, before the hero's frame is
            // over. Touches without force count as contact but not as a blow.
            if (fist.getforce_() > 0) blows.push_back(stage.hero->glovePosition(Side::Left));
            return {.touched = 1, .target = {}};
        }
        HeroStage& stage;
        PhysicsShapeObject shape;
        std::vector<Point> blows;
    } post(*stage);
    stage->troupe = &post;
    tap({850, 420});
    driver.run(0.5);
    ASSERT_EQ(post.blows.size(), 1u);
    // The glove meets the rim of the post, whose radius is 30, before its centre, so the tolerance
    // is wider than in the tests of a free reach.
    EXPECT_LT(glm::distance(post.blows[0], Point(850, 420)), 60);
}

TEST_F(HeroTest, AnEndedPunchComesOffOnceHeRests) {
    const auto& waits = listen<PunchRunsOut>();
    const auto& ends = listen<PunchTakenOff>();
    endPunchInABlow();
    // The arm is still busy here: the punch is announced as running out, but stays on, and no
    // touches are heard meanwhile.
    driver.run(0.2);
    EXPECT_TRUE(ends.empty());
    EXPECT_FALSE(waits.empty());
    EXPECT_FALSE(stage->hearsTouches());
    driver.run(2);
    ASSERT_EQ(ends.size(), 1u);
    EXPECT_EQ(ends[0].punch, PowerUpType::FirePunch);
    EXPECT_TRUE(ends[0].inShow);
    EXPECT_FALSE(stage->fight.state.worn.hasPunch());
}

TEST_F(HeroTest, ADeadHeroLosesHisPunchWithoutAShow) {
    const auto& waits = listen<PunchRunsOut>();
    const auto& ends = listen<PunchTakenOff>();
    Bimzo& hero = *stage->hero;
    endPunchInABlow();
    driver.run(0.1);
    hero.die(false);
    ASSERT_FALSE(waits.empty());
    // Death during the wait gives up the normal ending, so the punch has to come off by the call
    // below.
    EXPECT_TRUE(waits.back().givenUp);
    hero.removePunchPowerUpWhenDead();
    driver.run(1);
    hero.setDieNo();
    driver.run(3);
    // Exactly one end, although the removal was asked for twice, first by time and then by death.
    ASSERT_EQ(ends.size(), 1u);
    EXPECT_FALSE(ends[0].inShow);
    EXPECT_TRUE(waits.back().givenUp);
}

TEST_F(HeroTest, AGearAimsInPlaceOfHisFistsAndStaysALittleAfterItsEnd) {
    const auto& gone = listen<GearGone>();
    Bimzo& hero = *stage->hero;
    hero.addNewHeadGear(PowerUpType::LaserGear);
    driver.run(0.5);
    // The fixture's reference keeps the gear alive after the hero has dropped it, so its counters
    // can be read to the end.
    TrialGear& gear = *this->gear;
    const auto finger = tap({300, 500});
    driver.run(0.1);
    EXPECT_EQ(gear.aim, Point(300, 500));
    // A tap at x 300 would otherwise send out his right fist; with a gear on, that fist is not
    // counted.
    EXPECT_EQ(stage->fight.state.touches[1], 0);
    hero.endTouch();
    driver.run(0.1);
    EXPECT_EQ(gear.aim, Point(0, 0));

    for (int i = 0; i < 100; ++i) gear.gearHurt(true);  // nothing is left of it
    driver.run(0.1);
    EXPECT_TRUE(gear.isDying);
    EXPECT_FALSE(stage->fight.state.worn.hasGear());
    // A dying gear is no longer placed or checked for collisions, but it is still updated, so it
    // can play its end.
    const int checks = gear.checks, places = gear.places, updates = gear.updates;
    driver.run(1);
    EXPECT_EQ(gear.checks, checks);
    EXPECT_EQ(gear.places, places);
    EXPECT_GT(gear.updates, updates);
    EXPECT_TRUE(gone.empty());
    // 1.1 seconds after the damage the gear is still there, after 1.7 it is gone. The worn state,
    // in contrast, was cleared within the first 0.1.
    driver.run(0.6);
    ASSERT_EQ(gone.size(), 1u);
    EXPECT_EQ(gone[0].gear, PowerUpType::LaserGear);
}

}  // namespace
