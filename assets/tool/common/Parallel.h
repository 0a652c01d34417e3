// Spreads independent jobs over the machine's cores.
#pragma once

#include <functional>
#include <vector>

namespace kit {

// Runs every job and returns when all are done; the first exception that a job throws comes out here.
void runInParallel(const std::vector<std::function<void()>>& jobs);

}  // namespace kit
