// What marionettes and monsters are jointed together from.
#include <algorithm>
#include <cmath>

#include "art/Easel.h"

namespace kit {
namespace {

// A piece of arm or leg along the longer side of its box, with a peg to hang the next one on.
void limb(Art& art) {
    bool upright = art.h > art.w;
    if (upright) {  // from here on it lies, the body at the left
        // The shift must come before the turn and use the width from before the swap. Together
        // they map (x, y) to (w - y, x): in a box of 20 x 80, x now runs down from the top right
        // corner, and the swap lets the rest draw an 80 x 20 limb.
        cairo_translate(art.cr, art.w, 0);
        cairo_rotate(art.cr, 1.5707963);
        std::swap(art.w, art.h);
    }
    // edge keeps half the outline, and the wobble allowed by rough, inside the box.
    double edge = art.outline / 2 + art.rough, thick = art.h - 2 * edge, length = art.w - 2 * edge;
    // The arm takes 0.84 of the thickness, so that the sleeve stands out around it. Its corner
    // radius is half of that, which makes both ends half circles.
    art.box(edge, edge + thick * 0.08, length, thick * 0.84, thick * 0.42);
    art.paint(art.color("color"));
    double cover = length * art.number("cover");
    if (cover > 0) {
        art.box(edge, edge, cover, thick, thick * 0.3);
        art.paint(art.color("sleeve"));
        // The cuff covers the last stretch of the sleeve instead of adding to it, so cover still
        // tells where the cloth ends.
        art.box(edge + cover - thick * 0.28, edge, thick * 0.28, thick, thick * 0.1);
        art.paint(art.color("cuff"));
    }
    // The peg marks the centre of the round far end, 0.42 of the thickness in from the tip, so a
    // limb turning about it stays centred on the joint.
    art.oval(art.w - edge - thick * 0.42, art.h / 2, thick * 0.15);
    art.fill("ink");
}

// A skirt or robe: folds from a waist to a patterned hem.
void cloth(Art& art) {
    double waist = art.w * art.number("waist") / 2, middle = art.w / 2, edge = art.outline / 2 + 1;
    // The 5 percent left free below bottom makes room for the scallops and the sag of the hem.
    double sway = art.number("sway") * art.w, bottom = art.h - edge - art.h * 0.05;
    int folds = art.number("folds");
    Color color = art.color("color"), trim = art.color("hem");
    const std::string& pattern = art.text("pattern");
    auto across = [&](double part, double down) {  // part -1..1 of the width, down 0..1
        // The square root widens the skirt quickly below the waist and slowly further down: a
        // quarter of the way down it has already gained half its flare. Sway goes by the square,
        // so there it has moved by a sixteenth, and the waist stays put.
        double half = waist + (middle - edge - waist) * std::sqrt(down);
        return middle + part * half + sway * down * down;
    };
    auto band = [&](double from, double to) {
        // The upper edge runs left to right and the lower one back, so the two close into one
        // shape. The cosine lowers the middle by up to 3 units, so the edges curve as if round a
        // body.
        constexpr int steps = 16;
        for (int i = 0; i <= steps; ++i) {
            double part = 2.0 * i / steps - 1;
            cairo_line_to(art.cr, across(part, from),
                          edge + (bottom - edge) * from + 3 * std::cos(part * 1.5) * from);
        }
        for (int i = steps; i >= 0; --i) {
            // The scallops belong to the hem, hence the test for 1, which callers must pass
            // exactly. With folds=4 the sine is zero at -1, -0.5, 0, 0.5 and 1, which makes four
            // scallops.
            double part = 2.0 * i / steps - 1, wave = to == 1 ? std::abs(std::sin(part * folds * 1.5708)) : 0;
            cairo_line_to(art.cr, across(part, to),
                          edge + (bottom - edge) * to + 3 * std::cos(part * 1.5) * to + wave * art.h * 0.04);
        }
        cairo_close_path(art.cr);
    };
    band(0, 1);
    art.paint(color);
    for (int i = 1; i < folds; ++i) {
        // With folds=4 the creases end at -0.5, 0 and 0.5, just between the scallops. They start
        // at 0.8 of their spread, so they fan out downwards.
        double part = 2.0 * i / folds - 1;
        cairo_move_to(art.cr, across(part * 0.8, 0.25), edge + bottom * 0.25);
        cairo_line_to(art.cr, across(part, 0.98), bottom * 0.98);
        art.stroke(color.dark(0.35), art.outline * 0.7);
    }
    if (pattern == "plain") return;
    band(0.72, 0.94);
    art.fill(trim);
    // An odd number puts one mark on the middle line. With folds=4 there are 9, from -0.8 to 0.8
    // in steps of 0.2.
    int marks = folds * 2 + 1;
    double y = edge + (bottom - edge) * 0.83, size = (bottom - edge) * 0.08;
    for (int i = 0; i < marks; ++i) {
        double x = across(1.8 * (i + 0.5) / marks - 0.9, 0.83);
        if (pattern == "dots") {
            art.oval(x, y + 2, size * 0.7);
        } else if (pattern == "zigzag") {
            cairo_move_to(art.cr, x - size, y + size);
            cairo_line_to(art.cr, x, y - size);
            cairo_line_to(art.cr, x + size, y + size);
            cairo_close_path(art.cr);
        } else {
            // Stripes land here, and so does any pattern name that isn't tested above.
            art.box(x - size * 0.35, y - size * 1.1, size * 0.7, size * 2.4);
        }
        art.fill(art.color("mark"));
    }
}

// One length of tentacle or neck, from a thick end at the left to a thin one, with suckers or scales. Lengths
// lie on one another, thick end up, so that end has but a fold where the others have an outline.
void tentacle(Art& art) {
    double edge = art.outline / 2 + art.rough, middle = art.h / 2;
    // thick and thin are half the thickness at either end, measured from the middle line. The far
    // end stops thin short of the edge, to leave room for its round tip.
    double thick = middle - edge, thin = thick * art.number("taper"), end = art.w - edge - thin;
    Color color = art.color("color"), belly = art.color("belly");
    auto half = [&](double part) { return thick + (thin - thick) * part; };
    // The outline is split in three so that its parts can be stroked apart. upperEdge starts a new
    // sub-path, while farEnd and fold carry on from wherever the path stands, so their order
    // matters.
    auto upperEdge = [&] {
        cairo_move_to(art.cr, edge + thick, middle - thick);
        cairo_line_to(art.cr, end, middle - thin);
    };
    auto farEnd = [&] {
        cairo_curve_to(art.cr, end + thin * 1.35, middle - thin, end + thin * 1.35, middle + thin, end,
                       middle + thin);
        cairo_line_to(art.cr, edge + thick, middle + thick);
    };
    auto fold = [&] {
        cairo_curve_to(art.cr, edge - thick * 0.35, middle + thick, edge - thick * 0.35, middle - thick,
                       edge + thick, middle - thick);
    };
    auto outline = [&] {
        upperEdge();
        farEnd();
        fold();
        cairo_close_path(art.cr);
    };
    int marks = art.number("marks");
    bool scales = art.text("skin") == "scales";
    outline();
    art.inside([&] {
        // Goes one unit past the middle, so that no seam shows between the two shadings.
        art.box(0, 0, art.w, middle + 1);
        art.fade(0, edge, 0, middle, color.light(0.34), color);
        art.box(0, middle, art.w, middle);
        art.fade(0, middle, 0, art.h - edge, color, color.dark(0.5));
        for (int i = 0; i < marks; ++i) {
            // With 4 marks the parts are 0.15, 0.4, 0.65 and 0.9. The size follows the local
            // thickness, so marks shrink along the taper.
            double part = (i + 0.6) / marks, x = edge + art.w * part,
                   size = half(part) * (scales ? 0.5 : 0.42);
            if (scales) {
                for (double row : {-0.62, 0.0, 0.62}) {
                    // The middle row is shifted by one radius, so that the scales interlock. The
                    // arcs bulge towards the thin end.
                    cairo_arc(art.cr, x + (row == 0 ? size : 0), middle + row * half(part), size, -1.2, 1.2);
                    art.stroke(color.dark(0.4), art.outline * 0.7);
                }
            } else {
                art.oval(x, middle + half(part) * 0.62, size, size * 0.8);
                art.fill(belly.dark(0.45));
                art.oval(x - 0.5, middle + half(part) * 0.57, size * 0.72, size * 0.55);
                art.fill(belly);
                art.oval(x, middle + half(part) * 0.62, size * 0.3, size * 0.22);
                art.fill(belly.dark(0.45));
                art.oval(x - size * 0.4, middle - half(part) * 0.35, size * 0.42, size * 0.3);
                art.fill(color.light(0.4).clear(0.6));
            }
        }
    });
    // fold begins at the lower near corner, where farEnd would have left the path.
    cairo_move_to(art.cr, edge + thick, middle + thick);
    fold();
    art.stroke(color.dark(0.55), art.outline * 0.8);
    upperEdge();
    farEnd();
    art.stroke("ink", art.outline);
}

// One cell of anything that broke along a crooked grid. The box is the cell; `n` counts from the upper left.
void piece(Art& art) {
    int columns = art.number("columns"), rows = art.number("rows"), n = art.number("n");
    // Cells count along the rows: n=3 with 2 columns is column 1, row 1. columns must be at least
    // 1, since it divides n.
    int column = n % columns, row = n / columns;
    double width = art.w, height = art.h, bite = std::min(width, height) * 0.09;
    auto edge = [&](double x, double y, double x2, double y2, bool broken, int seed) {
        constexpr int toothCount = 6;
        for (int i = 0; i < toothCount; ++i) {
            double part = double(i) / toothCount,
                   aside = broken && i ? bite * (0.2 + Art::chance(seed + i)) : 0;
            double length = std::hypot(x2 - x, y2 - y);
            cairo_line_to(art.cr, x + (x2 - x) * part - (y2 - y) / length * aside,
                          y + (y2 - y) * part + (x2 - x) / length * aside);
        }
    };
    auto rim = [&] {  // clockwise, so that the teeth bite inward
        // Sides on the rim of the whole stay straight: in a 2 x 2 grid, cell 0 breaks just on its
        // right and lower side. The seeds are 7 apart and a side uses 5, so no two sides share a
        // number, and both calls of rim give the same line.
        edge(0, 0, width, 0, row > 0, n * 31);
        edge(width, 0, width, height, column < columns - 1, n * 31 + 7);
        edge(width, height, 0, height, row < rows - 1, n * 31 + 14);
        edge(0, height, 0, 0, column > 0, n * 31 + 21);
        cairo_close_path(art.cr);
    };
    rim();
    art.inside([&] {
        // The group starts empty, so the ATOP stroke below inks just the pixels that the layer has
        // painted. Straight on the canvas it would also mark whatever lies behind.
        cairo_push_group(art.cr);
        // Places the centre of the whole picture as seen from this cell. With two columns of width
        // 50 it is at x 50 for column 0 and at x 0 for column 1. Dividing by 2.0 keeps the half
        // for odd counts.
        art.draw(art.text("of"), width * (columns / 2.0 - column), height * (rows / 2.0 - row),
                 width * columns, height * rows);
        cairo_set_operator(art.cr, CAIRO_OPERATOR_ATOP);
        rim();
        // The clip hides the outer half of this line, so 1.1 outlines remain visible.
        art.stroke("ink", art.outline * 2.2);
        cairo_set_operator(art.cr, CAIRO_OPERATOR_OVER);
        cairo_pop_group_to_source(art.cr);
        cairo_paint(art.cr);
    });
}

const Recipes recipes{
    {"piece", "cell n of another layer (of=\"star color=red\") that broke into columns x rows",
     "of=star n=0 columns=2 rows=2", piece},
    {"limb", "a piece of arm or leg, peg at the far end; cover 0..1: how far a sleeve reaches",
     "color=skin sleeve=red cuff=gold cover=0", limb},
    {"cloth", "a skirt; pattern: plain, dots, zigzag, stripes; sway -1..1 swings the hem",
     "color=red hem=gold mark=red pattern=zigzag folds=4 waist=0.6 sway=0", cloth},
    {"tentacle", "one length of it, thick end left; skin: suckers, scales",
     "color=violet belly=rose taper=0.8 marks=4 skin=suckers", tentacle},
};

}  // namespace
}  // namespace kit
