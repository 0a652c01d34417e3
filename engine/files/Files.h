// Finds and reads the game's files by bare name. Names are looked up in the search folders in order,
// below each asset root in turn; no name leads out of them.
#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "base/Shared.h"

class Files {
public:
    // The first root wins, wherever in it a file lies: an artist's own folder before the kit's. What the
    // roots hold is listed here, once; files that appear in them later are not found.
    void setAssetRoots(std::vector<std::filesystem::path> roots);
    // Folders below the roots; the roots themselves are searched last.
    void setSearchFolders(std::vector<std::string> folders) { searchFolders_ = std::move(folders); }

    // The writable folder's files are found too, after the assets.
    std::optional<std::filesystem::path> find(std::string_view name) const;
    // Safe on any thread once the folders are set.
    std::optional<std::vector<uint8_t>> read(std::string_view name) const;

    const std::filesystem::path& writableFolder() const { return writableFolder_; }
    void setWritableFolder(std::filesystem::path folder) { writableFolder_ = std::move(folder); }

private:
    // Every asset by its path below its root: start-up asks for hundreds of names in dozens of folders.
    using Listing = std::unordered_map<std::string, std::filesystem::path>;
    static void list(const std::filesystem::path& folder, const std::string& name, int depth,
                     Listing& listing);

    std::vector<Listing> roots_;
    std::vector<std::string> searchFolders_;
    std::filesystem::path writableFolder_;
};

inline Files& files() { return shared<Files>(); }

// A whole file, wherever it is; nothing when it can't be read or is absurdly large.
std::optional<std::vector<uint8_t>> readFile(const std::filesystem::path& path);
// Writes a new file beside the old one and renames it over it, so that a crash leaves one of them whole.
// Of several programs that save at once, the last one's file stays.
bool writeFileSafely(const std::filesystem::path& path, std::string_view content);
// Renames a file that can't be used to a free name beside it ("x.plist" -> "x.plist.damaged-1").
// Answers the new place, or nothing when the file could not be moved.
std::optional<std::filesystem::path> keepAside(const std::filesystem::path& path);
