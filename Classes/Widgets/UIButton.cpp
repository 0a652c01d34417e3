/*
 * Makes buttons from sprite frames and accepts a point only when the button is enabled, covers it
 * and is shown there.
 */
#include "Widgets/UIButton.h"

Ref<UIButton> UIButton::fromFrame(std::string_view frameName, Handler onRelease) {
    auto button = std::make_shared<UIButton>();
    button->setFrame(frameName);
    button->setOnReleaseWithSelector(std::move(onRelease));
    return button;
}

bool UIButton::isHit(Point world) const { return enabled_ && covers(world) && isShownAt(world); }
