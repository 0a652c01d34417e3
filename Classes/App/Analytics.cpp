/*
 * Turns session starts, session ends and named events into debug log lines, and hands each event
 * on to the listener if one is set.
 */
#include "App/Analytics.h"

#include <cstdlib>

#include "base/Log.h"

void Analytics::startSession() {
    const char* key = std::getenv("BIMZO_ANALYTICS_KEY");
    inSession_ = true;
    // The line tells only whether there is a key; unset and empty count alike as none.
    logDebug("analytics: session starts%s", key && *key ? "" : " without a key");
}

void Analytics::endSession() {
    inSession_ = false;
    logDebug("analytics: session ends");
}

void Analytics::logEvent(const std::string& name, const Parameters& parameters) {
    std::string line = name;
    for (const auto& [key, value] : parameters) {
        const int* number = std::get_if<int>(&value);
        line += " " + key + "=" + (number ? std::to_string(*number) : std::get<std::string>(value));
    }
    logDebug("analytics: %s", line.c_str());
    if (listener_) listener_(name, parameters);
}
