/*
 * Keeps one locked queue of work that any thread may fill. The running functions first take work
 * out under the lock and then run it without, so work may itself post more.
 */
#include "base/MainThread.h"

#include <atomic>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

namespace mainThread {

struct Work {
    std::function<void()> run;
    bool isLasting;
};

static std::mutex queueLock;
static std::vector<Work> queue;
static std::atomic<std::thread::id> runner;
static std::atomic<void (*)()> waker;

static void add(Work work) {
    std::lock_guard lock(queueLock);
    queue.push_back(std::move(work));
}

void post(std::function<void()> work) { add({std::move(work), false}); }

void postLasting(std::function<void()> work) {
    add({std::move(work), true});
    // Called after add() has released the lock, so the woken thread can take the work at once.
    if (auto* wake = waker.load()) wake();
}

static std::vector<Work> takePosted() {
    std::lock_guard lock(queueLock);
    return std::exchange(queue, {});
}

static std::vector<Work> takeLasting() {
    std::lock_guard lock(queueLock);
    std::vector<Work> taken;
    for (Work& work : queue)
        if (work.isLasting) taken.push_back(std::move(work));
    // Moving a Work leaves its flag as it was, so the emptied entries are still found; the rest
    // keep their order.
    std::erase_if(queue, &Work::isLasting);
    return taken;
}

void runPosted() {
    // Makes the calling thread the one that isCurrent() recognizes.
    runner = std::this_thread::get_id();
    for (Work& work : takePosted()) work.run();
}

void runLasting() {
    for (Work& work : takeLasting()) work.run();
}

void setWaker(void (*wake)()) { waker = wake; }

bool isCurrent() { return runner == std::this_thread::get_id(); }

void discardPosted() { takePosted(); }

}  // namespace mainThread
