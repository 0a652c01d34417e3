/*
 * Presses, moves and releases fingers through the stage's dispatcher and compares what layers hear
 * with an expected string. Test layers write each callback into one shared text and can then run a
 * reaction, which lets a test remove layers, take over touches or change priorities in the middle
 * of a dispatch. Who hears a press is decided by priority, place in the tree, claiming and
 * swallowing; later moves and releases go to those who hold the touch. The back key takes a way of
 * its own, straight through the scene's tree.
 */
#include <gtest/gtest.h>

#include "scene/Layer.h"
#include "scene/Stage.h"

namespace {

std::string heard;  // what the layers were told, in order: "a+" began, ">" moved, "-" ended, "x" cancelled

class Listener : public Layer {
public:
    Listener(std::string name, bool claims) : name_(std::move(name)), claims_(claims) {}

    bool touchBegan(Touch& touch) override {
        // The reaction runs before the claim is returned, so a test can act while the dispatcher
        // doesn't yet know whether the layer wants the touch.
        tell('+', touch);
        return claims_;
    }
    void touchMoved(Touch& touch) override { tell('>', touch); }
    void touchEnded(Touch& touch) override { tell('-', touch); }
    void touchCancelled(Touch& touch) override { tell('x', touch); }
    void backKeyPressed() override {
        heard += name_ + "! ";
        if (onBackKey) onBackKey();
    }

    // Runs inside each callback.
    std::function<void(char, Touch&)> react;
    std::function<void()> onBackKey;

private:
    void tell(char what, Touch& touch) {
        // Written before the reaction, so whatever the reaction causes in other layers appears
        // after it in the text.
        heard += name_ + what + ' ';
        if (react) react(what, touch);
    }
    std::string name_;
    bool claims_;
};

class TouchTest : public testing::Test {
protected:
    void SetUp() override {
        heard.clear();
        scene_ = Scene::create();
        stage().showScene(scene_);
        // The scene enters the stage with this tick, so layers added later are on stage at once
        // and hear touches.
        stage().tick();
    }
    void TearDown() override {
        scene_ = nullptr;
        sharedInstances::reset();
    }

    Ref<Listener> add(const std::string& name, int priority, bool claims = true, bool swallow = false) {
        auto layer = std::make_shared<Listener>(name, claims);
        scene_->addChild(layer);
        layer->listenToTouches(priority, swallow);
        return layer;
    }
    Ref<Listener> addForAll(const std::string& name) {
        // Claims nothing and yet hears moves and ends, as a layer for all touches needs no claim.
        auto layer = std::make_shared<Listener>(name, false);
        scene_->addChild(layer);
        layer->listenToAllTouches();
        return layer;
    }
    // What a press, a move and a release of one finger bring.
    std::string swipe() {
        touches().press(1, {10, 10});
        touches().move(1, {20, 10});
        touches().release(1, {30, 10});
        // Empties the text as well, so each swipe is compared by itself.
        return std::exchange(heard, {});
    }
    TouchDispatcher& touches() { return stage().touches(); }

    Ref<Scene> scene_;
};

TEST_F(TouchTest, GoesByPriorityThenFromTheTopDown) {
    auto all = addForAll("all");
    auto b = add("b", 0, false);
    auto c = add("c", 0, false);
    auto a = add("a", -5, false);
    // The lowest priority comes first. Between equals, c was added later and lies on top of b,
    // until b gets a higher z. None of the three claims, so their part ends with the press.
    EXPECT_EQ(swipe(), "a+ c+ b+ all+ all> all- ");
    b->setZ(1);
    EXPECT_EQ(swipe(), "a+ b+ c+ all+ all> all- ");

    // Deep in the tree what counts is still what lies on top.
    auto listener = [](const char* name) {
        auto layer = std::make_shared<Listener>(name, false);
        layer->listenToTouches(0, false);
        return layer;
    };
    auto over = listener("over"), behind = listener("behind"), furtherBehind = listener("furtherBehind");
    auto board = Node::create();
    b->addChild(board);
    board->addChild(over);
    // Children with a negative z lie behind their parent and are asked after it. The whole branch
    // of b still comes before c, as b lies above c.
    b->addChild(behind, -1);
    b->addChild(furtherBehind, -2);
    EXPECT_EQ(swipe(), "a+ over+ b+ behind+ furtherBehind+ c+ all+ all> all- ");
}

TEST_F(TouchTest, OnlyAClaimedTouchIsSwallowed) {
    // Wants to swallow but doesn't claim, so the touch goes on. The next one claims without
    // swallowing, and the touch goes on too. The third does both, which leaves nothing for those
    // after it, not even for the layer that listens to all.
    auto shy = add("shy", -2, false, true);
    auto sharing = add("sharing", -1, true, false);
    auto greedy = add("greedy", 0, true, true);
    auto late = add("late", 1);
    auto all = addForAll("all");
    EXPECT_EQ(swipe(), "shy+ sharing+ greedy+ sharing> greedy> sharing- greedy- ");
}

TEST_F(TouchTest, TheTouchCanBeReadAllTheWhile) {
    auto a = add("a", 0);
    Ref<Touch> touch;
    // Keeps a reference, so the touch can still be read after its release. The move of finger 1
    // must bring finger 1's touch although finger 2 was pressed later.
    a->react = [&](char, Touch& t) { touch = t.ref<Touch>(); };
    touches().press(1, {10, 10});
    touches().press(2, {90, 90});
    touches().move(1, {20, 10});
    EXPECT_EQ(touch->finger(), 1);
    touches().release(1, {30, 10});
    EXPECT_EQ(touch->position(), Point(30, 10));
    // The release has a position of its own, so the previous one is that of the move.
    EXPECT_EQ(touch->previousPosition(), Point(20, 10));
    EXPECT_EQ(touch->startPosition(), Point(10, 10));
    EXPECT_FALSE(touch->isDown());
}

TEST_F(TouchTest, ATakeOverCancelsAllOthersAndEndsThePress) {
    auto a = add("a", 0);
    auto b = add("b", 1);
    auto late = add("late", 2);
    b->react = [&](char what, Touch& touch) {
        if (what == '+') b->takeOverTouch(touch);
    };
    // Taking over during the press cancels a, which had already claimed, and ends the press there:
    // the third layer never hears of it.
    EXPECT_EQ(swipe(), "a+ b+ ax b> b- ");

    // A layer that never claimed may take over in the middle of a move.
    b->react = nullptr;
    auto thief = add("thief", 3, false);
    a->react = [&](char what, Touch& touch) {
        if (what == '>') thief->takeOverTouch(touch);
    };
    // The take-over happens inside a's move. All holders are cancelled, b and late without hearing
    // that move, and the thief's first news is the release.
    EXPECT_EQ(swipe(), "a+ b+ late+ thief+ a> ax bx latex thief- ");
}

TEST_F(TouchTest, AHeldTouchIsCancelledOnceWhenItsLayerStopsListening) {
    struct Case {
        const char* name;
        std::function<void(Listener&)> stop;
    };
    const Case cases[] = {
        {"ignores", [](Listener& layer) { layer.ignoreTouches(); }},
        {"leaves the stage", [](Listener& layer) { layer.removeFromParent(); }},
        {"the parent leaves", [](Listener& layer) { layer.parent()->removeAllChildren(); }},
        {"all fingers are taken away", [](Listener&) { stage().touches().cancelAll(); }},
    };
    for (const Case& test : cases) {
        // Each way of stopping is tried during the press, the move and the release. During the
        // press the layer is cancelled although its claim isn't returned yet. During the release
        // no cancel follows, because the touch has already ended for it.
        for (char moment : {'+', '>', '-'}) {
            SCOPED_TRACE(std::string(test.name) + " at " + moment);
            auto a = add("a", 0, true, true);
            // A bare pointer, since a counted one stored in the layer's own reaction would keep
            // the layer alive forever.
            a->react = [&, layer = a.get()](char what, Touch&) {
                if (what == moment) test.stop(*layer);
            };
            EXPECT_EQ(swipe(), moment == '+' ? "a+ ax " : moment == '>' ? "a+ a> ax " : "a+ a> a- ");
            scene_->removeAllChildren();
        }
    }
}

TEST_F(TouchTest, LayersMayGoAndComeInsideACallback) {
    auto a = add("a", 0);
    auto b = add("b", 1);
    auto c = add("c", 2);
    Ref<Listener> newcomer;
    a->react = [&](char what, Touch&) {
        if (what != '+') return;
        b->removeFromParent();
        b = nullptr;
        a->listenToTouches(5, false);
        newcomer = add("newcomer", 3);
    };
    // For the touch under way, b is gone before its turn and the newcomer stays out. The layer a
    // keeps its touch and its place despite its new priority, which counts from the next press on:
    // 2, 3, 5.
    EXPECT_EQ(swipe(), "a+ c+ a> c> a- c- ");
    a->react = nullptr;
    EXPECT_EQ(swipe(), "c+ newcomer+ a+ c> newcomer> a> c- newcomer- a- ");
}

TEST_F(TouchTest, ADestroyedLayerIsForgotten) {
    auto a = add("a", 0);
    auto b = add("b", 1);
    touches().press(1, {});
    a->react = [&](char, Touch&) {
        // Off stage it is cancelled, then nothing holds it any more.
        scene_->removeAllChildren();
        a = b = nullptr;
        stage().tick();
    };
    touches().move(1, {});
    EXPECT_EQ(std::exchange(heard, {}), "a+ b+ a> bx ax ");
    touches().release(1, {});
    EXPECT_EQ(heard, "");
}

TEST_F(TouchTest, OffStageOrBlockedFingersReachNobody) {
    auto a = add("a", 0);
    touches().press(1, {});
    // Blocking cancels the finger that is down at once. Finger 2 is pressed while blocked, so its
    // move and release stay unheard even after the block is lifted.
    touches().setBlocked(true);
    touches().press(2, {});
    touches().move(1, {});
    touches().setBlocked(false);
    touches().move(2, {});
    touches().release(2, {});
    touches().release(1, {});
    EXPECT_EQ(std::exchange(heard, {}), "a+ ax ");

    // Detached, the layer hears nothing but goes on listening: adding it again is enough, without
    // a new call to listen.
    a->detachFromParent();
    EXPECT_EQ(swipe(), "");
    scene_->addChild(a);
    EXPECT_EQ(swipe(), "a+ a> a- ");
}

TEST_F(TouchTest, ALayerTurnsInputOffForAllBelowThatDontDecideThemselves) {
    auto screen = add("screen", 0);
    auto part = std::make_shared<Listener>("part", true);
    auto popup = std::make_shared<Listener>("popup", true);
    for (const auto& layer : {part, popup}) {
        layer->listenToTouches(1, false);
        screen->addChild(layer);
    }
    part->setBackKeyEnabled(true);
    // Decides for itself, so turning off the screen above it cancels the screen and the other
    // child but leaves this one its touch.
    popup->setInput(Layer::Input::On);

    touches().press(1, {});
    screen->setInput(Layer::Input::Off);
    touches().release(1, {});
    EXPECT_EQ(std::exchange(heard, {}), "screen+ popup+ part+ screenx partx popup- ");
    EXPECT_EQ(swipe(), "popup+ popup> popup- ");
    // The popup has its input on but doesn't take the back key, and the part that takes it is
    // turned off along with the screen. So the key reaches nobody.
    EXPECT_FALSE(TouchDispatcher::pressBackKey(*scene_));

    screen->setInput(Layer::Input::On);
    EXPECT_TRUE(TouchDispatcher::pressBackKey(*scene_));
    EXPECT_EQ(std::exchange(heard, {}), "part! ");
}

TEST_F(TouchTest, TheBackKeyReachesTheTopmostListeningLayer) {
    auto listener = [](const char* name) {
        auto layer = std::make_shared<Listener>(name, false);
        layer->setBackKeyEnabled(true);
        return layer;
    };
    auto screen = listener("screen");
    auto behind = listener("behind");
    auto popup = listener("popup");
    auto high = listener("high");
    scene_->addChild(screen);
    screen->addChild(behind, -1);
    screen->addChild(popup, 1);
    scene_->addChild(high, 5);
    auto press = [&] {
        // Pressed in a statement of its own, because the order in which the two sides of a plus
        // are evaluated is not fixed and the text must be read afterwards.
        bool reached = TouchDispatcher::pressBackKey(*scene_);
        return std::exchange(heard, {}) + (reached ? "" : "nobody");
    };

    // Turns itself off while it handles the key. That press still counts as its own, and the next
    // one goes to the layer below.
    high->onBackKey = [&] { high->setBackKeyEnabled(false); };
    EXPECT_EQ(press(), "high! ");
    popup->setVisible(false);
    EXPECT_EQ(press(), "screen! ") << "what can't be seen takes no key";
    popup->setVisible(true);
    popup->onBackKey = [&] { popup->removeFromParent(); };
    EXPECT_EQ(press(), "popup! ");
    EXPECT_EQ(press(), "screen! ");
    screen->setBackKeyEnabled(false);
    // With the screen out of the way the key falls through to its child of z -1, which lies behind
    // it.
    EXPECT_EQ(press(), "behind! ");
    behind->setBackKeyEnabled(false);
    EXPECT_EQ(press(), "nobody");
}

}  // namespace
