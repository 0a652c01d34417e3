/*
 * Works out curved ways onto the stage and straight ways off it. WayIn::before gives the place for
 * the time that is left, and comeIn wraps the same curve in an action, so both kinds of flight
 * come in alike. flyOut times a straight move to the edge that is reached first and then removes
 * the picture.
 */
#include "Fight/Wings.h"

#include <algorithm>

#include "actions/Actions.h"
#include "graphics/Sprite.h"

WayIn::WayIn(const StageView& view, Point start, Point speed) : start_(start), speed_(speed) {
    constexpr float width = 100;   // of what comes
    constexpr float lowest = 100;  // above the floor
    const Point way = speed * seconds;
    const bool fromLeft = start.x < StageView::middle.x;
    const Point outside(fromLeft ? view.left - width : view.right + width, std::max(start.y - way.y, lowest));
    // With this turn the curve begins outside and reaches the start at just the given speed. In a
    // window 1024 wide, a start at x 200 with 400 a second gives a turn of -100: before(0.5) is at
    // -100, before(0.25) at 75.
    turn_ = outside - start + way;
}

Point WayIn::before(float secondsLeft) const {
    const float left = secondsLeft / seconds;
    return start_ - speed_ * secondsLeft + turn_ * left * left;
}

namespace {

class ComeIn : public TimedAction {
public:
    explicit ComeIn(const WayIn& wayIn) : TimedAction(WayIn::seconds), wayIn_(wayIn) {}
    Ref<Action> clone() const override { return std::make_shared<ComeIn>(wayIn_); }

protected:
    void step(float progress) override {
        target().setPosition(wayIn_.before((1 - progress) * WayIn::seconds));
    }

private:
    WayIn wayIn_;
};

}  // namespace

Ref<Action> comeIn(const WayIn& wayIn) { return std::make_shared<ComeIn>(wayIn); }

void flyOut(const Ref<Sprite>& picture, Point speed, const StageView& view) {
    const auto secondsTo = [](float way, float speed) {
        constexpr float longest = 2;
        // No speed would divide by zero, and a picture already past the edge would get a negative
        // time; that one is removed at once.
        return speed == 0 ? longest : std::clamp(way / speed, 0.0f, longest);
    };
    const Point place = picture->position();
    const float edge = speed.x < 0 ? view.left : view.right;
    const float seconds = std::min(secondsTo(edge - place.x, speed.x),
                                   secondsTo((speed.y < 0 ? 0 : StageView::stage.height) - place.y, speed.y));
    picture->runAction(act::sequence(act::moveBy(seconds, speed * seconds), act::remove()));
}
