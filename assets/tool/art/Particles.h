// Particle systems: each line of the particle data becomes a property list that the engine plays.
#pragma once

#include <filesystem>

namespace kit {

void writeParticles(const std::filesystem::path& folder, const std::filesystem::path& output);

}  // namespace kit
