/*
 * Runs jobs on a set of threads that take job numbers from one shared counter until none is left.
 */
#include "common/Parallel.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>

namespace kit {

void runInParallel(const std::vector<std::function<void()>>& jobs) {
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::mutex failureLock;
    auto work = [&] {
        for (size_t job; (job = next++) < jobs.size();) {
            try {
                jobs[job]();
            } catch (...) {
                std::lock_guard lock(failureLock);
                // Only the first failure is kept, and the remaining jobs still run.
                if (!failure) failure = std::current_exception();
            }
        }
    };
    std::vector<std::jthread> threads;
    size_t count =
        std::clamp<size_t>(std::thread::hardware_concurrency(), 1, std::max<size_t>(jobs.size(), 1));
    for (size_t i = 0; i < count; ++i) threads.emplace_back(work);
    // Destroying a jthread joins it, so from here on `failure` can be read without the lock.
    threads.clear();
    if (failure) std::rethrow_exception(failure);
}

}  // namespace kit
