// Things that flash by: bursts, flames, ice, puffs. Most change over a sequence.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "art/Easel.h"

namespace kit {
namespace {

void burst(Art& art) {
    art.design(100, 100);
    int points = art.number("points");
    double size = 49 - art.outline, waist = art.number("waist");
    Color color = art.color("color");
    auto spikes = [&](double part) {
        // Even corners are tips, odd ones the notches between: 12 points make 24 corners, 15
        // degrees apart.
        for (int i = 0; i < points * 2; ++i) {
            double angle = i * std::numbers::pi / points;
            // The tips vary between 0.82 and 1 of the size, keyed by the corner alone, so the core
            // traced with 0.72 has the same spikes as the flash around it.
            double radius = size * part * (i % 2 ? waist : 0.82 + 0.18 * Art::chance(i));
            cairo_line_to(art.cr, 50 + std::cos(angle) * radius, 50 + std::sin(angle) * radius);
        }
        cairo_close_path(art.cr);
    };
    spikes(1);
    art.paint(color, 0);
    spikes(0.72);
    art.fill(art.color("core"));
}

void rays(Art& art) {
    art.design(100, 100);
    int count = art.number("count");
    Color color = art.color("color");
    for (int i = 0; i < count; ++i) {
        art.at(50, 50, i * 360.0 / count, [&] {
            // Half the width of a beam at its far end. It is chosen so that beam and gap are about
            // equal: with 12 beams each has 30 degrees, and the beam fills some 15 of them.
            double half = 50 * std::tan(std::numbers::pi / count / 2);
            cairo_move_to(art.cr, 0, 0);
            cairo_line_to(art.cr, -half, -49);
            cairo_line_to(art.cr, half, -49);
            cairo_close_path(art.cr);
            art.glow(0, 0, 49, color, color.clear(0));
        });
    }
}

// Three tongues in one another; they lick once a sequence.
void flame(Art& art) {
    art.design(100, 120);
    // One full turn over the sequence. The sines below use whole multiples of it, so t = 1 gives
    // the same picture as t = 0; any other factor would make the loop jump.
    double phase = art.t * 2 * std::numbers::pi;
    Color colors[] = {art.color("color"), art.color("color").mix("gold", 0.65), "cream"};
    for (int i = 0; i < 3; ++i) {
        // The tongues measure 1, 0.7 and 0.4, and i shifts their phases so that they do not sway
        // together.
        double size = 1 - i * 0.3, lean = 9 * std::sin(phase + i),
               tall = 1 + 0.06 * std::sin(phase * 2 + i * 2);
        // The origin is the foot of the flame and up is negative. Scaling about that point keeps
        // all three tongues on the same ground.
        art.at(50, 116, 0, [&] {
            cairo_scale(art.cr, size, size * tall);
            cairo_move_to(art.cr, 0, 0);
            cairo_curve_to(art.cr, -42, 0, -50, -36, -34, -60);
            cairo_curve_to(art.cr, -30, -48, -24, -44, -18, -44);
            // Only the points near the tips take up `lean`, in full for the main tip and by half
            // for the side one, so the flame sways while its base stands still.
            cairo_curve_to(art.cr, -24, -74, -8 + lean, -90, 6 + lean, -106);
            cairo_curve_to(art.cr, 4 + lean, -84, 24, -74, 26, -52);
            cairo_curve_to(art.cr, 30, -56, 32, -60, 32 + lean / 2, -68);
            cairo_curve_to(art.cr, 52, -38, 42, 0, 0, 0);
            cairo_close_path(art.cr);
            // Just the largest tongue goes through paint; the inner ones are plain fills on top of
            // it.
            if (i == 0)
                art.paint(colors[i], 0.5);
            else
                art.fill(colors[i]);
        });
    }
}

void ice(Art& art) {
    Color color = art.color("color");
    // All corners are cut by amounts taken from the shorter side, each a little differently, so
    // the block looks hewn at any size of box.
    double e = art.outline, w = art.w, h = art.h, cut = std::min(w, h) * 0.16;
    cairo_move_to(art.cr, e + cut, e);
    for (auto [x, y] : {std::pair{w - e - cut * 0.6, e + cut * 0.2},
                        {w - e, e + cut},
                        {w - e - cut * 0.2, h - e - cut},
                        {w - e - cut * 1.2, h - e},
                        {e + cut * 0.7, h - e - cut * 0.1},
                        {e, h - e - cut * 0.8},
                        {e + cut * 0.3, e + cut * 1.1}}) {
        cairo_line_to(art.cr, x, y);
    }
    cairo_close_path(art.cr);
    art.paint(color);
    for (int i = 0; i < 5; ++i) {  // gleams run the way of the light
        // Gleams are spread evenly across, at chance heights, and each rises from lower left to
        // upper right.
        double x = w * (0.16 + 0.15 * i), y = h * (0.2 + 0.5 * Art::chance(i)),
               length = cut * (0.6 + Art::chance(i + 5));
        cairo_move_to(art.cr, x, y + length);
        cairo_line_to(art.cr, x + length * 0.7, y);
        art.stroke(Color("white").clear(0.85), std::clamp(cut * 0.16, 2.0, 7.0));
    }
}

// Balls of dust that swell, drift apart and thin out.
void puff(Art& art) {
    art.design(100, 100);
    int balls = art.number("balls");
    Color color = art.color("color");
    // The puff grows from 0.55 to 1, fast at first; after t = 0.5 the balls, but not their
    // distances, shrink again to 0.85.
    double grown = 0.55 + 0.45 * std::sqrt(art.t), shrink = 1 - 0.3 * std::max(0.0, art.t - 0.5);
    // The discs overlap heavily, so they are collected in a group and faded together; fading each
    // one would show the ink and shade beneath.
    cairo_push_group(art.cr);
    for (int pass = 0; pass < 3; ++pass) {  // one outline around all balls, then their two tones
        // The loop goes one past `balls` on purpose: the extra one, larger and without distance,
        // fills the middle, so 7 balls make 8 discs.
        for (int i = 0; i <= balls; ++i) {
            double angle = i * 2 * std::numbers::pi / balls, away = i == balls ? 0 : 27 * grown;
            double radius = (i == balls ? 24 : 14 + 6 * Art::chance(i)) * grown * shrink;
            double aside = pass == 2 ? radius * 0.14 : 0;
            art.oval(50 + std::cos(angle) * away - aside, 50 + std::sin(angle) * away * 0.85 - aside,
                     radius + (pass == 0 ? art.outline : 0) - aside);
            art.fill(pass == 0 ? Color("ink") : pass == 1 ? color.dark(0.16) : color);
        }
    }
    cairo_pop_group_to_source(art.cr);
    // Solid until t = 0.6, then thinner, down to 0.16 at t = 1.
    cairo_paint_with_alpha(art.cr, art.t < 0.6 ? 1 : 1 - (art.t - 0.6) * 2.1);
}

// The firework recipe draws "burst points=10", so that name and setting are used from other
// recipes too and must change together with them.
const Recipes recipes{
    {"burst", "a jagged flash, as around a hit", "color=orange core=gold points=12 waist=0.62", burst},
    {"rays", "beams that fade outward, to turn behind a prize", "color=gold/80 count=12", rays},
    {"flame", "licks over a looping sequence", "color=red", flame},
    {"ice", "a block of it, fills the box", "color=ice", ice},
    {"puff", "dust or cloud; swells and thins out over a sequence", "color=cream balls=7", puff},
};

}  // namespace
}  // namespace kit
