// Leads fingers to the layers that listen, by priority, and remembers who claimed which touch.
// Layers may come, go and take touches over from inside any callback.
#pragma once

#include <cstdint>
#include <vector>

#include "scene/Touch.h"

class Layer;
class Node;

class TouchDispatcher {
public:
    // What the window reports, in window points. Unknown fingers are ignored.
    void press(int finger, Point position);
    void move(int finger, Point position);
    void release(int finger, Point position);
    // The system took all fingers away (the app went to the background).
    void cancelAll();

    // While blocked, fingers reach nobody: those that are down are cancelled, new ones ignored.
    void setBlocked(bool blocked);

    // Hands a press of the back key to the topmost listening layer below `root`; false when none listens.
    static bool pressBackKey(Node& root);

private:
    friend class Layer;
    struct Listener {
        Layer* layer;
        int priority;
        uint32_t order;  // of being switched on
        bool swallow;
        bool single;
    };
    struct Claim {
        Touch* touch;
        Layer* layer;
        uint32_t order;
    };

    void add(Layer& layer, int priority, bool swallow, bool single);
    void remove(Layer& layer);
    // A layer that is being destroyed is simply forgotten.
    void cancelClaims(Layer& layer);
    // Of layers whose input has been turned off.
    void cancelUnheard();
    void takeOver(Touch& touch, Layer& newHolder);

    // Who is asked first: single-touch layers, lower priorities, then what is drawn on top.
    std::vector<Listener> listenersInTurn() const;
    bool listens(const Listener& listener) const;
    Ref<Touch> find(int finger) const;
    void offer(Touch& touch);
    void finish(const Ref<Touch>& touch, bool cancelled);
    bool holds(const Layer& layer, const Touch& touch) const;
    // Ends the first claim that matches, then tells its layer; false when there is none.
    template <class F>
    bool endClaim(F matches, bool cancelled);

    std::vector<Ref<Touch>> touches_;
    // Callbacks change both lists at will: whoever walks one makes sure that the next one is still there.
    std::vector<Listener> listeners_;
    std::vector<Claim> claims_;
    uint32_t nextOrder_ = 0;
    bool blocked_ = false;
};
