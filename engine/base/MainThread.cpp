#include "base/MainThread.h"

#include <mutex>
#include <utility>
#include <vector>

namespace mainThread {

static std::mutex queueLock;
static std::vector<std::function<void()>> queue;

void post(std::function<void()> work) {
    std::lock_guard lock(queueLock);
    queue.push_back(std::move(work));
}

static std::vector<std::function<void()>> takePosted() {
    std::lock_guard lock(queueLock);
    return std::exchange(queue, {});
}

void runPosted() {
    for (auto& work : takePosted()) work();
}

void discardPosted() { takePosted(); }

}  // namespace mainThread
