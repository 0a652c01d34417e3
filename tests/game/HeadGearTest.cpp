/*
 * Plays the head gears frame by frame on a stage with the hero and one balloon, and checks when
 * they fire, hit, pose and clear away their pictures. The fixture takes the hero's own update off
 * the schedule, so run() calls the gear in his place: gear first, then the weapons, then the
 * application. Shots reach the tests as events that raise three counters, while the balloon serves
 * both as the stage's troupe and as a target a beam can hold. A gear must be built and given its
 * build-up time before a finger has an effect.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "App/PowerUps.h"
#include "HeadGear/HeadGears.h"
#include "HeadGear/MissileLauncher.h"
#include "HeroStage.h"
#include "PlayDriver.h"
#include "TestFolder.h"

namespace {

using enum PowerUpType;
using Pose = BimzoAnimationType;

// One frame. run() turns seconds into frames with the same 60, so run(tick) is exactly one step
// and run(0.05f) is three.
constexpr float tick = 1.0f / 60;

// A round enemy that hangs where the test puts it.
struct Balloon : Object, BeamTarget, Troupe {
    void update(float) override {}
    // Notes each touch by body part, but hands itself back as a target just for the three beams;
    // other parts get a touch without a target.
    Contact checkCollision(const PhysicsShapeObject& shape) override {
        if (!body.isColliding(shape)) return {};
        touchedBy.push_back(shape.getbodyPart_());
        const bool isBeam = shape.getbodyPart_() == BodyPart::LaserBeam ||
                            shape.getbodyPart_() == BodyPart::DnaBeam ||
                            shape.getbodyPart_() == BodyPart::AlienBeam;
        if (!isBeam) return {.touched = 1, .target = {}};
        // The grip moves only when a beam touches. After moveTo() it still names the old place
        // until the next contact.
        grip = place;
        // shared_from_this() needs an owning shared pointer, so a Balloon has to be made with
        // make_shared, as the fixture does.
        return {.touched = 1, .target = std::static_pointer_cast<Balloon>(shared_from_this())};
    }
    void killAll(Death) override {}
    std::vector<Mark> marks() const override { return {}; }

    Point getRagdollPosForHeadGear() const override { return grip; }
    void resetRagdollPosForHeadGear() override { grip = {0, 0}; }
    bool isDead() const override { return dead; }
    // The parameter hides the member called body. Only the flag is kept, and the beam tests read
    // it as "being held".
    void setCanCollide(bool body) override { isHurt = body; }

    void moveTo(Point to) {
        place = to;
        body.createCircleShape(30);
        body.setPosition(to);
    }
    PhysicsShapeObject body;
    Point place{0, 0}, grip{0, 0};
    bool dead = false, isHurt = false;
    std::vector<BodyPart> touchedBy;
};

class HeadGearTest : public testing::Test {
protected:
    // All tests share one application: its pictures are large.
    static void SetUpTestSuite() {
        // Each suite built on this fixture runs this once, so the two parametrised ones start and
        // drop an application of their own.
        driver = std::make_unique<PlayDriver>();
        driver->start();
    }
    static void TearDownTestSuite() { driver = nullptr; }

    HeadGearTest() {
        trial->hero->unscheduleUpdate();  // the test drives the gear in his place
        trial->fight.events.on<ShotFired>([this](const ShotFired&) { ++fired; });
        trial->fight.events.on<ShotEnded>([this](const ShotEnded& shot) { ++(shot.hit ? hits : misses); });
        // Passed as a plain pointer; the fixture's own reference keeps the balloon alive for the
        // whole test.
        trial->troupe = balloon.get();
        // Off the stage to the left, out of reach until a test places it. This call also creates
        // its shape.
        balloon->moveTo({-500, 0});
    }
    ~HeadGearTest() override {
        // The gear was built on the stage's fight, so it goes first. The log is read last, to
        // include what the teardown itself reports.
        gear = nullptr;
        trial = nullptr;
        EXPECT_EQ(log.take(), std::vector<std::string>());
    }

    // Sheet and animations come before makeHeadGear(), because a gear finds its pictures among the
    // loaded ones. The type must be one that findPowerUp() knows, as its result is used unchecked.
    void build(PowerUpType type) {
        trial->sheetsOfGame.load("HeadGear", std::string(findPowerUp(type)->sheet));
        loadAnimations(animationsOf(type), TheaterId::Indian);
        gear = makeHeadGear(trial->fight, type);
        trial->fight.state.worn.headGear = type;
    }
    void putOn(PowerUpType type) {
        build(type);
        run(2);
    }
    // Without a finger, updateTouch() is just not called. That is not the same as lifting it: an
    // aim ends with release().
    void run(float seconds, std::optional<Point> finger = {}) {
        for (int i = 0; i < std::lround(seconds * 60); ++i) {
            gear->update(tick);
            gear->updateGearPos(Pose::Idle1, 0);
            if (finger) gear->updateTouch(*finger, tick);
            gear->checkCollisionWithGear();
            trial->fight.weapons.update();
            driver->run(tick);
        }
    }
    void release() { gear->endTouch(); }
    size_t picturesLeft() const { return trial->getBatchNode("HeadGear")->children().size(); }

    static inline std::unique_ptr<PlayDriver> driver;
    // Declared ahead of the stage, so it exists while the stage is being built and after it is
    // gone.
    LogLines log;
    // No gear maker is given, since the tests build the gear themselves.
    std::unique_ptr<HeroStage> trial = std::make_unique<HeroStage>(nullptr);
    Ref<Balloon> balloon = std::make_shared<Balloon>();
    Ref<HeadGear> gear;
    int fired = 0, hits = 0, misses = 0;
};

class EveryGear : public HeadGearTest, public testing::WithParamInterface<PowerUpType> {};
INSTANTIATE_TEST_SUITE_P(Gears, EveryGear,
                         testing::Values(LaserGear, MissileGear, DnaGear, ArcadeGear, AngryBombGear,
                                         AlienGear));

TEST_P(EveryGear, BuildsUpIsWornAndLeavesNothingBehind) {
    build(GetParam());
    balloon->moveTo({516, 130});
    run(0.5f, Point(516, 250));
    EXPECT_TRUE(balloon->touchedBy.empty()) << "it is not ready yet";
    EXPECT_FALSE(trial->hearsTouches());
    // Together with the half second before, this makes the two seconds that putOn() also grants.
    // No finger is passed here, yet the balloon beside the head has to be touched.
    run(1.5f);
    EXPECT_TRUE(trial->hearsTouches());
    EXPECT_FALSE(balloon->touchedBy.empty());

    // It comes off while a finger aims: nothing is launched any more.
    balloon->moveTo({-500, 0});
    run(0.1f, Point(516, 250));
    run(0.1f, Point(600, 200));
    // Taken while the finger still aims. Afterwards neither a longer aim, which feeds the arcade
    // gun, nor the release, which launches a missile or bomb, may add a shot.
    const int shots = fired;
    gear->headGearDie();
    run(0.1f, Point(600, 200));
    release();
    run(0.6f);
    EXPECT_EQ(fired, shots);
    EXPECT_EQ(picturesLeft(), 0u);

    // The game is left while another one builds up.
    build(GetParam());
    run(1);
    gear->cleanupSprites();
    EXPECT_EQ(picturesLeft(), 0u);
    // Updates go on past the end of the build-up although the sprites are gone. Whatever this logs
    // fails the test in the destructor.
    run(1.5f);
}

TEST_F(HeadGearTest, TheHeadTurnsWhereTheAimBeginsAndStaysSo) {
    const Point left{100, 300}, middle{520, 600}, right{900, 300};
    const struct {
        PowerUpType gear;
        Point finger;
        Pose pose;
    } cases[] = {
        {LaserGear, left, Pose::GearAimLeft},
        {LaserGear, middle, Pose::GearAimCenter},
        {AlienGear, right, Pose::GearAimRight},
        {ArcadeGear, left, Pose::GearAimLeft},
        {MissileGear, left, Pose::GearRest},
        {AngryBombGear, {400, 200}, Pose::GearAimRight},
        {AngryBombGear, {700, 340}, Pose::GearAimLeft},
    };
    for (const auto& [type, finger, pose] : cases) {
        putOn(type);
        run(0.1f, finger);
        EXPECT_EQ(gear->getPose(), pose);
        run(0.1f, Point(512, 150));
        EXPECT_EQ(gear->getPose(), pose);
        release();
        EXPECT_EQ(gear->getPose(), Pose::GearRest);
        // The next case puts another gear on the same stage, so this one takes its pictures off
        // first.
        gear->cleanupSprites();
    }
}

TEST_F(HeadGearTest, TheArcadeGunFiresAsLongAsTheFingerStays) {
    putOn(ArcadeGear);
    run(tick, Point(516, 600));
    EXPECT_EQ(fired, 1);
    run(1, Point(516, 600));
    // One frame before and 60 now make 61. Shots fall on frames 1, 12, 23, 34, 45 and 56; the next
    // would come on frame 67.
    EXPECT_EQ(fired, 6);  // each 11 ticks
    balloon->moveTo({516, 500});
    // No finger, so no new shots: the ones in the air get time to end, and each must end exactly
    // once, as a hit or a miss.
    run(0.5f);
    EXPECT_GT(hits, 0);
    EXPECT_EQ(hits + misses, fired);

    run(1, Point(516, 10));  // on himself
    EXPECT_EQ(fired, 6);
    trial->fight.state.heroDying = true;
    // The balloon still hangs at (516, 500), on the way to the finger, so a shot that could hit
    // would meet it.
    run(0.2f, Point(516, 600));
    const int before = hits;
    run(1);
    EXPECT_EQ(hits, before) << "a dying hero hits nobody";
}

TEST_F(HeadGearTest, AMissileFliesTheWayOfTheFinger) {
    const struct {
        std::vector<Point> finger;
        bool flies;
    } cases[] = {
        {{{300, 500}}, false},                         // a tap
        {{{300, 500}, {300, 520}}, true},              // pointed out
        {{{300, 100}, {340, 200}}, true},              // flicked from below
        {{{300, 170}, {340, 60}}, false},              // downward
        {{{20, 400}, {20, 450}}, false},               // beside the stage
        {{{20, 400}, {100, 450}, {120, 460}}, true},   // and onto it
        {{{300, 500}, {300, 190}, {300, 20}}, false},  // too low
        {{{300, 500}, {300, 20}, {300, 400}}, true},   // and up again
        {{{100, 300}, {100, 205}}, true},              // a little below is fine, on either side
        {{{899, 300}, {899, 205}}, true},
    };
    putOn(MissileGear);
    for (const auto& [finger, flies] : cases) {
        fired = 0;
        for (const Point place : finger) run(tick, place);
        release();
        // The flag counts as 0 or 1, so a gesture that flies must launch exactly one missile.
        EXPECT_EQ(fired, flies) << finger.back().x << ", " << finger.back().y;
        run(1);
    }
    // The speed jumps between close lengths: 48 gives 16, but 51 gives 25. The first entry spells
    // out the pair type for the rest.
    for (auto [flick, speed] : {std::pair{0, 15.0f}, {48, 16}, {51, 25}, {90, 30}, {150, 60}, {300, 80}}) {
        EXPECT_FLOAT_EQ(MissileLauncher::speedAfter(static_cast<float>(flick)), speed);
    }
}

TEST_F(HeadGearTest, ABombFliesAgainstThePullAndTheNextOneTakesAMoment) {
    putOn(AngryBombGear);
    run(0.1f, Point(200, 300));  // not at the sling
    release();
    EXPECT_EQ(fired, 0);

    balloon->moveTo({712, 508});
    run(0.1f, Point(500, 250));
    // The pull goes left and down by (-88, -42), so the bomb has to rise to the right, where the
    // balloon hangs.
    run(0.1f, Point(412, 208));
    release();
    EXPECT_EQ(fired, 1);
    // Three frames after the launch no new bomb is ready, so this pull and release launch nothing.
    run(0.05f, Point(500, 250));
    release();
    EXPECT_EQ(fired, 1);
    run(0.5f);
    EXPECT_EQ(hits, 1);
    run(0.1f, Point(500, 250));
    release();
    EXPECT_EQ(fired, 2);
}

TEST_F(HeadGearTest, NoMoreThanEightShotsAreInTheAir) {
    putOn(MissileGear);
    trial->fight.state.heroDying = true;
    for (int i = 0; i < 12; ++i) {
        // The gear is called directly and no frame passes between the twelve gestures, so no
        // missile can end and make room for another.
        gear->updateTouch({300, 400}, tick);
        gear->updateTouch({300, 410}, tick);
        release();
    }
    EXPECT_EQ(fired, 8);
    run(2);
    EXPECT_EQ(misses, 8);
}

class EveryBeam : public HeadGearTest, public testing::WithParamInterface<PowerUpType> {};
INSTANTIATE_TEST_SUITE_P(Gears, EveryBeam, testing::Values(LaserGear, DnaGear, AlienGear));

TEST_P(EveryBeam, HoldsWhomItTouchesWhileTheFingerRests) {
    const Point finger{800, 500};
    // Clears the old touches first, so the answer covers just these two frames.
    const auto touches = [&] {
        balloon->touchedBy.clear();
        run(2 * tick, finger);
        return !balloon->touchedBy.empty();
    };
    putOn(GetParam());
    balloon->moveTo({800, 500});
    run(0.1f, finger);
    EXPECT_TRUE(balloon->isHurt);
    // It sways away from the finger and takes the beam along.
    for (int i = 0; i < 20; ++i) {
        // After four steps the balloon is about 45 away from the finger, more than its radius of
        // 30. A beam that still pointed at the finger would miss it, so it has to follow the grip,
        // which each touch renews.
        balloon->moveTo(balloon->place + Point(-10, 5));
        EXPECT_TRUE(touches());
    }
    // The finger leaves it.
    run(0.1f, Point(200, 500));
    EXPECT_FALSE(balloon->isHurt);
    EXPECT_FALSE(touches());

    // Whatever ends the hold, the beam goes back to the finger.
    const std::function<void()> ends[] = {[&] { balloon->dead = true; },
                                          [&] {
                                              // The zero point means "no grip", as after
                                              // resetRagdollPosForHeadGear().
                                              balloon->grip = {0, 0};
                                          },
                                          [&] { release(); }};
    for (const auto& end : ends) {
        balloon->dead = false;
        balloon->moveTo(finger);
        run(0.1f, finger);
        EXPECT_TRUE(balloon->isHurt);
        // Away from the finger: were the hold to last, the beam would follow to here and touch
        // again.
        balloon->moveTo({500, 600});
        end();
        run(2 * tick, finger);
        EXPECT_FALSE(balloon->isHurt);
        EXPECT_FALSE(touches());
        balloon->moveTo({-500, 0});
        // Balloon and finger part, so that the next round starts without a hold.
        run(0.1f, Point(200, 500));
    }
}

TEST_P(EveryBeam, PaysForWeaponsThatCrossItAndNotForThoseThatHitTheHelmet) {
    putOn(GetParam());
    const auto drop = [&](Point place) {
        trial->fight.weapons.take()->throwItem(WeaponId::SpikeBall, {place, 0, Radians(0), 0});
        run(0.5f, Point(516, 600));
        // Takes the score and resets it, so each drop is judged alone.
        const int paid = std::exchange(trial->score, 0);
        EXPECT_TRUE(trial->fight.weapons.take()->position().x < 0);
        return paid;
    };
    // The beam goes up to (516, 600) and crosses the first ball. The second falls beside the head,
    // where the helmet meets it without pay.
    EXPECT_EQ(drop({516, 500}), 5);
    EXPECT_EQ(drop({440, 100}), 0);
}

}  // namespace
