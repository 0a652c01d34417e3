// Progress that comes back from the cloud, entry by entry. Nothing of it is believed: only keys that saved
// games have are taken, and only numbers that may stand there.
#pragma once

#include <string>

// Answers whether it was taken. The entry joins the store; nothing is written to disk yet.
bool restoreEntry(const std::string& key, const std::string& value);
