// The stage itself: curtains, floor, backstage wall, spotlights.
#include <algorithm>
#include <cmath>

#include "art/Easel.h"

namespace kit {
namespace {

// Cloth in folds. Drawn back (`open`) it gathers towards its outer, left edge above the tie.
void curtain(Art& art) {
    Color color = art.color("color");
    int folds = art.number("folds");
    // The tie sits at 62 percent of the height, the narrowest place of an open curtain.
    double open = art.number("open"), tie = art.h * 0.62;
    // Where a fold that is `part` of the way across stands at height y.
    auto across = [&](double part, double y) {
        // gather grows from 0 at the top to 1 at the tie and falls back to 0.65 at the hem. For a
        // width of 100 and open=0.8, the cloth is 100 wide at the top, 20 at the tie and 48 at the
        // bottom. Part 0 stays at x 0 throughout, so the outer edge hangs straight.
        double gather =
            y < tie ? std::pow(y / tie, 2.2) : 1 - 0.35 * std::pow((y - tie) / (art.h - tie), 0.8);
        return art.w * part * (1 - open * gather);
    };
    auto hem = [&](double part) {
        // The edges of a fold hang lowest and its middle ends 5 units higher.
        return art.h - art.outline - 5 * std::abs(std::sin(part * folds * 3.14159));
    };
    // Goes down one side and back up the other in 24 short lines, so a strip bends with the
    // gathered cloth. The base, the shades and the outline all use it and therefore stay aligned.
    auto strip = [&](double from, double to) {
        constexpr int steps = 24;
        for (int i = 0; i <= steps; ++i)
            cairo_line_to(art.cr, across(from, art.h * i / steps), hem(from) * i / steps);
        for (int i = steps; i >= 0; --i)
            cairo_line_to(art.cr, across(to, art.h * i / steps), hem(to) * i / steps);
        cairo_close_path(art.cr);
    };
    strip(0, 1);
    art.fill(color);
    for (int i = 0; i < folds; ++i) {
        double from = double(i) / folds, step = 1.0 / folds;
        // Each fold is shaded in layers: dark over its right 45 percent, darker over the last 20,
        // and a light streak near its left. The order matters, as the darker strip lies on the
        // dark one.
        strip(from + step * 0.55, from + step);
        art.fill(color.dark(0.30));
        strip(from + step * 0.8, from + step);
        art.fill(color.dark(0.48));
        strip(from + step * 0.16, from + step * 0.30);
        art.fill(color.light(0.16));
    }
    // The outline comes last, so that the shading can't cover its inner half.
    strip(0, 1);
    art.stroke("ink", art.outline);
    if (open > 0.05 && art.on("tie")) {
        // At the tie the cloth is art.w * (1 - open) wide. For a width of 200 and open=0.8 that is
        // 40; the cord is 14 thick, and half of that comes off, so its round end stops at the
        // cloth's edge.
        double width = across(1, tie), thick = std::clamp(art.w * 0.07, 8.0, 22.0);
        width -= thick * 0.5;  // its ends are round
        cairo_move_to(art.cr, thick * 0.5, tie - thick * 0.4);
        cairo_curve_to(art.cr, width * 0.3, tie + thick, width * 0.7, tie + thick, width, tie);
        art.brush("gold", thick);
    }
}

// A swag along the top, one arc a fold, with a golden fringe.
void valance(Art& art) {
    Color color = art.color("color");
    int swags = art.number("swags");
    double width = art.w / swags, deep = art.h * 0.78, fringe = art.h * 0.12;
    for (int i = 0; i < swags; ++i) {
        double x = i * width;
        auto arc = [&](double depth) {
            // Starts above the box, so the outline along the top stays out of sight.
            cairo_move_to(art.cr, x, -9);
            cairo_line_to(art.cr, x, depth * 0.45);
            // The control points lie at 1.15 of the depth, which brings the lowest point of the
            // curve to 0.975 of it.
            cairo_curve_to(art.cr, x + width * 0.2, depth * 1.15, x + width * 0.8, depth * 1.15, x + width,
                           depth * 0.45);
            cairo_line_to(art.cr, x + width, -9);
            cairo_close_path(art.cr);
        };
        // The fringe is a deeper swag in gold, laid first; the cloth then covers it down to a
        // strip along the lower edge.
        arc(deep + fringe);
        art.paint("gold", 0.6);
        arc(deep);
        art.paint(color, 0.8);
        // The paint took the path, so the same arc is laid again to clip the folds.
        arc(deep);
        art.inside([&] {
            for (int fold = 1; fold < 4; ++fold) {
                double y = deep * fold * 0.25;
                cairo_move_to(art.cr, x, y * 0.45);
                cairo_curve_to(art.cr, x + width * 0.25, y * 1.2, x + width * 0.75, y * 1.2, x + width,
                               y * 0.45);
                art.stroke(color.dark(0.35), art.h * 0.035);
            }
        });
    }
}

// Boards running away from the viewer.
void stageFloor(Art& art) {
    Color color = art.color("color");
    int boards = art.number("boards");
    double lip = art.h * art.number("lip"), back = art.number("narrow");
    auto edge = [&](double part, double depth) {
        // Widens about the middle towards the viewer. With narrow=0.5 the far edge runs from 0 to
        // the full width, and the near one from -0.25 to 1.25 of it, so the outer boards leave the
        // box at the sides.
        return art.w * (0.5 + (part - 0.5) * (1 + (1 - depth) * back));  // depth 1 is the far edge
    };
    for (int i = 0; i < boards; ++i) {
        double from = double(i) / boards, to = double(i + 1) / boards;
        cairo_move_to(art.cr, edge(from, 1), 0);
        cairo_line_to(art.cr, edge(to, 1), 0);
        cairo_line_to(art.cr, edge(to, 0), art.h - lip);
        cairo_line_to(art.cr, edge(from, 0), art.h - lip);
        cairo_close_path(art.cr);
        // The shade hangs on the board's number, so a board keeps its tone from one drawing to the
        // next.
        Color tone = color.dark(0.14 * Art::chance(i + 9));
        art.fill(tone);
        cairo_move_to(art.cr, edge(from, 1), 0);
        cairo_line_to(art.cr, edge(from, 0), art.h - lip);
        art.stroke(color.dark(0.55), art.outline * 0.6);
        // A board's sides are straight from depth 1 at the top to depth 0 at the lip. Taking the
        // depth in proportion to the joint's height therefore puts both ends of the joint on them.
        double joint = (art.h - lip) * (0.2 + 0.6 * Art::chance(i + 77)), depth = 1 - joint / (art.h - lip);
        cairo_move_to(art.cr, edge(from, depth), joint);
        cairo_line_to(art.cr, edge(to, depth), joint);
        art.stroke(color.dark(0.45), art.outline * 0.5);
    }
    art.box(0, 0, art.w, (art.h - lip) * 0.5);
    art.fade(0, 0, 0, (art.h - lip) * 0.5, Color("ink").clear(0.5), Color("ink").clear(0));
    if (lip > 0) {
        // Reaches 9 beyond the box at the sides and below, so that just the upper line of its
        // outline shows.
        art.box(-9, art.h - lip, art.w + 18, lip + 9);
        art.paint(color.dark(0.3));
    }
}

// A cone of light from the lamp at (from) on the top edge down to a pool at the bottom.
void spotlight(Art& art) {
    double top = art.w * art.number("from"), spread = art.w * 0.5, bottom = art.h * 0.94;
    Color color = art.color("color");
    // Three cones lie inside one another, so the light adds up to three layers in the middle and
    // thins out to one at the rim.
    for (double part : {1.0, 0.8, 0.6}) {
        cairo_move_to(art.cr, top - 9 * part, 0);
        cairo_line_to(art.cr, top + 9 * part, 0);
        cairo_line_to(art.cr, art.w / 2 + spread * part, bottom);
        cairo_curve_to(art.cr, art.w / 2 + spread * part * 0.7, art.h, art.w / 2 - spread * part * 0.7, art.h,
                       art.w / 2 - spread * part, bottom);
        cairo_close_path(art.cr);
        art.fade(0, 0, 0, art.h, color.clear(0.7), color.clear(0.25));
    }
}

void bricks(Art& art) {
    Color color = art.color("color");
    // brick must be above 0, since both loops below advance by it.
    double height = art.number("brick"), width = height * 2.2;
    art.box(0, 0, art.w, art.h);
    art.fill(color.dark(0.3));
    int seed = 0;
    for (int row = 0; row * height < art.h; ++row) {
        // Every second row starts half a brick to the left, at -33 for bricks 66 wide, so that the
        // joints are staggered. seed runs on across the rows, so a change of the wall's width can
        // give later rows other tones.
        for (double x = row % 2 ? -width / 2 : 0; x < art.w; x += width, ++seed) {
            // Taking 1.5 off every side leaves joints 3 wide, where the dark ground shows as
            // mortar.
            art.box(x + 1.5, row * height + 1.5, width - 3, height - 3, height * 0.12);
            art.fill(color.dark(0.18 * Art::chance(seed)).light(0.08 * Art::chance(seed + 500)));
        }
    }
}

const Recipes recipes{
    {"curtain", "cloth in folds; open 0..1 draws it to its left edge (flip=1: right)",
     "color=red folds=6 open=0 tie=1", curtain},
    {"valance", "swags of cloth with a fringe along the top", "color=red swags=5", valance},
    {"floor", "stage boards seen from the front", "color=oak boards=12 narrow=0.5 lip=0.12", stageFloor},
    {"spotlight", "a cone of light; from 0..1: where the lamp hangs", "color=#ffe9a040 from=0.5", spotlight},
    {"bricks", "a wall", "color=umber brick=30", bricks},
};

}  // namespace
}  // namespace kit
