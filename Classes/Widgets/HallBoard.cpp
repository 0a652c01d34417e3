/*
 * Places a button by the distance of its node from the window's middle: the node keeps its even
 * place in the list, while the button inside it moves, shrinks and swings.
 */
#include "Widgets/HallBoard.h"

#include "actions/Actions.h"
#include "scene/Stage.h"

HallBoard::HallBoard(std::string_view frame, Point anchor, Perspective perspective)
    : perspective_(perspective), button_(UIButton::fromFrame(frame)) {
    button_->setAnchor(anchor);
    addChild(button_);
}

void HallBoard::whenTapped(std::function<void()> tapped) {
    button_->setOnReleaseWithSelector([tapped = std::move(tapped)](UIButton&) { tapped(); });
}

void HallBoard::update(float /*dt*/) {
    const float middle = stage().windowSize().width / 2;
    const float distance = toWorld({0, 0}).x;
    const Hanging hanging = hangBoard(distance, perspective_);
    button_->setVisible(hanging.scale > 0);
    // Taking the distance off undoes the node's own place. A shrinking board at 376 hangs about 50
    // nearer, so its button stands 326 from the middle.
    button_->setPosition(hanging.place + Point(middle - distance, 0));
    button_->setScale(hanging.scale);
}

bool HallBoard::isCentred() const {
    const float distance = toWorld({0, 0}).x;
    return distance >= -2 && distance <= 3;
}

void HallBoard::sway(int side, float delaySeconds) {
    const float degrees = 3 * static_cast<float>(side);
    if (side != 0)
        swing(isSwaying_,
              {act::delay(delaySeconds), act::rotateBy(0.15f, degrees), act::rotateBy(0.15f, -degrees)});
}

void HallBoard::refuse() {
    swing(isRefusing_,
          {act::rotateBy(0.1f, -1), act::rotateBy(0.1f, 1), act::rotateBy(0.1f, 1), act::rotateBy(0.1f, -1)});
}

void HallBoard::swing(bool& isSwinging, std::vector<Ref<Action>> steps) {
    // Further requests are dropped until the steps are done. The flag has to be a member, as it is
    // cleared after this method has returned.
    if (isSwinging) return;
    isSwinging = true;
    steps.push_back(act::call([&isSwinging] { isSwinging = false; }));
    button_->runAction(act::sequence(steps));
}
