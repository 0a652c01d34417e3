// Counts who holds something back or up: spawning, shields. Each holder keeps what `take` gave him for as
// long as his reason lasts, so no hold is ever left behind, and nobody ends another's.
#pragma once

#include <functional>
#include <memory>

using Hold = std::shared_ptr<const void>;

class Holds {
public:
    Holds() = default;
    Holds(const Holds&) = delete;
    ~Holds() { watch(nullptr); }

    [[nodiscard]] Hold take() {
        state_->add(1);
        return {state_.get(), [state = state_](const void*) { state->add(-1); }};
    }
    int count() const { return state_->count; }
    bool any() const { return count() > 0; }

    // Hears when the first hold is taken (true) and when the last one is gone. Whoever is held watches.
    void watch(std::function<void(bool held)> watcher) { state_->watcher = std::move(watcher); }

private:
    struct State {
        int count = 0;
        std::function<void(bool)> watcher;

        void add(int holds) {
            const bool wasHeld = count > 0;
            count += holds;
            if (watcher && wasHeld != (count > 0)) watcher(count > 0);
        }
    };
    std::shared_ptr<State> state_ = std::make_shared<State>();
};
