/*
 * Advances the running actions once a tick and stops each that answers something other than
 * `stillRunning`. Stopped entries stay in the list as gaps until the sweep that opens the next
 * tick.
 */
#include "scene/ActionRunner.h"

void ActionRunner::tick(float dt) {
    running_.sweep();
    // The count is taken beforehand, so an action started by a callback waits for the next tick.
    for (size_t i = 0, count = running_.size(); i < count; ++i) {
        Running& running = running_[i];
        if (!running_.runs(running)) continue;
        // Holds the node through the call, since a callback may drop the last other reference to
        // it.
        Ref<Object> target = running.owner->weak_from_this().lock();
        if (!target) continue;
        if (running.action->advance(dt) != Action::stillRunning) stop(running);
    }
}

Ref<Action> ActionRunner::add(Node& target, Ref<Action> action) {
    Running running;
    running.original = action;
    // One that was stopped may be in the middle of the very call that starts it again.
    if (action->isRunning() || action->started_) {
        int tag = action->tag();
        action = action->clone();
        action->setTag(tag);
    }
    action->begin(target);
    running.owner = &target;
    running.action = action;
    running_.add(std::move(running));
    return action;
}

void ActionRunner::stop(Running& entry) {
    if (!entry.owner) return;
    // Cancelled before `end`, so an `onStop` that stops the same entry again finds no owner and
    // returns.
    running_.cancel(entry);
    entry.action->end();
}

void ActionRunner::forget(Object& owner) {
    running_.forEach(owner, [&](Running& running) { running_.cancel(running); });
}
