// Where the counters and signs around the stage stand. They hang on the screen's edges and follow the layout
// of the screen shape that the window comes closest to.
#pragma once

#include <array>
#include <string_view>

#include "Fight/StageView.h"

struct DisplayPlaces {
    explicit DisplayPlaces(const StageView& view);

    // The beam on top and the posts at the sides, stretched to the window.
    struct Wall {
        std::string_view frame;
        Point place;
    };
    std::array<Wall, 3> walls;
    Point wallScale;
    float valance;  // how far down the cloth hangs, in the middle

    Point multiplier;
    Point sparkle;  // beside it
    Point score;
    Point coins;
    Point coinIcon;
    Point doubleCoinIcon;
    Point round;
    std::array<Point, 5> hearts;  // in the order in which they fill
};

// Where a place beside one of the posts lies: it keeps off them, and they are broader in a wide window.
Point besidePost(const StageView& view, Point place);

// How much lower the hearts of somebody up there float, by the height of their top: the valance hangs deeper
// in a wide window, and shall hide no more of them.
float sinkBelowValance(const StageView& view, float top);
