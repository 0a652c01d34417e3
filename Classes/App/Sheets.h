// Sprite sheets by one name: "Map-hd" is the frame list "Map-hd.plist" with its texture "Map-hd.png".
#pragma once

#include <string>
#include <vector>

void addSheet(const std::string& name);
void dropSheet(const std::string& name);

// The sheets that every game needs, among them those of what the hero wears now.
std::vector<std::string> gameSheets();
