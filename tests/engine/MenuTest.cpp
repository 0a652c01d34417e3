/*
 * Presses, moves and lifts fingers through the stage's touches and checks which menu items fire
 * and how they look. Pictures are bare nodes with a size, which is enough to be hit, shown or
 * hidden. Handlers made by add append to fired_, and tap hands that text over and empties it, so
 * one tap's result doesn't leak into the next. SetUp shows the scene and lets one tick pass before
 * the menu is added; TearDown lets go of both before the shared instances are reset.
 */
#include <gtest/gtest.h>

#include "input/Menu.h"
#include "scene/Stage.h"

namespace {

Ref<Node> picture(float width, float height) {
    auto node = Node::create();
    node->setContentSize({width, height});
    return node;
}

class MenuTest : public testing::Test {
protected:
    void SetUp() override {
        scene_ = Scene::create();
        stage().showScene(scene_);
        stage().tick();
        menu_ = Menu::create();
        scene_->addChild(menu_);
    }
    void TearDown() override {
        menu_ = nullptr;
        scene_ = nullptr;
        sharedInstances::reset();
    }

    // 100 x 40 around its position.
    Ref<MenuItem> add(const std::string& name, Point position) {
        auto item =
            MenuItem::create(picture(100, 40), picture(100, 40), [this, name](MenuItem&) { fired_ += name; });
        item->setPosition(position);
        menu_->addChild(item);
        return item;
    }
    std::string tap(Point point) {
        stage().touches().press(1, point);
        stage().touches().release(1, point);
        return std::exchange(fired_, {});
    }

    Ref<Scene> scene_;
    Ref<Menu> menu_;
    std::string fired_;
};

TEST_F(MenuTest, HitsTheNormalPictureWhereItStands) {
    auto low = add("low", {200, 100});
    auto top = add("top", {200, 130});
    // low covers y 80 to 120 and top 110 to 150, so 82 is on low alone and 115 on both, where the
    // item added later wins; 75 is outside both.
    EXPECT_EQ(tap({200, 82}), "low");
    EXPECT_EQ(tap({200, 115}), "top");  // both are there
    EXPECT_EQ(tap({200, 75}), "");

    top->setRotation(90);
    // Turned by 90 degrees the item covers x 180 to 220 and y 80 to 180.
    EXPECT_EQ(tap({200, 175}), "top");
    EXPECT_EQ(tap({240, 130}), "");
    menu_->setScale(2);
    // Halved by the menu's scale this is {200, 175} again.
    EXPECT_EQ(tap({400, 350}), "top");
}

TEST_F(MenuTest, WhatCantBePressedLetsTheTouchFallThrough) {
    auto under = add("under", {200, 100});
    auto over = add("over", {200, 100});
    over->setEnabled(false);
    EXPECT_EQ(tap({200, 100}), "under");
    over->setEnabled(true);
    over->setVisible(false);
    EXPECT_EQ(tap({200, 100}), "under");
    over->setVisible(true);
    over->setOpacity(0);
    // Unlike a hidden item, one that has faded to nothing still takes the touch.
    EXPECT_EQ(tap({200, 100}), "over");
    scene_->setVisible(false);
    EXPECT_EQ(tap({200, 100}), "");
    scene_->setVisible(true);
    menu_->setEnabled(false);
    EXPECT_EQ(tap({200, 100}), "");
}

TEST_F(MenuTest, FiresOnlyWhenTheFingerIsLiftedOnTheItem) {
    auto item = add("a", {200, 100});
    auto other = add("b", {400, 100});
    auto& touches = stage().touches();
    touches.press(1, {200, 100});
    EXPECT_TRUE(item->isSelected());
    // A finger that slides from a onto b neither selects b nor fires it on release.
    touches.move(1, {400, 100});
    EXPECT_FALSE(item->isSelected());
    EXPECT_FALSE(other->isSelected());
    touches.release(1, {400, 100});
    EXPECT_EQ(fired_, "");

    touches.press(1, {200, 100});
    touches.press(2, {400, 100});  // the first finger counts
    touches.release(2, {400, 100});
    touches.move(1, {200, 300});
    touches.move(1, {210, 100});
    EXPECT_TRUE(item->isSelected());
    touches.release(1, {210, 100});
    EXPECT_EQ(std::exchange(fired_, {}), "a");
    EXPECT_FALSE(item->isSelected());

    touches.press(1, {200, 100});
    item->setEnabled(false);
    EXPECT_FALSE(item->isSelected());
    touches.release(1, {200, 100});
    touches.press(1, {400, 100});
    touches.cancelAll();
    EXPECT_EQ(fired_, "");
    EXPECT_FALSE(other->isSelected());
}

TEST_F(MenuTest, ShowsThePictureOfItsState) {
    auto normal = picture(10, 10), selected = picture(10, 10), disabled = picture(10, 10);
    auto item = MenuItem::create(normal, selected, disabled, nullptr);
    menu_->addChild(item);
    auto shown = [&] { return std::vector{normal->visible(), selected->visible(), disabled->visible()}; };
    EXPECT_EQ(shown(), (std::vector{true, false, false}));
    stage().touches().press(1, {0, 0});
    EXPECT_EQ(shown(), (std::vector{false, true, false}));
    item->setEnabled(false);
    EXPECT_EQ(shown(), (std::vector{false, false, true}));
}

TEST_F(MenuTest, AHandlerMayRemoveTheWholeMenu) {
    // The item would die with the menu unless the caller holds it during the handler; the handler
    // still uses self and its own capture after the tick.
    auto item = MenuItem::create(picture(10, 10), nullptr, [this](MenuItem& self) {
        menu_->removeFromParent();
        menu_ = nullptr;
        stage().tick();
        fired_ += self.enabled() ? "alive" : "";
    });
    menu_->addChild(item);
    item = nullptr;
    EXPECT_EQ(tap({0, 0}), "alive");
    EXPECT_EQ(tap({0, 0}), "");
}

TEST_F(MenuTest, AToggleHasSwitchedWhenItsHandlerRuns) {
    std::vector<int> faces;
    auto face = [&] {
        // A -1 would show that a tap reached a face's own handler instead of the toggle's.
        return MenuItem::create(picture(50, 50), nullptr, [&](MenuItem&) { faces.push_back(-1); });
    };
    auto toggle = ToggleItem::create(
        {face(), face()}, [&](MenuItem& self) { faces.push_back(static_cast<ToggleItem&>(self).face()); });
    menu_->addChild(toggle);
    tap({20, 20});
    tap({20, 20});
    toggle->setEnabled(false);
    tap({20, 20});
    // The first tap switches from face 0 to 1 and the second back to 0, each before the handler
    // looks; the disabled toggle adds nothing.
    EXPECT_EQ(faces, (std::vector{1, 0}));
}

TEST_F(MenuTest, FadesAllThatAButtonShows) {
    auto item = add("a", {});
    auto label = Node::create();
    // The label is three levels below the menu, so the opacity has to be passed on all the way
    // down.
    item->children()[0]->addChild(label);
    menu_->setOpacity(30);
    EXPECT_EQ(item->opacity(), 30);
    EXPECT_EQ(label->opacity(), 30);
}

}  // namespace
