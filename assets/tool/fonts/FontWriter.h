// Makes one bitmap font: a page picture with all letters and the list that tells where each one is.
#pragma once

#include <filesystem>

#include "fonts/FontBook.h"

namespace kit {

void writeFont(const Font& font, const std::filesystem::path& folder);

}  // namespace kit
