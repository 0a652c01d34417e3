/*
 * Places short-lived labels over the stage and fades them in and out. Signs know of each other
 * only through a shared tag on the scene's direct children, so no list has to be kept. The order
 * of calls matters: moveToFreePlace comes before floatSign, because a sign that already carries
 * the tag would find itself among the obstacles.
 */
#include "Gameplay/FloatingSigns.h"

#include <algorithm>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <limits>
#include <vector>

#include "Fight/DisplayPlaces.h"
#include "Fight/Fight.h"
#include "actions/Actions.h"

static constexpr int signTag = 131;

void keepFree(Node& node) { node.setTag(signTag); }

// The tag is set at once, so the sign holds its place even while it waits unseen. Removal at the
// end of the sequence frees that place again.
void floatSign(BitmapLabel& sign, PopTimes times) {
    keepFree(sign);
    sign.setOpacity(0);
    sign.runAction(act::sequence(act::delay(times.wait), act::fadeIn(times.fadeIn), act::delay(times.stay),
                                 act::fadeOut(0.1f), act::remove()));
}

void moveToFreePlace(const Fight& fight, BitmapLabel& sign) {
    const auto halfOf = [](const Node& node) {
        return Point(node.contentSize().width * node.scaleX(), node.contentSize().height * node.scaleY()) /
               2.0f;
    };
    // Half the drawn size, scale included. The sums below take a node's position to be its middle.
    const Point half = halfOf(sign);
    // Posts and valance hang before the stage.
    const Point bottomLeft(besidePost(fight.view, {44, 0}));
    const Point topRight(besidePost(fight.view, {980, 0}).x, DisplayPlaces(fight.view).valance);
    // Keeps the whole sign inside the frame, not just its middle. A sign larger than the frame
    // would turn the bounds around, and clamp has no defined result then.
    const auto inSight = [&](Point place) { return glm::clamp(place, bottomLeft + half, topRight - half); };
    const Point wanted = inSight(sign.position());

    // Where the sign's middle would make it cover another one.
    struct Taken {
        Point from, to;
        // The edges themselves count as free. They have to, since the candidate columns and rows
        // lie exactly on them.
        bool holds(Point p) const { return p.x > from.x && p.x < to.x && p.y > from.y && p.y < to.y; }
    };
    std::vector<Taken> taken;
    // The nearest free place lies straight aside from the wanted one, or in a corner between two others.
    std::vector<float> columns{wanted.x}, rows{wanted.y};
    for (const auto& node : fight.stage.scene().children()) {
        if (node->tag() != signTag) continue;
        constexpr Point gap(14, 2);  // words side by side would read as one
        // Growing the other sign by half of this one turns the overlap test into a test of one
        // point. With half widths 50 and 30, an other sign at x 400 blocks 306 to 494; at 494 the
        // left edge stands at 444, 14 beyond the other's right edge at 430.
        const Point reach = half + halfOf(*node) + gap;
        const Taken& other = taken.emplace_back(node->position() - reach, node->position() + reach);
        columns.insert(columns.end(), {other.from.x, other.to.x});
        rows.insert(rows.end(), {other.from.y, other.to.y});
    }

    // The wanted place is the first candidate, at distance 0, so it wins whenever it is free. If
    // no candidate is free, the sign stays there and covers another.
    Point nearest = wanted;
    float least = std::numeric_limits<float>::max();
    for (const float x : columns) {
        for (const float y : rows) {
            // The clamp can push a candidate back onto a sign, so the test for free space comes
            // after it.
            const Point place = inSight({x, y});
            const float distance = glm::distance(place, wanted);
            if (distance >= least ||
                std::ranges::any_of(taken, [&](auto& other) { return other.holds(place); }))
                continue;
            nearest = place;
            least = distance;
        }
    }
    sign.setPosition(nearest);
}
