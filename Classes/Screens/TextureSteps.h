// Loads a list of textures in the background, one after another, while a loading screen stays
// responsive. Each is made in its own pixel format; one that can't be loaded is skipped.
#pragma once

#include <string>
#include <vector>

#include "base/Object.h"
#include "graphics/TextureCache.h"

struct TextureStep {
    std::string file;
    PixelFormat format = PixelFormat::RGBA8888;
};

class TextureSteps : public Object {
public:
    explicit TextureSteps(std::vector<TextureStep> steps) : steps_(std::move(steps)) {}

    // Called each frame: asks for the next texture when none is under way. True once all are there.
    bool advance();

private:
    std::vector<TextureStep> steps_;
    size_t loaded_ = 0;
    bool waiting_ = false;
};
