// Buttons. A menu holds items at its own positions, serves touches before other layers and swallows
// what an item takes. An item fires when the finger that pressed it is lifted on it. Menu and items pass
// their opacity on to all they hold, since a button is one thing to the eye.
#pragma once

#include <functional>
#include <vector>

#include "graphics/Sprite.h"
#include "scene/Layer.h"

// As large as its normal picture, which stands at its lower left corner; anchored at its centre.
class MenuItem : public Node {
public:
    using Handler = std::function<void(MenuItem&)>;
    // The selected and disabled pictures may be missing; the normal one then stays.
    static Ref<MenuItem> create(Ref<Node> normal, Ref<Node> selected, Handler handler);
    static Ref<MenuItem> create(Ref<Node> normal, Ref<Node> selected, Ref<Node> disabled, Handler handler);

    bool enabled() const { return enabled_; }
    void setEnabled(bool enabled);
    // Whether a finger holds it down; may be polled each frame.
    bool isSelected() const { return selected_; }

    void setOpacity(uint8_t opacity) override;

protected:
    friend class Menu;
    friend class ToggleItem;
    virtual bool isHit(Point world) const { return normal_ && normal_->covers(world); }
    virtual void setSelected(bool selected);
    virtual void activate();
    // Shows the picture that fits the item's state.
    virtual void updateLook();

private:
    Ref<Node> normal_;
    Ref<Node> selectedPicture_;
    Ref<Node> disabledPicture_;
    Handler handler_;
    bool enabled_ = true;
    bool selected_ = false;
};

// Shows one of several faces and has already switched to the next when its handler runs. The faces' own
// handlers are not called.
class ToggleItem : public MenuItem {
public:
    static Ref<ToggleItem> create(std::vector<Ref<MenuItem>> faces, Handler handler);
    int face() const { return face_; }
    void setFace(int face);

protected:
    bool isHit(Point world) const override;
    void activate() override;
    void updateLook() override;

private:
    std::vector<Ref<MenuItem>> faces_;
    int face_ = 0;
};

// Its items are its children: more may be added and removed like any node's.
class Menu : public Layer {
public:
    static constexpr int touchPriority = -128;

    static Ref<Menu> create(std::vector<Ref<MenuItem>> items = {});
    // Apart from the items' own switches.
    bool enabled() const { return enabled_; }
    void setEnabled(bool enabled) { enabled_ = enabled; }
    void setOpacity(uint8_t opacity) override;

    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch& touch) override;

private:
    bool isHit(const MenuItem& item, Point world) const;

    bool enabled_ = true;
    WeakRef<MenuItem> pressed_;
    WeakRef<Touch> finger_;  // the one that counts
};
