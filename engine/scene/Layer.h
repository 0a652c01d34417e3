// A node that takes input: touches with a priority, and the back key. Each is switched on by the
// layer itself and served only while the layer is on stage.
#pragma once

#include "scene/Node.h"
#include "scene/Touch.h"

class Layer : public Node {
public:
    static Ref<Layer> create() { return std::make_shared<Layer>(); }
    ~Layer() override;

    // Single touches: lower priorities are served first; of equal ones, the one drawn on top.
    // `touchBegan` claims a touch by returning true and then gets its moves and its end or cancel
    // (at once, if the layer can't hold the touch any more by then).
    // A claimed touch that is swallowed reaches nobody after this layer.
    void listenToTouches(int priority, bool swallow);
    // All touches that no single-touch layer swallowed; what `touchBegan` returns does not matter.
    void listenToAllTouches(int priority = 0);
    // Claimed touches are cancelled, as they are when the layer leaves the stage.
    void ignoreTouches();
    bool listensToTouches() const { return listensToTouches_; }
    // From now on the touch is this layer's alone: everybody else who holds it gets `touchCancelled`.
    // Only for a layer that listens.
    void takeOverTouch(Touch& touch);

    virtual bool touchBegan(Touch& /*touch*/) { return false; }
    virtual void touchMoved(Touch& /*touch*/) {}
    virtual void touchEnded(Touch& /*touch*/) {}
    virtual void touchCancelled(Touch& touch) { touchEnded(touch); }

    // One press reaches one layer: the topmost that listens and is not hidden.
    bool backKeyEnabled() const { return backKeyEnabled_; }
    void setBackKeyEnabled(bool enabled) { backKeyEnabled_ = enabled; }
    virtual void backKeyPressed() {}

    // Whether touches and the back key reach this layer and all below it. The nearest layer upward that
    // has a will of its own decides. Turning input off cancels the touches held there.
    enum class Input : uint8_t { AsParent, On, Off };
    void setInput(Input input);
    bool hearsInput() const;

protected:
    void onExitStage() override;

private:
    friend class TouchDispatcher;
    void listen(int priority, bool swallow, bool single);
    bool listensToTouches_ = false;
    bool backKeyEnabled_ = false;
    Input input_ = Input::AsParent;
};
