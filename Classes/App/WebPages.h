// Pages outside of the game: the browser opens them. Addresses that belong to whoever publishes the game are
// settings, environment variables, and those pages are simply missing without them.
#pragma once

#include <string>

// The app's page where it was bought from.
inline const std::string storePage = "market://details?id=com.qivon.wobblethump";

bool isWebPage(const std::string& address);
// False for anything but a page of the web or the store page, and nothing opens then.
bool openWebPage(const std::string& address);

// Empty when it isn't set.
std::string settingOf(const char* environmentVariable);
