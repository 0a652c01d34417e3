// The frames on the kit's finished sheets. Of pictures with one name, as the gloves are, the smallest counts:
// the game itself makes up for what the others are larger.
#pragma once

#include <cairo.h>

#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "common/Packer.h"

namespace kit {

class KitFrames {
public:
    explicit KitFrames(const std::filesystem::path& kit);

    // The frame's size; nothing when no sheet has one of this name.
    const Rect* find(const std::string& name) const;

    // With its middle where the canvas has its origin.
    void draw(cairo_t* canvas, const std::string& name);

private:
    struct Frame {
        std::filesystem::path sheet;
        Rect whole;  // as if its clear rims were on the sheet too
        Rect seen;
    };
    std::map<std::string, Frame> frames_;
    std::map<std::filesystem::path, std::shared_ptr<cairo_surface_t>> sheets_;
};

}  // namespace kit
