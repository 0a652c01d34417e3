// What a head gear is put together from, as data: its helmet and the parts on it, where each comes from, how
// it is welded on and where it flies when the gear comes off. Each gear has such a table; BuiltGear reads it.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "App/GameTypes.h"
#include "base/Geometry.h"

// A flash of sparks, in the scene.
struct Weld {
    Point place;
    float scale = 1;
    float rotation = 0;
    bool isHeard = true;
};

enum class PartKind {
    Welded,   // flies in as the gear builds up, flies off at its end
    Trim,     // there while the gear is worn
    OnDemand  // shown when the gear wants it
};

struct GearPart {
    static constexpr int onHelmet = -1;

    std::string_view frame;
    Point place{0, 0};  // from the lower left corner of the picture that it sits on
    int z = 0;
    bool flip = false;
    PartKind kind = PartKind::Welded;

    Point comesFrom{0, 0};  // as seen from its place, like the next one
    Point fliesTo{0, 0};
    float delay = 0;  // seconds
    std::optional<Weld> weld = {};

    Point anchor{0.5f, 0.5f};
    float scale = 1;
    float rotation = 0;
    std::string_view animation = "";  // runs over and over while the gear is worn
    bool backAndForth = false;
    int on = onHelmet;  // or the number of an earlier part
};

// The stage jumps as heavy parts arrive.
struct Jolt {
    float at;  // seconds
    Point way;
};
inline constexpr Jolt sixJolts[] = {{0.4f, {0, -5}}, {0.7f, {-3, -3}}, {1.0f, {3, -3}},
                                    {1.3f, {5, 0}},  {1.6f, {-5, 0}},  {1.9f, {0, -5}}};

struct GearBuild {
    std::string_view helmet;
    BodyPart helmetBody;
    Point rest;  // of the helmet's middle, in the scene
    int z = 1;
    // The last welded one arrives last: then the gear is ready.
    std::span<const GearPart> parts;
    std::span<const Jolt> jolts = sixJolts;
    float fliesOffSeconds = 0.1f;  // 0: it is gone at once

    // The part that enemies and weapons can touch beside the helmet.
    std::optional<int> weapon = {};
    BodyPart weaponBody{};
};
