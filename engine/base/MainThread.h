// Hands work from other threads (loader, network) to the next tick's start, in the order it came.
#pragma once

#include <functional>

namespace mainThread {

// From any thread.
void post(std::function<void()> work);
// Runs what was posted so far; what that posts waits for the next call.
void runPosted();
// Whether the caller is on the thread that does so.
bool isCurrent();
// Forgets what was posted: whoever waited for it is gone.
void discardPosted();

}  // namespace mainThread
