/*
 * Keeps the numbers in memory, filled from the file on the first get or set; each set then writes
 * the whole list anew.
 */
#include "files/UserDefaults.h"

#include "files/Files.h"
#include "files/PropertyList.h"

static std::filesystem::path defaultsPath() { return files().writableFolder() / "userdefaults.plist"; }

int UserDefaults::getInt(const std::string& key, int fallback) {
    load();
    auto found = values_.find(key);
    return found != values_.end() ? found->second : fallback;
}

void UserDefaults::setInt(const std::string& key, int value) {
    // Without loading first, saving one number would drop the others that are still only in the
    // file.
    load();
    values_[key] = value;
    PropertyValue::Dictionary list;
    for (const auto& [name, number] : values_) list[name] = std::to_string(number);
    writeFileSafely(defaultsPath(), writePropertyList(list));
}

void UserDefaults::load() {
    if (loaded_) return;
    // Set before reading, so a missing or damaged file is tried once and the values start empty.
    loaded_ = true;
    auto bytes = readFile(defaultsPath());
    if (!bytes) return;
    auto list = parsePropertyList(*bytes, "userdefaults.plist");
    if (!list) {
        // Moved away, or the next setInt would overwrite it.
        keepAside(defaultsPath());
        return;
    }
    for (const auto& [key, value] : *list) values_[key] = value.toInt();
}
