/*
 * Sends touches straight to the stage and reads back which buttons were told of them, and in what
 * order. Each button writes its name and a sign into one shared string, which a test empties
 * whenever it looks. This covers who gets a touch among overlapping, turned, hidden and disabled
 * buttons, what a moving finger does, and handlers that take the tree apart.
 */
#include <gtest/gtest.h>

#include "Widgets/UIRoot.h"
#include "scene/Stage.h"

namespace {

class GuiTest : public testing::Test {
protected:
    void SetUp() override {
        auto scene = Scene::create();
        stage().showScene(scene);
        stage().tick();
        root_ = UIRoot::create();
        scene->addChild(root_);
    }
    // The tree is let go of before the shared instances are reset, so the fixture keeps no node
    // beyond the stage it stood on.
    void TearDown() override {
        root_ = nullptr;
        sharedInstances::reset();
    }

    // 100 x 40 around its position. It tells "a+" for a press, "a-" for a reset and "a!" for a release.
    Ref<UIButton> add(Node& parent, const std::string& name, Point position, int z = 0) {
        auto button = std::make_shared<UIButton>();
        button->setContentSize({100, 40});
        button->setPosition(position);
        // Makes a handler that appends its own text, such as "a+ ". The text is put together here
        // and copied into the handler, so it doesn't depend on this call's variables.
        auto tell = [this, name](char what) {
            return [this, text = name + what + ' '](UIButton&) { told_ += text; };
        };
        button->setOnPressWithSelector(tell('+'));
        button->setOnResetWithSelector(tell('-'));
        button->setOnReleaseWithSelector(tell('!'));
        parent.addChild(button, z);
        return button;
    }
    // Returns what was told and empties it, so each check sees only what has happened since the
    // last one.
    std::string told() { return std::exchange(told_, {}); }
    std::string tap(Point point) {
        stage().touches().press(1, point);
        stage().touches().release(1, point);
        return told();
    }

    Ref<UIRoot> root_;
    std::string told_;
};

TEST_F(GuiTest, ATouchGoesToTheTopmostButtonOfTheTree) {
    auto board = UIElement::create();
    root_->addChild(board);
    add(*board, "late", {200, 100}, 2);
    auto panel = add(*board, "panel", {200, 120}, 1);
    add(*panel, "claim", {50, 40});  // over its panel's upper half
    // At y 110 "late" (80 to 120) and the panel (100 to 140) overlap, and the higher z wins. The
    // claim button is placed from the panel's corner at 150, 100, so it reaches from 120 to 160
    // and takes the touch at 125.
    EXPECT_EQ(tap({200, 110}), "late+ late- late! ");
    EXPECT_EQ(tap({200, 125}), "claim+ claim- claim! ") << "and not the panel as well";
    EXPECT_EQ(tap({200, 50}), "");

    board->setPosition({400, 0});
    board->setRotation(-90);
    // The board has made a quarter turn around 400, 0. This point is 245, 130 on the board, which
    // lies on the claim button and above "late".
    EXPECT_EQ(tap({270, 245}), "claim+ claim- claim! ");
    board->setVisible(false);
    EXPECT_EQ(tap({270, 245}), "");
}

TEST_F(GuiTest, OnlyALiftOnTheButtonReleasesIt) {
    auto button = add(*root_, "a", {200, 100});
    add(*root_, "b", {400, 100});
    auto& touches = stage().touches();
    touches.press(1, {200, 100});
    touches.press(2, {400, 100});  // the first finger counts
    touches.release(2, {400, 100});
    EXPECT_EQ(told(), "a+ ");
    touches.move(1, {400, 100});
    // The finger is over "b" now, but "b" hears nothing, as the touch belongs to the button where
    // it began. The second move outside brings no second reset either.
    touches.move(1, {410, 100});
    EXPECT_EQ(told(), "a- ");
    touches.move(1, {210, 100});
    EXPECT_EQ(told(), "a+ ");
    touches.release(1, {400, 100});
    EXPECT_EQ(told(), "a- ");

    touches.press(1, {200, 100});
    touches.cancelAll();  // as when a list takes the finger to scroll
    EXPECT_EQ(told(), "a+ a- ");

    touches.press(1, {200, 100});
    // Disabled under the finger: the button is reset, and the lift that follows doesn't release
    // it.
    button->setIsEnabled(false);
    touches.release(1, {200, 100});
    EXPECT_EQ(told(), "a+ a- ");
}

TEST_F(GuiTest, ADisabledButtonLetsTheTouchFallThrough) {
    auto shy = std::make_shared<UIRoot>();
    root_->parent()->addChild(shy);
    // This second root comes after root_ in line for touches, so it gets one only if no button of
    // root_ takes it.
    shy->listenToTouches(1, false);
    add(*shy, "behind", {200, 100});
    add(*root_, "under", {200, 100});
    auto over = add(*root_, "over", {200, 100});
    over->setIsEnabled(false);
    EXPECT_EQ(tap({200, 100}), "under+ under- under! ");
    root_->removeAllChildren();
    EXPECT_EQ(tap({200, 100}), "behind+ behind- behind! ");
}

TEST_F(GuiTest, AHandlerMayRemoveTheWholeTree) {
    // Runs the same removal from each of the three handlers, because a tap goes on afterwards in a
    // different way each time.
    for (auto setHandler : {&UIButton::setOnPressWithSelector, &UIButton::setOnResetWithSelector,
                            &UIButton::setOnReleaseWithSelector}) {
        auto root = UIRoot::create();
        stage().runningScene()->addChild(root);
        auto button = add(*root, "a", {200, 100});
        ((*button).*setHandler)([&](UIButton& self) {
            root->removeFromParent();
            // The last reference the test has to the tree. The button must nevertheless live until
            // its handler returns, since the handler still asks it something below.
            root = nullptr;
            stage().tick();
            told_ += self.isOnStage() ? "" : "gone ";
        });
        // Otherwise the test itself would keep the button alive and hide the case.
        button = nullptr;
        EXPECT_NE(tap({200, 100}).find("gone"), std::string::npos);
        EXPECT_EQ(tap({200, 100}), "");
    }
}

}  // namespace
