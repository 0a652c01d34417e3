// A wheel that the player turns by hand: it follows the finger, coasts to the nearest division and stops
// there. What shall turn hangs in contentNode(). A wheel with rules or sounds of its own overrides
// mayStopOn and playClick. No screen shows one yet; the spin box has a wheel of its own.
#pragma once

#include "scene/Layer.h"

class SpinLayer : public Layer {
public:
    explicit SpinLayer(Size size, int divisions = 53);

    Node& contentNode() { return *content_; }
    int currentDivision() const { return currentDivision_; }
    // Touches count between the two; the wheel's middle may hold a button.
    void setTouchRadii(float inner, float outer);
    // Where division 0 is at rest.
    void setSpinOffset(float degrees) { spinOffset_ = degrees; }
    // Goes on to the next division every 9 seconds until somebody touches the wheel.
    void setAutospin(bool autospin) { autospin_ = autospin; }

    float rotationForDivision(int division) const;
    int divisionForRotation(float degrees) const;
    void spinToSegment(int division) { spinToRotation(rotationForDivision(division)); }
    // Ends on the allowed division that is nearest to this rotation.
    void spinToRotation(float degrees);

    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void update(float dt) override;

protected:
    virtual bool mayStopOn(int /*division*/) { return true; }
    // At every division that passes.
    virtual void playClick() {}
    void onEnterStage() override;

private:
    int nearestAllowed(int division);
    Point fromCenter(const Touch& touch) const;
    void spinOn();
    void turn();

    Ref<Node> content_ = Node::create();
    int divisions_;
    int currentDivision_ = 0;
    float spinOffset_ = 0;
    float innerRadius_ = 0;
    float outerRadius_;

    float target_ = 0;  // the rotation that the wheel turns to
    bool turning_ = false;
    bool autospin_ = false;
    float restingTime_ = 0;

    Touch* finger_ = nullptr;  // ours until it ends
    float fingerAngle_ = 0;
    bool dragged_ = false;
};
