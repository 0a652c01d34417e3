/*
 * Runs actions on nodes tick by tick and checks where the nodes end up, which callbacks fire and
 * when. A test starts its actions, moves time on with run() or single stage ticks, and then looks
 * at the node and at the log its callbacks wrote. A second has 60 ticks, so several tests look one
 * tick before an action is due and again on that tick.
 */
#include "actions/Actions.h"

#include <gtest/gtest.h>

#include "ActingNode.h"
#include "graphics/AnimationCache.h"
#include "graphics/Sprite.h"
#include "scene/Stage.h"

namespace {

class ActionsTest : public ActingNode {
protected:
    // Callbacks append to it, so it shows which of them ran and in what order. Each test has its
    // own fixture and starts with an empty one.
    std::string log_;
};

TEST_F(ActionsTest, AChainKeepsItsTotalLength) {
    std::vector<Ref<Action>> steps;
    // Together 3 seconds, or 180 ticks. If each step were rounded up to 2 whole ticks, the chain
    // would take 200.
    for (int i = 0; i < 100; ++i) steps.push_back(act::delay(0.03f));  // 1.8 ticks each
    // A move without length must still cover its whole way.
    steps.push_back(act::moveBy(0, {5, 0}));
    steps.push_back(act::call([&] { log_ += "done"; }));
    node_->runAction(act::sequence(steps));
    // 177 ticks, three short of the end; the next run supplies them.
    run(2.95f);
    EXPECT_EQ(log_, "");
    run(0.05f);
    EXPECT_EQ(log_, "done");
    EXPECT_EQ(node_->position(), Point(5, 0));
}

TEST_F(ActionsTest, RelativeActionsAddUpAndReturn) {
    node_->runAction(act::moveBy(1, {100, 0}));
    // Ten bounces of 0.1 seconds fit into the second and end at y = 0. They share the position
    // with the long move, so each action may add only its own part.
    node_->runAction(
        act::repeatForever(act::sequence(act::moveBy(0.05f, {0, 8}), act::moveBy(0.05f, {0, -8}))));
    node_->runAction(act::rotateBy(1, 720));
    run(1);
    EXPECT_NEAR(node_->position().x, 100, 0.01);
    EXPECT_NEAR(node_->position().y, 0, 0.01);
    EXPECT_NEAR(node_->rotation(), 720, 0.01) << "angles are unbounded";
}

TEST_F(ActionsTest, RelativeActionsComeBackToTheirStartAfterHours) {
    const Point start{611.3f, 307.7f};
    node_->setPosition(start);
    node_->setRotation(10);
    // The rounds last 0.7 and 1.3 seconds, so they keep falling differently onto each other and
    // onto the ticks.
    for (float length : {0.7f, 1.3f}) {  // two ways that cross
        const Point way{31.7f, 13.1f * length};
        const auto thereAndBack = act::sequence(act::moveBy(length / 2, way), act::moveBy(length / 2, -way));
        node_->runAction(act::repeat(thereAndBack, 5000));
    }
    node_->runAction(act::repeat(act::rotateBy(0.7f, 360), 9000));
    // The longest action takes 6500 seconds. That is about 390000 ticks, over which small rounding
    // errors would add up past the tolerance below.
    run(1.3f * 5000 + 1);
    EXPECT_EQ(node_->runningActions(), 0);
    EXPECT_NEAR(node_->position().x, start.x, 0.001);
    EXPECT_NEAR(node_->position().y, start.y, 0.001);
    // The remainder drops whole turns, so only the angle within a turn is compared.
    EXPECT_NEAR(std::remainder(node_->rotation() - 10, 360.0f), 0, 0.01);
}

TEST_F(ActionsTest, AnActionIsStoppedByItsReferenceAlsoWhenItRunsAgain) {
    auto move = act::moveBy(0.1f, {10, 0});
    for (int round = 0; round < 3; ++round) {
        node_->runAction(move);
        run(0.1f);
        // The same object has already run to its end once, and its reference must now name the new
        // run.
        node_->runAction(move);
        node_->stopAction(move);
        EXPECT_EQ(node_->runningActions(), 0);
    }
}

TEST_F(ActionsTest, ATimerStartedFromACallbackWaitsItsWholeDelay) {
    node_->runAction(act::sequence(
        act::delay(0.1f), act::call([&] { node_->scheduleOnce("later", 0.1f, [&] { log_ += "!"; }); })));
    // The callback comes on tick 6 and the timer is due 6 ticks later, on tick 12. A timer that
    // counted the tick it was started in would fire on tick 11 and fail here.
    run(11 / 60.0f);
    EXPECT_EQ(log_, "");
    run(1 / 60.0f);
    EXPECT_EQ(log_, "!");
}

TEST_F(ActionsTest, StoppingFiresNoCallbackAndUnhidesABlinkingNode) {
    // The 7 is the tag by which stopAction finds the chain below.
    node_->runAction(act::sequence(act::blink(1, 10), act::call([&] { log_ += "late"; })), 7);
    // Ten blinks a second last 0.1 seconds each, and this stops within the hidden part of the
    // first.
    run(0.02f);
    EXPECT_FALSE(node_->visible());
    node_->stopAction(7);
    EXPECT_TRUE(node_->visible());
    // Well past the second the blinking would have taken, so a callback that survived would show.
    run(2);
    EXPECT_EQ(log_, "");
}

TEST_F(ActionsTest, ACallbackMayRemoveItsNodeOrStopEverything) {
    node_->runAction(act::sequence(act::delay(0.1f), act::call([&] {
                                       // This stops the very chain that is running the callback,
                                       // so its last step must not follow. The chain started next
                                       // must survive that and remove the node.
                                       node_->stopAllActions();
                                       node_->runAction(act::sequence(act::delay(0.1f), act::remove()));
                                   }),
                                   act::call([&] { log_ += "stopped, yet it goes on"; })));
    run(0.5f);
    EXPECT_EQ(log_, "");
    EXPECT_EQ(node_->parent(), nullptr);
    EXPECT_EQ(node_->runningActions(), 0);
}

TEST_F(ActionsTest, OneActionOnTwoNodesRunsAsTwo) {
    auto other = Node::create();
    scene_->addChild(other);
    // One object on both nodes: progress kept in the action itself would be advanced twice a tick.
    auto move = act::moveBy(0.5f, {10, 0});
    node_->runAction(move);
    other->runAction(move);
    run(0.5f);
    EXPECT_EQ(node_->position(), other->position());
    EXPECT_NEAR(other->position().x, 10, 0.001);
}

TEST_F(ActionsTest, PartsMayBeSharedByChains) {
    auto other = Node::create();
    scene_->addChild(other);
    auto step = act::moveBy(0.5f, {10, 0});
    node_->runAction(act::sequence(step, act::delay(0.1f), step));
    run(0.25f);
    // Started while the same step is halfway through its first run on the other node. Both parts
    // of the spawn add their 10, which makes 20.
    other->runAction(act::spawn(step, step));
    run(1);
    EXPECT_NEAR(node_->position().x, 20, 0.001);
    EXPECT_NEAR(other->position().x, 20, 0.001);
}

TEST_F(ActionsTest, AChainMayStartItselfAnew) {
    int starts = 0;
    // Declared ahead of the lambda, which captures it by reference and reads it only once the
    // chain runs.
    Ref<Action> chain;
    auto again = [&] {
        log_ += "s";
        // The first two rounds stop the chain before its "e" and start it anew. The third returns
        // early and lets it finish, hence "ssse".
        if (++starts == 3) return;
        node_->stopAllActions();
        node_->runAction(chain);
    };
    chain = act::sequence(act::delay(0.1f), act::call(again), act::call([&] { log_ += "e"; }));
    node_->runAction(chain);
    run(1);
    EXPECT_EQ(log_, "ssse") << "only the last one came to its end";
}

TEST_F(ActionsTest, LongActionsEndInTheirTick) {
    // Sixty chains start together, lasting 1 to 60 seconds, and each must end exactly on its own
    // tick. Rounding that grew with the length would shift the late ones.
    for (int ticks = 60; ticks <= 3600; ticks += 60) {
        node_->runAction(
            act::sequence(act::delay(static_cast<float>(ticks) / 60), act::call([&] { log_ += "."; })));
    }
    for (size_t second = 1; second <= 60; ++second) {
        run(59 / 60.0f);
        EXPECT_EQ(log_.size(), second - 1);
        run(1 / 60.0f);
        EXPECT_EQ(log_.size(), second);
    }
}

TEST_F(ActionsTest, EndlessAndEmptyActionsDoNotHang) {
    int rounds = 0;
    // A round takes no time, so a loop that waited for time to pass would never return. One round
    // a tick gives 6 in 0.1 seconds.
    node_->runAction(act::repeatForever(act::call([&] { ++rounds; })));
    node_->runAction(act::animate("no such animation"));
    run(0.1f);
    EXPECT_EQ(rounds, 6);
    EXPECT_EQ(node_->runningActions(), 1);
}

TEST_F(ActionsTest, AnimationsShowEachFrameForItsTimeAndKeepTheLast) {
    auto animation = std::make_shared<Animation>();
    for (int i = 0; i < 3; ++i) {
        // The frames differ only in width, 1, 2 and 3, so the sprite's width tells which one is
        // showing.
        animation->frames.push_back(std::make_shared<const SpriteFrame>(
            SpriteFrame{nullptr, {0, 0, 1.0f + static_cast<float>(i), 1}}));
    }
    animation->secondsPerFrame = 0.05f;  // three ticks
    auto sprite = std::make_shared<Sprite>();
    scene_->addChild(sprite);
    sprite->runAction(act::sequence(act::animate(animation), act::call([&] { log_ += "end"; })));
    std::string widths;
    for (int tick = 0; tick < 10; ++tick) {
        stage().tick();
        widths += std::to_string(static_cast<int>(sprite->contentSize().width));
    }
    // Read after each tick: the second frame is there from tick 3 and the third from tick 6, so
    // the first shows up only twice. The last stays after the animation ends on tick 9.
    EXPECT_EQ(widths, "1122233333");
    EXPECT_EQ(log_, "end");
}

}  // namespace
