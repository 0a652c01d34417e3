/*
 * Offers each new touch to the listening layers in turn and records a claim for those that take
 * it. Moves, the release and cancellations then follow the claims, not the listeners. Both kinds
 * of entry draw their order from one rising counter, which tells them apart even after callbacks
 * have changed the vectors. That is why the loops here search afresh after a callback instead of
 * keeping iterators.
 */
#include "scene/TouchDispatcher.h"

#include <algorithm>
#include <tuple>

#include "scene/Layer.h"

namespace {

// Whoever is called lives until the call returns; an object in its destructor is called no more.
Ref<Layer> hold(Layer* layer) { return std::static_pointer_cast<Layer>(layer->weak_from_this().lock()); }

bool canHold(const Layer& layer) {
    return layer.listensToTouches() && layer.isOnStage() && layer.hearsInput();
}

// Searches against the drawing order: children with z of 0 or more from last to first, then the
// node itself, then the children below it. With children at z -1, 0 and 2 it asks 2, 0, the node,
// -1. This needs children sorted by z. An invisible node rules out its whole subtree.
Ref<Layer> topmostBackKeyLayer(Node& node) {
    if (!node.visible()) return nullptr;
    auto children = node.children();
    size_t i = children.size();
    for (; i > 0 && children[i - 1]->z() >= 0; --i) {
        if (auto layer = topmostBackKeyLayer(*children[i - 1])) return layer;
    }
    auto* layer = dynamic_cast<Layer*>(&node);
    if (layer && layer->backKeyEnabled() && layer->hearsInput()) return hold(layer);
    for (; i > 0; --i) {
        if (auto layer = topmostBackKeyLayer(*children[i - 1])) return layer;
    }
    return nullptr;
}

}  // namespace

void TouchDispatcher::press(int finger, Point position) {
    if (Ref<Touch> lost = find(finger)) finish(lost, true);  // its release never came
    if (blocked_) return;
    auto touch = std::make_shared<Touch>(finger, position);
    // Listed before it is offered, so that a callback which cancels all touches finds this one too
    // and thereby ends the offer.
    touches_.push_back(touch);
    offer(*touch);
}

void TouchDispatcher::offer(Touch& touch) {
    // Whoever is switched on or comes on stage meanwhile waits for the next press.
    for (const Listener& listener : listenersInTurn()) {
        if (!touch.down_ || touch.takenOver_) return;
        // The list walked is a copy, and its layer may be gone by now. This check compares order
        // numbers only, so it has to come before the pointer is used.
        if (!listens(listener)) continue;
        Ref<Layer> layer = hold(listener.layer);
        if (!layer || !canHold(*layer)) continue;

        // The call stands first so that it is made in either case; the answer counts for
        // single-touch layers only, others always claim.
        bool claimed = layer->touchBegan(touch) || !listener.single;
        // A layer that took the touch over inside touchBegan has its claim already.
        if (!claimed || holds(*layer, touch)) continue;
        // The callback may have ended the touch, handed it on or switched its layer off. The layer
        // then hears of a cancellation at once, as no claim is left to bring it one later.
        if (touch.down_ && !touch.takenOver_ && canHold(*layer)) {
            claims_.push_back({&touch, layer.get(), nextOrder_++});
        } else {
            layer->touchCancelled(touch);
        }
        if (listener.swallow) return;
    }
}

std::vector<TouchDispatcher::Listener> TouchDispatcher::listenersInTurn() const {
    struct Candidate {
        Listener listener;
        std::vector<int> place;
    };
    std::vector<Candidate> candidates;
    for (const Listener& listener : listeners_) {
        if (canHold(*listener.layer)) candidates.push_back({listener, listener.layer->drawingPlace()});
    }
    // False sorts before true, so single-touch layers lead. The places are swapped between the
    // sides to put the greater one first: at equal priority {0, 3} comes before {0, 1}.
    std::ranges::sort(candidates, [](const Candidate& a, const Candidate& b) {
        return std::forward_as_tuple(!a.listener.single, a.listener.priority, b.place) <
               std::forward_as_tuple(!b.listener.single, b.listener.priority, a.place);
    });
    std::vector<Listener> inTurn;
    for (const Candidate& candidate : candidates) inTurn.push_back(candidate.listener);
    return inTurn;
}

bool TouchDispatcher::listens(const Listener& listener) const {
    // A layer that was removed and added again has a new order and doesn't count as the old
    // listener.
    return std::ranges::find(listeners_, listener.order, &Listener::order) != listeners_.end();
}

void TouchDispatcher::move(int finger, Point position) {
    Ref<Touch> touch = find(finger);
    if (!touch) return;
    touch->previous_ = touch->position_;
    touch->position_ = position;
    // Claims are appended with rising orders, so the first match is the next to serve. With claims
    // 4 and 7 and newcomers at 9, serving 4 sets unserved to 5 and finds 7; a claim made meanwhile
    // gets 9 or more and misses this move.
    const uint32_t newcomers = nextOrder_;
    for (uint32_t unserved = 0;;) {
        auto next = std::ranges::find_if(claims_, [&](const Claim& claim) {
            return claim.touch == touch.get() && claim.order >= unserved && claim.order < newcomers;
        });
        if (next == claims_.end()) return;
        unserved = next->order + 1;
        if (Ref<Layer> layer = hold(next->layer)) layer->touchMoved(*touch);
    }
}

void TouchDispatcher::release(int finger, Point position) {
    Ref<Touch> touch = find(finger);
    if (!touch) return;
    touch->previous_ = touch->position_;
    touch->position_ = position;
    finish(touch, false);
}

// The loop passes a copy, because finish erases the very element that it was read from.
void TouchDispatcher::cancelAll() {
    while (!touches_.empty()) finish(Ref<Touch>(touches_.back()), true);
}

void TouchDispatcher::setBlocked(bool blocked) {
    // Set first, so that a press from within a cancel callback is ignored.
    blocked_ = blocked;
    if (blocked) cancelAll();
}

void TouchDispatcher::finish(const Ref<Touch>& touch, bool cancelled) {
    std::erase(touches_, touch);
    // Cleared before the layers are told: takeOver then adds no claim for this touch, and the loop
    // below comes to an end.
    touch->down_ = false;
    while (endClaim([&](const Claim& claim) { return claim.touch == touch.get(); }, cancelled)) {
    }
}

void TouchDispatcher::cancelClaims(Layer& layer) {
    while (endClaim([&](const Claim& claim) { return claim.layer == &layer; }, true)) {
    }
}

void TouchDispatcher::cancelUnheard() {
    while (endClaim([](const Claim& claim) { return !claim.layer->hearsInput(); }, true)) {
    }
}

void TouchDispatcher::takeOver(Touch& touch, Layer& newHolder) {
    // Marked first, so that an offer still under way asks no further layer. The new holder's claim
    // is in place before the others hear that theirs is cancelled.
    touch.takenOver_ = true;
    if (touch.down_ && !holds(newHolder, touch)) claims_.push_back({&touch, &newHolder, nextOrder_++});
    auto isOther = [&](const Claim& claim) { return claim.touch == &touch && claim.layer != &newHolder; };
    while (endClaim(isOther, true)) {
    }
}

template <class F>
bool TouchDispatcher::endClaim(F matches, bool cancelled) {
    auto found = std::ranges::find_if(claims_, matches);
    if (found == claims_.end()) return false;
    // Copied and erased before the call, since the callback may change claims_ and must not find
    // this claim again.
    const Claim claim = *found;
    claims_.erase(found);
    Ref<Touch> touch = claim.touch->ref<Touch>();
    if (Ref<Layer> layer = hold(claim.layer)) {
        cancelled ? layer->touchCancelled(*touch) : layer->touchEnded(*touch);
    }
    return true;
}

bool TouchDispatcher::holds(const Layer& layer, const Touch& touch) const {
    return std::ranges::any_of(
        claims_, [&](const Claim& claim) { return claim.layer == &layer && claim.touch == &touch; });
}

Ref<Touch> TouchDispatcher::find(int finger) const {
    auto found = std::ranges::find(touches_, finger, &Touch::finger);
    return found == touches_.end() ? nullptr : *found;
}

void TouchDispatcher::add(Layer& layer, int priority, bool swallow, bool single) {
    // One entry per layer: adding it again replaces its settings and gives it a new order.
    std::erase_if(listeners_, [&](const Listener& listener) { return listener.layer == &layer; });
    listeners_.push_back({&layer, priority, nextOrder_++, swallow, single});
}

void TouchDispatcher::remove(Layer& layer) {
    std::erase_if(listeners_, [&](const Listener& listener) { return listener.layer == &layer; });
    cancelClaims(layer);
}

bool TouchDispatcher::pressBackKey(Node& root) {
    Ref<Layer> layer = topmostBackKeyLayer(root);
    if (layer) layer->backKeyPressed();
    return layer != nullptr;
}
