// The files that the kit's tools read and write.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace kit {

// The folder's data files (*.txt) by name.
std::vector<std::filesystem::path> dataFilesIn(const std::filesystem::path& folder);

// Makes the folders too.
void writeFile(const std::filesystem::path& path, const std::string& bytes);

std::string escapeXml(const std::string& text);
// An XML property list around the given entries of its root dictionary.
std::string propertyList(const std::string& entries);

}  // namespace kit
