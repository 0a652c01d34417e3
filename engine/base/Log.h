// The debug log. Nothing in it ever reaches the player; tests listen to it to see what went wrong.
#pragma once

#include <functional>
#include <string>

enum class LogLevel { Debug, Info, Warning, Error };

[[gnu::format(printf, 2, 3)]] void logAt(LogLevel level, const char* format, ...);

#define logDebug(...) logAt(LogLevel::Debug, __VA_ARGS__)
#define logInfo(...) logAt(LogLevel::Info, __VA_ARGS__)
#define logWarning(...) logAt(LogLevel::Warning, __VA_ARGS__)
#define logError(...) logAt(LogLevel::Error, __VA_ARGS__)

// Lines below this level go nowhere. The default is Warning.
void setLogLevel(LogLevel level);

// Takes every line, whatever its level, beside the ordinary output; an empty function ends it.
// Lines may come from any thread.
using LogListener = std::function<void(LogLevel, const std::string&)>;
void setLogListener(LogListener listener);

// A broken promise between our own parts: logged with its place, and the game carries on.
#define expect(condition, message) \
    ((condition)                   \
         ? true                    \
         : (logAt(LogLevel::Error, "%s (%s:%d, %s)", message, __FILE_NAME__, __LINE__, __func__), false))
