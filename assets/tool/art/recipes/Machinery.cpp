// The theatre's machinery: cogs, ropes, chains, ladders, clocks.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/Easel.h"

namespace kit {
namespace {

using std::numbers::pi;

// Draws stage hardware by laying cairo paths and handing them to Art to be filled or stroked, with
// sizes and colours read from options by name. The cog and the clock work in a fixed 100 x 100
// design, while rope, chain and ladder measure from art.w and art.h and so fill whatever box they
// get. Rope and chain round their repeats to a whole number first and then stretch the step to fit
// the height. The functions don't call one another; the table at the end ties each to its name,
// hint and defaults.
void cog(Art& art) {
    art.design(100, 100);
    int teeth = art.number("teeth");
    double outer = 49 - art.outline, inner = outer * 0.8, step = 2 * pi / teeth;
    Color color = art.color("color");
    auto corner = [&](double angle, double radius) {
        cairo_line_to(art.cr, 50 + std::cos(angle) * radius, 50 + std::sin(angle) * radius);
    };
    for (int i = 0; i < teeth; ++i) {
        double a = i * step;
        // Four corners make a tooth that is wider at its root than at its tip. With 10 teeth a
        // step is 36 degrees, so the root spans 21.6 degrees and the tip 13.7. The straight line
        // to the next tooth forms the gap.
        corner(a - step * 0.30, inner);
        corner(a - step * 0.19, outer);
        corner(a + step * 0.19, outer);
        corner(a + step * 0.30, inner);
    }
    cairo_close_path(art.cr);
    // Without a new sub-path, cairo would join the hub's hole to the last tooth with a line.
    cairo_new_sub_path(art.cr);
    cairo_arc_negative(art.cr, 50, 50, 11, 2 * pi, 0);
    cairo_close_path(art.cr);
    int spokes = art.number("spokes");
    for (int i = 0; i < spokes; ++i) {  // the openings between the spokes
        // An opening takes 0.66 of its share and the spokes the rest: with 5 spokes, from 12.2 to
        // 59.8 degrees of every 72. With spokes=0 the disc stays whole but for the hub.
        double from = (i + 0.17) * 2 * pi / spokes, to = (i + 0.83) * 2 * pi / spokes;
        cairo_new_sub_path(art.cr);
        cairo_arc(art.cr, 50, 50, 29, from, to);
        // Runs back along the inner radius, 0.1 radian shorter at both ends, so the opening
        // narrows inwards. This needs 0.66 * 2 pi / spokes to stay above 0.2, which holds up to 20
        // spokes.
        cairo_arc_negative(art.cr, 50, 50, 19, to - 0.1, from + 0.1);
        cairo_close_path(art.cr);
    }
    // Even-odd makes holes of the hub and the openings whichever way they were drawn. The winding
    // rule is put back afterwards, so that later shapes don't inherit this.
    cairo_set_fill_rule(art.cr, CAIRO_FILL_RULE_EVEN_ODD);
    art.paint(color);
    cairo_set_fill_rule(art.cr, CAIRO_FILL_RULE_WINDING);
}

// A whole number of twists fits the height, and both ends match.
void rope(Art& art) {
    double width = art.w - 2 * art.outline, left = art.outline;
    // At least one twist, however short the rope. A width of 14 and a height of 100 give 100 /
    // 12.6, rounded to 8 twists, so the step is 12.5 instead of 12.6.
    int twists = std::max(1.0, std::round(art.h / (width * 0.9)));
    double step = art.h / twists;
    Color color = art.color("color");
    art.box(left, -9, width, art.h + 18);
    art.inside([&] {
        art.box(0, 0, art.w, art.h);
        art.fill(color.dark(0.3));
        // One strand extra above and two below the last full step, since a strand slants across
        // from -0.5 to 1.35 steps and would otherwise leave bare corners at the ends.
        for (int i = -1; i <= twists + 1; ++i) {
            double y = i * step;
            cairo_move_to(art.cr, left, y + step * 0.65);
            // The strand is 0.7 of a step thick at both sides, so the dark ground shows through
            // the remaining 0.3 as the groove.
            cairo_curve_to(art.cr, left, y, left + width, y + step * 0.2, left + width, y - step * 0.5);
            cairo_line_to(art.cr, left + width, y + step * 0.2);
            cairo_curve_to(art.cr, left + width, y + step * 0.9, left, y + step * 0.7, left, y + step * 1.35);
            cairo_close_path(art.cr);
            art.fill(color);
            cairo_move_to(art.cr, left, y + step * 0.65);
            cairo_curve_to(art.cr, left, y, left + width, y + step * 0.2, left + width, y - step * 0.5);
            art.stroke(Color("ink").clear(0.75), art.outline * 0.6);
        }
    });
    for (double x : {left, left + width}) {
        // The sides run 9 past the box, so their ends don't show where two lengths meet.
        cairo_move_to(art.cr, x, -9);
        cairo_line_to(art.cr, x, art.h + 9);
        art.stroke("ink", art.outline);
    }
}

void chain(Art& art) {
    double width = art.w - 2 * art.outline, length = width * 1.55, pitch = length * 0.74;
    // The pitch is shorter than a link, so neighbours overlap. Width 20 gives length 31 and pitch
    // 22.9; a height of 100 then takes 4 links, and the pitch becomes 25.
    int links = std::max(1.0, std::round(art.h / pitch));
    pitch = art.h / links;
    Color color = art.color("color");
    // Draws one more than links, with the first centred on the top edge and the last on the bottom
    // edge, so half of each hangs out of the box.
    for (int i = 0; i <= links; ++i) {
        double y = i * pitch;
        bool edgeOn = i % 2;
        double half = edgeOn ? width * 0.14 : width * 0.5 - width * 0.12;
        art.box(art.w / 2 - half, y - length / 2 + width * 0.12, half * 2, length - width * 0.24, half);
        if (edgeOn) {
            art.paint(color);
        } else {
            art.brush(color, width * 0.2);
        }
    }
}

void ladder(Art& art) {
    double rail = art.w * 0.13, edge = art.outline / 2 + art.rough;
    int rungs = art.number("rungs");
    Color color = art.color("color");
    for (int i = 0; i < rungs; ++i) {
        // Rungs sit in the middle of equal parts: 6 rungs in a height of 120 lie at 10, 30 and so
        // on to 110. They come before the rails, which then cover their ends.
        double y = art.h * (i + 0.5) / rungs;
        art.box(rail * 0.6, y - rail * 0.35, art.w - rail * 1.2, rail * 0.7, 3);
        art.paint(color.light(0.1));
    }
    for (double x : {edge, art.w - rail - edge}) {
        art.box(x, edge, rail, art.h - 2 * edge, 3);
        art.paint(color);
    }
}

void clockFace(Art& art) {
    art.design(100, 100);
    art.oval(50, 50, 48 - art.outline);
    art.paint(art.color("rim"));
    art.oval(50, 50, 39);
    art.paint(art.color("color"), 0.5);
    for (int hour = 0; hour < 12; ++hour) {
        art.at(50, 50, hour * 30, [&] {
            art.box(-1.2, -35, 2.4, hour % 3 ? 4 : 8, 1);
            art.fill("ink");
        });
    }
    double turn = art.number("turn");
    for (bool large : {false, true}) {
        // The small hand moves a twelfth as fast and starts at 60 degrees, so turn=0 shows two
        // o'clock and turn=360 shows three. The large hand comes second and lies on top.
        art.at(50, 50, large ? turn : turn / 12 + 60, [&] {
            cairo_move_to(art.cr, 0, 4);
            cairo_line_to(art.cr, 0, large ? -27 : -18);
            art.stroke(large ? "red" : "ink", large ? 3.5 : 5);
        });
    }
    art.oval(50, 50, 4);
    art.fill("ink");
}

const Recipes recipes{
    {"cog", "a toothed wheel", "color=brass teeth=10 spokes=5", cog},
    {"rope", "hangs down the box; its ends join, so that it can be tiled", "color=oak", rope},
    {"chain", "links from the top of the box to its bottom", "color=iron", chain},
    {"ladder", "fills the box", "color=wood rungs=6", ladder},
    {"clock", "turn: degrees of the large hand", "color=paper rim=brass turn=0", clockFace},
};

}  // namespace
}  // namespace kit
