// Sessions and named events for the analytics service. On the desktop they go to the debug log, and
// to whoever listens. The service's key is a setting (environment variable BIMZO_ANALYTICS_KEY) and
// never appears in a log.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <variant>

#include "base/Shared.h"

class Analytics {
public:
    using Parameters = std::map<std::string, std::variant<int, std::string>>;
    using Listener = std::function<void(const std::string& event, const Parameters&)>;

    void startSession();
    void endSession();
    bool isInSession() const { return inSession_; }

    void setCrashReports(bool on) { crashReports_ = on; }
    void setDebugLog(bool on) { debugLog_ = on; }

    void logEvent(const std::string& name, const Parameters& parameters = {});
    void setListener(Listener listener) { listener_ = std::move(listener); }

private:
    bool inSession_ = false;
    bool crashReports_ = false;
    bool debugLog_ = false;
    Listener listener_;
};

inline Analytics& analytics() { return shared<Analytics>(); }
