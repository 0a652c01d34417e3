// Sheets of many megabytes come and go while the game runs, and memory fresh from the system is slow: its
// pages come one by one, together up to a tenth of a second. So the heap keeps what it has, and other threads
// bring in what a tick is going to need.
#pragma once

#include <cstddef>

namespace heap {

// Before any thread starts: all share one heap from then on.
void keepFreedMemory();
// From any thread: the next request for so many bytes finds them there.
void bringIn(size_t bytes);

}  // namespace heap
