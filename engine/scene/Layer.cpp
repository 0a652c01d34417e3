/*
 * Connects a layer with the stage's touch dispatcher and decides whether input reaches it.
 * `listensToTouches_` remembers the registration, so that removal is asked for only after a
 * `listen`.
 */
#include "scene/Layer.h"

#include "base/Log.h"
#include "scene/Stage.h"

Layer::~Layer() {
    // The stage may be gone before the last layer, so its existence is asked first.
    if (listensToTouches_ && sharedExists<Stage>()) stage().touches().remove(*this);
}

void Layer::listenToTouches(int priority, bool swallow) { listen(priority, swallow, true); }
void Layer::listenToAllTouches(int priority) { listen(priority, false, false); }

void Layer::listen(int priority, bool swallow, bool single) {
    listensToTouches_ = true;
    stage().touches().add(*this, priority, swallow, single);
}

void Layer::ignoreTouches() {
    if (!listensToTouches_) return;
    listensToTouches_ = false;
    stage().touches().remove(*this);
}

void Layer::takeOverTouch(Touch& touch) {
    if (expect(listensToTouches_ && isOnStage(), "only a listening layer can hold a touch")) {
        stage().touches().takeOver(touch, *this);
    }
}

void Layer::setInput(Input input) {
    input_ = input;
    if (input == Input::Off) stage().touches().cancelUnheard();
}

bool Layer::hearsInput() const {
    // The search starts at the layer itself. With Off on a grandparent and On on the parent, a
    // layer left at AsParent hears input; where no layer decides, the answer is true.
    for (const Node* node = this; node; node = node->parent()) {
        auto* layer = dynamic_cast<const Layer*>(node);
        if (layer && layer->input_ != Input::AsParent) return layer->input_ == Input::On;
    }
    return true;
}

void Layer::onExitStage() {
    // Only the claims end here: `listensToTouches_` stays set for a later return to the stage.
    if (listensToTouches_) stage().touches().cancelClaims(*this);
}
