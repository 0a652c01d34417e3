// The app's Java side, as tests have it: a real Java machine that runs the classes in tests/java. It is
// started when a test first goes online, and never ended.
#pragma once

#include <string>

namespace javaSide {

bool wasStarted();
void setOnline(bool online);
// How the outside world answers (README.md tells what there is).
void set(const std::string& what, const std::string& how);
void setCloud(const std::string& key, const std::string& value);
// Answers that are late come as time passes.
void pass(double seconds);
// What the game has called since the last time, a line each.
std::string takeCalls();
// The game is a desktop game again, where no Java runs. The next one that goes online finds all as at first.
void leave();

}  // namespace javaSide
