/*
 * Formats log lines and gives them to stderr, by level, and to one listener, whatever the level.
 */
#include "base/Log.h"

#include <atomic>
#include <cstdarg>
#include <cstdio>
#include <mutex>

namespace {
std::atomic<LogLevel> lowestLevel = LogLevel::Warning;
std::atomic<bool> hasListener = false;
std::mutex listenerLock;
LogListener listener;
}  // namespace

void logAt(LogLevel level, const char* format, ...) {
    // Skips the formatting when nobody wants the line.
    if (level < lowestLevel && !hasListener) return;
    char line[1024];
    va_list arguments;
    va_start(arguments, format);
    // Longer lines are cut to 1023 characters.
    std::vsnprintf(line, sizeof line, format, arguments);
    va_end(arguments);
    if (level >= lowestLevel) {
        static constexpr const char* names[] = {"debug", "info", "warning", "error"};
        std::fprintf(stderr, "%s: %s\n", names[static_cast<int>(level)], line);
    }
    if (hasListener) {
        // Held while the listener runs, so a listener that logs or replaces itself would block
        // forever.
        std::lock_guard lock(listenerLock);
        if (listener) listener(level, line);
    }
}

void setLogLevel(LogLevel level) { lowestLevel = level; }

void setLogListener(LogListener newListener) {
    std::lock_guard lock(listenerLock);
    hasListener = static_cast<bool>(newListener);
    listener = std::move(newListener);
}
