// Lists and boards as the hub and the shops have them, played by hand: boards pass in the hall, and rows in
// a popup over it. Both in one picture to look at: "lists.png" in the working folder.
#include <gtest/gtest.h>

#include <cmath>

#include "Effects/ClippingNode.h"
#include "PlayDriver.h"
#include "TestFolder.h"
#include "Widgets/Makers.h"
#include "Widgets/ModalPopup.h"
#include "Widgets/PagedScrollLayer.h"
#include "Widgets/UIRoot.h"
#include "Widgets/VerticalScrollLayer.h"
#include "actions/Actions.h"
#include "scene/Stage.h"

namespace {

// What is seen of a board hangs in the window's middle once the list has brought the board into focus. It
// shrinks with its distance from there, and draws nearer to its neighbours.
class Board : public ItemNode {
public:
    Board(std::string_view poster, std::string_view name, UIButton::Handler tapped)
        : button_(put(*this, UIButton::fromFrame("BoardUI.png", std::move(tapped)), {0, 0})) {
        // The anchor near the upper edge is the point the board hangs from: it shrinks and sways
        // around it.
        button_->setAnchor({0.5f, 0.83f});
        put(*button_, Sprite::fromFrame(poster), {167, 185});
        put(*button_, makeLabel(name), {167, 47}, 0.5f);
    }
    float getWidth() const override { return 335; }

    void update(float /*dt*/) override {
        // How far the board is from focus: 0 in the middle, negative to the left. One board away
        // it is 335, which gives a scale of 0.665, a pull of 79 / 0.665 - 79, about 40, towards
        // the middle, and a rise of about 17.
        const float way = toWorld({0, 0}).x;
        // The lower bound matters from a distance of 900 on, where the scale would otherwise sink
        // to zero and below, and the division in the next line with it.
        const float scale = std::max(0.1f, 1 - std::abs(way) * 0.001f);
        button_->setPosition({512 - std::copysign(79 / scale - 79, way), 575 + std::abs(way) * 0.05f});
        button_->setScale(scale);
    }
    // The direction is 1 or -1 and picks the side. The board ends upright again, so sways do not
    // add up.
    void sway(int direction) {
        const auto turn = act::rotateTo(0.15f, 3 * static_cast<float>(direction));
        button_->runAction(act::sequence(turn, act::rotateTo(0.15f, 0)));
    }

private:
    Ref<UIButton> button_;
};

// The hall is the screen and also the list's delegate. The list reports the board it comes to rest
// at through selectBoard, and a tapped board calls the same method, so both ways end in the same
// state.
class Hall : public UILayer, public PagedScrollLayerDelegate {
public:
    bool init() override {
        openAs(ScreenId::GoalsHub);
        put(*this, Sprite::fromFrame("UI_BG.png"), {512, 341});
        auto root = UIRoot::create();
        addChild(root);

        addBoard("Posters/FirePunch.png", "FIRE PUNCH");
        addBoard("Posters/IcePunch.png", "FREEZE PUNCH");
        addBoard("Posters/ElectricPunch.png", "ELECTRIC PUNCH");
        addBoard("Posters/SpiderPunch.png", "SPIDER PUNCH");
        addBoard("Posters/PoisonPunch.png", "POISON PUNCH");
        list_ = put(*root,
                    PagedScrollLayer::scrollLayerWithNodes({boards_.begin(), boards_.end()},
                                                           ScreenId::GoalsHub, this),
                    {-335, 0});

        put(*root, Sprite::fromFrame("TopFrame.png"), {512, 656});
        put(*root, makeLabel("POWERUPS"), {512, 690}, 0.8f);
        auto upgrade = put(*root, UIButton::fromFrame("MainButton.png"), {512, 125});
        put(*upgrade, makeLabel("UPGRADE"), {165, 60}, 0.7f);
        upgrade->setOnPressWithSelector([](UIButton& button) { button.setScale(0.98f); });
        upgrade->setOnResetWithSelector([](UIButton& button) { button.setScale(1); });
        // Counted on release only, so a finger that the list takes away from the button leaves the
        // count as it was.
        upgrade->setOnReleaseWithSelector([this](UIButton&) { ++upgrades; });
        return true;
    }

    bool isSelected(int board) const override { return board == selected; }
    void selectBoard(int board) override {
        selected = board;
        // A board's place in the world is its distance from the focus, which is just how far the
        // list has to travel. The board in focus gives 0.
        list_->setScrollLayerPos(boards_[board]->toWorld({0, 0}), PagedScrollLayer::selectionSpeed);
        for (const auto& each : boards_) each->sway(list_->getScrollLayerDirection());
    }
    void setaddDelay_(int /*delay*/) override {}
    void setRotationOfCog(float /*step*/) override {}

    int selected = -1;
    int upgrades = 0;

private:
    void addBoard(std::string_view poster, std::string_view name) {
        // Taken before the board is added, so it is the index the board is about to get. The
        // handler keeps its own copy.
        const int number = static_cast<int>(boards_.size());
        boards_.push_back(
            std::make_shared<Board>(poster, name, [=, this](UIButton&) { selectBoard(number); }));
    }

    std::vector<Ref<Board>> boards_;
    Ref<PagedScrollLayer> list_;
};

class Row : public ItemNode {
public:
    Row(int number, UIButton::Handler collect) {
        // Rows 2, 5, 8 and so on up to 29 are done. Only they get a button, so row 2 holds the
        // first one that can be tapped.
        const bool isDone = number % 3 == 2;
        const char* panelFrame = isDone ? "Achievment/Panel_1.png" : "Achievment/Panel.png";
        const char* iconFrame = isDone ? "Achievment/AchievmentDone.png" : "Achievment/AchievmentNotDone.png";
        auto panel = put(*this, Sprite::fromFrame(panelFrame), {0, 760});  // the list itself stands low
        put(*panel, Sprite::fromFrame(iconFrame), {45, 42}, 0.9f);
        put(*panel, makeLabel("ACHIEVEMENT " + std::to_string(number), brownFont), {230, 42});
        put(*panel, Sprite::fromFrame("Achievment/ZontReward.png"), {600, 42});
        if (!isDone) return;
        auto button = UIButton::fromFrame("Achievment/ClaimButton.png", std::move(collect));
        put(*panel, button, {490, 42});
        put(*button, makeLabel("COLLECT", smallFont), {72, 34}, 0.8f);
    }
    float getHeight() const override { return 100; }
};

class Awards : public ModalPopup {
public:
    Awards() : ModalPopup(PopupKind::Achievements, ScreenId::GoalsHub) {}
    bool init() override {
        if (!ModalPopup::init()) return false;
        auto board = showBoard("PopUpBG.png", {512, 384});
        addCloseButton(*board);
        put(*board, makeLabel("ACHIEVEMENTS"), {390, 455}, 0.7f);

        std::vector<Ref<ItemNode>> rows;
        for (int i = 1; i <= 30; ++i) {
            rows.push_back(std::make_shared<Row>(i, [=, this](UIButton&) { collected.push_back(i); }));
        }
        auto root = UIRoot::create();
        addChild(root);
        // The window reaches from 185 to 530 in height. Rows outside it are neither drawn nor, as
        // the test checks, open to a tap.
        auto window = put(*root, ClippingNode::clippingNodeWithRect({127, 185, 900, 345}), {0, 0});
        list = put(*window, VerticalScrollLayer::scrollLayerWithNodes(rows, ScreenId::Achievements),
                   {492, -210});
        return true;
    }
    // How far the rows have been moved up: 0 at rest, negative when they are pulled down beyond
    // their start.
    float scrolled() const { return list->getLayerParent()->position().y; }

    Ref<VerticalScrollLayer> list;
    std::vector<int> collected;
};

// Joins the pictures line by line, a line of the left one and then the same line of the right one,
// at four bytes a pixel. Both must have the same height, since the left one's is used for both.
Image sideBySide(const Image& left, const Image& right) {
    Image both{left.width + right.width, left.height, {}};
    for (int y = 0; y < both.height; ++y) {
        for (const Image* image : {&left, &right}) {
            const auto row = image->pixels.begin() + static_cast<ptrdiff_t>(y) * image->width * 4;
            both.pixels.insert(both.pixels.end(), row, row + static_cast<ptrdiff_t>(image->width) * 4);
        }
    }
    return both;
}

TEST(ListShow, BoardsAndRowsFollowTheFinger) {
    // Made before the driver, so that it is there for the whole run. At the end it must be empty.
    LogLines log;
    PlayDriver driver;
    driver.start();
    driver.runUntil("MainMenuLayer");
    auto hall = makeScreen<Hall>();
    stage().showScene(Scene::with(hall));
    driver.run(1);
    EXPECT_EQ(hall->selected, 0);

    constexpr Point upgrade{512, 125};
    // The drag starts on the button, to show that the list takes the finger over. The tap after it
    // shows that the button still works.
    driver.drag(upgrade, {400, 125}, 0.1);
    driver.run(2);
    EXPECT_EQ(hall->selected, 1) << "a flick takes the list on";
    EXPECT_EQ(hall->upgrades, 0) << "and the finger from the button";
    driver.tap(upgrade);
    EXPECT_EQ(hall->upgrades, 1);
    driver.tap({780, 400});
    driver.run(1);
    EXPECT_EQ(hall->selected, 2) << "the next board";
    const Image boards = driver.screenshot();
    // Each drag is 800 long, more than two boards, so together they reach past the end. The list
    // must stop at index 4, the last of the five.
    for (int i = 0; i < 3; ++i) driver.drag({900, 300}, {100, 300}, 0.2);
    driver.run(2);
    EXPECT_EQ(hall->selected, 4) << "the last one";

    auto awards = makeScreen<Awards>();
    hall->addChild(awards);
    driver.run(0.5);
    constexpr Point collect{656, 350};
    // Starts on the button of row 2 and moves the rows up by 40. That must not press the button,
    // which is then found at 390 instead of 350.
    driver.drag(collect, {656, 390}, 0.5);
    EXPECT_NEAR(awards->scrolled(), 40, 2);
    EXPECT_TRUE(awards->collected.empty());
    driver.tap({656, 390});
    EXPECT_EQ(awards->collected, std::vector{2});
    EXPECT_TRUE(saveImage(sideBySide(boards, driver.screenshot()), "lists.png"));

    // Another 150 up puts the same button at 540, just above the window's upper edge at 530, where
    // a tap must not reach it.
    driver.drag({656, 300}, {656, 450}, 1);
    driver.tap({656, 540});
    EXPECT_EQ(awards->collected.size(), 1u) << "scrolled out of the window";
    driver.drag({656, 200}, {656, 590}, 0.1);
    driver.drag({656, 590}, {656, 200}, 0.1);
    driver.drag({656, 590}, {656, 200}, 0.1);
    EXPECT_LT(awards->scrolled(), -50) << "pulled past the end";
    driver.run(1);
    EXPECT_FLOAT_EQ(awards->scrolled(), 0);
    // None of the drags over the popup may have reached the list in the hall beneath it.
    EXPECT_EQ(hall->selected, 4);
    EXPECT_EQ(log.take(), std::vector<std::string>());
}

}  // namespace
