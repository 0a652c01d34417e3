// The raw sounds: a steady tone, noise, a voice that sings letters, a struck thing, a plucked string.
// A data line names one of them with its options; everything else is shaped from these five.
#pragma once

#include <set>

#include "common/DataFile.h"
#include "sounds/Blocks.h"

namespace kit {

// How one sounding differs from what its data line says.
struct Take {
    double tune = 1;      // factor on every frequency
    double stretch = 1;   // factor on every written time
    double length = 0.3;  // seconds, for whatever does not say its own
    uint32_t seed = 1;
    // The line that called for the family whose layer this is: its pitch, letters and so on go first.
    const DataLine* caller = nullptr;
};

// What a source is told: by the caller's line if it says so, else by its own.
class SourceOptions {
public:
    SourceOptions(const DataLine& line, const Take& take) : line_(line), take_(take) {}

    std::string text(const std::string& name, const std::string& fallback) const;
    double number(const std::string& name, double fallback) const;
    Curve curve(const std::string& name, const std::string& fallback, double factor) const;
    [[noreturn]] void fail(const std::string& why) const { line_.fail(why); }

private:
    const DataLine& teller(const std::string& name) const;

    const DataLine& line_;
    const Take& take_;
};

struct Source {
    Wave (*make)(const SourceOptions& options, const Take& take);
    std::set<std::string> options;
};

// Null if no source has the name.
const Source* findSource(const std::string& name);

Curve curveOption(const DataLine& line, const std::string& name, const std::string& fallback, double factor);

}  // namespace kit
