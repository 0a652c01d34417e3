
/*
 * Runs timers by ticking the stage by hand and reads from a log of letters which callbacks ran and
 * in what order. Time passes in these tests only through ticks of a sixtieth of a second, so due
 * times can be counted exactly. Most timers belong to one plain object, which needs no stage to
 * run them, while those of a node wait until it is on it. Shared instances are reset after each
 * test, so no timer reaches the next one.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <utility>

#include "scene/Stage.h"

namespace {

class SchedulerTest : public testing::Test {
protected:
    // The body runs before the members are destroyed, so the owner and the log still exist while
    // the scheduler goes.
    ~SchedulerTest() override { sharedInstances::reset(); }
    void run(float seconds) {
        // Rounds rather than truncates, since a product a hair below a whole number would lose a
        // tick. 0.2 s makes 12 ticks, 0.08 s makes 5.
        for (int ticks = static_cast<int>(std::lround(seconds * 60)); ticks > 0; --ticks) stage().tick();
    }
    Ref<Object> owner_ = std::make_shared<Object>();
    std::string log_;
};

TEST_F(SchedulerTest, TimersKeepTimeAndOrder) {
    // 0.21 s is 12.6 ticks, so this comes on the 13th, after the two due on the 12th, although it
    // was scheduled first.
    owner_->scheduleOnce("late", 0.21f, [&] { log_ += "c"; });
    owner_->scheduleOnce("first", 0.2f, [&] { log_ += "a"; });
    owner_->scheduleOnce("second", 0.2f, [&] { log_ += "b"; });
    run(0.2f);
    EXPECT_EQ(log_, "ab");
    run(0.1f);
    EXPECT_EQ(log_, "abc");
    run(1);
    EXPECT_EQ(log_, "abc");
}

// Whatever the sums of 1/60 s round to.
TEST_F(SchedulerTest, EqualTimesRunInTheOrderScheduled) {
    for (int later = 1; later < 60; ++later) {
        owner_->scheduleOnce("first", 1, [&] { log_ += "a"; });
        run(static_cast<float>(later) / 60);
        // Due on the same tick as the first: with later = 20, the first has 40 ticks left and this
        // one gets 40/60 s.
        owner_->scheduleOnce("second", static_cast<float>(60 - later) / 60, [&] { log_ += "b"; });
        run(1);
        EXPECT_EQ(std::exchange(log_, {}), "ab") << later << " ticks later";
    }
}

TEST_F(SchedulerTest, WhatTimersHoldGoesInPeaceAtTheEnd) {
    for (int i = 0; i < 100; ++i) {
        auto held = std::make_shared<Object>();
        held->scheduleUpdate();
        held->schedule("own", 1, [] {});
        // Once the loop's own reference ends, the callback holds the object, which has timers of
        // its own. Throwing away the callbacks thus destroys objects with timers while the
        // scheduler is being taken apart. Getting through without a crash is the whole test.
        owner_->schedule(std::to_string(i), 1, [held] {});
    }
    run(0.1f);
    sharedInstances::reset();
}

// Three ticks a beat and 3600 ticks make 1200 calls. Counting each interval anew from a tick that
// came late by rounding would lose some.
TEST_F(SchedulerTest, IntervalsDoNotDrift) {
    int calls = 0;
    owner_->schedule("beat", 0.05f, [&] { ++calls; });
    run(60);
    EXPECT_EQ(calls, 1200);
}

TEST_F(SchedulerTest, APendingNameIsRetimedNotDoubled) {
    owner_->scheduleOnce("close", 0.1f, [&] { log_ += "x"; });
    run(0.05f);
    // Moves the due tick from 6 to 3 + 6 = 9 and replaces the callback. The check at tick 8 would
    // catch the old one.
    owner_->scheduleOnce("close", 0.1f, [&] { log_ += "y"; });
    run(0.08f);
    EXPECT_EQ(log_, "");
    run(0.2f);
    EXPECT_EQ(log_, "y");
}

TEST_F(SchedulerTest, CallbacksMayCancelReplaceAndReleaseTheirOwner) {
    // On tick 6 the timer ends itself and starts another under the same name, which runs on tick
    // 12. The neighbour comes on tick 3, early enough to stop the other object's timer.
    owner_->schedule("self", 0.1f, [&] {
        log_ += "s";
        owner_->unschedule("self");
        owner_->unschedule("never scheduled");
        owner_->scheduleOnce("self", 0.1f, [&] {
            log_ += "o";
            owner_ = nullptr;  // the last reference but the scheduler's own, for the length of the call
            log_ += "!";
        });
    });
    auto other = std::make_shared<Object>();
    other->scheduleOnce("cancelled by its neighbour", 0.1f, [&] { log_ += "-"; });
    owner_->scheduleOnce("neighbour", 0.05f, [&] { other->unscheduleAll(); });
    run(1);
    EXPECT_EQ(log_, "so!");
}

TEST_F(SchedulerTest, APauseHoldsWhatRunsAndLetsNewTimersRun) {
    owner_->scheduleOnce("old", 0.1f, [&] { log_ += "o"; });
    owner_->pause(PauseReason::Game);
    owner_->pause(PauseReason::Hold);
    // Scheduled after the pauses, so they don't hold it. The old timer needs both reasons lifted
    // and then its full 6 ticks, as none had passed before the pause.
    owner_->scheduleOnce("new", 0.1f, [&] { log_ += "n"; });
    run(0.5f);
    EXPECT_EQ(log_, "n");
    owner_->resume(PauseReason::Game);
    run(0.5f);
    EXPECT_EQ(log_, "n") << "one reason is left";
    owner_->resume(PauseReason::Hold);
    run(0.1f);
    EXPECT_EQ(log_, "no");
}

TEST_F(SchedulerTest, TimersOfANodeWaitForTheStage) {
    auto scene = Scene::create();
    stage().showScene(scene);
    run(0.1f);
    auto node = Node::create();
    node->scheduleOnce("greet", 0.1f, [&] { log_ += "hello"; });
    run(1);
    EXPECT_EQ(log_, "");
    scene->addChild(node);
    run(0.1f);
    EXPECT_EQ(log_, "hello");

    node->scheduleOnce("too late", 0.1f, [&] { log_ += "?"; });
    node->removeFromParent();
    scene->addChild(node);
    run(1);
    EXPECT_EQ(log_, "hello") << "removal ends the node's timers";
}

}  // namespace
