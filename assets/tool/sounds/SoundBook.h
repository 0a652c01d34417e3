// All sounds by name, as layers of other sounds down to the raw sources. A line of the data files is one
// layer; what it says (pitch, filters, envelope, repeats, tune) is told in assets/sounds/README.md.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "common/DataFile.h"
#include "sounds/Sources.h"

namespace kit {

struct Sound {
    std::string folder;  // below the kit's root; empty for a family, which only serves other sounds
    std::vector<DataLine> layers;
};

class SoundBook {
public:
    void read(const std::filesystem::path& path);
    // Finds unknown names and options before anything is rendered.
    void check() const;

    const std::map<std::string, Sound>& sounds() const { return sounds_; }
    Wave render(const std::string& name, const Take& take) const;

private:
    bool tells(const std::string& name, const std::string& option) const;
    void checkCircles(const std::string& name, size_t depth) const;
    Wave layer(const DataLine& line, const Take& take) const;
    Wave once(const DataLine& line, const Take& take) const;

    std::map<std::string, Sound> sounds_;
};

}  // namespace kit
