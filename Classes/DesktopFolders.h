// Where the game's files lie on a desktop.
#pragma once

#include <filesystem>
#include <optional>

// The finished asset kit: the folder "assets" beside the program or above it.
std::optional<std::filesystem::path> findAssetKit();

// The player's own folder for saved progress, by the desktop's custom.
std::filesystem::path defaultSaveFolder();
