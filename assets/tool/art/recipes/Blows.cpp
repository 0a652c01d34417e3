// What a fight leaves in the air: hits, shards, smoke, sparks, trails. All of it runs over a sequence, from
// the first flash to the last wisp; a still picture chooses its moment with t.
#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>
#include <vector>

#include "art/Easel.h"

namespace kit {
namespace {

using std::numbers::pi;

// A streak with a thinner outline than a solid thing has.
void streak(Art& art, const Color& color, double width) {
    // Strokes whatever path the caller has left, twice: first wide in ink, then narrower in the
    // colour on top. The copy is needed because the first stroke uses up the path. With an outline
    // of 4 and a width of 3 the ink is 6.6 wide and shows 1.8 on either side.
    cairo_path_t* path = cairo_copy_path(art.cr);
    art.stroke("ink", width + art.outline * 0.9);
    cairo_append_path(art.cr, path);
    cairo_path_destroy(path);
    art.stroke(color, width);
}

// Starts fast and settles: 0 gives 0, 0.5 already gives 0.875, and 1 gives 1.
double quickly(double t) { return 1 - (1 - t) * (1 - t) * (1 - t); }

// 0..1 between two moments of t.
double span(double t, double from, double to) { return std::clamp((t - from) / (to - from), 0.0, 1.0); }

// Draws into a group and lays that down once, so parts that overlap fade as a single picture
// instead of showing through one another. At zero or less `draw` is not called at all. Values
// above 1 are cut to 1, which lets callers start at 1.5 or so to stay solid for a while before
// fading.
void faded(Art& art, double alpha, const std::function<void()>& draw) {
    if (alpha <= 0) return;
    cairo_push_group(art.cr);
    draw();
    cairo_pop_group_to_source(art.cr);
    cairo_paint_with_alpha(art.cr, std::min(alpha, 1.0));
}

// A jagged star that jumps out, then opens into a ring while chips fly off.
void hit(Art& art) {
    art.design(100, 100);
    // The star grows from 0.45 of its size to all of it, and the hole starts to open at t = 0.3.
    double grown = 0.45 + 0.55 * quickly(art.t), hole = span(art.t, 0.3, 1), size = 47 * grown;
    int points = art.number("points");
    Color color = art.color("color"), core = art.color("core");
    auto star = [&](double part) { art.star(50, 50, size * part, size * part * 0.62, points, 40 * art.t); };
    // Stays solid until the hole is a bit over a third open, at about t = 0.57, and is down to 0.2
    // at t = 1.
    faded(art, 1.5 - hole * 1.3, [&] {
        // Under the even-odd rule the oval inside the star is left open instead of being filled,
        // which turns the star into a ring.
        cairo_set_fill_rule(art.cr, CAIRO_FILL_RULE_EVEN_ODD);
        for (double ring : {1.0, 0.72}) {
            star(ring);
            if (hole > 0) art.oval(50, 50, size * 0.6 * hole * ring);
            cairo_path_t* path = cairo_copy_path(art.cr);
            art.fill(ring == 1 ? color : core);
            // The path is put back so that the outer star can also be stroked. The core has no
            // stroke, so its path must be cleared by hand, or it would stay for the next drawing.
            cairo_append_path(art.cr, path);
            cairo_path_destroy(path);
            if (ring == 1) art.stroke("ink", art.outline);
            cairo_new_path(art.cr);
        }
        cairo_set_fill_rule(art.cr, CAIRO_FILL_RULE_WINDING);
    });
    int chips = art.number("chips");
    for (int i = 0; i < chips; ++i) {
        // Each chip has its own slice of the circle and strays over at most 0.6 of it, so chips
        // stay spread out.
        double angle = (i + 0.6 * Art::chance(i)) * 2 * pi / chips;
        double away = 16 + 32 * quickly(art.t) * (0.7 + 0.3 * Art::chance(i + 9));
        // A chip keeps its size of 6 until t = 0.5 and has shrunk to about 0.55 at t = 1; under
        // 0.4 it is left out.
        double chip = 6 * (1 - span(art.t, 0.5, 1.05));
        if (chip < 0.4) continue;
        art.at(50 + std::cos(angle) * away, 50 + std::sin(angle) * away, i * 77 + art.t * 200, [&] {
            art.star(0, 0, chip, chip * 0.5, 3);
            streak(art, i % 2 ? core : color, 1.5);
            // The star is traced anew because the last stroke in `streak` has used up the path.
            art.star(0, 0, chip, chip * 0.5, 3);
            art.fill(i % 2 ? core : color);
        });
    }
}

// A disc that is struck to pieces.
void shards(Art& art) {
    art.design(100, 100);
    int count = art.number("count");
    Color color = art.color("color");
    double away = 24 * quickly(art.t), shrink = 1 - 0.45 * art.t;
    faded(art, 1.6 - 1.5 * art.t, [&] {
        // Two pieces share a sector: an even i is the wedge at the middle, the odd i after it the
        // piece outside. With i / 2 as the sector, 4 and 5 both lie in sector 2.
        for (int i = 0; i < count * 2; ++i) {
            bool outer = i % 2;
            double from = (i / 2) * 2 * pi / count, to = from + 2 * pi / count, middle = (from + to) / 2;
            // Both pieces of a sector take their common seam from the same key: wedge 4 ends at 14
            // + 5 * chance(5), and piece 5 begins there. Change one key without the other and the
            // unbroken disc shows gaps or overlaps.
            double inner = outer ? 14 + 5 * Art::chance(i) : 0,
                   rim = outer ? 27 : 14 + 5 * Art::chance(i + 1);
            double radius = (inner + rim) / 2, fly = away * (outer ? 1 : 0.5) * (0.7 + 0.5 * Art::chance(i));
            // The middle of the piece. Its corners are given relative to this point, so that it
            // turns and shrinks about itself while it flies; the outer pieces fly twice as far as
            // the wedges, before chance has its say.
            double x = std::cos(middle) * radius, y = std::sin(middle) * radius;
            art.at(50 + x + std::cos(middle) * fly, 50 + y + std::sin(middle) * fly + 12 * art.t * art.t,
                   art.t * 160 * (Art::chance(i + 3) - 0.5), [&] {
                       cairo_scale(art.cr, shrink, shrink);
                       // The first line_to begins the path, as there is no current point yet. The
                       // corner at `middle` is pushed out by 6 percent to hint at the round rim.
                       // For a wedge `inner` is 0, so its first and last corners meet in the
                       // centre.
                       for (auto [angle, r] : {std::pair{from, inner},
                                               {from, rim},
                                               {middle, rim * 1.06},
                                               {to, rim},
                                               {to, inner}}) {
                           cairo_line_to(art.cr, std::cos(angle) * r - x, std::sin(angle) * r - y);
                       }
                       cairo_close_path(art.cr);
                       art.paint(i % 3 ? color : color.light(0.3));
                   });
        }
    });
}

// Streaks that shoot out, hang and sink.
void firework(Art& art) {
    art.design(100, 100);
    int streaks = art.number("streaks");
    Color colors[] = {art.color("color"), art.color("second")};
    // The tail is the part of the reach that stays lit behind the tip: 0.62 up to t = 0.4, then
    // shorter, to about 0.09 at t = 1.
    double flown = quickly(span(art.t, 0, 0.7)), tail = 0.62 * (1 - span(art.t, 0.4, 1.1));
    double sunk = 12 * art.t * art.t;
    // The opening flash is another recipe, called by its name. It shrinks from 42 across at t = 0
    // to 15 just before t = 0.3.
    if (art.t < 0.3) art.draw("burst points=10", 50, 50, 34 - 90 * art.t + 8, 34 - 90 * art.t + 8);
    faded(art, 1 - span(art.t, 0.72, 1.08), [&] {
        for (int i = 0; i < streaks; ++i) {
            // Odd streaks are the inner ones; the flag also serves as index into `colors`, so they
            // take the second colour.
            bool inner = i % 2;
            double angle = i * 2 * pi / streaks, reach = (inner ? 27 : 42) * flown, back = reach * (1 - tail);
            double x = 50 + std::cos(angle) * reach, y = 50 + std::sin(angle) * reach + sunk;
            // The tail end sinks only 0.6 as far as the tip, so the streaks droop more and more as
            // t grows.
            cairo_move_to(art.cr, 50 + std::cos(angle) * back, 50 + std::sin(angle) * back + sunk * 0.6);
            cairo_line_to(art.cr, x, y);
            streak(art, colors[inner], 2.8);
            // Twinkling: the time in twelfths shifts the count, so at each step another third of
            // the streaks goes without its star.
            if (art.t > 0.4 && (i + int(art.t * 12)) % 3) {
                art.star(x, y, 3.4, 1.2, 4);
                art.fill("white");
            }
        }
    });
}

// Fills what lies around there; soft 0..1 is how much of the radius it takes to fade.
void vapour(Art& art, double x, double y, double radius, const Color& color, double soft) {
    // The colour is full up to radius * (1 - soft) and then runs out to nothing at the radius.
    // With a soft of 1 it fades right from the middle. The context holds its own reference to the
    // source, so the pattern can be destroyed before the fill.
    cairo_pattern_t* pattern = cairo_pattern_create_radial(x, y, radius * (1 - soft), x, y, radius);
    cairo_pattern_add_color_stop_rgba(pattern, 0, color.r, color.g, color.b, color.a);
    cairo_pattern_add_color_stop_rgba(pattern, 1, color.r, color.g, color.b, 0);
    cairo_set_source(art.cr, pattern);
    cairo_pattern_destroy(pattern);
    cairo_fill(art.cr);
}

// Smoke that wells up from the bottom, rolls outward and thins out: its outline and shades go first, then it
// turns to soft vapour.
void billow(Art& art) {
    art.design(100, 100);
    constexpr int ballCount = 22;
    Color color = art.color("color");
    struct Ball {
        double x, y, radius;
    };
    std::vector<Ball> balls;
    for (int i = 0; i < ballCount; ++i) {
        // Balls are born one after another, the last at about t = 0.38, yet all of them reach the
        // age of 1 at t = 1. Those not yet born are skipped, so at t = 0 there is no smoke.
        double born = 0.4 * i / ballCount, age = span(art.t, born, 1);
        if (age <= 0) continue;
        double aside = (Art::chance(i + 40) - 0.5) * 2,
               up = quickly(age) * (0.35 + 0.65 * Art::chance(i + 170));
        // A ball swells from 0.3 of its size to all of it by an age of about 0.23, and loses a
        // quarter again after 0.55.
        double radius =
            (7 + 8 * Art::chance(i + 290)) * std::min(1.0, 0.3 + age * 3) * (1 - 0.25 * span(age, 0.55, 1));
        // Balls start close to the middle line at a height of 84 and spread to four times that
        // distance as they climb, at the highest to 18.
        balls.push_back({50 + aside * 36 * (0.25 + 0.75 * quickly(age)), 84 - 66 * up, radius});
    }
    // The ink and the shade begin to blend into the main colour slightly before the edges soften,
    // so no dark fog is left when the vapour takes over.
    const double thin = span(art.t, 0.4, 0.65), soft = span(art.t, 0.45, 0.8);
    const Color tones[] = {Color("ink").mix(color, thin), color.dark(0.2).mix(color, thin), color};
    faded(art, 1 - span(art.t, 0.5, 1.02), [&] {
        // Each pass goes over all balls before the next begins. The enlarged ink discs thus lie
        // under the whole cloud and show only around its outside. The last pass moves up and left
        // and is smaller by the same amount, which leaves the shade showing at the lower right.
        for (int pass = 0; pass < 3; ++pass) {
            for (const Ball& ball : balls) {
                double aside = pass == 2 ? ball.radius * 0.16 : 0;
                double radius = ball.radius + (pass == 0 ? art.outline : 0) - aside;
                art.oval(ball.x - aside, ball.y - aside, radius);
                if (soft > 0)
                    vapour(art, ball.x - aside, ball.y - aside, radius, tones[pass], soft);
                else
                    art.fill(tones[pass]);
            }
        }
    });
}

// Lightning around a ring; every frame strikes anew.
void arcs(Art& art) {
    art.design(100, 100);
    // `moment` is cut to a whole number, so t = 0.5 gives 48. It goes into the keys for chance,
    // and so frames with another moment get other bolts.
    int count = art.number("count"), moment = art.t * 97;
    double radius = art.number("radius");
    for (int i = 0; i < count; ++i) {
        double start = i * 2 * pi / count + Art::chance(moment + i) * 2,
               length = 0.7 + Art::chance(moment + i + 5);
        for (int step = 0; step <= 6; ++step) {
            double angle = start + length * step / 6;
            // Steps 0 and 6 lie exactly on the ring; those between stray by up to 6.5 inward or
            // outward.
            double r = radius + (step % 6 ? 13 * (Art::chance(moment * 7 + i * 11 + step) - 0.5) : 0);
            // The stroke in `streak` empties the path, so the first point of each arc starts a new
            // line and the arcs are not joined.
            cairo_line_to(art.cr, 50 + std::cos(angle) * r, 50 + std::sin(angle) * r);
        }
        streak(art, art.color("color"), art.number("width"));
    }
}

// The trail of a swung weapon: a sickle from the top clockwise to the right; its tail follows over t.
void slash(Art& art) {
    art.design(100, 100);
    // `turn` is where the head stays, `from` where the tail is by now. The tail waits until t =
    // 0.25 and at t = 1 has covered about 0.79 of the way: 118 of 150 degrees. It never quite
    // catches up within the sequence.
    double turn = art.number("sweep") * pi / 180, from = turn * span(art.t, 0.25, 1.2),
           thick = art.number("thick");
    auto sickle = [&](double part) {
        constexpr int steps = 20;
        for (int i = 0; i <= 2 * steps; ++i) {
            // Runs out along the outer edge and back along the inner one: i = 20 gives 1, the tip,
            // and i = 30 gives 0.5 on the way back.
            double along = i <= steps ? double(i) / steps : 2 - double(i) / steps;
            double angle = from + (turn - from) * along - pi / 2;
            // The thickness is 0 at both ends and greatest near the head. Half way along, with a
            // thick of 24, it is about 9.
            double r = 46 - (i <= steps ? 0 : thick * part * std::pow(along, 1.4) * (1 - std::pow(along, 9)));
            // For a thinner part both edges move inward, which puts the core inside the band and
            // not on its outer edge.
            r -= thick * (1 - part) / 2 * along * (1 - std::pow(along, 9));
            cairo_line_to(art.cr, 50 + std::cos(angle) * r, 50 + std::sin(angle) * r);
        }
        cairo_close_path(art.cr);
    };
    faded(art, 1.15 - 0.5 * art.t, [&] {
        sickle(1);
        art.fill(art.color("color").clear(0.85));
        sickle(0.45);
        art.fill(art.color("core"));
    });
}

// What a weapon leaves in the air where its point has just passed: a sickle along a curve through the places
// that it had in so many frames. `head` runs over them, and the tail follows.
void swoosh(Art& art) {
    struct Point {
        double x, y;
    };
    std::vector<Point> via;
    std::istringstream numbers(art.text("via"));
    // Reads pairs until a number fails to parse; a last x without its y is dropped. The places are
    // given from the middle of the box.
    for (Point place; numbers >> place.x >> place.y;)
        via.push_back({art.w / 2 + place.x, art.h / 2 + place.y});
    // A curve needs at least one stretch between two places, and `at` relies on via[i + 1] being
    // there.
    if (via.size() < 2) return;
    // Finds the point at a fractional place: with four places, 2.5 lies half way between the third
    // and the fourth. Values before the first or beyond the last place stay at that end.
    const auto at = [&](double along) {
        const int last = static_cast<int>(via.size()) - 1,
                  i = std::clamp(static_cast<int>(along), 0, last - 1);
        const double t = std::clamp(along - i, 0.0, 1.0);
        // At either end of the row the missing neighbour is replaced by the end point itself.
        const Point &a = via[std::max(i - 1, 0)], &b = via[i], &c = via[i + 1],
                    &d = via[std::min(i + 2, last)];
        // A Catmull-Rom curve: it gives b at t = 0 and c at t = 1, with a and d only bending it,
        // so the trail runs through every place without a kink.
        const auto blend = [t](double a, double b, double c, double d) {
            return b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        };
        return Point{blend(a.x, b.x, c.x, d.x), blend(a.y, b.y, c.y, d.y)};
    };
    // Head and length are counted in places, not pixels. A head of 1 and a length of 1.6 put the
    // tail at -0.6, which `at` holds at the first place.
    const double head = art.number("head"), tail = head - art.number("length"), thick = art.number("thick");
    const auto sickle = [&](double part) {
        constexpr int steps = 24;
        std::vector<Point> inner;
        for (int i = 0; i <= steps; ++i) {
            const double along = double(i) / steps, where = tail + (head - tail) * along;
            const Point place = at(where), before = at(where - 0.05), after = at(where + 0.05);
            // The direction of travel comes from two points close by on either side. Where both
            // are held at the same end they coincide; the added 0.001 then avoids a division by
            // zero, and the sideways shift is 0.
            const double x = after.x - before.x, y = after.y - before.y, length = std::hypot(x, y) + 0.001;
            const double width = thick * std::pow(along, 1.4) * (1 - std::pow(along, 9));
            // `from` and `to` are the two edges of the band, measured sideways from the curve.
            // Part 1 covers 0 to the full width, and part 0.45 covers 0.275 to 0.725 of it,
            // centred in the larger one.
            const double from = width * (1 - part) / 2, to = width * (1 + part) / 2;
            cairo_line_to(art.cr, place.x - y / length * from, place.y + x / length * from);
            inner.push_back({place.x - y / length * to, place.y + x / length * to});
        }
        // The far edge is walked backwards, so that the outline goes round once without crossing
        // itself.
        for (auto point = inner.rbegin(); point != inner.rend(); ++point)
            cairo_line_to(art.cr, point->x, point->y);
        cairo_close_path(art.cr);
    };
    sickle(1);
    art.fill(art.color("color").clear(0.85));
    sickle(0.45);
    art.fill(art.color("core"));
}

// A hole that fire left in painted cloth: scorched paint, a charred ragged edge with sparks' holes beside it,
// and through it the wall behind the stage.
void burn(Art& art) {
    art.design(100, 100);
    // Each call of `chance` uses up one key, 49 in all for one burn, so whole seeds, which start
    // 100 apart, share none. The order of the calls fixes the picture: a call put in between
    // changes all that follow.
    int seed = art.number("seed") * 100;
    const auto chance = [&](double from, double to) { return from + (to - from) * Art::chance(seed++); };
    const double turns[] = {chance(0, 2 * pi), chance(0, 2 * pi), chance(0, 2 * pi)};
    const double wide = chance(0.8, 1), sparks = chance(0, 2 * pi);
    constexpr int steps = 44;
    double nibbles[steps];
    // Drawn once and kept, so that every hole traced below has the same ragged shape and the
    // smaller ones nest in the larger.
    for (double& nibble : nibbles) nibble = chance(-1, 1);
    const auto hole = [&](double size, double ragged) {
        for (int i = 0; i < steps; ++i) {
            const double angle = i * 2 * pi / steps;
            const double radius =
                size * (1 + 0.1 * std::sin(2 * angle + turns[0]) + 0.12 * std::sin(3 * angle + turns[1]) +
                        0.09 * std::sin(5 * angle + turns[2])) +
                ragged * nibbles[i];
            cairo_line_to(art.cr, 50 + radius * wide * std::cos(angle), 50 + radius * std::sin(angle));
        }
        cairo_close_path(art.cr);
        // The sparks' holes stay in their places, and only their radii follow `size`: at 31 they
        // are 3.24, 2.7 and 2.16. Sizes must stay above 22 for them to have any radius.
        for (int i = 0; i < 3; ++i) {
            const double angle = sparks + 1.9 * i;
            art.oval(50 + 41 * wide * std::cos(angle), 50 + 41 * std::sin(angle),
                     (size - 22) * (0.36 - 0.06 * i));
        }
    };
    // Five fills from 37 down to 33 lie on top of one another, so the scorching is one layer deep
    // at the rim and five deep near the hole.
    for (double size = 37; size > 32; --size) {
        hole(size, 1);
        art.fill("umber/18");
    }
    hole(31, 2);
    art.fill("ink");
    // The opening is 3.5 smaller than the ink below it; what remains of the ink is the charred
    // edge.
    hole(27.5, 2);
    art.inside([&] {
        art.draw("bricks color=wood- brick=13", 50, 50, 100, 100);
        art.box(0, 0, 100, 100);
        art.fade(0, 24, 0, 76, "night/85", "umber-/45");
    });
}

// A sphere to stand in; it breathes over a looping sequence, and its spikes turn.
void orb(Art& art) {
    art.design(100, 100);
    Color color = art.color("color");
    int spikes = art.number("spikes");
    // Spikes need room: with them the sphere has a radius of 40 and they reach out to 49.
    double turn = art.t * 2 * pi, radius = spikes ? 40 : 49 - art.outline;
    if (spikes) {
        for (int i = 0; i < spikes; ++i) {
            // Over one sequence the spikes move on by just one gap, 45 degrees with eight of them,
            // so the last picture leads into the first again.
            art.at(50, 50, (i + art.t) * 360 / spikes, [&] {
                // The foot lies at 38, the smallest radius that breathing leaves, so no gap opens
                // between spike and sphere.
                art.path("M -4.5 -38 L 0 -49 L 4.5 -38 Z");
                art.paint("silver");
            });
        }
    }
    // Width and height breathe against each other: with a radius of 40 it is 40 by 38 at t = 0 and
    // 38 by 40 at t = 0.5.
    double wide = radius * (1 - 0.025 * (1 - std::cos(turn))),
           tall = radius * (1 - 0.025 * (1 + std::cos(turn)));
    art.oval(50, 50, wide, tall);
    art.glow(50, 50, radius, color.clear(0.1), color.clear(0.62));
    art.oval(50, 50, wide - 1, tall - 1);
    // The light line goes on top of the dark one and leaves 0.8 of ink on either side.
    art.stroke("ink", 3.4);
    art.oval(50, 50, wide - 1, tall - 1);
    art.stroke(color.light(0.35), 1.8);
    // The gleams rock by up to 8 degrees and are back in place at t = 1. Each arc is stroked
    // before the next is begun, as cairo would otherwise join them with a straight line.
    art.at(50, 50, 8 * std::sin(turn), [&] {
        cairo_arc(art.cr, 0, 0, radius * 0.8, pi * 1.08, pi * 1.36);
        art.stroke(Color("white").clear(0.85), 4);
        cairo_arc(art.cr, 0, 0, radius * 0.8, pi * 1.43, pi * 1.47);
        art.stroke(Color("white").clear(0.85), 4);
        cairo_arc(art.cr, 0, 0, radius * 0.82, pi * 0.1, pi * 0.32);
        art.stroke(Color("white").clear(0.35), 3);
    });
}

const Recipes recipes{
    {"orb", "a clear sphere, with spikes or without; breathes over a loop", "color=sky spikes=0", orb},
    {"hit", "a flash that jumps out and opens into a ring", "color=orange core=gold points=11 chips=7", hit},
    {"shards", "a disc struck to pieces", "color=oak count=7", shards},
    {"firework", "streaks that shoot out, hang and sink", "color=red second=gold streaks=16", firework},
    {"billow", "smoke that wells up from the bottom", "color=cream", billow},
    {"arcs", "lightning around a ring", "color=sky count=4 radius=38 width=3", arcs},
    {"slash", "the sickle of a swung weapon; sweep in degrees", "color=gold core=white sweep=150 thick=24",
     slash},
    {"swoosh", "the trail of a weapon whose point passes these places (x y x y .., from the middle)",
     "via= head=1 length=1.6 color=gold core=white thick=40", swoosh},
    {"burn", "a hole burnt into painted cloth", "seed=0", burn},
};

}  // namespace
}  // namespace kit
