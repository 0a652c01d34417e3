// A few numbers that outlive the app beside its saved games ("userdefaults.plist" in the writable
// folder), written at once.
#pragma once

#include <map>
#include <string>

#include "base/Shared.h"

class UserDefaults {
public:
    int getInt(const std::string& key, int fallback = 0);
    void setInt(const std::string& key, int value);

private:
    void load();
    std::map<std::string, int> values_;
    bool loaded_ = false;
};

inline UserDefaults& userDefaults() { return shared<UserDefaults>(); }
