// A play driver's script: one instruction a line, `#` starts a comment. README.md beside this file
// tells the instructions.
#pragma once

#include <istream>
#include <ostream>

// Plays the script to its end. The first mistake or failed expectation throws a PlayError that names
// the line.
void playScript(std::istream& script, std::ostream& output);
