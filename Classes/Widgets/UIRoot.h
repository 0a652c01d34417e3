// The root of a GUI tree: boards of pictures, texts and buttons that move, grow and turn as one. It leads
// a touch to the topmost button under it. The elements are nodes like any others.
#pragma once

#include "Widgets/UIButton.h"
#include "scene/Layer.h"
#include "text/BitmapLabel.h"

using UIElement = Node;  // holds others and shows nothing
using UISprite = Sprite;
using UILabel = BitmapLabel;

class UIRoot : public Layer {
public:
    static Ref<UIRoot> create();

    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch& touch) override;

private:
    // The button that this finger holds, or none.
    Ref<UIButton> heldBy(const Touch& touch) const;

    WeakRef<UIButton> held_;
    WeakRef<Touch> finger_;  // the one that counts
    bool isInside_ = false;
};
