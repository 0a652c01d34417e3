#include "DesktopFolders.h"

#include <cstdlib>

namespace fs = std::filesystem;

std::optional<fs::path> findAssetKit() {
    std::error_code error;
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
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
    if (data.is_relative()) data = variable("HOME") / ".local/share";
    return data / "bimzo";
}
