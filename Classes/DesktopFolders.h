// Where the game's files lie on a desktop.
#pragma once

#include <filesystem>
#include <optional>

// The finished asset kit: the folder "assets" beside the program or above it.
std::optional<std::filesystem::path> findAssetKit();

// The player's own folder for saved progress, by the desktop's custom.
std::filesystem::path defaultSaveFolder();

// Takes the folder for this program until it ends: of two games over one progress, each would overwrite what
// the other has saved.
enum class SaveFolder { Ours, InUse, ReadOnly };
SaveFolder takeSaveFolder(const std::filesystem::path& folder);
