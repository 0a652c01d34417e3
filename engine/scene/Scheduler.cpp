/*
 * Counts timers down in passTime, then has runDue collect those that are due, call them in order
 * and go on to the update pass. A timer added between the two calls has lost no time yet. Entries
 * only point at their owner, so it is locked for each call. Callbacks may change the lists during
 * a walk, so entries are reached by index and checked again right before use.
 */
#include "scene/Scheduler.h"

#include <algorithm>
#include <cmath>

#include "base/Log.h"

// Sums of 1/60 s miss round numbers by a hair; a timer of 0.2 s still runs in its 12th tick.
static constexpr double timeTolerance = 1e-6;

// Held while it is called. An object that is a plain member of another can't be.
static Ref<Object> ownerOf(const OwnedEntry& entry) {
    // Null when no shared pointer owns the object or its destructor already runs; both callers
    // skip the entry then.
    Ref<Object> owner = entry.owner->weak_from_this().lock();
    expect(owner, "a timer's owner has to be shared");
    return owner;
}

void Scheduler::passTime(float dt) {
    // Sweeping is done here, before due_ is filled with indexes into the list.
    timers_.sweep();
    updates_.sweep();
    for (size_t i = 0; i < timers_.size(); ++i) {
        if (timers_.runs(timers_[i])) timers_[i].remaining -= dt;
    }
}

void Scheduler::runDue(float dt) {
    runDueTimers(dt);
    runUpdates(dt);
}

void Scheduler::clear() {
    timers_.clear();
    updates_.clear();
}

void Scheduler::runDueTimers(float dt) {
    due_.clear();
    for (size_t i = 0; i < timers_.size(); ++i) {
        const Timer& timer = timers_[i];
        if (timers_.runs(timer) && timer.remaining <= timeTolerance) {
            // Rounding makes nearly equal times equal, so that the index decides. A timer at
            // -0.010 s gets -10000 and runs before one at -0.002 s with -2000.
            due_.push_back({std::llround(timer.remaining / timeTolerance), i});
        }
    }
    std::ranges::sort(due_);
    for (const Due& due : due_) {
        Timer& timer = timers_[due.index];
        if (!timers_.runs(timer)) continue;  // an earlier callback cancelled or paused it
        const Ref<Object> owner = ownerOf(timer);
        if (!owner) continue;
        // A late run shortens the next wait: an interval of 0.2 with -0.005 remaining leaves
        // 0.195, so delays don't add up.
        if (timer.once) {
            timers_.cancel(timer);
        } else {
            // A tick longer than the interval runs the timer once; the rest is dropped.
            timer.remaining = std::max(timer.remaining + timer.interval, 0.0);
        }
        // A timer with interval 0 gets the tick's dt, one of 0.5 s gets 0.5.
        timer.callback(std::max(static_cast<float>(timer.interval), dt));
    }
}

void Scheduler::runUpdates(float dt) {
    // The count is read once, so the walk doesn't grow with what updates add.
    for (size_t i = 0, count = updates_.size(); i < count; ++i) {
        if (!updates_.runs(updates_[i])) continue;
        if (const Ref<Object> owner = ownerOf(updates_[i])) owner->update(dt);
    }
}

void Scheduler::add(Object& owner, std::string_view name, float seconds, bool once,
                    Object::TimerCallback callback) {
    // An owner has one timer per name; scheduling it again starts it anew.
    cancel(owner, name);
    Timer timer;
    timer.owner = &owner;
    timer.name = name;
    timer.callback = std::move(callback);
    timer.interval = timer.remaining = seconds;
    timer.once = once;
    timers_.add(std::move(timer));
}

void Scheduler::cancel(Object& owner, std::string_view name) {
    timers_.forEach(owner, [&](Timer& timer) {
        if (timer.name == name) timers_.cancel(timer);
    });
}

void Scheduler::cancelAll(Object& owner) {
    timers_.forEach(owner, [&](Timer& timer) { timers_.cancel(timer); });
    setUpdating(owner, false);
}

bool Scheduler::isPending(const Object& owner, std::string_view name) {
    return timers_.find(owner, [&](const Timer& timer) { return timer.name == name; });
}

void Scheduler::setUpdating(Object& owner, bool updating) {
    OwnedEntry* entry = updates_.find(owner, [](const OwnedEntry&) { return true; });
    if (updating && !entry) {
        OwnedEntry added;
        added.owner = &owner;
        updates_.add(added);
    }
    if (!updating && entry) updates_.cancel(*entry);
}

void Scheduler::setPaused(Object& owner, PauseReason reason, bool paused) {
    timers_.setPaused(owner, reason, paused);
    updates_.setPaused(owner, reason, paused);
}
