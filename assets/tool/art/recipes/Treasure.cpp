// What the hero wins, buys, wears and loses: coins, gems, stars, hearts, gloves.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/Easel.h"

namespace kit {
namespace {

// Turns about its upright axis once over a sequence that runs `turns` times.
void coin(Art& art) {
    art.design(100, 100);
    // The sign of the cosine is dropped, so the back shows the same picture as the front. With
    // turns=1, width goes from 1 at t=0 to 0 at t=0.25 and is 1 again at t=0.5.
    double face = std::cos(art.t * art.number("turns") * 2 * std::numbers::pi), width = std::abs(face);
    Color color = art.color("color");
    // The rim is hidden when the coin faces us and widest when it stands edge on: width 1 gives 0,
    // width 0.5 gives 6.75, width 0 gives 9.
    double r = 47 - art.outline, thick = 9 * (1 - width * width);
    art.box(50 - r * width - thick, 50 - r, 2 * (r * width + thick), 2 * r, std::max(r * width + thick, 1.0));
    art.paint(color.dark(0.2));
    // Nearly edge on, only the rim is left to see. Going on would also bring the scale below close
    // to zero, and a scale of zero puts a cairo context into an error state.
    if (width < 0.12) return;
    // The face moves left by half the rim's thickness, so that more of the rim shows on the right.
    // At width 0.5 about 3.4 shows on the left and 10.1 on the right.
    art.at(50 - thick * 0.5, 50, 0, [&] {
        cairo_scale(art.cr, width, 1);
        art.oval(0, 0, r - 1);
        art.fill(color);
        // The lighter disc after this one is smaller and lies 2 right and 3 down, which leaves a
        // dark crescent at the upper left, as if the middle were sunk.
        art.oval(0, 0, r * 0.76);
        art.fill(color.dark(0.16));
        art.oval(2, 3, r * 0.72);
        art.fill(color.light(0.12));
        art.draw(art.text("mark") + " line=0.8", 0, 0, 52, 52);
        art.path("M -31 -17 Q -25 -31 -11 -35");
        art.stroke(Color("white").clear(0.9), 5);
    });
}

// The Zont: a cut stone, facets lit one by one.
void gem(Art& art) {
    art.design(100, 100);
    Color color = art.color("color");
    art.path("M 27 14 L 73 14 L 95 40 L 50 92 L 5 40 Z");
    art.paint(color, 0);
    struct Facet {
        const char* path;
        double light;
    };
    art.path("M 27 14 L 73 14 L 95 40 L 50 92 L 5 40 Z");
    art.inside([&] {
        // These eight triangles cover the outline without gaps, brightest at the upper left. The
        // first entry spells out Facet because the type of the list is deduced from it.
        for (const Facet& facet : {Facet{"M 27 14 L 5 40 L 32 40 Z", 0.35},
                                   {"M 27 14 L 50 14 L 32 40 Z", 0.6},
                                   {"M 50 14 L 68 40 L 32 40 Z", 0.25},
                                   {"M 50 14 L 73 14 L 68 40 Z", 0.1},
                                   {"M 73 14 L 95 40 L 68 40 Z", -0.15},
                                   {"M 5 40 L 32 40 L 50 92 Z", 0.12},
                                   {"M 32 40 L 68 40 L 50 92 Z", -0.1},
                                   {"M 68 40 L 95 40 L 50 92 Z", -0.35}}) {
            art.path(facet.path);
            // The sign picks the direction: 0.35 becomes light(0.35), -0.15 becomes dark(0.15).
            art.fill(facet.light > 0 ? color.light(facet.light) : color.dark(-facet.light));
        }
    });
    // The ink follows the facets, which would otherwise cover the half of the line that lies
    // inside the stone.
    art.path("M 27 14 L 73 14 L 95 40 L 50 92 L 5 40 Z");
    art.stroke("ink", art.outline);
    art.star(27, 26, 9, 2.5, 4);
    art.fill("white");
}

void star(Art& art) {
    art.design(100, 100);
    // Taking the outline off the radius leaves room for the ink around the points. The waist is a
    // share of this radius, so it scales along.
    double outer = 50 - art.outline;
    art.star(50, 53, outer, outer * art.number("waist"), art.number("points"));
    art.paint(art.color("color"));
}

constexpr const char* heartOutline =
    "M 50 92 C 20 70 4 52 5 32 C 6 13 22 6 34 9 C 42 11 48 17 50 24 "
    "C 52 17 58 11 66 9 C 78 6 94 13 95 32 C 96 52 80 70 50 92 Z";

// Over t a bursting heart flies apart along its crack.
void heart(Art& art) {
    art.design(100, 100);
    Color color = art.color("color");
    bool bursts = art.on("burst");
    if (!bursts) {
        art.path(heartOutline);
        art.paint(color);
        art.at(27, 29, -35, [&] {
            art.oval(0, 0, 10, 5.5);
            art.fill(Color("white").clear(0.75));
        });
        if (art.on("engraved")) {
            // The dark bolt lies 1.5 right and down of the light one drawn over it, so a shadow
            // shows along one side.
            art.draw("bolt line=0 color=ink/45", 51.5, 49.5, 46, 46);
            art.draw("bolt line=0 color=white/60", 50, 48, 46, 46);
        }
        return;
    }
    // The left half is drawn first, with away running from 0 to -1, then the right half with 0 to
    // 1. Both start in place, where they make up the whole heart.
    for (bool right : {false, true}) {
        double away = art.t * (right ? 1 : -1);
        // Each half is drawn into a group of its own, so that it fades as one picture. Faded
        // singly, the colour would show through the ink lying on it.
        cairo_push_group(art.cr);
        // Sideways and turning motion is even, while the drop grows with the square of t. At t=0.5
        // the right half is 8.5 to the side, 5.5 down and turned by 20.
        art.at(50 + away * 17, 50 + art.t * art.t * 22, away * 40, [&] {
            cairo_scale(art.cr, 0.8, 0.8);
            cairo_translate(art.cr, -50, -50);
            // Both shapes share the zigzag through the middle, so the edges match. Their outer
            // sides lie at 110 and -10, well beyond the heart, to keep its own outline whole.
            art.path(right ? "M 50 0 L 58 30 L 44 45 L 57 62 L 50 100 L 110 100 L 110 0 Z"
                           : "M 50 0 L 58 30 L 44 45 L 57 62 L 50 100 L -10 100 L -10 0 Z");
            art.inside([&] {
                art.path(heartOutline);
                art.paint(color);
                art.path(heartOutline);
                art.inside([&] {
                    art.path("M 50 0 L 58 30 L 44 45 L 57 62 L 50 100");
                    // The clip to this half cuts away one side of the line along the crack, hence
                    // the double width.
                    art.stroke("ink", art.outline * 2);
                });
            });
        });
        cairo_pop_group_to_source(art.cr);
        // The fade is slow at first: 0.75 is left at t=0.5 and nothing at t=1.
        cairo_paint_with_alpha(art.cr, 1 - art.t * art.t);
    }
}

// A boxing glove, thumb up front, punching to the right.
void glove(Art& art) {
    art.design(120, 100);
    Color color = art.color("color"), cuff = art.color("cuff");
    // The parts are painted from back to front: the cuff, the hand over its right end, then the
    // thumb.
    art.path("M 6 33 L 32 27 L 34 79 L 8 78 Q 1 56 6 33 Z");
    art.paint(cuff);
    art.path("M 15 33 L 16 77");
    art.stroke(cuff.dark(0.3), 3);
    art.path(
        "M 30 32 C 42 18 72 12 93 18 C 114 25 119 47 112 64 C 105 83 82 92 60 89 C 46 88 36 85 31 79 "
        "C 26 64 26 46 30 32 Z");
    art.paint(color);
    art.path("M 112 53 C 101 58 95 57 89 53 M 105 75 C 96 77 90 74 86 69");  // the curled fingers
    art.stroke(color.dark(0.45), 3);
    // The thumb lies on them and grows out of the back of the hand.
    const char* thumb =
        "M 32 44 C 27 22 40 5 62 5 C 82 5 96 14 94 27 C 92 39 76 41 62 42 C 52 43 46 48 44 58";
    art.path(thumb);
    art.fill(color.light(0.06));
    // The path stays open from the wrist to the thumb's root. Filling closes it with a straight
    // line, but the stroke leaves that side without ink, so the thumb runs into the hand.
    art.path(thumb);
    art.stroke("ink", art.outline);
    art.at(60, 14, -7, [&] {
        art.oval(0, 0, 16, 4.5);
        art.fill(Color("white").clear(0.55));
    });
}

// The option names in these texts are the ones the functions above ask for, so rename them in both
// places.
const Recipes recipes{
    {"coin", "turns over a sequence; mark: any recipe", "color=gold mark=bolt turns=1", coin},
    {"gem", "the Zont, a cut stone", "color=teal", gem},
    {"star", "", "color=gold points=5 waist=0.5", star},
    {"heart", "engraved=1 carries the theatre's mark; burst=1 breaks apart over a sequence",
     "color=red engraved=0 burst=0", heart},
    {"glove", "a boxing glove, punching to the right", "color=red cuff=cream", glove},
};

}  // namespace
}  // namespace kit
