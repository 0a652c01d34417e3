// What everything shared is made of. An Object is owned through Ref (a shared pointer) and can own
// timers: each is known by (owner, name), so scheduling a pending name only re-times it.
#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <utility>

#include "base/Ref.h"

// Who asked for a pause. An owner's timers and actions run again when no reason is left.
enum class PauseReason : uint8_t {
    Game = 1 << 0,      // the player paused
    Hold = 1 << 1,      // the owner holds still for a moment of its own
    Scene = 1 << 2,     // the scene presents something
    Reaction = 1 << 3,  // something that happened to the owner holds it
};

class Object : public std::enable_shared_from_this<Object> {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // Timers. The callback takes nothing or the seconds passed; the owner lives at least until it returns.
    template <class F>
    void scheduleOnce(std::string_view name, float delaySeconds, F callback) {
        addTimer(name, delaySeconds, true, timerCallback(std::move(callback)));
    }
    template <class F>
    void schedule(std::string_view name, float intervalSeconds, F callback) {
        addTimer(name, intervalSeconds, false, timerCallback(std::move(callback)));
    }
    void unschedule(std::string_view name);
    bool isScheduled(std::string_view name) const;
    // The per-frame `update` too.
    void unscheduleAll();

    // Calls `update` once a tick, after all timers.
    void scheduleUpdate();
    void unscheduleUpdate();
    virtual void update(float /*dt*/) {}

    // Holds the timers and actions that run now; what is started later runs.
    void pause(PauseReason reason = PauseReason::Game) { setPaused(reason, true); }
    void resume(PauseReason reason = PauseReason::Game) { setPaused(reason, false); }

    template <class T = Object>
    Ref<T> ref() {
        return std::static_pointer_cast<T>(shared_from_this());
    }

protected:
    // Off stage a node's timers and actions wait, whenever they were started.
    void setOffStage(bool offStage) { offStage_ = offStage; }

private:
    friend class Scheduler;
    template <std::derived_from<struct OwnedEntry> Entry>
    friend class OwnedList;
    using TimerCallback = std::function<void(float)>;

    template <class F>
    static TimerCallback timerCallback(F callback) {
        if constexpr (std::invocable<F&, float>) {
            return callback;
        } else {
            return [callback = std::move(callback)](float) mutable { callback(); };
        }
    }
    void addTimer(std::string_view name, float seconds, bool once, TimerCallback callback);
    void setPaused(PauseReason reason, bool paused);

    // How many timers and actions run for this object: owners of none cost no search.
    uint32_t ownedEntries_ = 0;
    bool offStage_ = false;
};
