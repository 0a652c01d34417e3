#include "base/MainThread.h"

#include <atomic>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace mainThread {

static std::mutex queueLock;
static std::vector<std::function<void()>> queue;
static std::atomic<std::thread::id> runner;

void post(std::function<void()> work) {
    std::lock_guard lock(queueLock);
    queue.push_back(std::move(work));
}

static std::vector<std::function<void()>> takePosted() {
    std::lock_guard lock(queueLock);
    return std::exchange(queue, {});
}

void runPosted() {
    runner = std::this_thread::get_id();
    for (auto& work : takePosted()) work();
}

bool isCurrent() { return runner == std::this_thread::get_id(); }

void discardPosted() { takePosted(); }

}  // namespace mainThread
