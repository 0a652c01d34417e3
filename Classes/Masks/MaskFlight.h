// How masks fly: in legs, each along a curve from where the last one ended. A mask comes in, attacks or comes
// round again, and hovers after it was hurt. Points are the reference frame's.
#pragma once

#include <optional>

#include "base/Geometry.h"

class RandomSource;
struct MaskPace;

enum class MaskPlace { Left, Middle, Right };

enum class LegKind {
    Entry,   // from off stage, or a loop around its place
    Attack,  // down at the hero and back; the middle mask crosses above him
    Hover,
};

struct Leg {
    float seconds;
    Point start, first, second, end;

    Point speedAtStart() const;
};

struct FlightMood {
    int round = 1;          // theatres reached
    bool gear = false;      // the hero wears one: attacks keep off his head
    bool hurried = false;   // by any power of his
    bool surprise = false;  // it attacks as it comes: a little slower
};

// Without a last place it comes from off stage.
Leg flightLeg(MaskPlace place, LegKind kind, std::optional<Point> from, const FlightMood& mood,
              RandomSource& random);

// What follows a leg. `attacks` were flown in a row.
LegKind nextLeg(LegKind last, int attacks, bool mayAttack, const MaskPace& pace, RandomSource& random);
