/*
 * Drives the shared stage tick by tick and checks what enters, leaves, moves and receives touches.
 * Nodes that write their comings and goings into a log make the order of scene changes visible;
 * counters and a button show which scenes still play or listen. A scene that is asked for comes on
 * with a later tick, so the tests tick between asking and checking. The last two tests leave the
 * stage alone and look at the order of children and at coordinates.
 */
#include "scene/Stage.h"

#include <gtest/gtest.h>

#include "actions/Actions.h"
#include "input/Menu.h"

namespace {

// Writes down when it comes and goes.
class Actor : public Node {
public:
    Actor(std::string name, std::string& log) : name_(std::move(name)), log_(log) {}

    // Called in the middle of leaving, after the name is logged, so a test can change the tree at
    // that moment.
    std::function<void()> whenLeaving;

protected:
    void onEnterStage() override { log_ += "+" + name_; }
    void onExitStage() override {
        log_ += "-" + name_;
        if (whenLeaving) whenLeaving();
    }

private:
    std::string name_;
    // Belongs to the fixture, which must outlive the actor.
    std::string& log_;
};

class StageTest : public testing::Test {
protected:
    // Resets while the log still exists, since actors that leave the stage now write to it.
    ~StageTest() override { sharedInstances::reset(); }
    Ref<Scene> sceneWith(const std::string& name) { return Scene::with(std::make_shared<Actor>(name, log_)); }
    std::string log_;
};

// Asking changes nothing until the tick, hence the log is still "+a" after two requests. Scene b
// is replaced before it enters and leaves no mark, and a leaves before c enters.
TEST_F(StageTest, TheLastSceneAskedForInATickWins) {
    stage().showScene(sceneWith("a"));
    stage().tick();
    stage().showScene(sceneWith("b"));
    stage().showScene(sceneWith("c"));
    EXPECT_EQ(log_, "+a");
    stage().tick();
    EXPECT_EQ(log_, "+a-a+c");
}

TEST_F(StageTest, BothScenesPlayDuringAFade) {
    auto old = Scene::create();
    int oldTicks = 0;
    old->schedule("beat", 0, [&] { ++oldTicks; });
    stage().showScene(old);
    stage().tick();
    stage().showScene(sceneWith("new"), {TransitionKind::FadeThroughBlack, 0.4f});
    stage().tick();
    EXPECT_EQ(log_, "+new");
    EXPECT_TRUE(stage().isInTransition());
    // 0.4 s are 24 ticks. The old scene beats on each of them, then stops for good. The count is
    // checked as a minimum, so the exact tick on which the fade ends stays open.
    for (int i = 0; i < 24; ++i) stage().tick();
    EXPECT_FALSE(stage().isInTransition());
    int ticksInFade = oldTicks;
    EXPECT_GE(ticksInFade, 24);
    stage().tick();
    EXPECT_EQ(oldTicks, ticksInFade) << "the old scene has left";
}

TEST_F(StageTest, ASceneThatStillPlaysIsShownAgainWithoutHarm) {
    constexpr Transition fade{TransitionKind::FadeThroughBlack, 0.1f};
    int beats = 0;
    auto first = sceneWith("a");
    first->schedule("beat", 0, [&] { ++beats; });
    auto ticks = [](int count) {
        for (; count > 0; --count) stage().tick();
    };
    stage().showScene(first);
    ticks(2);
    // The scene already plays, so it neither leaves nor enters again, and ten ticks later no fade
    // of 6 ticks is left running.
    stage().showScene(first, fade);
    ticks(10);
    EXPECT_EQ(log_, "+a");
    EXPECT_FALSE(stage().isInTransition());

    stage().showScene(sceneWith("b"), fade);
    ticks(2);
    stage().showScene(first, fade);  // called back while it fades out
    ticks(20);
    EXPECT_EQ(log_, "+a+b-b");
    // There were 2 + 10 + 2 + 20 = 34 ticks, and just one of them passed without a beat. Being
    // shown again therefore neither restarts nor doubles nor holds the scene's timers.
    EXPECT_EQ(beats, 33);
}

TEST_F(StageTest, FingersReachNobodyDuringAFadeOrAPause) {
    std::string fired;
    auto showButton = [&] {
        auto picture = Node::create();
        picture->setContentSize({100, 100});
        auto button = MenuItem::create(picture, nullptr, [&](MenuItem&) { fired += "!"; });
        stage().showScene(Scene::with(Menu::create({button})), {TransitionKind::FadeThroughBlack, 0.1f});
    };
    showButton();
    stage().tick();
    auto& touches = stage().touches();
    touches.press(1, {});
    // The release arrives while the next button fades in. The press before it must not count,
    // neither for the old button nor for the new one.
    showButton();
    stage().tick();
    touches.release(1, {});
    EXPECT_EQ(fired, "") << "pressed before the fade";
    for (int i = 0; i < 10; ++i) stage().tick();
    stage().pause();
    touches.press(1, {});
    touches.release(1, {});
    EXPECT_EQ(fired, "");
    // The same press and release now work, which proves that the fade and the pause were what kept
    // the button silent before.
    stage().resume();
    touches.press(1, {});
    touches.release(1, {});
    EXPECT_EQ(fired, "!");
}

TEST_F(StageTest, ALeavingNodeMayChangeTheTree) {
    auto actor = std::make_shared<Actor>("a", log_);
    auto late = std::make_shared<Actor>("late", log_);
    // While it leaves, the actor gains a child and takes itself out of its parent. The child must
    // not enter a stage its parent is leaving, and the actor must not leave twice.
    actor->whenLeaving = [&] {
        actor->addChild(late);
        actor->removeFromParent();
    };
    stage().showScene(Scene::with(actor));
    stage().tick();
    stage().showScene(Scene::create());
    stage().tick();
    EXPECT_EQ(log_, "+a-a");
    EXPECT_FALSE(late->isOnStage());
    // The callback refers to variables of this test, so it is dropped before they go.
    actor->whenLeaving = nullptr;
}

TEST_F(StageTest, SlowMotionHoldsTimersAndActionsAlike) {
    auto scene = Scene::create();
    stage().showScene(scene);
    stage().tick();
    int seconds = 0;
    scene->schedule("second", 1, [&] { ++seconds; });
    scene->runAction(act::moveBy(1, {60, 0}));
    // At half speed 60 ticks bring half a second: the timer of one second is still silent and the
    // move of 60 has come to 30. The next 60 ticks complete the second.
    stage().setTimeScale(0.5f);
    for (int i = 0; i < 60; ++i) stage().tick();
    EXPECT_EQ(seconds, 0);
    EXPECT_NEAR(scene->position().x, 30, 0.01);
    for (int i = 0; i < 60; ++i) stage().tick();
    EXPECT_EQ(seconds, 1);
}

TEST_F(StageTest, ChildrenAreOrderedByZThenArrival) {
    auto parent = Node::create();
    Ref<Node> nodes[4];
    int zs[] = {1, 0, 1, -1};
    // Tags count from 1, so "4213" means z -1, then 0, then the two with z 1 in the order they
    // were added.
    for (int i = 0; i < 4; ++i) parent->addChild(nodes[i] = Node::create(), zs[i], i + 1);
    auto order = [&] {
        std::string tags;
        for (const auto& child : parent->children()) tags += std::to_string(child->tag());
        return tags;
    };
    EXPECT_EQ(order(), "4213");
    nodes[0]->setZ(1);
    EXPECT_EQ(order(), "4231") << "a new z arrives last, even when it is the old one";
    nodes[2]->removeFromParent();
    // The second removal finds no parent and must do nothing.
    nodes[2]->removeFromParent();
    EXPECT_EQ(order(), "421");
}

TEST_F(StageTest, PointsGoThroughAllParents) {
    auto parent = Node::create();
    parent->setPosition({100, 50});
    parent->setRotation(90);
    parent->setScale(2);
    auto child = Node::create();
    child->setContentSize({10, 20});
    child->setAnchor({0.5f, 0.5f});
    child->setPosition({30, 0});
    parent->addChild(child);
    // Clockwise: what lies to the parent's right lies below it in the window.
    Point middle = child->toWorld({5, 10});
    EXPECT_NEAR(middle.x, 100, 1e-3);
    EXPECT_NEAR(middle.y, -10, 1e-3);
    Point back = child->toLocal(middle);
    EXPECT_NEAR(back.x, 5, 1e-3);
    EXPECT_NEAR(back.y, 10, 1e-3);
    // Scaled and turned, the 10 by 20 child covers 40 by 20 around (100, -10), so its right edge
    // is at x = 120.
    EXPECT_TRUE(child->covers({119, -1}));
    EXPECT_FALSE(child->covers({121, -1}));
    // What moves both leaves no trace, not even a rounded one.
    auto scene = Node::create();
    auto sibling = Node::create();
    scene->setPosition({170.6667f, 0.1f});
    sibling->setPosition({0, 20});
    scene->addChild(parent);
    scene->addChild(sibling);
    // Compared exactly. A detour through the window would add 170.6667 and take it away again, and
    // float sums round.
    EXPECT_EQ(sibling->toOther(*scene, {699.1f, 7}), Point(699.1f, 27));
    EXPECT_EQ(scene->toOther(*sibling, {699.1f, 27}), Point(699.1f, 7));
    // The middle at (100, -10) in the scene, seen from the sibling at (0, 20).
    const Point across = child->toOther(*sibling, {5, 10});
    EXPECT_NEAR(across.x, 100, 1e-3);
    EXPECT_NEAR(across.y, -30, 1e-3);
    // A scale of zero can't be inverted, so covers must answer without a point in the node's own
    // coordinates.
    parent->setScale(0);
    EXPECT_FALSE(child->covers({500, 500})) << "a flattened node is nowhere";
}

}  // namespace
