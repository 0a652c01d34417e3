// What the cloud save carries, entry by entry. Nothing that comes back is believed: only keys that saved
// games have are taken, and only numbers that may stand there.
#pragma once

#include <string>
#include <string_view>
#include <vector>

// Some entries are this device's own affair: they neither go there nor come back.
bool isCarried(std::string_view key);
// Answers whether it was taken. The entry joins the store; nothing is written to disk yet.
bool restoreEntry(const std::string& key, const std::string& value);
// All that has come back. The save may not know of packs that were paid here or on another of the player's
// devices: what they brought is added to its balance.
void restoreSave(const std::vector<std::string>& keys, const std::vector<std::string>& values);
