// Hands work from other threads (loader, network) to the next tick's start, in the order it came.
#pragma once

#include <functional>

namespace mainThread {

// From any thread.
void post(std::function<void()> work);
// The same for what must not be lost, such as something paid for. It waits for no tick while the program is
// hidden, so it may change and save the player's progress, but no screen.
void postLasting(std::function<void()> work);
// Runs what was posted so far; what that posts waits for the next call.
void runPosted();
// Only the lasting work: while no ticks come, and before the progress is saved.
void runLasting();
// Called from any thread when such work has come, to wake whoever sleeps between ticks.
void setWaker(void (*wake)());
// Whether the caller is on the thread that does so.
bool isCurrent();
// Forgets what was posted: whoever waited for it is gone.
void discardPosted();

}  // namespace mainThread
