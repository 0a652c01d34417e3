// Runs the timers of all objects, once a tick: first those that are due, in the order of their due
// times, then every `update`. Callbacks may schedule, cancel and remove whatever they like.
#pragma once

#include <compare>
#include <string>
#include <vector>

#include "scene/OwnedList.h"

class Scheduler {
public:
    // A tick's time goes by for the timers that there are; then those that are due run.
    void passTime(float dt);
    void runDue(float dt);
    void clear();
    size_t timerCount() const { return timers_.size() + updates_.size(); }

private:
    friend class Object;
    struct Timer : OwnedEntry {
        std::string name;
        Object::TimerCallback callback;
        double interval = 0;  // 0: every tick
        double remaining = 0;
        bool once = false;
    };
    struct Due {
        long long time;  // in units of the tolerance; the lower, the earlier it was due
        size_t index;    // the order scheduled
        auto operator<=>(const Due&) const = default;
    };

    void add(Object& owner, std::string_view name, float seconds, bool once, Object::TimerCallback callback);
    void cancel(Object& owner, std::string_view name);
    void cancelAll(Object& owner);
    bool isPending(const Object& owner, std::string_view name);
    void setUpdating(Object& owner, bool updating);
    void setPaused(Object& owner, PauseReason reason, bool paused);
    void runDueTimers(float dt);
    void runUpdates(float dt);

    OwnedList<Timer> timers_;
    OwnedList<OwnedEntry> updates_;
    std::vector<Due> due_;  // kept between ticks for its memory
};
