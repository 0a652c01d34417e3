/*
 * Locates the asset kit by climbing from the running program's own path, works out the save folder
 * from the environment, and claims that folder with a file lock that lasts as long as the process.
 */
#include "DesktopFolders.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>

namespace fs = std::filesystem;

std::optional<fs::path> findAssetKit() {
    std::error_code error;
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    // If the link can't be read, the path is empty and the loop doesn't run. The parent of the
    // root is the root itself, so without the break the climb would never end.
    for (; !folder.empty(); folder = folder.parent_path()) {
        if (fs::exists(folder / "assets/Splash.png", error)) return folder / "assets";
        if (folder == folder.root_path()) break;
    }
    return {};
}

fs::path defaultSaveFolder() {
    auto variable = [](const char* name) {
        const char* value = std::getenv(name);
        return fs::path(value ? value : "");
    };
    fs::path data = variable("XDG_DATA_HOME");
    // An empty path counts as relative, so a variable that is unset, empty or relative leads to
    // the folder under HOME.
    if (data.is_relative()) data = variable("HOME") / ".local/share";
    return data / "bimzo";
}

SaveFolder takeSaveFolder(const fs::path& folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    // Never closed: the system gives the folder free with the program's end, however that comes.
    const int held = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Only EWOULDBLOCK means that another holder has the lock. If the folder can't be opened or
    // locked for another reason, the access check below decides.
    if (held >= 0 && flock(held, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(held);
        return SaveFolder::InUse;
    }
    return access(folder.c_str(), W_OK | X_OK) == 0 ? SaveFolder::Ours : SaveFolder::ReadOnly;
}
