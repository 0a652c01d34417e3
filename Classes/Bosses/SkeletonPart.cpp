/*
 * Launches a sprite with two actions side by side: TumbleAway carries it for as long as the
 * shrinking lasts, and the shrinking ends by removing it.
 */
#include "Bosses/SkeletonPart.h"

#include <cmath>

#include "Effects/TumbleAway.h"
#include "actions/Actions.h"

void SkeletonPart::launch(Node& layer, std::string_view picture, Point from, Degrees angle,
                          const Flight& flight) {
    auto piece = std::make_shared<SkeletonPart>();
    piece->setFrame(picture);
    piece->setPosition(from);
    piece->setScale(flight.scale);
    layer.addChild(piece);

    float seconds = 0;
    std::vector<Ref<Action>> shrinking;
    for (const auto& shrink : flight.shrinks) {
        // For ofLimb 0.2 + 0.2 + 0.1 make 0.5 seconds, while the scale goes from 0.5 to 0.4, 0.3
        // and 0.
        seconds += shrink.seconds;
        shrinking.push_back(act::scaleTo(shrink.seconds, shrink.scale));
    }
    shrinking.push_back(act::remove());
    const float way = radians(angle.value);
    const Point velocity = flight.speed * Point(std::cos(way), std::sin(way));
    piece->runAction(std::make_shared<TumbleAway>(seconds, velocity, flight.fall));
    piece->runAction(act::sequence(shrinking));
}
