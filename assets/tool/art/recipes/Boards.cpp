// What screens hang their words on: plank boards, panels, banners, posters, and buttons.
#include <algorithm>
#include <cmath>

#include "art/Easel.h"

namespace kit {
namespace {

// Three discs, each smaller and further to the upper left, so that more ink shows at the lower
// right and the head looks round.
void nail(Art& art, double x, double y, double radius) {
    art.oval(x, y, radius);
    art.fill("ink");
    art.oval(x - radius * 0.15, y - radius * 0.15, radius * 0.65);
    art.fill("iron");
    art.oval(x - radius * 0.3, y - radius * 0.3, radius * 0.25);
    art.fill("silver+");
}

// Long wavy lines along a plank, and now and then a knot.
void grain(Art& art, double x, double y, double width, double height, const Color& color, int seed) {
    // One line for about every 13 units of height: a plank 60 high gets 4.
    int lines = std::clamp<int>(height / 13, 1, 6);
    for (int i = 0; i < lines; ++i) {
        // Each line keeps to its own band, at most a quarter of the band away from its middle, so
        // lines cannot change places.
        double at = y + height * (i + 0.5 + 0.5 * (Art::chance(seed + i) - 0.5)) / lines;
        // The start lies within the first 0.45 of the width and the length is at most 0.55, so a
        // line ends within the plank.
        double from = x + width * 0.45 * Art::chance(seed * 3 + i);
        double length = width * (0.25 + 0.3 * Art::chance(seed * 5 + i)), bow = height * 0.06;
        cairo_move_to(art.cr, from, at);
        cairo_curve_to(art.cr, from + length * 0.3, at - bow, from + length * 0.6, at + bow, from + length,
                       at);
        art.stroke(color, std::clamp(height * 0.03, 1.2, 2.6));
    }
    // Only planks higher than 30 can have a knot, and the key decides which; the same seed gives
    // the same grain each time.
    if (height > 30 && Art::chance(seed * 7) > 0.45) {
        double knot = x + width * (0.2 + 0.6 * Art::chance(seed * 11)), middle = y + height * 0.55;
        art.oval(knot, middle, height * 0.15, height * 0.08);
        art.stroke(color, 2);
        art.oval(knot, middle, height * 0.05, height * 0.03);
        art.fill(color);
    }
}

void planks(Art& art) {
    // At least one plank, since the height is divided by the count.
    int count = std::max(1.0, art.number("planks"));
    bool upright = art.on("upright");
    if (upright) {
        // For upright planks the picture is given a quarter turn, and width and height change
        // places: a box of 100 by 300 is then painted as 300 long and 100 high. This has to come
        // before anything is worked out from art.w and art.h; afterwards x runs down and y runs to
        // the left.
        cairo_translate(art.cr, art.w, 0);
        cairo_rotate(art.cr, 1.5707963);
        std::swap(art.w, art.h);
    }
    // The ends are uneven by at most 2 percent of the length, and by no more than 9, times
    // `ragged`.
    double edge = art.outline / 2 + art.rough, ragged = art.number("ragged") * std::min(art.w * 0.02, 9.0);
    double height = (art.h - 2 * edge) / count, radius = art.number("radius");
    Color color = art.color("color");
    for (int i = 0; i < count; ++i) {
        // Both ends have keys of their own, 2i and 2i + 1, so a plank is not cut alike left and
        // right.
        double left = edge + ragged * Art::chance(i * 2),
               right = art.w - edge - ragged * Art::chance(i * 2 + 1);
        double y = edge + i * height;
        Color tone = color.dark(0.10 * Art::chance(i + 40)).light(0.08 * Art::chance(i + 60));
        art.box(left, y, right - left, height, radius);
        art.paint(tone, 0.7);
        // Painting has used up the first box. This smaller one limits the grain, which is laid out
        // over the whole plank, and keeps it off the outline.
        art.box(left + edge, y + edge, right - left - 2 * edge, height - 2 * edge);
        art.inside([&] { grain(art, left, y, right - left, height, tone.dark(0.22), i + 5); });
        if (art.on("nails")) {
            // The nails grow with the plank within limits: at a height of 60 they have a radius of
            // 4.2 and sit 21 from the ends.
            double size = std::clamp(height * 0.07, 2.5, 5.0), in = std::min(height * 0.35, 22.0);
            nail(art, left + in, y + height / 2, size);
            nail(art, right - in, y + height / 2, size);
        }
    }
}

// A wooden frame around a light field to write on.
void panel(Art& art) {
    double frame = art.number("frame"), edge = art.outline / 2 + art.rough;
    art.box(edge, edge, art.w - 2 * edge, art.h - 2 * edge, frame * 0.8);
    art.paint(art.color("color"));
    Color dark = art.color("color").dark(0.25);
    for (int i = 0; i < 4; ++i) {
        // i % 2 chooses the left or right half, and i < 2 the top or bottom beam; the sides get no
        // grain.
        double x = i % 2 ? art.w * 0.55 : art.w * 0.08;
        grain(art, x, i < 2 ? edge + 2 : art.h - frame, art.w * 0.4, frame * 0.8, dark, i + 20);
    }
    double w = art.w - 2 * frame, h = art.h - 2 * frame;
    art.box(frame, frame, w, h, frame * 0.4);
    art.paint(art.color("inner"), 0);
    // The same box again, this time to limit the shade, so that the strips along the top and left
    // follow the round corners and the field looks sunk into the frame.
    art.box(frame, frame, w, h, frame * 0.4);
    art.inside([&] {
        art.box(frame, frame, w, 9);
        art.box(frame, frame, 7, h);
        art.fill(Color("ink").clear(0.2));
    });
    if (art.on("nails")) {
        for (int i = 0; i < 4; ++i) {
            // i % 2 chooses the side and i / 2 the top or bottom, which gives one nail in each
            // corner of the frame.
            nail(art, i % 2 ? art.w - frame * 0.62 : frame * 0.62,
                 i / 2 ? art.h - frame * 0.62 : frame * 0.62, std::clamp(frame * 0.18, 3.0, 6.0));
        }
    }
}

// A cloth band with folded tails.
void banner(Art& art) {
    Color color = art.color("color");
    // A tail takes 13 percent of the width, but never more than 0.9 of the height, so a short wide
    // banner does not get overlong ends.
    double tail = std::min(art.w * 0.13, art.h * 0.9), drop = art.h * 0.16,
           edge = art.outline / 2 + art.rough;
    // `body` is the lower edge of the front band. The tails hang lower than the band by `drop`,
    // from `drop` down to `bottom`.
    double bottom = art.h - edge, body = art.h - drop - edge;
    for (bool right : {false, true}) {
        art.at(right ? art.w : 0, 0, 0, [&] {
            // The right tail is the left one mirrored: its origin is the right edge, and x runs
            // inward.
            if (right) cairo_scale(art.cr, -1, 1);
            double notch = (drop + bottom) / 2;
            cairo_move_to(art.cr, edge, drop);
            cairo_line_to(art.cr, tail * 1.4, drop);
            cairo_line_to(art.cr, tail * 1.4, bottom);
            cairo_line_to(art.cr, edge, bottom);
            // This point lies inward at half height and cuts the swallowtail.
            cairo_line_to(art.cr, edge + tail * 0.35, notch);
            cairo_close_path(art.cr);
            art.paint(color.dark(0.15), 0.6);
            // The dark triangle is the fold, from the lower edge of the band to that of the tail.
            // Tails and folds come first, because the band, which begins at 0.9 of the tail,
            // covers their inner ends.
            cairo_move_to(art.cr, tail * 0.9, body);
            cairo_line_to(art.cr, tail * 1.4, body);
            cairo_line_to(art.cr, tail * 1.4, bottom);
            cairo_close_path(art.cr);
            art.paint(color.dark(0.5), 0);
        });
    }
    art.box(tail * 0.9, edge, art.w - tail * 1.8, body - edge, 3);
    art.paint(color);
    double inset = std::clamp(body * 0.13, 4.0, 11.0);
    if (art.on("seam")) {
        art.box(tail * 0.9 + inset, edge + inset, art.w - tail * 1.8 - 2 * inset, body - edge - 2 * inset, 2);
        double dashes[] = {inset * 1.1, inset};
        cairo_set_dash(art.cr, dashes, 2, 0);
        art.stroke(color.light(0.4), 1.8);
        // The dashes stay set in the context, and later lines would be broken too if they were not
        // taken back.
        cairo_set_dash(art.cr, nullptr, 0, 0);
    }
}

// Paper with curled ends, upright or lying.
void scroll(Art& art) {
    Color paper = art.color("color");
    double roll = art.number("roll"), edge = art.outline / 2 + art.rough;
    // The sheet is painted first and ends under the rolls: with a roll of 24 it begins at 14.4,
    // and the rolls cover both its cut edges.
    art.box(roll * 0.5, roll * 0.6, art.w - roll, art.h - roll * 1.2);
    art.paint(paper, 0.8);
    for (double y : {edge, art.h - roll - edge}) {
        art.box(edge, y, art.w - 2 * edge, roll, roll / 2);
        art.paint(paper.dark(0.06));
        for (double x : {edge + roll * 0.5, art.w - edge - roll * 0.5}) {
            art.oval(x, y + roll / 2, roll * 0.2);
            art.fill(paper.dark(0.5));
        }
    }
}

void poster(Art& art) {
    Color paper = art.color("color");
    double e = art.outline + art.rough, w = art.w, h = art.h, torn = std::min(w, h) * 0.03;
    cairo_move_to(art.cr, e, e + torn * 0.4);
    // Walks clockwise from the top left corner, seven steps a side, each set in by a chance
    // amount. The keys of the sides are 9 apart, so no two share a tear.
    for (int side = 0; side < 4; ++side) {
        for (int i = 1; i <= 7; ++i) {
            double along = i / 7.0, in = e + torn * Art::chance(side * 9 + i);
            double x = side == 0 ? along * w : side == 1 ? w - in : side == 2 ? w - along * w : in;
            double y = side == 0 ? in : side == 1 ? along * h : side == 2 ? h - in : h - along * h;
            // At the end of a side `along` is 1 and the point would lie on the edge of the box;
            // clamping keeps it inside by `e`.
            cairo_line_to(art.cr, std::clamp(x, e, w - e), std::clamp(y, e, h - e));
        }
    }
    cairo_close_path(art.cr);
    art.paint(paper, 0.25);
    double rim = std::min(w, h) * 0.085;
    art.box(rim, rim, w - 2 * rim, h - 2 * rim, 4);
    art.stroke(art.color("rim"), 3);
    if (art.on("nails")) {
        for (double x : {rim * 0.65, w - rim * 0.65}) {
            // At 0.65 of the rim's distance the nails lie outside the painted line, towards the
            // corners.
            nail(art, x, rim * 0.65, 4);
            nail(art, x, h - rim * 0.65, 4);
        }
    }
}

// A thick painted knob on a darker rim, with any recipe as its icon.
void button(Art& art) {
    Color color = art.color("color"), rim = art.color("rim");
    double edge = art.outline / 2 + art.rough, w = art.w - 2 * edge, h = art.h - 2 * edge;
    double thick = std::clamp(h * 0.09, 3.0, 9.0), border = std::clamp(std::min(w, h) * 0.075, 3.0, 8.0);
    const std::string& form = art.text("form");
    // Any form but the three named here, and so also soft, gets the last value. At a height of 100
    // the radius is 50 for pill, 8 for square and 24 for soft.
    double radius = form == "round" ? 999 : form == "pill" ? h / 2 : form == "square" ? h * 0.08 : h * 0.24;
    art.box(edge, edge, w, h, radius);
    art.paint(rim);
    double x = edge + border, y = edge + border, fw = w - 2 * border, fh = h - 2 * border;
    // The radius is smaller by the border, so the rim keeps its width around the corners: 24
    // outside and 7.5 of border give 16.5 inside.
    art.box(x, y, fw, fh, radius - border);
    art.paint(color.dark(0.35), 0);
    // The face is shorter than the dark knob under it by `thick`, and the strip left at the bottom
    // is seen as its side.
    art.box(x, y, fw, fh - thick, radius - border);
    art.paint(color, 0.8);
    art.box(x, y, fw, fh - thick, radius - border);
    // The oval reaches above the face, so it has to be cut to the face's shape; only its lower
    // part remains as the gloss.
    art.inside([&] {  // gloss, as on lacquered wood
        art.oval(art.w * 0.42, y - fh * 0.1, fw * 0.62, fh * 0.42);
        art.fill(Color("white").clear(0.16));
    });
    if (const std::string& icon = art.text("icon"); !icon.empty()) {
        // The icon is sized by the shorter side and centred in height on the raised face, not on
        // the whole knob. It is a recipe text with settings of its own.
        double size = std::min(fw, fh) * art.number("iconsize");
        art.draw(icon, art.w * art.number("iconx"), y + (fh - thick) / 2, size, size);
    }
}

const Recipes recipes{
    {"board", "planks nailed side by side", "color=wood planks=3 nails=1 ragged=1 upright=0 radius=3",
     planks},
    {"panel", "a wooden frame around a field to write on", "color=wood inner=paper frame=28 nails=1", panel},
    {"banner", "a cloth band with folded tails", "color=red seam=1", banner},
    {"scroll", "paper rolled up at top and bottom", "color=paper roll=24", scroll},
    {"poster", "torn paper with a painted rim, pinned up", "color=paper rim=red nails=1", poster},
    {"button", "a knob to press; form: soft, round, pill, square; icon: any recipe, as \"arrow flip=1\"",
     "color=red rim=brass form=soft icon= iconsize=0.66 iconx=0.5", button},
};

}  // namespace
}  // namespace kit
