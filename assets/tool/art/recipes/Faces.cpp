// Faces, from the hero's to a boss's: eyes, brows and a mouth that go by numbers, so that they move over a
// sequence. The box measures 200 x 200, with the eyes at y 98 and the mouth at 152.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/Easel.h"

namespace kit {
namespace {

// Draws a cartoon face from options that Art looks up by name, so that changing numbers is enough
// to move it. face sets the design box and a sideways shift, then runs mouth before eyes, so that
// the eyes lie on top where the two meet. eyes places eye once per side, with side as the mirror
// sign, and adds the brows; eye picks a form and leaves the open, lidded kinds to eyeball. Shapes
// collect in the current cairo path until a fill, stroke or clip takes them, so an outline needed
// twice is laid twice.
constexpr double middle = 101, eyeY = 98, mouthY = 148;

// Drawn around (0, 0); `side` is -1 for the eye on the left.
void eyeball(Art& art, int side, double width, double height) {
    const std::string& form = art.text("eyes");
    double open = std::clamp(art.number("open"), 0.0, 1.0);
    Color iris = art.color("iris"), lid = art.color("lid");
    auto outline = [&] { art.oval(0, 0, width, height); };
    outline();
    art.inside([&] {
        art.box(-width, -height, 2 * width, 2 * height);
        art.fill(art.color("white"));
        // The side term moves both pupils 2 units towards the nose. With width 25 and lookx=1 the
        // left pupil sits at 13.75 + 2 = 15.75 and the right one at 11.75. At looky=0 it rests 4
        // below the centre.
        double x = art.number("lookx") * width * 0.55 + side * -2, y = art.number("looky") * height * 0.5 + 4;
        bool slit = form == "slit";
        if (form != "blank") {
            art.oval(x, y, width * (slit ? 0.62 : 0.48), height * (slit ? 0.62 : 0.5));
            art.fill(slit ? iris : Color("ink"));
            // A slit eye first gets a wide disc in the iris colour, then this narrow pupil; a
            // round eye has the ink disc alone and ignores iris.
            if (slit) {
                art.oval(x, y, width * 0.17, height * 0.6);
                art.fill("ink");
            }
            art.oval(x + width * 0.2, y - height * 0.25, width * 0.2);
            art.fill("white");
        }
        if (open < 1) {
            // The origin moves to the lid's lower edge: at -height when open is 1, at 0 when it is
            // 0.5, at +height when it is 0. The lid hangs from there upwards, far larger than the
            // eye, so that turning it by 0.7 of the brow's tilt uncovers no corner; the clip trims
            // the rest.
            art.at(0, -height + 2 * height * (1 - open), art.number("tilt") * -side * 0.7, [&] {
                art.box(-2 * width, -4 * height, 4 * width, 4 * height);
                art.fill(lid);
                art.path("M -90 0 L 90 0");
                art.stroke("ink", art.outline * 1.2);
            });
        }
    });
    // Laid again because the first outline went into the clip. Stroking after the clip has ended
    // shows the full width of the line, over the lid's edge as well.
    outline();
    art.stroke("ink", art.outline);
}

void eye(Art& art, int side) {
    const std::string& form = art.text("eyes");
    double width = 25 * art.number("eyesize"), height = width * art.number("eyetall");
    double mark = art.outline * 2;
    if (form == "cross") {
        art.path("M -17 -17 L 17 17 M 17 -17 L -17 17");
        art.stroke("ink", mark);
    } else if (form == "wince") {
        art.at(0, 0, 0, [&] {
            // A negative x scale mirrors the left eye, so both points face the nose. The stroke
            // follows outside this block, so the line keeps its width at any eyesize.
            cairo_scale(art.cr, side * width / 25, width / 25);
            art.path("M 22 -12 L -12 6 L 22 20");
        });
        art.stroke("ink", mark);
    } else if (form == "happy" || (form != "dizzy" && art.number("open") < 0.06)) {
        art.path(form == "happy" ? "M -22 8 Q 0 -26 22 8" : "M -23 2 Q 0 20 23 2");
        art.stroke("ink", mark);
    } else if (form == "dizzy") {
        art.oval(0, 0, width, height);
        art.paint("white", 0);
        for (double turn = 0; turn < 15; turn += 0.25) {
            // The spiral starts at 0.85 of the width and shrinks almost to the centre over 14.75
            // radians, about 2.3 turns. art.t spins it, and side makes the two eyes turn opposite
            // ways.
            double angle = side * (turn + art.t * 12), radius = width * 0.85 * (1 - turn / 15);
            cairo_line_to(art.cr, std::cos(angle) * radius, std::sin(angle) * radius * height / width);
        }
        art.stroke("ink", art.outline);
    } else {
        eyeball(art, side, width, height);
    }
}

void eyes(Art& art) {
    double gap = art.number("gap"), brow = art.number("brow"), raise = art.number("raise");
    for (int side : {-1, 1}) {
        double x = middle + side * gap;
        art.at(x, eyeY, 0, [&] { eye(art, side); });
        if (brow <= 0) continue;
        // Follows the eye's height, so that a bigger eye does not swallow its brow. With the
        // defaults it is 38 + 6 = 44, while the eye reaches up 30, which leaves 14 between the
        // eye's top and the brow's origin.
        double lift = 38 * art.number("eyesize") * art.number("eyetall") / 1.2 + 6 + 10 * raise;
        art.at(x + side * 4, eyeY - lift, -side * art.number("tilt"), [&] {
            art.path("M -20 2 Q 0 -9 20 2");
            art.stroke(art.color("hair"), brow);
        });
    }
}

// smile: -1 sad .. 1 glad; gape: 0 shut .. 1 wide open.
void mouth(Art& art) {
    double smile = art.number("smile"), gape = art.number("gape"), half = 43 * art.number("wide");
    // A smile lifts the corners and lowers the middle; a gape lifts the middle, but less the
    // stronger the smile or frown. With smile=0.8 and gape=0.6, corner is 148 - 7.2 = 140.8 and
    // bend is 140.8 + 16 - 1.44 = 155.36.
    double corner = mouthY - 9 * smile, bend = corner + 20 * smile - 12 * gape * (1 - std::abs(smile));
    auto upperLip = [&] {
        cairo_move_to(art.cr, middle - half, corner);
        cairo_curve_to(art.cr, middle - half * 0.4, bend, middle + half * 0.4, bend, middle + half,
                       corner - 3);
    };
    // A nearly shut mouth is the upper lip's line alone, so teeth and tongue are skipped.
    if (gape < 0.06) {
        upperLip();
        return art.stroke("ink", art.outline * 1.8);
    }
    const std::string& teeth = art.text("teeth");
    // A control height, not the lip itself: the curve goes about three quarters of the way to it.
    // In the default face deep is 186.56 while the lower lip reaches about 175.
    double deep = std::max(corner, bend) + 52 * gape;
    auto lips = [&] {
        upperLip();
        cairo_curve_to(art.cr, middle + half * 0.85, deep, middle - half * 0.85, deep, middle - half, corner);
        cairo_close_path(art.cr);
    };
    lips();
    art.inside([&] {
        art.box(0, 0, 200, 260);
        art.fill(teeth == "grit" ? Color("white") : Color("wine").dark(0.25));
        if (teeth == "grit") {
            for (int i = -3; i <= 3; ++i) {
                cairo_move_to(art.cr, middle + i * half * 0.27, 100);
                cairo_line_to(art.cr, middle + i * half * 0.25, 250);
            }
            cairo_move_to(art.cr, 0, (std::min(corner, bend) + deep) / 2);
            cairo_line_to(art.cr, 200, (std::min(corner, bend) + deep) / 2);
            // Leaves just this lambda, so the lips are still outlined below.
            return art.stroke(Color("ink").clear(0.55), art.outline * 0.8);
        }
        art.oval(middle + 3, deep - 10 * gape, half * 0.5, 20 * gape);
        art.fill("rose");
        if (teeth == "row") {
            upperLip();
            // The band of teeth is a thick line along the upper lip. The clip cuts off the half
            // above it, so at gape=0.6 about 10.6 of its 21.1 units show. It stops growing at gape
            // 0.625.
            art.stroke("white", 22 * std::min(1.0, gape * 1.6));
        } else if (teeth == "fangs" || teeth == "jaws") {
            double long_ = 34 * gape;
            if (teeth == "jaws") {
                for (double at : {-0.42, 0.0, 0.42}) {
                    // The at * at term raises the outer lower teeth, as the lip curves up towards
                    // the corners.
                    double x = middle + at * half, y = deep - 12 * gape * (0.9 + 1.6 * at * at);
                    cairo_move_to(art.cr, x - half * 0.15, y + 12);
                    cairo_line_to(art.cr, x, y - long_ * 0.5);
                    cairo_line_to(art.cr, x + half * 0.15, y + 12);
                    cairo_close_path(art.cr);
                }
            }
            for (double at : {-0.62, -0.22, 0.22, 0.62}) {
                // Follows the upper lip roughly and starts 4 above it, so that the clip hides the
                // flat roots. The outer pair has the full length, the inner pair 0.55 of it.
                double x = middle + at * half, y = corner + (bend - corner) * 0.6 * (1 - at * at) - 4;
                double reach = std::abs(at) > 0.5 ? long_ : long_ * 0.55;
                cairo_move_to(art.cr, x - half * 0.17, y);
                cairo_line_to(art.cr, x, y + reach + 4);
                cairo_line_to(art.cr, x + half * 0.17, y);
                cairo_close_path(art.cr);
            }
            art.fill("cream");
        }
    });
    lips();
    art.stroke("ink", art.outline);
}

void face(Art& art) {
    art.design(200, 200);
    cairo_translate(art.cr, art.number("turn") * 26, 0);
    mouth(art);
    eyes(art);
}

// A word outside the list still draws something: unknown eyes come out round, and unknown teeth,
// like none, leave the bare mouth with its tongue.
const Recipes recipes{
    {"face",
     "eyes: round, blank, slit, happy, wince, cross, dizzy; open 0..1; tilt: degrees of an angry brow; brow: "
     "its "
     "width; teeth: row, fangs, jaws, grit, none; turn -1..1 looks aside",
     "eyes=round open=1 lookx=0 looky=0 gap=27 eyesize=1 eyetall=1.2 iris=gold white=white lid=skin tilt=0 "
     "raise=0 brow=8 hair=umber smile=0.8 gape=0.6 wide=1 teeth=row turn=0",
     face},
};

}  // namespace
}  // namespace kit
