// Pictures of pictures: cut out with a rim of paper, so that they stand out on any ground, or framed.
#include <cmath>
#include <numbers>

#include "art/Easel.h"

namespace kit {
namespace {

void sticker(Art& art) {
    double border = art.number("border"), ink = art.outline * 0.6;
    // What is drawn reaches up to its box, and its own outline beyond.
    double room = border + ink + art.outline;
    cairo_push_group(art.cr);
    art.draw(art.text("of"), art.w / 2, art.h / 2, art.w - 2 * room, art.h - 2 * room);
    cairo_pattern_t* cut = cairo_pop_group(art.cr);
    auto spread = [&](const Color& color, double distance) {
        constexpr int steps = 24;
        for (int i = 0; i < steps; ++i) {
            double angle = i * 2 * std::numbers::pi / steps;
            art.at(std::cos(angle) * distance, std::sin(angle) * distance, 0, [&] {
                cairo_set_source_rgba(art.cr, color.r, color.g, color.b, color.a);
                cairo_mask(art.cr, cut);
            });
        }
    };
    if (ink > 0) spread("ink", border + ink);
    spread(art.color("color"), border);
    cairo_set_source(art.cr, cut);
    cairo_paint(art.cr);
    cairo_pattern_destroy(cut);
}

void inset(Art& art) {
    double width = art.number("width"), edge = width / 2 + art.outline;
    auto hole = [&] {
        if (art.text("form") == "round") {
            art.oval(art.w / 2, art.h / 2, art.w / 2 - edge, art.h / 2 - edge);
        } else {
            art.box(edge, edge, art.w - 2 * edge, art.h - 2 * edge, width * 1.2);
        }
    };
    hole();
    art.inside([&] { art.draw(art.text("of"), art.w / 2, art.h / 2, art.w, art.h); });
    hole();
    art.brush(art.color("rim"), width);
}

const Recipes recipes{
    {"sticker", "any recipe, as of=\"star color=red\", cut out with a paper rim", "of= color=cream border=5",
     sticker},
    {"inset", "any recipe seen through a framed hole; form: round or soft", "of= form=round rim=wood width=9",
     inset},
};

}  // namespace
}  // namespace kit
