// Shows finished fonts at their true size, drawn from the written files just as the game draws a label.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace kit {

// `words` are pairs of a font's name and a text for it; each pair gets a line of its own.
void drawSample(const std::filesystem::path& kit, const std::string& picture,
                const std::vector<std::string>& words);

}  // namespace kit
