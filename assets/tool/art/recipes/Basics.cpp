// The plain things that pictures are put together from in the data: paths, shapes, grounds, writing.
#include <algorithm>
#include <cmath>

#include "art/Easel.h"

namespace kit {
namespace {

void shape(Art& art) {
    art.path(art.text("d"));
    art.paint(art.color("color"));
}

void brush(Art& art) {
    art.path(art.text("d"));
    art.brush(art.color("color"), art.number("width"));
}

void stroke(Art& art) {
    art.path(art.text("d"));
    art.stroke(art.color("color"), art.number("width"));
}

void plate(Art& art) {
    // The inset is half the outline plus the roughness and comes off all four sides: an outline of
    // 6 with a rough of 2 leaves a box from 5 to w - 5.
    double edge = art.outline / 2 + art.rough;
    art.box(edge, edge, art.w - 2 * edge, art.h - 2 * edge, art.number("radius"));
    art.paint(art.color("color"));
}

void oval(Art& art) {
    double edge = art.outline / 2 + art.rough;
    art.oval(art.w / 2, art.h / 2, art.w / 2 - edge, art.h / 2 - edge);
    art.paint(art.color("color"));
}

void ground(Art& art) {
    art.box(0, 0, art.w, art.h, art.number("radius"));
    // The gradient starts at the top left corner and ends at (w, 0) when `across` is on, otherwise
    // at (0, h). An empty `to` puts `from` at both ends, which gives the flat ground.
    bool across = art.on("across");
    art.fade(0, 0, across ? art.w : 0, across ? 0 : art.h, art.color("from"),
             art.text("to").empty() ? art.color("from") : art.color("to"));
}

void glow(Art& art) {
    // Once scaled, the whole box is 2 by 2 units, so a circle of radius 1 around (1, 1) touches
    // all four sides and the light becomes elliptic in a box that is not square.
    cairo_scale(art.cr, art.w / 2, art.h / 2);
    art.oval(1, 1, 1);
    Color color = art.color("color");
    art.glow(1, 1, 1, color, color.clear(0));
}

// Letters, painted one by one onto a gentle arc; `hop` makes them dance a little.
void writing(Art& art) {
    cairo_t* cr = art.cr;
    const std::string& text = art.text("text");
    cairo_select_font_face(cr, art.text("font").c_str(), CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    // The text is measured at size 100, so `scale` below is a plain ratio: a text 400 wide in 200
    // of free width gets 0.5 and is set at size 50.
    cairo_set_font_size(cr, 100);
    cairo_text_extents_t all;
    cairo_text_extents(cr, text.c_str(), &all);
    // A text without ink, empty or only spaces, has no width and would be a divisor of zero below.
    if (all.width <= 0) return;
    double rim = art.outline * 2, hop = art.number("hop");
    // The tighter of the two fits wins. The height is counted larger to leave room for the lifted
    // letters: a hop of 10 makes it 1.2 times as high.
    double scale = std::min((art.w - 2 * rim) / all.width, (art.h - 2 * rim) / (all.height * (1 + hop / 50)));
    // A given size replaces the fit altogether, so such a text may be larger than the box.
    if (art.number("fontsize") > 0) scale = art.number("fontsize") / 100;
    cairo_set_font_size(cr, 100 * scale);
    // Ink need not begin at the pen position, so the bearings are taken off to centre what is seen
    // rather than the origin. Extents grow with the font size, hence the factor `scale`.
    double x = (art.w - all.width * scale) / 2 - all.x_bearing * scale;
    double y = (art.h - all.height * scale) / 2 - all.y_bearing * scale;
    for (size_t at = 0; at < text.size();) {
        size_t end = at + 1;
        while (end < text.size() && (text[end] & 0xc0) == 0x80) ++end;  // the rest of a UTF-8 letter
        std::string letter = text.substr(at, end - at);
        cairo_text_extents_t extents;
        cairo_text_extents(cr, letter.c_str(), &extents);
        // The tilt is keyed by the byte offset of the letter, and the letter turns about the
        // middle of its advance, which is why the path starts half an advance to the left.
        double turn = hop * (Art::chance(at + 3) - 0.5), middle = x + extents.x_advance / 2;
        art.at(middle, y - (at % 2 ? hop * scale : 0), turn, [&] {
            cairo_move_to(cr, -extents.x_advance / 2, 0);
            cairo_text_path(cr, letter.c_str());
            if (art.outline > 0) {
                // The outline stroke uses up the path, so a copy is put back for the fill. Filling
                // last covers the inner half of the stroke, and only the outer half stays visible
                // as a rim.
                cairo_path_t* path = cairo_copy_path(cr);
                art.stroke("ink", art.outline * 2.4);
                cairo_append_path(cr, path);
                cairo_path_destroy(path);
            }
            art.fill(art.color("color"));
        });
        x += extents.x_advance;
        at = end;
    }
}

const Recipes recipes{
    {"path", "a shape in the house style; d: M L C Q Z and O x y x y .. (smooth closed curve), in pixels",
     "d= color=wood", shape},
    {"brush", "a thick round line with an outline: limbs, strings", "d= color=wood width=10", brush},
    {"line", "a line of one colour", "d= color=ink width=3", stroke},
    {"plate", "a rectangle, rounded or not", "color=wood radius=10", plate},
    {"oval", "an ellipse", "color=wood", oval},
    {"ground", "a flat colour, or a gradient down (or across) to another", "from=wood to= across=0 radius=0",
     ground},
    {"glow", "soft light, strongest in the middle", "color=gold/80", glow},
    {"text", "painted letters that fill the box; hop makes them dance",
     "text= color=cream font=\"Comic Neue\" fontsize=0 hop=0", writing},
};

}  // namespace
}  // namespace kit
