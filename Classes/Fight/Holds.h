// Counts who holds something back or up: spawning, shields. Each holder keeps what `take` gave him for as
// long as his reason lasts, so no hold is ever left behind.
#pragma once

#include <memory>

using Hold = std::shared_ptr<const void>;

class Holds {
public:
    [[nodiscard]] Hold take() {
        ++*count_;
        return {count_.get(), [count = count_](const void*) { --*count; }};
    }
    int count() const { return *count_; }
    bool any() const { return count() > 0; }

private:
    std::shared_ptr<int> count_ = std::make_shared<int>(0);
};
