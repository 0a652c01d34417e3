// The last steps of every sound: no clicks at its ends, loops without a seam, one common loudness, and
// the file itself.
#pragma once

#include <filesystem>

#include "sounds/Blocks.h"

namespace kit {

// Cuts the silence after the sound and rounds off both ends.
void trim(Wave& wave);

// Keeps `seconds` of the wave; what follows them is blended into the beginning, so that it goes round.
void closeLoop(Wave& wave, double seconds);

// Brings the loudest moments of all sounds to the same strength, `decibels` above or below the usual one.
void levelOut(std::vector<Wave>& channels, double decibels);

void writeOgg(const std::filesystem::path& path, const std::vector<Wave>& channels, double quality);

}  // namespace kit
