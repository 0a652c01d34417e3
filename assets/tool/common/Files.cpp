/*
 * Lists data files, writes output and wraps text as XML, with no state kept between calls.
 * propertyList inserts its entries unchanged, so text in them must have gone through escapeXml
 * beforehand.
 */
#include "common/Files.h"

#include <algorithm>
#include <fstream>

#include "common/DataFile.h"

namespace kit {

std::vector<std::filesystem::path> dataFilesIn(const std::filesystem::path& folder) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".txt") files.push_back(entry.path());
    }
    // A directory iterator promises no order; sorting gives the same one on every run.
    std::sort(files.begin(), files.end());
    return files;
}

void writeFile(const std::filesystem::path& path, const std::string& bytes) {
    // A bare file name has an empty parent path, so the path is made absolute first.
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    // Flushing before the test brings out errors that buffered output would hide until later.
    if (!(file << bytes).flush()) throw DataError(path.string() + ": can't be written");
}

std::string escapeXml(const std::string& text) {
    std::string escaped;
    for (char c : text) {
        if (c == '&')
            escaped += "&amp;";
        else if (c == '<')
            escaped += "&lt;";
        else if (c == '>')
            escaped += "&gt;";
        else
            escaped += c;
    }
    return escaped;
}

std::string propertyList(const std::string& entries) {
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\">\n<dict>\n" + entries +
           "</dict>\n</plist>\n";
}

}  // namespace kit
