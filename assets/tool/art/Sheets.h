// Sheets: many frames on one picture, with the list that tells where each one is. Sheets that are on stage
// together must agree about the frames that several of them hold, since the game knows frames by name alone.
#pragma once

#include <filesystem>
#include <map>
#include <vector>

#include "art/Book.h"
#include "common/Surface.h"

namespace kit {

using Drawings = std::map<const Picture*, Surface>;

void writeSheet(const std::string& name, const std::vector<Picture>& frames, const Drawings& drawings,
                const std::filesystem::path& output);

// What is wrong, a line each.
std::vector<std::string> findContradictions(const Book& book, const Drawings& drawings);

}  // namespace kit
