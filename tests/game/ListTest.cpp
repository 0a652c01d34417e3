/*
 * Drives the horizontal and vertical scroll lists with made-up touches and counted ticks, and
 * checks where they come to rest. The fixture puts a list on an empty scene, drag moves a finger
 * over it one tick at a time, and x and y read how far its contents have moved. Shop stands in for
 * the screen behind a list of boards and records what the list reports to it. Most tests go
 * through a table of cases on one list, so a case starts where the one before it ended, while the
 * tests of the end positions build a new list for each case.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "App/StatisticsManager.h"
#include "Widgets/PagedScrollLayer.h"
#include "Widgets/VerticalScrollLayer.h"
#include "input/Menu.h"
#include "scene/Stage.h"

namespace {

// An empty item with nothing but a size, which is what the lists need to lay out their contents.
class Item : public ItemNode {
public:
    float getWidth() const override { return 335; }
    float getHeight() const override { return 50; }
};

std::vector<Ref<ItemNode>> itemsFor(int count) {
    std::vector<Ref<ItemNode>> items;
    for (int i = 0; i < count; ++i) items.push_back(std::make_shared<Item>());
    return items;
}

// A shop with headings before its boards 1 and 4.
struct Shop : PagedScrollLayerDelegate {
    bool isHeading(int board) const override { return board == 0 || board == 3; }
    bool isSelected(int board) const override { return board == selected; }
    // A heading passes the choice on to the board after it, so index 3 gives 4 and a heading is
    // never the selected one.
    void selectBoard(int board) override {
        ++selections;
        selected = isHeading(board) ? board + 1 : board;
    }
    void setaddDelay_(int code) override { delay = code; }
    void setRotationOfCog(float step) override { cog += step; }

    int selected = -1;
    int selections = 0;
    // Starts at a value that no case expects, so a list that reports nothing is noticed.
    int delay = -1;
    float cog = 0;
};

class ListTest : public testing::Test {
protected:
    void SetUp() override {
        scene_ = Scene::create();
        stage().showScene(scene_);
        run(1);
    }
    void TearDown() override {
        // The fixture lets go of the scene first, so it does not keep the old one alive beyond the
        // reset.
        scene_ = nullptr;
        sharedInstances::reset();
    }

    template <class List>
    Ref<List> add(Ref<List> list, Point place = {0, 0}) {
        list->setPosition(place);
        scene_->addChild(list);
        return list;
    }
    Ref<PagedScrollLayer> addBoards(int count) {
        return add(PagedScrollLayer::scrollLayerWithNodes(itemsFor(count), ScreenId::PowerUpShop, &shop_),
                   {-335, 0});
    }

    static void run(int ticks) {
        while (ticks-- > 0) stage().tick();
    }
    // The number of ticks sets the speed: 200 in 60 ticks is a slow pull, in 5 ticks a flick with
    // moves of 40. No tick passes between the last one and the release, so the list still has the
    // finger's speed.
    static void drag(Point from, Point to, int ticks = 10) {
        stage().touches().press(0, from);
        for (int i = 1; i <= ticks; ++i) {
            stage().touches().move(0,
                                   from + (to - from) * (static_cast<float>(i) / static_cast<float>(ticks)));
            run(1);
        }
        stage().touches().release(0, to);
    }
    // Board n is in focus at -335 * n, so 0 is the first board and values fall to the right.
    static float x(const ScrollLayer& list) { return list.getLayerParent()->position().x; }
    static float y(const ScrollLayer& list) { return list.getLayerParent()->position().y; }

    Ref<Scene> scene_;
    Shop shop_;
};

TEST_F(ListTest, BoardsRestWithOneInFocusThatIsNoHeading) {
    auto list = addBoards(8);
    run(120);
    EXPECT_EQ(shop_.selected, 1);
    EXPECT_FLOAT_EQ(x(*list), -335);

    struct Case {
        float dragged;
        int ticks;
        int selected;
    };
    // Slow pulls end at the nearest board; a flick takes the list one board further.
    for (const Case& c : {Case{-150, 60, 1},
                          {-200, 60, 2},
                          {-250, 60, 4},
                          {-100, 3, 5},
                          {400, 60, 4},
                          {-900, 60, 7},
                          {-900, 5, 7}}) {
        // From -335, a pull of -150 ends at 1.45 boards and falls back to 1, and one of -200 at
        // 1.6 goes on to 2. From there -250 reaches 2.75, whose nearest is heading 3, so board 4
        // is taken. The flick of -100 gets only to 4.3 but goes on to 5.
        drag({500, 300}, {500 + c.dragged, 300}, c.ticks);
        run(180);
        EXPECT_EQ(shop_.selected, c.selected) << c.dragged;
        EXPECT_NEAR(x(*list), -335.0f * static_cast<float>(c.selected), 0.5f) << c.dragged;
        // The steps given to the cog add up to the list's own position, so the cog never drifts
        // away from it.
        EXPECT_NEAR(shop_.cog, x(*list), 0.1f);
    }
}

TEST_F(ListTest, AFingerStopsAFlungListWhichThenSettlesAtTheNearestBoard) {
    auto list = addBoards(8);
    run(120);
    drag({800, 300}, {600, 300}, 5);
    run(5);
    stage().touches().press(0, {500, 300});
    // The finger stays down until the end. Its touch alone stops the glide, and the list settles
    // without waiting for a release.
    const int nearest = static_cast<int>(std::lround(-x(*list) / 335));
    run(120);
    EXPECT_FLOAT_EQ(x(*list), -335.0f * static_cast<float>(nearest));
    EXPECT_EQ(shop_.selected, nearest);
}

TEST_F(ListTest, PacksGlideAsFarAsTheLastMoveWasLong) {
    auto list = add(PagedScrollLayer::scrollLayerWithNodes(itemsFor(30), ScreenId::CoinPacks));
    struct Case {
        float move;
        bool cancelled;
        float glides;
    };
    for (const Case& c : {Case{-3, false, 0},
                          {-10, false, 5},
                          {-40, false, 100},
                          {-200, false, 315},
                          {200, false, -315},
                          {-200, true, 0}}) {
        const float before = x(*list);
        stage().touches().press(0, {500, 300});
        for (float i = 1; i <= 2; ++i) stage().touches().move(0, {500 + i * c.move, 300});
        c.cancelled ? stage().touches().cancelAll() : stage().touches().release(0, {500 + 2 * c.move, 300});
        run(60);
        // What the list moved beyond the finger's own two moves. With moves of -40 the finger
        // takes it 80 to the left and it glides another 100. A tiny move or a cancelled touch
        // gives no glide.
        EXPECT_NEAR(before + 2 * c.move - x(*list), c.glides, 2) << c.move;
    }
}

TEST_F(ListTest, JourneysEndOnTheirBoardAndStartSlowlyFromTheEnds) {
    auto list = addBoards(8);
    run(120);
    auto ticksTo = [&](int board) {
        int ticks = 0;
        // Waits for the exact place, as a journey has to end on it and not near it. The limit of
        // 600 keeps a list that never arrives from hanging the test, and the two ticks after it
        // let the selection follow.
        for (; x(*list) != -335.0f * static_cast<float>(board) && ticks < 600; ++ticks) run(1);
        run(2);
        EXPECT_EQ(shop_.selected, board);
        return ticks;
    };
    auto travel = [&](int board, int speed) {
        // The list wants the distance from the focus, not an absolute place: from board 1 to 4
        // that is 1340 - 335 = 1005.
        list->setScrollLayerPos({335.0f * static_cast<float>(board) + x(*list), 0}, speed);
        return ticksTo(board);
    };
    EXPECT_NEAR(travel(4, PagedScrollLayer::selectionSpeed), 48, 2);
    EXPECT_NEAR(travel(7, PagedScrollLayer::sectionSpeed), 22, 2);
    // Board 1 at the start, then 4 and 7. The boards passed on the way are not reported.
    EXPECT_EQ(shop_.selections, 3) << "once a board";

    drag({900, 300}, {500, 300});
    EXPECT_NEAR(ticksTo(7), 25, 2);
    for (int i = 0; i < 4; ++i) drag({50, 300}, {950, 300});
    // The four drags add up to 3600, but the list gives way only 100 beyond its start. The 435
    // from there back to board 1 then take longer than the 1005 of a journey between boards,
    // because of the slow start.
    EXPECT_FLOAT_EQ(x(*list), 100);
    EXPECT_NEAR(ticksTo(1), 58, 2);
}

TEST_F(ListTest, TapsMoveNothingButTellTheBoardsHowToSway) {
    auto list = addBoards(8);
    run(120);
    struct Case {
        Point from, to;
        int direction;
        int delay;
    };
    // A tap right of the middle gives 1 and left of it -1, with a delay of 2 instead of 1 further
    // out. A real drag gives the direction by its movement and a delay of 0. The last tap would
    // give 1 and 2 if the list heard it, but the values of the case before it stay.
    for (const Case& c : {Case{{600, 300}, {604, 300}, 1, 1},
                          {{300, 300}, {300, 300}, -1, 1},
                          {{950, 300}, {950, 300}, 1, 2},
                          {{50, 300}, {50, 300}, -1, 2},
                          {{500, 300}, {400, 300}, 1, 0},
                          {{500, 300}, {600, 300}, -1, 0},
                          {{900, 700}, {900, 700}, -1, 0}}) {  // above the boards: not the list's
        drag(c.from, c.to, 60);
        run(60);
        EXPECT_EQ(list->getScrollLayerDirection(), c.direction) << c.from.x;
        EXPECT_EQ(shop_.delay, c.delay) << c.from.x;
        EXPECT_NEAR(x(*list), -335, 0.5f);
    }
}

TEST_F(ListTest, ADragTakesTheTouchFromTheButtonBelow) {
    int pressed = 0;
    auto face = Node::create();
    face->setContentSize({600, 300});
    auto button = MenuItem::create(face, nullptr, [&](MenuItem&) { ++pressed; });
    button->setPosition({500, 300});
    scene_->addChild(Menu::create({button}));
    auto list = addBoards(8);

    drag({400, 300}, {403, 300});
    EXPECT_EQ(pressed, 1) << "tap";
    // The finger ends at 450, still on the button, so only the list's claim to the touch can keep
    // it from being pressed.
    drag({400, 300}, {450, 300}, 30);
    EXPECT_EQ(pressed, 1) << "slow drag";
    // Holds for the next touch only: the drag after it is claimed again without any further call.
    list->setifHorizontalScrollClaimTouch_(false);
    drag({400, 300}, {450, 300});
    EXPECT_EQ(pressed, 2) << "told not to";
    drag({400, 300}, {450, 300});
    EXPECT_EQ(pressed, 2) << "only for one touch";
    list->setshouldTouch_(false);
    drag({400, 300}, {450, 300});
    EXPECT_EQ(pressed, 3) << "frozen";
}

TEST_F(ListTest, HorizontalListsEndWithTheirLastItems) {
    struct Case {
        ScreenId type;
        int count;
        float windowWidth;
        float lowEnd;
    };
    // A wider window shows more, so the end comes sooner by the extra width: 1365 - 1024 = 341
    // turns -637 into -296. For four free rewards -240 + 341 would be above 0, so such a list does
    // not scroll at all.
    for (const Case& c : {Case{ScreenId::CostumesShop, 18, 1024, -5796},
                          {ScreenId::CoinPacks, 5, 1024, -637},
                          {ScreenId::ZontPacks, 5, 1365, -296},
                          {ScreenId::FreeRewards, 5, 1024, -480},
                          {ScreenId::FreeRewards, 4, 1024, -240},
                          {ScreenId::FreeRewards, 4, 1365, 0},
                          {ScreenId::FreeRewards, 1, 1365, 0}}) {
        stage().setWindowSize({c.windowWidth, 768});
        auto list = add(PagedScrollLayer::scrollLayerWithNodes(itemsFor(c.count), c.type));
        // Eight drags of 850 make 6800, enough even for the longest list with its 5796.
        for (int i = 0; i < 8; ++i) drag({900, 300}, {50, 300});
        run(60);
        EXPECT_NEAR(x(*list), c.lowEnd, 0.01f) << codeOf(c.type) << " with " << c.count;
        // Taken away so that the next case's drags reach its own list alone.
        list->removeFromParent();
    }
}

TEST_F(ListTest, RowsScrollUpToTheirLastAndTheBarFollows) {
    struct Case {
        ScreenId type;
        int screenOfScores;
        int rows;
        float highEnd;
        float barAtEnd;
        bool barShows;
    };
    // On score screen 1 each row adds 55 to the end: 5 rows give 55 and 12 give 440. Three rows on
    // screen 2 fit the window, so the end is 0 and the bar stays hidden.
    for (const Case& c : {Case{ScreenId::Leaderboard, 2, 12, 350, -260, true},
                          {ScreenId::Leaderboard, 1, 12, 440, -225, true},
                          {ScreenId::Leaderboard, 1, 5, 55, -225, true},
                          {ScreenId::Leaderboard, 2, 3, 0, -74, false},
                          {ScreenId::Achievements, 1, 30, 2700, 445, true}}) {
        StatisticsManager::sharedStatisticsManager().setValue("Get_Score", c.screenOfScores);
        auto list = add(VerticalScrollLayer::scrollLayerWithNodes(itemsFor(c.rows), c.type));
        for (int i = 0; i < 10; ++i) drag({500, 200}, {500, 580});
        // The ten drags of 380 go past every end in the table, but the list lets itself be pulled
        // only 100 beyond it.
        EXPECT_FLOAT_EQ(y(*list), c.highEnd + 100);
        run(1);
        const Node& bar = *list->children().back();
        EXPECT_FLOAT_EQ(bar.position().y, c.barAtEnd);
        EXPECT_EQ(bar.opacity() > 0, c.barShows);
        run(30);
        // At rest the list stands 5 short of the end, 345 for 350, but never below 0.
        EXPECT_FLOAT_EQ(y(*list), std::max(c.highEnd - 5, 0.0f));
        list->removeFromParent();
    }
}

TEST_F(ListTest, RowsFollowTheFirstFingerAndOnlyOnTheList) {
    auto list = add(VerticalScrollLayer::scrollLayerWithNodes(itemsFor(30), ScreenId::Leaderboard));
    auto& touches = stage().touches();
    touches.press(0, {500, 100});
    touches.move(0, {500, 180});  // still below the list
    touches.press(1, {500, 300});
    touches.move(1, {500, 500});
    EXPECT_FLOAT_EQ(y(*list), 0);
    // The finger enters the list here, and this is only the point the movement is measured from.
    // At 240 the rows are 40 up, at 700 the finger is off the list and changes nothing, and at 280
    // they are 80 up.
    touches.move(0, {500, 200});  // takes hold
    touches.move(0, {500, 240});
    touches.move(0, {500, 700});
    EXPECT_FLOAT_EQ(y(*list), 40);
    touches.move(0, {500, 280});
    EXPECT_FLOAT_EQ(y(*list), 80);

    // A place at 144 would stay where it is. This one lies 300 lower, so the rows rise by 300,
    // from 80 to 380.
    list->setScrollLayerPos({0, 144 - 300}, 1400);  // as for the player's own row
    run(60);
    EXPECT_FLOAT_EQ(y(*list), 380);
}

}  // namespace
