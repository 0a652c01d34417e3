// Who made the game: a list that rises by itself, round and round. A finger holds, drags and flings it.
#pragma once

#include "Widgets/ModalPopup.h"

class CreditsLayer : public ModalPopup {
public:
    static Ref<CreditsLayer> create() { return makeScreen<CreditsLayer>(); }
    CreditsLayer() : ModalPopup(PopupKind::Credits, ScreenId::Settings) {}

    bool init() override;
    void update(float dt) override;

    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch& touch) override { touchEnded(touch); }

private:
    void scrollBy(float way);

    Ref<Node> list_ = Node::create();
    WeakRef<Touch> finger_;
    float speed_ = 0;  // that a fling left, upward
};
