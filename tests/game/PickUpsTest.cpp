/*
 * Runs the bags, bubbles and keys of PickUps in a trial fight, where time passes only as the tests
 * step it. A test sets the fight's state, asks for a pick-up, lets time run and may then touch it
 * with one body part. The outcome is read from the events heard, the trial's coins and score, the
 * lanes, and the sprites on the CommonB sheet. Listeners have to be added before the step that
 * sends their event. A new coin bag also needs about a second of run time after the last one has
 * gone.
 */
#include <gtest/gtest.h>

#include <set>

#include "PickUps/PickUps.h"
#include "TestFolder.h"
#include "TrialFight.h"

namespace {

class PickUpsTest : public testing::Test {
protected:
    FightState& state() { return trial.fight.state; }
    // Steps 1/60 s at a time, the pick-ups before the stage. The count is compared as a float, so
    // a started step is run whole: 0.5 gives 30 steps, 1.1 about 66.
    void run(float seconds) {
        for (int i = 0; i < seconds * 60; ++i) {
            pickUps.update(1.0f / 60);
            stage().tick();
        }
    }
    // A single request may be turned down, so it asks up to 100 times and stops at the first bag.
    // No time runs between the requests. FAIL leaves just this helper; the calling test goes on
    // with a failure recorded.
    void addCoins() {
        for (int i = 0; i < 100; ++i) {
            if (pickUps.addCoins()) return;
        }
        FAIL() << "no bag came";
    }
    // Reaches all over the stage, so it touches whatever is out.
    void touch(BodyPart part) {
        PhysicsShapeObject shape;
        shape.createPolygoneShapeFrom({1200, 900});
        shape.setPosition({512, 384});
        // The body part is all that differs between two touches, so it alone decides who may take
        // what is out.
        shape.setbodyPart_(part);
        pickUps.checkCollision(shape);
    }
    template <class Event>
    std::shared_ptr<std::vector<Event>> listen() {
        // The handler holds a share of the vector too, so it can still write there when the test's
        // own pointer has gone.
        auto heard = std::make_shared<std::vector<Event>>();
        trial.fight.events.on<Event>([heard](const Event& event) { heard->push_back(event); });
        return heard;
    }
    // A bag is as large as its picture.
    PickUpsTest() {
        // No texture is needed: the size of 100 by 100 is what the tests rely on. The frames come
        // after pickUps has been built, since members are set up before this body runs.
        for (const char* name : {"Coin_Bag_Anim/Coinbag_0.png", "Powerup/PowerUpBubble_0.png"}) {
            frameCache().add(name, std::make_shared<SpriteFrame>(nullptr, Rect{0, 0, 100, 100}));
        }
        state().play = GamePlayState::Puppets;
        seedRandomSource(5);  // with which the lanes that a test needs are free
    }
    // This body runs before the members are destroyed, so the shared instances are reset while
    // pickUps, trial and log still exist.
    ~PickUpsTest() override { sharedInstances::reset(); }

    LogLines log;
    TrialFight trial;
    // Built from trial.fight, so it has to stay declared below trial; it is then also destroyed
    // first.
    PickUps pickUps{trial.fight};
};

// Whoever is on stage, a bag comes where it touches nobody.
TEST_F(PickUpsTest, PlacesAreChosenClearOfAllOthers) {
    SeededRandom random(7);
    Places resting;
    std::set<int> coinPlaces, bagPlaces;
    for (int situation = 0; situation < 3000; ++situation) {
        // Keeps what take() returns until the situation has been checked. The set of resting
        // places outlives the loop, unlike the lanes, which are new in each round.
        std::vector<Hold> taken;
        Lanes lanes;
        for (Places* places : {&lanes.enemies, &lanes.coins, &lanes.bags, &resting}) {
            for (int i = 0; i < 10; ++i) {
                // Each of the ten places in the four sets is taken with a chance of one in five,
                // so crowded and nearly empty stages both come up.
                if (random.below(5) == 0) taken.push_back(places->take(i));
            }
        }
        state().play = random.below(2) ? GamePlayState::Puppets : GamePlayState::Masks;
        state().barrage = random.below(4) == 0;
        state().interim = random.below(4) == 0;
        state().worn.special = random.below(4) == 0 ? PowerUpType::CoinShower : PowerUpType::NoSpecial;
        const PickUpPlaces places{state(), lanes, trial.fight.weapons, resting, random};
        if (const auto place = places.forCoins()) {
            coinPlaces.insert(*place);
            // Coin places 0 to 3 share their lanes with the other bags, those above do not. Place
            // 2 needs lane 2 free among coins and bags, place 7 needs to be free among coins only.
            EXPECT_TRUE(lanes.coins.isFree(*place) && (*place > 3 || lanes.bags.isFree(*place)));
            // In a barrage without a special power-up, coins must not hang in lanes 0 to 3; they
            // get one of the places from 4 up.
            if (state().barrage && state().worn.special == PowerUpType::NoSpecial) {
                EXPECT_GT(*place, 3);
            }
        }
        if (const auto lane = places.forBag()) {
            bagPlaces.insert(*lane);
            EXPECT_FALSE(state().interim);
            EXPECT_TRUE(lanes.coins.isFree(*lane) && lanes.bags.isFree(*lane));
        }
    }
    // Proves that the checks above were not passed by leaving places out: all ten coin places and
    // all four bag lanes must have been chosen at some time.
    EXPECT_EQ(coinPlaces.size(), 10u);
    EXPECT_EQ(bagPlaces.size(), 4u);
}

TEST_F(PickUpsTest, AHangingBagComesDownRisesAndIsMissed) {
    const auto missed = listen<CoinBagMissed>();
    // Everything but the lane at the right edge is taken.
    std::vector<Hold> puppets{trial.fight.lanes.enemies.take(0), trial.fight.lanes.enemies.take(1),
                              trial.fight.lanes.enemies.take(2)};
    addCoins();
    EXPECT_FALSE(trial.fight.lanes.coins.isFree(3));
    // Reads the first child of the sheet anew at each call, so it may be called only while the bag
    // is there.
    const auto height = [&] { return trial.sheets["CommonB"]->children()[0]->position().y; };
    run(1);
    // After 1 s the bag is near 480, after 1.3 s near 400, and by 2.9 s it has left and its sprite
    // is gone.
    EXPECT_NEAR(height(), 800 - 320, 6);
    run(0.3f);
    EXPECT_NEAR(height(), 400, 15);
    run(1.6f);
    EXPECT_EQ(missed->size(), 1u);
    EXPECT_TRUE(trial.sheets["CommonB"]->children().empty());
    // The next one waits a moment, then comes to the same place.
    EXPECT_TRUE(trial.fight.lanes.coins.isFree(3));
    // The pause is counted in time, not in requests: a hundred of them without a step are all
    // refused, and 1.1 s later a bag comes again.
    for (int i = 0; i < 100; ++i) EXPECT_FALSE(pickUps.addCoins());
    run(1.1f);
    addCoins();
    EXPECT_EQ(trial.coins, 0);
}

TEST_F(PickUpsTest, ThrownBagsCrossTheStage) {
    // With no special worn, a barrage rules out the hanging lanes, so each of these bags is
    // thrown.
    state().barrage = true;
    const auto missed = listen<CoinBagMissed>();
    for (size_t thrown = 1; thrown <= 20; ++thrown) {
        addCoins();
        const auto bag = trial.sheets["CommonB"]->children()[0];
        const float start = bag->position().x;
        run(0.5f);
        // Positive when the bag moves toward the middle at 512, from either side: from 100 to 200
        // gives 100 * 412, from 900 to 800 gives -100 * -388.
        EXPECT_GT((bag->position().x - start) * (512 - start), 0) << "it flies off at its own side";
        // Waits up to 10 s more and stops once this bag is counted as missed. If it were not, the
        // next round would read the old bag as the first child, hence the ASSERT below.
        for (int i = 0; i < 20 && missed->size() < thrown; ++i) run(0.5f);
        ASSERT_EQ(missed->size(), thrown);
        run(1.1f);
    }
}

TEST_F(PickUpsTest, ATouchPaysOnce) {
    const auto taken = listen<CoinBagTaken>();
    addCoins();
    run(0.5f);
    touch(BodyPart::LeftGlove);
    // No time runs between the two touches, so the second glove meets the bag in the very moment
    // it was taken. It must bring no second payment, event or animation.
    touch(BodyPart::RightGlove);
    EXPECT_EQ(trial.coins, 5);
    EXPECT_EQ(taken->size(), 1u);
    EXPECT_EQ(trial.animations, std::vector{BimzoAnimationType::Coin});
}

TEST_F(PickUpsTest, MagnetsBringBagsToTheHero) {
    const struct {
        const char* name;
        void (*wear)(Worn&);
        // Where the bag may end up. With magnetic gloves there are two points, and either will do.
        std::vector<Point> ends;
    } cases[] = {
        {"special", [](Worn& worn) { worn.special = PowerUpType::CoinMagnet; }, {{512, 230}}},
        {"gear", [](Worn& worn) { worn.magneticGear = true; }, {{512, 230}}},
        {"gloves", [](Worn& worn) { worn.magneticGloves = true; }, {{640, 250}, {380, 250}}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        // Clears what the case before put on, so that one magnet at a time is at work.
        state().worn = {};
        test.wear(state().worn);
        addCoins();
        const auto bag = trial.sheets["CommonB"]->children()[0];
        run(2);
        EXPECT_TRUE(std::ranges::any_of(test.ends, [&](Point end) {
            return std::hypot(bag->position().x - end.x, bag->position().y - end.y) < 2;
        }));
        // Removes the bag without paying, as the coin count of 0 at the end shows; the 1.1 s are
        // the pause before the next one.
        pickUps.burstAllCoins(false);
        run(1.1f);
    }
    EXPECT_EQ(trial.coins, 0);
}

TEST_F(PickUpsTest, TheAlienGearSucksABagInBeforeItPays) {
    state().worn.headGear = PowerUpType::AlienGear;
    addCoins();
    run(0.5f);
    touch(BodyPart::AlienBeam);
    run(0.1f);
    // A second touch while the bag is being sucked in neither pays at once nor starts the wait
    // again: the 5 coins come between 0.1 and 0.3 s after the first touch.
    touch(BodyPart::AlienBeam);
    EXPECT_EQ(trial.coins, 0);
    run(0.2f);
    EXPECT_EQ(trial.coins, 5);
}

TEST_F(PickUpsTest, OnlyGlovesTakeAPowerUp) {
    const auto taken = listen<PowerUpBagTaken>();
    const auto missed = listen<PowerUpBagMissed>();
    ASSERT_TRUE(pickUps.addPowerUp(PowerUpType::LaserGear));
    EXPECT_FALSE(pickUps.addKey()) << "one bag at a time";
    run(1);
    touch(BodyPart::Head);
    touch(BodyPart::HeadGearProjectile);
    EXPECT_TRUE(taken->empty());
    // The wrist counts as part of the glove here, while the head and what the head gear shoots
    // leave the bubble alone.
    touch(BodyPart::RightWrist);
    ASSERT_EQ(taken->size(), 1u);
    EXPECT_EQ(taken->front().offered, PowerUpType::LaserGear);
    EXPECT_EQ(trial.score, 100);

    // Taking the first bubble has freed its place at once: unlike with coins, no pause is needed.
    ASSERT_TRUE(pickUps.addPowerUp(PowerUpType::LaserGear));
    run(4);
    EXPECT_EQ(missed->size(), 1u);
    EXPECT_TRUE(trial.fight.lanes.bags.areFree(0, 1, 2, 3));
}

TEST_F(PickUpsTest, AnAuraBurstsABubbleButNoKey) {
    const auto keys = listen<KeyTaken>();
    const auto missed = listen<PowerUpBagMissed>();
    ASSERT_TRUE(pickUps.addPowerUp(PowerUpType::LaserGear));
    run(1);
    // A burst bubble pays 50 coins, yet it is reported as missed, not as taken.
    EXPECT_TRUE(pickUps.burstPowerUpBag());
    EXPECT_EQ(trial.coins, 50);
    EXPECT_EQ(missed->size(), 1u);

    ASSERT_TRUE(pickUps.addKey());
    run(1);
    EXPECT_FALSE(pickUps.burstPowerUpBag());
    // The key withstands the burst and stays out, and unlike a power-up it can be taken with the
    // head.
    touch(BodyPart::Head);
    ASSERT_EQ(keys->size(), 1u);
    EXPECT_EQ(trial.fight.state.keys, 1);
}

TEST_F(PickUpsTest, TheLessonsBagWaitsForThePlayer) {
    const auto steps = listen<LessonStep>();
    state().lesson = LessonStage::CoinBag;
    addCoins();
    // Far longer than the 2.9 s in which a hanging bag otherwise comes and goes. The bag must
    // still be there, with its readiness reported once.
    run(10);
    ASSERT_EQ(steps->size(), 1u);
    EXPECT_EQ(steps->front().cue, LessonCue::CoinBagReady);
    touch(BodyPart::LeftGlove);
    ASSERT_EQ(steps->size(), 2u);
    EXPECT_EQ(steps->back().cue, LessonCue::CoinBagTaken);
}

TEST_F(PickUpsTest, InAShowAllStandStill) {
    addCoins();
    ASSERT_TRUE(pickUps.addKey());
    run(0.5f);
    const auto bag = trial.sheets["CommonB"]->children()[0];
    const Point place = bag->position();
    state().inGame = InGameState::PowerUpScene;
    run(1);
    // Back to Playing before the hero dies, so that the scene and the dying hero are each shown to
    // stop the bag on their own.
    state().inGame = InGameState::Playing;
    state().heroDying = true;
    run(1);
    EXPECT_EQ(bag->position(), place);
}

}  // namespace
