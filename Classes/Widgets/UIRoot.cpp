/*
 * Finds the topmost button under a touch and reports press, reset and release to it while one
 * finger holds it. Finger and button are kept weakly, so either may vanish during the touch.
 */
#include "Widgets/UIRoot.h"

#include <ranges>

// Children lie over their parent and later ones over earlier ones.
template <class Matches>
static Ref<UIButton> topmostButton(const Node& node, const Matches& matches) {
    for (const Ref<Node>& child : node.children() | std::views::reverse) {
        // A child's own subtree is searched before the child itself, because what it holds lies
        // over it.
        if (Ref<UIButton> found = topmostButton(*child, matches)) return found;
        auto button = std::dynamic_pointer_cast<UIButton>(child);
        if (button && matches(*button)) return button;
    }
    return nullptr;
}

Ref<UIRoot> UIRoot::create() {
    auto root = std::make_shared<UIRoot>();
    root->listenToTouches(0, true);
    return root;
}

Ref<UIButton> UIRoot::heldBy(const Touch& touch) const {
    return finger_.lock().get() == &touch ? held_.lock() : nullptr;
}

bool UIRoot::touchBegan(Touch& touch) {
    Ref<UIButton> button =
        topmostButton(*this, [&](const UIButton& each) { return each.isHit(touch.position()); });
    if (!button) return false;
    Ref<Touch> first = finger_.lock();
    if (first && first->isDown()) return true;  // a second finger on a button is taken and does nothing
    finger_ = touch.ref<Touch>();
    held_ = button;
    isInside_ = true;
    button->tell(button->onPress_);
    return true;
}

void UIRoot::touchMoved(Touch& touch) {
    Ref<UIButton> button = heldBy(touch);
    if (!button) return;
    const bool isInside = button->isHit(touch.position());
    // Only crossing the button's edge is reported, not each move.
    if (isInside == std::exchange(isInside_, isInside)) return;
    button->tell(isInside ? button->onPress_ : button->onReset_);
}

void UIRoot::touchEnded(Touch& touch) {
    Ref<UIButton> button = heldBy(touch);
    // The button is fetched first because this call clears the hold. The reset thus precedes the
    // release.
    touchCancelled(touch);
    if (button && button->isHit(touch.position())) button->tell(button->onRelease_);
}

void UIRoot::touchCancelled(Touch& touch) {
    Ref<UIButton> button = heldBy(touch);
    if (!button) return;
    held_.reset();
    finger_.reset();
    // This comes even if the finger had already slid off, so a handler may hear two resets in a
    // row.
    button->tell(button->onReset_);
}
