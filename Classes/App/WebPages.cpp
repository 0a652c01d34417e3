/*
 * Checks an address before the system gets to open it, and reads settings from the environment.
 */
#include "App/WebPages.h"

#include <algorithm>
#include <cstdlib>

#include "JavaBridge.h"
#include "base/Log.h"

bool isWebPage(const std::string& address) {
    // Spaces, control characters and bytes beyond ASCII fail, whether char is signed or not.
    const bool isPlain = std::ranges::all_of(address, [](char c) { return c > ' ' && c < 127; });
    return isPlain && (address.starts_with("https://") || address.starts_with("http://"));
}

bool openWebPage(const std::string& address) {
    // The store page has a scheme of its own, so it is compared whole.
    if (!isWebPage(address) && address != storePage) {
        logInfo("no page to open");  // whoever publishes the game has set none
        return false;
    }
    openURL(address.c_str());
    return true;
}

std::string settingOf(const char* environmentVariable) {
    const char* value = std::getenv(environmentVariable);
    return value ? value : "";
}
