/*
 * Works out the curve and duration of a mask's next leg and chooses which kind comes next. Side
 * masks take fixed paths, while the middle mask's path depends on where it is. The mood then
 * changes the time and, with gear, the shape of the curve. Nothing is remembered here: the last
 * place, the attacks flown and the source of chance all come from the caller.
 */
#include "Masks/MaskFlight.h"

#include <algorithm>

#include "Curves/Curve.h"
#include "Masks/MaskPace.h"
#include "base/Random.h"

namespace {

// By theatres reached: the first to the fourth and later ones.
constexpr float seconds[3][3][4] = {
    {{1.2f, 1.0f, 0.9f, 0.8f}, {1.3f, 1.1f, 0.9f, 0.85f}, {0.6f, 0.55f, 0.5f, 0.45f}},   // left
    {{1.7f, 1.5f, 1.3f, 1.1f}, {0.9f, 0.8f, 0.7f, 0.65f}, {0.8f, 0.7f, 0.65f, 0.6f}},    // middle
    {{1.4f, 1.2f, 1.15f, 1.0f}, {1.4f, 1.2f, 1.0f, 0.95f}, {0.7f, 0.65f, 0.6f, 0.55f}},  // right
};

struct Path {
    Point start, first, second, end;
};
// The right side mirrors the left about x = 512: 200 becomes 1024 - 200 = 824. Change both
// together.
constexpr Path sidePaths[2][3] = {
    {{{50, 650}, {200, 550}, {180, 500}, {150, 450}},
     {{50, 650}, {164, 380}, {460, 230}, {150, 450}},
     {{150, 450}, {150, 500}, {140, 480}, {150, 450}}},
    {{{974, 650}, {824, 550}, {844, 500}, {874, 450}},
     {{974, 650}, {860, 380}, {564, 230}, {874, 450}},
     {{874, 450}, {874, 500}, {884, 480}, {874, 450}}},
};

Path sidePath(MaskPlace place, LegKind kind, bool gear) {
    const bool right = place == MaskPlace::Right;
    Path path = sidePaths[right][static_cast<int>(kind)];
    // With gear the third point moves 60 away from the middle: from 460 to 400 on the left, from
    // 564 to 624 on the right.
    if (kind == LegKind::Attack && gear) {
        if (right) path.first.y = 370;
        path.second.x = right ? 624 : 400;
    }
    return path;
}

// The middle mask has two ends to rest at, and dips between them as it crosses.
Path middlePath(LegKind kind, std::optional<Point> from, bool gear, RandomSource& random) {
    const Point left(420, gear ? 540 : 530), right(600, 550);
    const float dip = gear ? 530 : 460;
    // Without a last place, chance picks one of the two ends and the mask starts 300 above it.
    const Point start = from.value_or((random.below(2) ? right : left) + Point(0, 300));
    const bool fromLeft = start.x < 512;
    switch (kind) {
        // An entry swings over to the other end and comes back to its own, while an attack ends at
        // the other.
        case LegKind::Entry:
            return fromLeft ? Path{start, {520, left.y}, right, left}
                            : Path{start, {520, left.y}, left, right};
        case LegKind::Attack:
            return fromLeft ? Path{start, {487, dip}, {547, dip}, right}
                            : Path{start, {547, dip}, {487, dip}, left};
        case LegKind::Hover:
            break;
    }
    return fromLeft ? Path{start, {420, 570}, {420, 600}, left} : Path{start, {600, 580}, {600, 610}, right};
}

float hurry(MaskPlace place, LegKind kind) {
    const bool isLong = place == MaskPlace::Middle ? kind == LegKind::Entry : kind != LegKind::Hover;
    return isLong ? 0.1f : 0.05f;
}

}  // namespace

Point Leg::speedAtStart() const {
    constexpr float step = 0.01f;
    // The stretch covered in the first hundredth of the curve, divided by its time: 0.012 seconds
    // for a leg of 1.2.
    return (lagrangePoint(std::array{start, first, second, end}, step) - start) / (step * seconds);
}

Leg flightLeg(MaskPlace place, LegKind kind, std::optional<Point> from, const FlightMood& mood,
              RandomSource& random) {
    const Path path = place == MaskPlace::Middle ? middlePath(kind, from, mood.gear, random)
                                                 : sidePath(place, kind, mood.gear);
    // A left mask's attack in round 2 takes 1.1 seconds, or 1.0 if hurried. Rounds past 4 use the
    // last column.
    float time = seconds[static_cast<int>(place)][static_cast<int>(kind)][std::clamp(mood.round, 1, 4) - 1];
    if (mood.surprise) time += 0.2f;
    if (mood.hurried) time -= hurry(place, kind);
    return {time, from.value_or(path.start), path.first, path.second, path.end};
}

LegKind nextLeg(LegKind last, int attacks, bool mayAttack, const MaskPace& pace, RandomSource& random) {
    if (!mayAttack) return LegKind::Entry;
    if (last == LegKind::Entry) return LegKind::Attack;
    // After an entry an attack is certain; here it is left to chance. With a limit of 3 and 2
    // repeats, three rolls in ten attack again, and after three attacks in a row an entry must
    // follow.
    const bool repeats = random.below(10) < pace.repeatLimit && attacks <= pace.mostRepeats;
    return repeats ? LegKind::Attack : LegKind::Entry;
}
