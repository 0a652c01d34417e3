#include "base/Shared.h"

#include <vector>

#include "base/MainThread.h"

namespace sharedInstances {

static std::vector<std::function<void()>>& destroyers() {
    static std::vector<std::function<void()>> list;
    return list;
}

void onReset(std::function<void()> destroy) { destroyers().push_back(std::move(destroy)); }

void reset() {
    // A destructor may bring another instance to life; it is dropped in turn.
    while (!destroyers().empty()) {
        auto destroy = std::move(destroyers().back());
        destroyers().pop_back();
        destroy();
    }
    mainThread::discardPosted();
}

}  // namespace sharedInstances
