#include "Bosses/SkeletonPart.h"

#include <cmath>

#include "actions/Actions.h"

namespace {

class TumbleAway : public TimedAction {
public:
    TumbleAway(float seconds, Point velocity, float fall)
        : TimedAction(seconds), velocity_(velocity), fall_(fall) {}
    Ref<Action> clone() const override { return std::make_shared<TumbleAway>(duration(), velocity_, fall_); }

protected:
    void onStart() override {
        TimedAction::onStart();
        start_ = target().position();
    }
    void step(float progress) override {
        const float seconds = progress * duration();
        target().setPosition(start_ + velocity_ * seconds - Point(0, fall_ * seconds * seconds));
        target().setRotation(target().rotation() + 10);
    }

private:
    Point velocity_;
    float fall_;
    Point start_{0, 0};
};

}  // namespace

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
        seconds += shrink.seconds;
        shrinking.push_back(act::scaleTo(shrink.seconds, shrink.scale));
    }
    shrinking.push_back(act::remove());
    const float way = radians(angle.value);
    const Point velocity = flight.speed * Point(std::cos(way), std::sin(way));
    piece->runAction(std::make_shared<TumbleAway>(seconds, velocity, flight.fall));
    piece->runAction(act::sequence(shrinking));
}
