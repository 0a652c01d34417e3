// Closed rings of light to stand in: soft all round, and clear in the middle. They move over a loop.
#include <cmath>
#include <numbers>

#include "art/Easel.h"

namespace kit {
namespace {

constexpr double pi = std::numbers::pi;
constexpr int steps = 360;

// Light that is strongest at that radius and fades to both sides.
void ringOfLight(Art& art, const Color& color, double radius, double inside, double outside) {
    const double rim = radius + outside;
    cairo_pattern_t* light = cairo_pattern_create_radial(50, 50, 0, 50, 50, rim);
    constexpr int stops = 8;  // each side falls off in a curve, not in a straight line
    const auto stop = [&](double at, double strength) {
        cairo_pattern_add_color_stop_rgba(light, at / rim, color.r, color.g, color.b, color.a * strength);
    };
    const auto falloff = [](double part) { return std::pow(std::cos(part * pi / 2), 2); };
    for (int i = stops; i > 0; --i) stop(radius - inside * i / stops, falloff(double(i) / stops));
    for (int i = 0; i <= stops; ++i) stop(radius + outside * i / stops, falloff(double(i) / stops));
    art.oval(50, 50, rim);
    cairo_set_source(art.cr, light);
    cairo_pattern_destroy(light);
    cairo_fill(art.cr);
}

void halo(Art& art) {
    art.design(100, 100);
    ringOfLight(art, art.color("color"), art.number("radius"), art.number("inside"), art.number("outside"));
}

// Tongues grow out of a ring, all leaning the same way, and melt into the air.
void corona(Art& art) {
    art.design(100, 100);
    const int tongues = art.number("tongues");
    const double radius = art.number("radius"), reach = art.number("reach"), lean = art.number("lean");
    const Color color = art.color("color");
    for (int i = 0; i <= steps; ++i) {
        const double along = double(i) / steps * tongues, within = along - std::floor(along);
        const int tongue = static_cast<int>(along) % tongues;
        const double lick = std::sin(2 * pi * (art.t + Art::chance(tongue)));
        const double height = reach * (0.6 + 0.15 * Art::chance(tongue + 31) + 0.25 * lick);
        const double up = std::pow(std::sin(within * pi), 1.6);
        const double angle = 2 * pi * i / steps + lean * up * up / tongues;
        const double r = radius + height * up;
        cairo_line_to(art.cr, 50 + std::cos(angle) * r, 50 + std::sin(angle) * r);
    }
    cairo_close_path(art.cr);
    art.inside([&] { ringOfLight(art, color, radius, art.number("inside"), reach * 1.15); });
}

// A current that runs round and closes on itself; every frame it takes another way.
void current(Art& art) {
    art.design(100, 100);
    constexpr int bends = 40;
    const int moment = std::lround(art.t * 97) + static_cast<int>(art.number("seed")) * 1000;
    const double radius = art.number("radius"), stray = art.number("stray"), width = art.number("width");
    const auto run = [&] {
        for (int i = 0; i < bends; ++i) {
            const double angle = 2 * pi * (i + 0.5 * Art::chance(moment + i)) / bends;
            const double r = radius + stray * (2 * Art::chance(moment * 3 + i * 7) - 1);
            cairo_line_to(art.cr, 50 + std::cos(angle) * r, 50 + std::sin(angle) * r);
        }
        cairo_close_path(art.cr);
    };
    const Color color = art.color("color");
    for (const double glow : {4.5, 2.8}) {
        run();
        art.stroke(color.clear(0.35), width * glow);
    }
    run();
    art.stroke(art.color("core"), width);
}

const Recipes recipes{
    {"halo", "a soft ring of light", "color=gold radius=40 inside=8 outside=10", halo},
    {"corona", "a ring of soft flames; licks over a loop",
     "color=orange radius=38 inside=5 reach=11 tongues=16 lean=1.5", corona},
    {"current", "a closed ring of lightning; every frame strikes anew",
     "color=sky core=white radius=41 stray=2 width=0.9 seed=0", current},
};

}  // namespace
}  // namespace kit
