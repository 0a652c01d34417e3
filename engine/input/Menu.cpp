/*
 * Turns touches into button presses. The menu remembers one finger and the item it pressed, both
 * weakly, and marks the item selected while that finger is on it; lifting it there activates the
 * item. Items show their state through updateLook, which runs after each change of state, and a
 * toggle item hands its state on to its faces.
 */
#include "input/Menu.h"

#include <algorithm>

static void fadeTree(const Node& node, uint8_t opacity) {
    for (const Ref<Node>& child : node.children()) {
        child->setOpacity(opacity);
        // Setting an item's opacity already fades its own children, so going into it again would
        // be double work.
        if (!dynamic_cast<MenuItem*>(child.get())) fadeTree(*child, opacity);  // an item has done so itself
    }
}

Ref<MenuItem> MenuItem::create(Ref<Node> normal, Ref<Node> selected, Handler handler) {
    return create(std::move(normal), std::move(selected), nullptr, std::move(handler));
}

Ref<MenuItem> MenuItem::create(Ref<Node> normal, Ref<Node> selected, Ref<Node> disabled, Handler handler) {
    auto item = std::make_shared<MenuItem>();
    item->setAnchor({0.5f, 0.5f});
    item->handler_ = std::move(handler);
    if (normal) {
        normal->setAnchor({0, 0});
        normal->setPosition({0, 0});
        item->setContentSize(normal->contentSize());
        item->addChild(normal);
    }
    item->normal_ = std::move(normal);
    // The others share its centre, so that a smaller one looks pressed in.
    for (const Ref<Node>& picture : {selected, disabled}) {
        if (!picture) continue;
        if (item->normal_) {
            Size size = item->normal_->contentSize();
            picture->setAnchor({0.5f, 0.5f});
            // Goes through the normal picture's transform, so its scale counts: 100 by 40 at scale
            // 1 gives the centre (50, 20).
            picture->setPosition(item->normal_->localTransform().apply({size.width / 2, size.height / 2}));
        }
        item->addChild(picture);
    }
    // Moved only now, since the loop above still reads both.
    item->selectedPicture_ = std::move(selected);
    item->disabledPicture_ = std::move(disabled);
    item->updateLook();
    return item;
}

void MenuItem::setEnabled(bool enabled) {
    enabled_ = enabled;
    // Disabling ends a press, and enabling again doesn't bring it back.
    if (!enabled) selected_ = false;
    updateLook();
}

void MenuItem::setSelected(bool selected) {
    selected_ = selected;
    updateLook();
}

void MenuItem::updateLook() {
    const Ref<Node>& wanted = !enabled_ ? disabledPicture_ : selected_ ? selectedPicture_ : normal_;
    // A missing picture falls back to the normal one, so a state without its own picture doesn't
    // leave the item blank.
    const Ref<Node>& shown = wanted ? wanted : normal_;
    for (const Ref<Node>& picture : {normal_, selectedPicture_, disabledPicture_}) {
        if (picture) picture->setVisible(picture == shown);
    }
}

void MenuItem::activate() {
    if (handler_) handler_(*this);
}

void MenuItem::setOpacity(uint8_t opacity) {
    Node::setOpacity(opacity);
    fadeTree(*this, opacity);
}

Ref<ToggleItem> ToggleItem::create(std::vector<Ref<MenuItem>> faces, Handler handler) {
    auto item = std::make_shared<ToggleItem>();
    item->setAnchor({0.5f, 0.5f});
    item->handler_ = std::move(handler);
    for (const Ref<MenuItem>& face : faces) {
        face->setAnchor({0, 0});
        face->setPosition({0, 0});
        item->addChild(face);
    }
    item->faces_ = std::move(faces);
    // With no faces this is refused, and the item stays at size 0 and can't be hit.
    item->setFace(0);
    return item;
}

void ToggleItem::setFace(int face) {
    // Keeps face_ a valid index whenever there are faces; the other methods rely on that without
    // checking the range.
    if (face < 0 || face >= static_cast<int>(faces_.size())) return;
    face_ = face;
    setContentSize(faces_[face]->contentSize());
    updateLook();
}

bool ToggleItem::isHit(Point world) const { return !faces_.empty() && faces_[face_]->isHit(world); }

void ToggleItem::activate() {
    // With three faces the order is 0, 1, 2 and then 0 again.
    if (!faces_.empty()) setFace((face_ + 1) % static_cast<int>(faces_.size()));
    MenuItem::activate();
}

void ToggleItem::updateLook() {
    for (const Ref<MenuItem>& face : faces_) {
        face->setVisible(face == faces_[face_]);
        // Every face gets the state, the hidden ones too, so that a switch shows the right
        // picture. This overrides what was set on a face directly.
        face->setEnabled(enabled());
        face->setSelected(isSelected());
    }
}

Ref<Menu> Menu::create(std::vector<Ref<MenuItem>> items) {
    auto menu = std::make_shared<Menu>();
    for (const Ref<MenuItem>& item : items) menu->addChild(item);
    menu->listenToTouches(touchPriority, true);
    return menu;
}

void Menu::setOpacity(uint8_t opacity) {
    Layer::setOpacity(opacity);
    fadeTree(*this, opacity);
}

bool Menu::isHit(const MenuItem& item, Point world) const {
    // The parent is checked because an item may be taken out of the menu between press and
    // release.
    return enabled_ && item.parent() == this && item.enabled() && item.isHit(world) && item.isShownAt(world);
}

bool Menu::touchBegan(Touch& touch) {
    Ref<MenuItem> item;
    // Runs from the last child to the first, so where items overlap the later one wins.
    for (size_t i = children().size(); i-- > 0 && !item;) {
        item = std::dynamic_pointer_cast<MenuItem>(children()[i]);
        if (item && !isHit(*item, touch.position())) item = nullptr;
    }
    if (!item) return false;
    Ref<Touch> first = finger_.lock();
    // Tests isDown as well, so a finger that was lifted without the menu hearing of it doesn't
    // block the next press.
    if (first && first->isDown()) return true;  // a second finger on a button is taken and does nothing
    finger_ = touch.ref<Touch>();
    pressed_ = item;
    item->setSelected(true);
    return true;
}

void Menu::touchMoved(Touch& touch) {
    Ref<MenuItem> item = pressed_.lock();
    if (!item || finger_.lock().get() != &touch) return;
    bool inside = isHit(*item, touch.position());
    // Sliding off only deselects the item; pressed_ stays, so sliding back selects it again.
    if (inside != item->isSelected()) item->setSelected(inside);
}

void Menu::touchEnded(Touch& touch) {
    Ref<MenuItem> item = finger_.lock().get() == &touch ? pressed_.lock() : nullptr;
    // Clears the press before the handler runs, so the handler finds the menu ready for a new one.
    // The item was fetched above because this call resets pressed_, and that reference keeps it
    // alive while it activates.
    touchCancelled(touch);
    if (item && isHit(*item, touch.position())) item->activate();
}

void Menu::touchCancelled(Touch& touch) {
    // The end of any other finger must not release the button.
    if (finger_.lock().get() != &touch) return;
    finger_.reset();
    if (Ref<MenuItem> item = pressed_.lock()) item->setSelected(false);
    pressed_.reset();
}
