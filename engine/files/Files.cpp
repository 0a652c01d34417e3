/*
 * Looks names up in listings taken when the asset roots were set, so finding an asset is a map
 * search that leaves the disk alone. Only a name that no listing holds is tried in the writable
 * folder. Saving locks and fills a file named with ".new" beside the target and renames it over
 * the target, so a reader that opens the target meets the old content or the new, not a mixture.
 */
#include "files/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <memory>

#include "base/Log.h"

namespace fs = std::filesystem;

// A link that leads back up would otherwise be followed for ever.
static constexpr int deepestFolder = 16;
// 256 MiB; a file of exactly this size is still read.
static constexpr off_t largestFile = 256 << 20;

// What can't be read hides nothing but itself.
void Files::list(const fs::path& folder, const std::string& name, int depth, Listing& listing) {
    std::error_code error;
    fs::directory_iterator entry(folder, error);
    if (error) logWarning("can't read the asset folder %s: %s", folder.c_str(), error.message().c_str());
    // A failed increment sets `error` and ends this folder's loop, but what was listed before
    // stays.
    for (; !error && entry != fs::directory_iterator(); entry.increment(error)) {
        std::error_code unreadable;
        const std::string path = name + entry->path().filename().string();
        // Both checks follow links, so a linked file or folder is listed under the link's own
        // name.
        if (entry->is_regular_file(unreadable))
            listing.try_emplace(path, entry->path());
        else if (entry->is_directory(unreadable) && depth < deepestFolder)
            list(entry->path(), path + '/', depth + 1, listing);
    }
}

void Files::setAssetRoots(std::vector<fs::path> roots) {
    roots_.clear();
    // Each root gets its own listing, and their order in roots_ is the order in which find asks
    // them.
    for (const fs::path& root : roots) list(root, "", 0, roots_.emplace_back());
}

// Looks at whole parts of the path: "a/../b" leads out, "a..b" does not. An absolute name must be
// refused because joining it to a folder with "/" would replace that folder.
static bool leadsOut(const fs::path& name) {
    return name.is_absolute() || std::find(name.begin(), name.end(), "..") != name.end();
}

std::optional<fs::path> Files::find(std::string_view name) const {
    std::string key;
    // With the search folders "hd" and "sd/", "a.png" is tried as "hd/a.png", "sd/a.png" and
    // "a.png" in the first root before the second root is asked. Keys are compared as plain text,
    // so a name with ".." in it matches no listing.
    for (const Listing& root : roots_) {
        for (const std::string& folder : searchFolders_) {
            key = folder;
            if (!key.empty() && key.back() != '/') key += '/';
            key += name;
            if (auto found = root.find(key); found != root.end()) return found->second;
        }
        key = name;
        if (auto found = root.find(key); found != root.end()) return found->second;
    }
    // Without the check for an empty folder, the name would be looked up in the working directory.
    if (writableFolder_.empty() || leadsOut(name)) return std::nullopt;
    fs::path written = writableFolder_ / name;
    std::error_code error;
    if (!fs::is_regular_file(written, error)) return std::nullopt;
    return written;
}

std::optional<std::vector<uint8_t>> Files::read(std::string_view name) const {
    auto path = find(name);
    return path ? readFile(*path) : std::nullopt;
}

std::optional<std::vector<uint8_t>> readFile(const fs::path& path) {
    std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "rb"), std::fclose);
    // The open file's size: a save may put another one in its place meanwhile.
    struct stat facts {};
    // Opening a folder for reading can succeed, hence the test for a regular file.
    if (!file || fstat(fileno(file.get()), &facts) != 0 || !S_ISREG(facts.st_mode)) return std::nullopt;
    if (facts.st_size > largestFile) return std::nullopt;
    std::vector<uint8_t> content(static_cast<size_t>(facts.st_size));
    // A file cut short since its size was taken gives nothing rather than a part of it.
    if (std::fread(content.data(), 1, content.size(), file.get()) != content.size()) return std::nullopt;
    return content;
}

// Two running games may save at the same moment: each has the file to itself until it closes it.
static int openAlone(const fs::path& path) {
    for (;;) {
        // O_TRUNC is left out on purpose: another program may still be writing this file.
        // writeWhole empties it once the lock is held.
        int file = open(path.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0644);
        if (file < 0) return file;
        while (flock(file, LOCK_EX) != 0 && errno == EINTR) {
        }
        struct stat held {};
        struct stat named {};
        // The lock belongs to the file, not to its name. If the name now leads to another inode or
        // to none, the locked file may already be a finished save, so the name is opened again.
        bool isThere = fstat(file, &held) == 0 && stat(path.c_str(), &named) == 0;
        if (isThere && held.st_ino == named.st_ino && held.st_dev == named.st_dev) return file;
        close(file);  // while this one waited, the other renamed it
    }
}

static bool writeWhole(int file, std::string_view content) {
    bool good = ftruncate(file, 0) == 0;
    while (good && !content.empty()) {
        // write may take only a part, so the rest is offered again. An interrupted call is
        // repeated, while a result of 0 counts as failure and can't loop for ever.
        ssize_t written = write(file, content.data(), content.size());
        if (written > 0) content.remove_prefix(static_cast<size_t>(written));
        good = written > 0 || (written < 0 && errno == EINTR);
    }
    // The content has to be flushed before the caller renames the file, or a crash could leave the
    // final name on unfinished data.
    return good && fsync(file) == 0;
}

bool writeFileSafely(const fs::path& path, std::string_view content) {
    std::error_code error;
    fs::create_directories(path.parent_path(), error);
    fs::path fresh = path;
    fresh += ".new";
    int file = openAlone(fresh);
    bool isSaved = file >= 0 && writeWhole(file, content) && std::rename(fresh.c_str(), path.c_str()) == 0;
    if (!isSaved) logError("can't write %s: %s", path.c_str(), std::strerror(errno));
    // Without an open file there is no lock, and the ".new" file may be another program's, so it
    // is not removed.
    if (file < 0) return false;
    if (!isSaved) fs::remove(fresh, error);
    // Closing gives up the lock, so it comes after the rename or the removal.
    close(file);
    return isSaved;
}

std::optional<fs::path> keepAside(const fs::path& path) {
    std::error_code error;
    for (int number = 1;; ++number) {
        fs::path aside = path;
        aside += ".damaged-" + std::to_string(number);
        // symlink_status doesn't follow links, so a link that leads nowhere still counts as a
        // taken name. With 1 and 2 taken, the file becomes number 3.
        if (fs::exists(fs::symlink_status(aside, error))) continue;
        fs::rename(path, aside, error);
        if (!error) return aside;
        logError("can't keep %s aside: %s", path.c_str(), error.message().c_str());
        return std::nullopt;
    }
}
