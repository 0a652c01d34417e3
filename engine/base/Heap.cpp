/*
 * Tunes glibc's malloc to hold on to freed memory, and touches memory ahead of its use.
 */
#include "base/Heap.h"

#include <malloc.h>

#include <cstdlib>

namespace heap {

void keepFreedMemory() {
#ifdef __GLIBC__
    mallopt(M_ARENA_MAX, 1);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
#endif
}

void bringIn(size_t bytes) {
    constexpr size_t page = 4096;
    auto* memory = static_cast<volatile char*>(std::malloc(bytes));
    if (!memory) return;
    // One write per page is enough; volatile keeps the compiler from dropping it.
    for (size_t i = 0; i < bytes; i += page) memory[i] = 0;
    std::free(const_cast<char*>(memory));
}

}  // namespace heap
