/*
 * Turns distances from the screen's top corners into places on the stage. The constructor picks
 * one row of distances by the window's shape, and an AspectBand converts each from its corner;
 * things in the middle take only a height. The two functions at the end compare the layout of the
 * given window with that of the plain stage and derive a shift from the difference.
 */
#include "Fight/DisplayPlaces.h"

#include <algorithm>

#include "App/AspectBand.h"

namespace {

// Distances from the top corner that is nearer; heights alone where a thing stands in the middle.
struct Row {
    std::string_view topWall, leftWall, rightWall;
    float topWallHeight;
    float valance;
    Point sideWall;

    Point multiplier, sparkle, score;  // right
    Point coins, coinIcon;             // left
    float doubleCoinIcon;              // beside the coin icon
    float round;
    std::array<Point, 5> hearts;  // left
};

// The constructor picks by AspectBand's index alone, so the rows must stand in the order in which
// it counts its shapes.
constexpr Row rows[] = {
    {
        .topWall = "WallUp.png",
        .leftWall = "WallLeft.png",
        .rightWall = "WallRight.png",
        .topWallHeight = 68,
        .valance = 122,
        .sideWall{22, 461},
        .multiplier{322, 38},
        .sparkle{309, 30},
        .score{199, 43},
        .coins{215, 43},
        .coinIcon{155, 43},
        .doubleCoinIcon = 315,
        .round = 38,
        .hearts{{{76, 75}, {45, 75}, {91, 44}, {61, 44}, {31, 44}}},
    },
    {
        .topWall = "iPhone4TopWall.png",
        .leftWall = "iPhone4WallRight.png",
        .rightWall = "iPhone4WallLeft.png",
        .topWallHeight = 72,
        .valance = 128,
        .sideWall{29, 392},
        .multiplier{284, 30},
        .sparkle{274, 36},
        .score{184, 42},
        .coins{200, 40},
        .coinIcon{150, 38},
        .doubleCoinIcon = 290,
        .round = 36,
        .hearts{{{72, 74}, {46, 74}, {84, 46}, {60, 46}, {34, 46}}},
    },
    {
        .topWall = "iPhone5TopWall.png",
        .leftWall = "iPhone5WallRight.png",
        .rightWall = "iPhone5WallLeft.png",
        .topWallHeight = 80,
        .valance = 139,
        .sideWall{30, 398},
        .multiplier{352, 34},
        .sparkle{346, 40},
        .score{220, 44},
        .coins{230, 46},
        .coinIcon{170, 41},
        .doubleCoinIcon = 330,
        .round = 36,
        .hearts{{{76, 74}, {50, 74}, {88, 48}, {64, 48}, {38, 48}}},
    },
};

}  // namespace

DisplayPlaces::DisplayPlaces(const StageView& view) {
    const AspectBand band = AspectBand::of({view.width, StageView::stage.height});
    const Row& row = rows[band.index()];
    const auto fromLeft = [&](Point distance) { return view.corner() + band.fromTopLeft(distance); };
    const auto fromRight = [&](Point distance) { return view.corner() + band.fromTopRight(distance); };
    // fromLeft serves for the height here; its x is thrown away.
    const auto inMiddle = [&](float height) { return Point(StageView::middle.x, fromLeft({0, height}).y); };

    walls = {Wall{row.topWall, inMiddle(row.topWallHeight)},
             {row.leftWall, fromLeft(row.sideWall)},
             {row.rightWall, fromRight(row.sideWall)}};
    wallScale = band.scale();
    valance = inMiddle(row.valance).y;
    multiplier = fromRight(row.multiplier);
    sparkle = fromRight(row.sparkle);
    score = fromRight(row.score);
    coins = fromLeft(row.coins);
    coinIcon = fromLeft(row.coinIcon);
    doubleCoinIcon = fromLeft({row.doubleCoinIcon, row.coinIcon.y});
    round = inMiddle(row.round);
    for (size_t i = 0; i < hearts.size(); ++i) hearts[i] = fromLeft(row.hearts[i]);
}

Point besidePost(const StageView& view, Point place) {
    // They stand flush with the window's edges.
    const auto breadth = [](const StageView& view) {
        // A post's place is its middle, so its distance from the edge is half its breadth.
        return 2 * (DisplayPlaces(view).walls[1].place.x - view.left);
    };
    // If the window reaches 50 beyond the stage on each side and its posts are 10 broader, a place
    // on the left moves by -40 and one on the right by 40.
    const float further = breadth(view) - breadth(StageView(StageView::stage));
    return place.x < StageView::middle.x ? place + Point(view.left + further, 0)
                                         : place + Point(view.right - StageView::stage.width - further, 0);
}

float sinkBelowValance(const StageView& view, float top) {
    const float valance = DisplayPlaces(view).valance;
    const float deeper = DisplayPlaces(StageView(StageView::stage)).valance - valance;
    // With the valance at 300 here and 310 on the plain stage, a top at 304 sinks by 4, one at 330
    // by no more than 10, and one at 290 not at all. std::clamp needs deeper to be 0 or more.
    return std::clamp(top - valance, 0.0f, deeper);
}
