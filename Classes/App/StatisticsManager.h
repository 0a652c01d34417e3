// The player's progress: every balance, counter, item state and setting is a number under a text key.
// All changes stay in memory until SaveData writes them as one property list, "bimn.plist". The game asks
// through App/Progress.h, which knows the keys.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "base/Shared.h"

class StatisticsManager {
public:
    using Dictionary = std::map<std::string, int, std::less<>>;

    static StatisticsManager& sharedStatisticsManager() { return shared<StatisticsManager>(); }

    // 0 for a key that was never written.
    int getInt(std::string_view key) const;
    bool has(std::string_view key) const { return values_.find(key) != values_.end(); }
    // An empty key is ignored.
    void setValue(std::string_view key, int value);
    // For texts from outside, such as a cloud save: their leading number counts, 0 without one.
    void setValue(std::string_view key, const std::string& text);
    // Stops at the ends of the int range.
    void addToValue(std::string_view key, int amount);

    const Dictionary& getGameDataDictionary() const { return values_; }

    // Once, at launch. Empty without a saved file; one that can't be read is kept aside.
    void LoadData();
    bool SaveData() const;

private:
    Dictionary values_;
};
