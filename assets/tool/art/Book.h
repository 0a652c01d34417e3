// What the art data asks for: sheets of frames, single pictures, and parts that both are put together
// from. Reading it draws nothing; Easel.h does.
#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "common/DataFile.h"

namespace kit {

using Options = Values;
using Origin = std::shared_ptr<const DataLine>;  // where it was written, for complaints

// One recipe (or part) with its options, as written on a `frame` or `+` line.
struct Layer {
    std::string recipe;
    Options options;
    Origin origin;

    bool operator==(const Layer& other) const { return recipe == other.recipe && options == other.options; }
};

struct Picture {
    std::string name;
    int width = 0, height = 0;
    double t = 0;    // 0..1: how far a frame is through its sequence
    Options values;  // what $names in the layers stand for; in a part, the defaults
    std::vector<Layer> layers;
    Origin origin;

    bool sameAs(const Picture& other) const {
        return width == other.width && height == other.height && t == other.t && values == other.values &&
               layers == other.layers;
    }
};

// Sheets that are up at the same time, in places that each hold one of several.
struct Screen {
    std::string name;
    std::vector<std::vector<std::string>> places;
    Origin origin;
};

struct Book {
    std::map<std::string, std::vector<Picture>> sheets;
    std::vector<Picture> pictures;
    std::map<std::string, Picture> parts;
    std::vector<Screen> screens;
};

// Every .txt file of the folder, in the order of their names. Mistakes end in a DataError.
Book readBook(const std::filesystem::path& folder);

}  // namespace kit
