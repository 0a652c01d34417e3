/*
 * Keeps the numbers in one sorted map and carries them to and from a property list, where each
 * stands as text. Every change, loading included, ends in the setValue that takes an int, so its
 * refusal of empty keys holds for saved data too.
 */
#include "App/StatisticsManager.h"

#include <algorithm>
#include <cstdint>
#include <limits>

#include "base/Log.h"
#include "files/Files.h"
#include "files/PropertyList.h"

static std::filesystem::path storePath() { return files().writableFolder() / "bimn.plist"; }

int StatisticsManager::getInt(std::string_view key) const {
    const auto entry = values_.find(key);
    return entry == values_.end() ? 0 : entry->second;
}

void StatisticsManager::setValue(std::string_view key, int value) {
    if (!key.empty()) values_.insert_or_assign(std::string(key), value);
}

void StatisticsManager::setValue(std::string_view key, const std::string& text) {
    setValue(key, PropertyValue(text).toInt());
}

void StatisticsManager::addToValue(std::string_view key, int amount) {
    using Limits = std::numeric_limits<int>;
    // Summed in 64 bits and then cut to range: 2147483647 plus 1 stays 2147483647 instead of
    // overflowing.
    const int64_t sum = int64_t{getInt(key)} + amount;
    setValue(key, static_cast<int>(std::clamp<int64_t>(sum, Limits::min(), Limits::max())));
}

void StatisticsManager::LoadData() {
    std::error_code error;
    if (!std::filesystem::exists(storePath(), error)) return;
    const auto bytes = readFile(storePath());
    const auto saved = bytes ? parsePropertyList(*bytes, "bimn.plist") : std::nullopt;
    if (!saved) {
        // The next save would overwrite it.
        keepAside(storePath());
        return;
    }
    // Cleared once the file has proved readable, so a failed load leaves the values in memory
    // alone.
    values_.clear();
    for (const auto& [key, value] : *saved) setValue(key, value.toInt());
}

bool StatisticsManager::SaveData() const {
    PropertyValue::Dictionary list;
    for (const auto& [key, value] : values_) list.emplace(key, std::to_string(value));
    const bool isWritten = writeFileSafely(storePath(), writePropertyList(list));
    logDebug("settings written %s", isWritten ? "true" : "false");
    return isWritten;
}
