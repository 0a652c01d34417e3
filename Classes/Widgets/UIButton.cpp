#include "Widgets/UIButton.h"

Ref<UIButton> UIButton::fromFrame(std::string_view frameName, Handler onRelease) {
    auto button = std::make_shared<UIButton>();
    button->setFrame(frameName);
    button->setOnRelease(std::move(onRelease));
    return button;
}

bool UIButton::isHit(Point world) const {
    if (!enabled_ || !covers(world)) return false;
    for (const Node* node = this; node; node = node->parent()) {
        if (!node->visible()) return false;
    }
    return true;
}
