// Runs the actions of all nodes, once a tick, in the order they were started.
#pragma once

#include "scene/Action.h"
#include "scene/OwnedList.h"

class ActionRunner {
public:
    void tick(float dt);
    void clear() { running_.clear(); }
    size_t actionCount() const { return running_.size(); }

private:
    friend class Object;
    friend class Node;
    struct Running : OwnedEntry {
        Ref<Action> action;
        Ref<Action> original;  // the one asked for; `action` may be a copy of it
    };

    Ref<Action> add(Node& target, Ref<Action> action);
    void stop(Running& entry);
    // For an owner that dies: its actions are dropped without a last word.
    void forget(Object& owner);
    void setPaused(Object& owner, PauseReason reason, bool paused) {
        running_.setPaused(owner, reason, paused);
    }

    OwnedList<Running> running_;
};
